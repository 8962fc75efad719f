import { ActionChangeOpacityTo } from "#CorvelFramework/Actions/ActionFactories";
import { CActionSimultaneously } from "#CorvelFramework/Actions/CActionSimultaneously";
import { CSprite } from "#CorvelFramework/CSprite";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { callAtEnd, skipTo } from "#CorvelFramework/GraphicsLoader/segments";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { PlaySound } from "#CorvelFramework/Utils/PlaySound";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import {
  type CardRecord,
  type CardsConfig,
  LabelTextID_BonusPrize,
  LabelTextID_PageCompleted,
  LabelTextID_SetCompleted,
  MiniGloomdexChallengeStartShowWinAnimation,
  PackType,
  type PairStore,
  type SetRecord,
} from "#GameScene/Game/Feature/Gloomdex/Album/albumRecords";
import { deleteParticles, showPicture, showRarity } from "#GameScene/Game/Feature/Gloomdex/Album/cardSlots";

/** Seconds until the buttons of an opening can be pressed, so that nobody presses them by mistake. */
const TOUCH_DELAY = 0.3;

/** What the server may say of a card, with the layers that say it to the player. */
const LABELS = {
  thisCard: LabelTextID_SetCompleted,
  thispage: LabelTextID_PageCompleted,
  duplicate: LabelTextID_BonusPrize,
};

/** The show of the card store: the packs fade, one of them opens, and its cards turn over one by one. */
export abstract class PackOpening extends CSprite {
  /** Null once it has played to its end. */
  m_res: CAEPlayer | null;
  /** The packs that the store offers. */
  m_store: PairStore[] = [];
  /** The cards of the pack that opens. */
  m_cards: PackType[] = [];
  /** The sounds of the cards that are still to turn. */
  m_flip_action: CActionSimultaneously | null = null;
  /** Seconds in which things fade. */
  m_timeHide: number;

  constructor(
    readonly m_path: string,
    readonly m_card_config: CardsConfig | null,
  ) {
    super();
    this.m_res = new CAEPlayer(`${m_path}store/card_store`);
    this.AddChild(this.m_res);
    this.m_timeHide = this.mainLayer?.GetJSON_UserData()?.btn_pack ?? 0;
  }

  // Parts of the art

  protected get mainLayer(): AELayer | null {
    return this.m_res?.FirstLayer("album_main") ?? null;
  }

  /** In the column of a pack. */
  protected packButton(pack: PairStore, name: "btn_pack" | "btn_disabled"): CButton | null {
    return this.m_res?.FirstButton(`album${pack.first}/pack/${name}`, true) ?? null;
  }

  protected packWin(pack: PairStore): AELayer | null {
    return this.m_res?.FirstLayer(`album${pack.first}/pack/ae_win`, true) ?? null;
  }

  private cardSlot(number: number): AELayer | null {
    return this.mainLayer?.FirstLayer(`flipp${number}`) ?? null;
  }

  private get cardBacks(): AELayer[] {
    return this.mainLayer?.FindByName("card_shirt_HD") ?? [];
  }

  // The cards

  UpdateCardsFromResponse({ sets = [] }: { sets?: SetRecord[] }) {
    this.m_cards = [];
    this.mainLayer?.SetAEUpdateAndActive(true);
    // Who has skipped the pack before has turned them away.
    for (const back of this.cardBacks) back.SetActive(true);
    for (const card of sets.flatMap(({ cards }) => cards)) {
      const shown = new PackType(card.id, false);
      const slot = this.cardSlot(this.m_cards.push(shown));
      if (slot) shown.second = this.showCard(slot, card);
    }
  }

  /** Answers whether the player had the card already, as far as the art can say so. */
  private showCard(slot: AELayer, { id, quantity, label_id }: CardRecord): boolean {
    this.UpdateCardRare(slot.FirstLayer("card_rare"), id);
    const ribbon = slot.FirstLayer("duplicatelabel");
    ribbon?.SetActive(quantity > 1);
    for (const [name, label] of Object.entries(LABELS)) slot.FirstLayer(name)?.SetActive(label_id === label);
    showPicture(slot, `${this.m_path}cards/card_${id}`);
    return ribbon !== null && quantity > 1;
  }

