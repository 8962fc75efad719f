import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { AlbumPage } from "#GameScene/Game/Feature/Albums/AlbumPage";
import { Card as AlbumCard, Set as CardSet, STATE_NEW } from "#GameScene/Game/Feature/Albums/albumRecords";

export { AlbumCard, STATE_NEW };

/** A set of cards on a page. */
export class AlbumSet extends CardSet {
  get m_isCompleted(): boolean {
    return this.m_iscompleted;
  }

  set m_isCompleted(value: boolean) {
    this.m_iscompleted = value;
  }
}

/** A page of the second album. */
export class QuindaraPage extends AlbumPage {
  declare m_sets: AlbumSet[];

  constructor(
    id: number,
    readonly m_rootPath: string,
  ) {
    super(id, m_rootPath);
  }

  protected override NewSet(): AlbumSet {
    return new AlbumSet();
  }

  protected override CardPicture(id: string): string {
    return `card_${id}_HD`;
  }

  protected override CardSlots(): AELayer[] {
    return this.m_source?.FindLayers("1*") ?? [];
  }

  /** Shows no count in a completed set: its duplicates are used up. */
  protected override CountCopies(slot: AELayer, card: AlbumCard) {
    if (!this.IsCardInCompletedSet(card)) super.CountCopies(slot, card);
  }

  /** With `updatePage` false, the cards aren't drawn anew, as the win of the whole page comes next. */
  PlayWinSet(set: number, updatePage: boolean, callback?: () => void) {
    this.WinSet(set, updatePage, callback);
  }

  PlayWinPage(callback: () => void, book: { m_source: CAEPlayer | null }) {
    this.PlayWin("ae_win_page", callback, book.m_source);
  }
}
