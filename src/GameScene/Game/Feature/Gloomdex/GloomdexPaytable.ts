import { AlbumPaytable } from "#GameScene/Game/Feature/Albums/AlbumPaytable";

/** How many pages are about the album. */
export const GLOOMDEX_PAYTABLE_SIZE = 5;

/** The paytable of a game with the first album. */
export class GloomdexPaytable extends AlbumPaytable {
  readonly m_rightButGD = this.albumButtons.right;
  readonly m_leftButGD = this.albumButtons.left;
  readonly m_backToGameButGD = this.albumButtons.back;

  constructor(paytableSize: number) {
    super(paytableSize, GLOOMDEX_PAYTABLE_SIZE);
  }

  SetButtonsGD() {
    super.SetAlbumButtons();
  }

  protected override SetAlbumButtons() {
    this.SetButtonsGD();
  }
}
