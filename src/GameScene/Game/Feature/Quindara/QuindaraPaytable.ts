import { AlbumPaytable } from "#GameScene/Game/Feature/Albums/AlbumPaytable";

/** How many pages are about the album. */
export const QD_PAYTABLE_SIZE = 5;

/** The paytable of a game with the second album. */
export class QuindaraPaytable extends AlbumPaytable {
  readonly m_rightButQD = this.albumButtons.right;
  readonly m_leftButQD = this.albumButtons.left;
  readonly m_backToGameButQD = this.albumButtons.back;

  constructor(paytableSize: number) {
    super(paytableSize, QD_PAYTABLE_SIZE);
  }

  SetButtonsQD() {
    super.SetAlbumButtons();
  }

  protected override SetAlbumButtons() {
    this.SetButtonsQD();
  }
}
