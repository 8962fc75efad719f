import { CSprite } from "#CorvelFramework/CSprite";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { playOn } from "#CorvelFramework/GraphicsLoader/play";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { engine } from "#engine";
import { Card, Set as CardSet, STATE_NEW } from "#GameScene/Game/Feature/Albums/albumRecords";
import type { SetRecord } from "#servers/albums";

/** Opens the details of a card; the page needs no more of its album. */
export interface CardViewer {
  ShowCardInfo(card_name: string): void;
}

export const STATE_SEEN = "seen";
/** Seconds from the start of a set's win until its cards are shown anew. */
const RESET_TIME = 0.3;

/**
 * One page of the album: the player's cards on it by their sets, and its composition, which is loaded only when the
 * page is about to be shown.
 */
export abstract class AlbumPage extends CSprite {
  m_source: CAEPlayer | null = null;
  /** The sets in the order in which the server has named them. */
  m_sets: CardSet[] = [];

  readonly #albumPath: string;
  /** Each function ends a win that still plays. */
  readonly #wins = new Set<() => void>();

  /** `m_id` is the number of the page in the album, from 1. */
  constructor(
    readonly m_id: number,
    albumPath: string,
  ) {
    super();
    this.#albumPath = albumPath;
    this.SetName(this.constructor.name);
  }

  /** The file of a card's picture, by the card's id. */
  protected abstract CardPicture(id: string): string;

  /** The layers of the cards, which are named by the ids of the cards. */
  protected abstract CardSlots(): AELayer[];

  GetID(): number {
    return this.m_id;
  }

  // The cards

  /** Takes over what the server says of one set; the cards that it leaves out stay. Returns whether some are new. */
  ParseSet({ id, completed, cards }: SetRecord): boolean {
    const set = this.#takeSet(Math.trunc(id % 10));
    set.m_iscompleted = completed;
    for (const { id, quantity, status } of cards) {
      const known = this.GetCardBySet(set, id);
      const card = known ?? new Card();
      if (!known) set.m_cards.push(card);
      Object.assign(card, { m_id: id, m_quantity: quantity, m_status: status });
    }
    for (const { id, quantity } of cards) if (quantity === 0) this.#removeCard(id);
    return cards.some(({ status }) => status === STATE_NEW);
  }

