import { ActionChangeOpacityTo } from "#CorvelFramework/Actions/ActionFactories";
import { CNode } from "#CorvelFramework/CNode";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { callAtEnd, skipTo } from "#CorvelFramework/GraphicsLoader/segments";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { type CardRecord, type CardsConfig, STATE_NEW } from "#GameScene/Game/Feature/Gloomdex/Album/albumRecords";
import { deleteParticles, showPicture, showRarity } from "#GameScene/Game/Feature/Gloomdex/Album/cardSlots";
import type { QuindaraAlbum } from "#GameScene/Game/Feature/Quindara/Album/QuindaraAlbum";
import { MarketShelf } from "#GameScene/Game/Feature/Quindara/CardMarket/MarketShelf";
import { Card, LABEL_TEXT_ID, type ResponsePackData } from "#GameScene/Game/Feature/Quindara/CardMarket/marketRecords";

/** Seconds until the buttons of an opening can be pressed, so that nobody presses them by mistake. */
const TOUCH_DELAY = 0.3;
/** Seconds from the start of an opening until the pack bursts. */
const BURST_TIME = 1.5;

/** The layers that say what a card has brought. */
const LABELS = {
  duplicate: LABEL_TEXT_ID.DUPLICATE,
  thisCard: LABEL_TEXT_ID.SET_COMPLETED,
  thispage: LABEL_TEXT_ID.PAGE_COMPLETED,
};

/** How the card market opens packs: what it offers fades, one column opens, and the cards turn over one by one. */
export abstract class PackOpeningQD extends MarketShelf {
  /** The packs that wait to be opened. */
  m_responsePackData: ResponsePackData[] = [];
  /** The cards of the pack that opens, in the order in which they turn. */
  m_cards: Card[] = [];
  /** Holds the sounds of the cards that turn, also of those that are still to come. */
  m_flipSound: CNode | null = null;
  /** The same for the sound of the pack. */
  m_cardsOpenSound: CNode | null = null;
  /** Seconds in which things fade. */
  readonly m_timeHide = 0.33;

  constructor(
    path: string,
    readonly m_cardConfig: CardsConfig | null,
    album: QuindaraAlbum,
  ) {
    super(path, album);
  }

  /** Answers whether a pack was left. */
  PlayNextPack(): boolean {
    const pack = this.m_responsePackData.shift();
    if (!pack) return false;
    this.m_res?.FirstButton("btn_info")?.SetActive(false);
    this.m_res?.FirstButton("btn_continue")?.SetIsTouchesOn(false);
    this.UpdateCardsFromResponse(pack.data);
    this.PlayWinPack(pack.id);
    return true;
  }

  // The cards

  protected get mainLayer(): AELayer | null {
    return this.m_res?.FirstLayer("album_main") ?? null;
  }

  private slotOf(index: number): AELayer | null {
    return this.mainLayer?.FirstLayer(`flipp${index + 1}`) ?? null;
  }

  UpdateCardsFromResponse({ sets = [] }: ResponsePackData["data"]) {
    this.mainLayer?.SetAEUpdateAndActive(true);
    this.m_cards = sets
      .flatMap(({ cards }) => cards)
      .map((record, index) => {
        const card = new Card(record.id);
        const slot = this.slotOf(index);
        if (slot) card.isDuplicate = this.showCard(slot, record);
        return card;
      });
  }

  /** Answers whether the player had the card already. */
  private showCard(slot: AELayer, { id, quantity, status, label_id }: CardRecord): boolean {
    const isDuplicate = quantity > 1 && (label_id === LABEL_TEXT_ID.DUPLICATE || status !== STATE_NEW);
    showRarity(slot.FirstLayer("card_rare"), this.m_cardConfig?.[id]?.type);
    slot.FirstLayer("duplicatelabel")?.SetActive(isDuplicate);
    for (const [name, label] of Object.entries(LABELS)) slot.FirstLayer(name)?.SetActive(label_id === label);
    showPicture(slot, `${this.m_path}cards/card_${id}_HD`);
    return isDuplicate;
  }