  UpdateCardRare(layer: AELayer | null, cardId: number) {
    showRarity(layer, this.m_card_config?.[cardId]?.rare);
  }

  // The opening

  PlayWinPack(packTypeId: number) {
    const { m_res: art } = this;
    if (!art) return;
    this.fadePacks(art, packTypeId);
    this.m_flip_action = this.flipSounds(art.GetJSON_UserData());
    if (this.m_flip_action) this.AddAction(this.m_flip_action);
    skipTo(art, "pause");
    art.NextLoopPoint();
    const end = art.GetLoopPointByName("PausePopup");
    if (end) callAtEnd(art, end.GetIndex(), () => this.endOpening(art));
    this.SetTouchesWithDelay("btn_skip", true);
    this.playSound("card_pack_opens.mp3");
  }

  private fadePacks(art: CAEPlayer, packTypeId: number) {
    const title = art.FirstLayer("ae_logo");
    for (const pack of this.m_store) {
      const isOpened = pack.first === packTypeId;
      this.packWin(pack)?.SetActive(isOpened);
      if (title && !isOpened) art.FirstLayer(`album${pack.first}`)?.DrawAfter(title);
      this.packButton(pack, "btn_disabled")?.SetIsTouchesOn(false);
      const button = this.packButton(pack, "btn_pack");
      button?.SetOpacity(1).SetIsTouchesOn(false);
      button?.AddAction(ActionChangeOpacityTo(button, 0, this.m_timeHide));
    }
  }

  private endOpening(art: CAEPlayer) {
    art.FirstButton("btn_skip")?.SetIsTouchesOn(false);
    this.SetTouchesWithDelay("btn_continue", true);
    art.FirstButton("btn_exit")?.SetEnable(true);
    MiniGloomdexChallengeStartShowWinAnimation();
  }

  private flipSounds(times: Record<string, { timeMarker: number }> | null): CActionSimultaneously | null {
    const flips = this.m_cards.map(({ second: isDuplicate }, index) => {
      const time = times?.[`flip${index + 1}`]?.timeMarker ?? 0;
      return ACTION_WAIT_AND_RUN_EVENT(time, this, () => {
        this.playSound("card_flips_over.mp3");
        if (isDuplicate) this.playSound("duplicate_ribbon.mp3");
      });
    });
    return flips.length ? new CActionSimultaneously(flips) : null;
  }

  /** Shows the opening as it is at its end. */
  RewindAnimation() {
    SAFE_DELETE_NODE(this.m_flip_action);
    this.m_flip_action = null;
    const { mainLayer: main } = this;
    main?.SetAEUpdate(false);
    main?.SetCurrentTime(main.GetOutPoint());
    for (const back of this.cardBacks) back.SetActive(false);
    for (const [index, { first: id }] of this.m_cards.entries()) {
      const slot = this.cardSlot(index + 1);
      if (slot) this.DeleteEmitterPyro(slot, id);
      slot?.SetCurrentTime(slot.GetOutPoint());
    }
    for (const pack of this.m_store) {
      const layer = this.packWin(pack);
      const win = layer?.GetActive() ? AELayerSource.GetAEPlayer(layer) : null;
      win?.SetCurrentTime(win.GetDuration());
    }
    this.playSound("generic_click.mp3");
  }

  DeleteEmitterPyro(slot: AELayer, cardId: number) {
    deleteParticles(slot, this.m_card_config?.[cardId]?.rare);
  }

  SetTouchesWithDelay(buttonName: string, on: boolean) {
    const set = () => this.m_res?.FirstButton(buttonName)?.SetIsTouchesOn(on);
    this.AddAction(ACTION_WAIT_AND_RUN_EVENT(TOUCH_DELAY, this, set));
  }

  protected playSound(file: string) {
    PlaySound(this, `${this.m_path}sounds/${file}`, engine.SET_GameSound);
  }
}