  #takeSet(number: number): CardSet {
    const known = this.m_sets.find((set) => set.m_id === number);
    if (known) return known;
    const set = Object.assign(this.NewSet(), { m_id: number });
    this.m_sets.push(set);
    return set;
  }

  protected NewSet(): CardSet {
    return new CardSet();
  }

  #removeCard(cardId: number) {
    const set = this.m_sets.find((set) => this.GetCardBySet(set, cardId));
    if (set) set.m_cards = set.m_cards.filter((card) => card.m_id !== cardId);
  }

  GetCard(cardId: number): Card | null {
    return this.#cards.find((card) => card.m_id === cardId) ?? null;
  }

  GetCardBySet(set: CardSet, cardId: number): Card | null {
    return set.m_cards.find((card) => card.m_id === cardId) ?? null;
  }

  IsCardInCompletedSet(card: Card): boolean {
    return this.m_sets.some((set) => set.m_iscompleted && this.GetCardBySet(set, card.m_id));
  }

  IsComplited(): boolean {
    return this.m_sets.length > 0 && this.m_sets.every((set) => set.m_iscompleted);
  }

  GetNewCardsAmount(): number {
    return this.#cards.filter((card) => card.m_status === STATE_NEW).length;
  }

  /** How many surplus cards of the set the player has. */
  GetCountDuplicateBySet(setIndex: number): number {
    const set = this.m_sets.find((set) => set.m_id === setIndex);
    return (set?.m_cards ?? []).reduce((count, card) => count + Math.max(0, card.m_quantity - 1), 0);
  }

  /** Called when the player has seen the page: none of its cards is new any more. */
  ActivatePage() {
    for (const card of this.#cards) card.m_status = STATE_SEEN;
  }

  get #cards(): Card[] {
    return this.m_sets.flatMap((set) => set.m_cards);
  }

  // How the cards are shown

  LoadPage(album: CardViewer) {
    if (!this.m_source) {
      this.m_source = new CAEPlayer(`${this.#albumPath}pages/page_${this.m_id}`);
      this.AddChild(this.m_source);
    }
    for (const slot of this.CardSlots()) {
      const picture = new CSprite(`${this.#albumPath}cards/${this.CardPicture(slot.GetKeyName())}`);
      slot.FirstLayer("card_placeholder")?.ChangeSource(picture, engine.ETtype.ET_Sprite);
      const card = this.#cardIn(slot);
      if (!card) continue;
      playerIn(slot, "ae_fade")?.NextLoopPoint();
      if (card.m_status === STATE_NEW) playerIn(slot, "ae_ribbon")?.NextLoopPoint();
      this.CountCopies(slot, card);
      this.#bindButton(slot, album);
    }
  }

  /** Frees the composition; the sets stay. Ends a win that still plays: the next reward waits for that. */
  RemovePage() {
    this.m_source?.Delete();
    this.m_source = null;
    for (const end of this.#wins) this.AddAction(ACTION_WAIT_AND_RUN_EVENT(0, this, end));
  }

  /**
   * Shows the cards as they are now. Without `album`, their buttons stay as they are; without `updateNew`, so do the
   * ribbons of new cards, unless their set is complete.
   */
  UpdatePage(album: CardViewer | null, updateNew = true) {
    for (const slot of this.CardSlots()) {
      const card = this.#cardIn(slot);
      if (card) this.#showCard(slot, card, updateNew);
      else for (const name of ["ae_fade", "ae_ribbon", "ae_duplicate"]) playerIn(slot, name)?.Replay();
      if (card && album) this.#bindButton(slot, album);
    }
  }

  #showCard(slot: AELayer, card: Card, updateNew: boolean) {
    const fade = playerIn(slot, "ae_fade");
    const ribbon = playerIn(slot, "ae_ribbon");
    const isInCompletedSet = this.IsCardInCompletedSet(card);
    fade?.NextLoopPoint();
    if (isInCompletedSet) {
      playerIn(slot, "ae_duplicate")?.Replay();
      ribbon?.Replay();
      fade?.SetCurrentTime(fade.GetDuration());
      return;
    }
    this.CountCopies(slot, card);
    if (!updateNew) return;
    if (card.m_status === STATE_NEW) {
      ribbon?.NextLoopPoint();
    } else {
      ribbon?.Replay();
      fade?.SetCurrentTime(fade.GetDuration(), true);
    }
  }

  protected CountCopies(slot: AELayer, card: Card) {
    if (card.m_quantity <= 1) return;
    const badge = playerIn(slot, "ae_duplicate");
    badge?.NextLoopPoint();
    badge?.FirstFontLabel("mult_")?.SetText(`${card.m_quantity}`);
  }

  #bindButton(slot: AELayer, album: CardViewer) {
    const layer = slot.FirstLayer("btn_card");
    const button = layer && AELayerSource.GetButton(layer);
    button?.RemoveAllOnPressEventListeners();
    button?.SetOnPressHandler(this, () => album.ShowCardInfo(slot.GetKeyName()));
  }

  #cardIn(slot: AELayer): Card | null {
    return this.GetCard(Number(slot.GetKeyName()));
  }

  // Wins; the callback runs when the animation has ended

  protected WinSet(setIndex: number, updatePage: boolean, callback?: () => void) {
    this.PlayWin(`ae_win_set_${setIndex}`, callback);
    this.AddAction(ACTION_WAIT_AND_RUN_EVENT(RESET_TIME, this, () => this.ResetSet(updatePage)));
  }

  /** `art` holds the player of the animation; by default, that is the page's own art. */
  PlayWin(playerName: string, callback?: () => void, art: CAEPlayer | null = this.m_source) {
    const { m_source: source } = this;
    const end = () => {
      if (!this.#wins.delete(end)) return;
      if (source?.proxy) source.SetIsTouchesOn(true);
      callback?.();
    };
    this.#wins.add(end);
    const player = art?.FirstAEPlayer(playerName);
    // Calls back also without an animation: the next reward waits for it.
    if (!player) return end();
    source?.SetIsTouchesOn(false);
    playOn(player, () => {
      player.Replay();
      end();
    });
  }

  /** After a set's win, takes away the duplicates in completed sets, unless the page is full. */
  ResetSet(updatePage = true) {
    if (!this.IsComplited()) {
      for (const set of this.m_sets) this.ResetCards(set);
    }
    if (updatePage) this.UpdatePage(null);
  }

  protected ResetCards(set: CardSet) {
    if (!set.m_iscompleted) return;
    for (const card of set.m_cards) Object.assign(card, { m_status: STATE_SEEN, m_quantity: 1 });
  }

  ResetPage() {
    this.m_sets = [];
    this.UpdatePage(null);
  }
}

function playerIn(slot: AELayer, name: string): CAEPlayer | null {
  const layer = slot.FirstLayer(name);
  return layer && AELayerSource.GetAEPlayer(layer);
}