  // The opening

  PlayWinPack(packId: number) {
    const { m_res: art } = this;
    if (!art) return;
    this.fadePacks(art, packId);
    this.playFlips(art.GetJSON_UserData());
    skipTo(art, "pause");
    art.NextLoopPoint();
    const end = art.GetLoopPointByName("PausePopup");
    if (end) callAtEnd(art, end.GetIndex(), () => this.endOpening(art));
    this.SetTouchesWithDelay("btn_skip", true);
    this.m_cardsOpenSound ??= this.addHolder();
    this.playIn(this.m_cardsOpenSound, BURST_TIME, "card_pack_opens.mp3");
  }

  private fadePacks(art: CAEPlayer, packId: number) {
    const title = art.FirstLayer("ae_logo");
    for (const pack of this.packs) {
      const button = this.buyButton(pack);
      button?.SetOpacity(1).SetIsTouchesOn(false);
      button?.AddAction(ActionChangeOpacityTo(button, 0, this.m_timeHide));
      this.buttonOf(pack, "pack/btn_disabled")?.SetIsTouchesOn(false);
      const layer = this.winLayer(pack);
      const isOpened = pack.id === packId;
      if (isOpened && layer) AELayerSource.GetAEPlayer(layer)?.Replay();
      layer?.SetActive(isOpened);
      if (!isOpened && title) art.FirstLayer(`album${pack.id}`)?.DrawAfter(title);
    }
  }

  private playFlips(times: Record<string, { timeMarker: number }> | null) {
    SAFE_DELETE_NODE(this.m_flipSound);
    const holder = this.addHolder();
    this.m_flipSound = holder;
    for (const [index, { isDuplicate }] of this.m_cards.entries()) {
      const time = times?.[`flip${index + 1}`]?.timeMarker ?? 0;
      this.playIn(holder, time, "card_flips_over.mp3");
      if (isDuplicate) this.playIn(holder, time, "duplicate_ribbon.mp3");
    }
  }

  private addHolder(): CNode {
    const holder = new CNode();
    this.AddChild(holder);
    return holder;
  }

  /** A sound that is still to come goes with its holder. */
  private playIn(holder: CNode, time: number, file: string) {
    holder.AddAction(ACTION_WAIT_AND_RUN_EVENT(time, holder, () => this.playSound(file, holder)));
  }

  private endOpening(art: CAEPlayer) {
    art.FirstButton("btn_skip")?.SetIsTouchesOn(false);
    art.FirstButton("btn_close")?.SetEnable(true);
    this.SetTouchesWithDelay("btn_continue", true);
  }

  SetTouchesWithDelay(buttonName: string, on: boolean) {
    const set = () => this.m_res?.FirstButton(buttonName)?.SetIsTouchesOn(on);
    this.AddAction(ACTION_WAIT_AND_RUN_EVENT(TOUCH_DELAY, this, set));
  }

  // Skipping it

  protected skipOpening(art: CAEPlayer) {
    SAFE_DELETE_NODE(this.m_cardsOpenSound);
    this.m_cardsOpenSound = null;
    this.RewindAnimation();
    skipTo(art, "PausePopup");
  }

  /** Shows cards and packs as they are at the end of the opening. */
  RewindAnimation() {
    SAFE_DELETE_NODE(this.m_flipSound);
    this.m_flipSound = null;
    const { mainLayer: main } = this;
    main?.SetAEUpdate(false);
    main?.SetCurrentTime(main.GetOutPoint());
    for (const [index, { id }] of this.m_cards.entries()) {
      const slot = this.slotOf(index);
      if (slot) deleteParticles(slot, this.m_cardConfig?.[id]?.type);
      slot?.SetCurrentTime(slot.GetOutPoint());
    }
    for (const pack of this.packs) {
      const layer = this.winLayer(pack);
      const win = layer?.GetActive() ? AELayerSource.GetAEPlayer(layer) : null;
      win?.SetCurrentTime(win.GetDuration());
    }
    this.playSound("generic_click.mp3");
  }
}
