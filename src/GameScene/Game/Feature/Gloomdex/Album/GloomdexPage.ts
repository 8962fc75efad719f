/*
 * Fits the shared album page to this album by naming its card pictures and slot layers, and opens
 * the set and page win animations to outside callers.
 */
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AlbumPage, STATE_SEEN } from "#GameScene/Game/Feature/Albums/AlbumPage";
import type { Set as CardSet } from "#GameScene/Game/Feature/Albums/albumRecords";

/** A page of the first album. */
export class GloomdexPage extends AlbumPage {
  constructor(
    id: number,
    readonly m_root_path: string,
  ) {
    super(id, m_root_path);
  }

  protected override CardPicture(id: string): string {
    return `card_${id}`;
  }

  protected override CardSlots(): AELayer[] {
    // Layers matching "1*" come before those matching "2*"; without a source the list is empty.
    return ["1*", "2*"].flatMap((pattern) => this.m_source?.FindLayers(pattern) ?? []);
  }

  PlayWinSet(setIndex: number, callback?: () => void) {
    this.WinSet(setIndex, true, callback);
  }

  PlayWinPage(callback?: () => void) {
    this.PlayWin("ae_win_page", callback);
  }

  /** Also marks the cards of an incomplete set as seen. */
  protected override ResetCards(set: CardSet) {
    // The base reset must run first, so that the seen status written below is what remains.
    super.ResetCards(set);
    for (const card of set.m_cards) card.m_status = STATE_SEEN;
  }
}
