import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { JEventCallback } from "#CorvelFramework/JEvent";
import { PlaySound } from "#CorvelFramework/Utils/PlaySound";
import { recordsIn } from "#CorvelFramework/Utils/records";
import { engine } from "#engine";
import type { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";
import { EGameExEvents } from "#GameScene/Game/GameExtended/EGameExEvents";
import { EProgressiveExEvents } from "#GameScene/Game/GameExtended/Modules/EProgressiveExEvents";
import { SJackPotData } from "#GameScene/Game/GameExtended/Modules/SJackPotData";

export interface ProgressiveSettings {
  /** The kinds of jackpots. For "mini", the art has the parts "rc_mini", "ae_win_mini" and "disable_mini". */
  items: string[];
  /** The name of the panel's composition in the skin. */
  player: string;
  /** How far a counter falls back before it runs up again: an amount, percents of its value, or percents by kind. */
  roll_back_value?: number;
  roll_back_percent?: number;
  roll_back_config?: Record<string, number> | null;
  /** The text on the cover of a jackpot that needs a higher level. */
  level_up_text?: string;
  /** The texts before and after the needed bet, on the cover of a jackpot that the bet is too low for. */
  activation_text_begin?: string;
  activation_text_end?: string;
  item_activate_sound?: string;
}

/** The server's record of one jackpot. */
interface JackpotInfo {
  type: string;
  id?: number;
  balance?: number;
  win?: number;
  config?: { coef?: number; activationTotalBet?: number };
}

/**
 * The panel of a game's jackpots: a rolling counter for each kind, and a cover over each counter for which the bet is
 * too low. The panel listens to the game's events, and to those of `EProgressiveExEvents`, which the game may raise.
 * Nothing but these listeners refers to this object: it lives as long as the game.
 */
export class CProgressiveExtended {
  m_player: CAEPlayer | null = null;
  m_items = new Map<string, SJackPotData>();
  m_rollBackValue: number;
  m_rollBackPercent: number;
  m_rollBackConfig: Record<string, number> | null;
  /** The bet per line of the last `BetChanged`. */
  m_bet = 0;

  constructor(public m_module: CGameExtendedModule) {
    for (const type of m_module.GetConfigItemWithDefault("items", []) ?? []) {
      this.m_items.set(type, Object.assign(new SJackPotData(), { type }));
    }
    this.m_rollBackValue = m_module.GetConfigItemWithDefault("roll_back_value", 0);
    this.m_rollBackPercent = m_module.GetConfigItemWithDefault("roll_back_percent", 0);
    this.m_rollBackConfig = m_module.GetConfigItemWithDefault("roll_back_config", null);
    this.RegisterEvents();
    this.AddListeners();
  }

  RegisterEvents() {
    const events = this.m_module.GetEventsController();
    for (const id of Object.values(EProgressiveExEvents)) events.RegisterEvent(id);
  }

  AddListeners() {
    const events = this.m_module.GetEventsController();
    const listen = (id: number, handler: JEventCallback) => events.AddListener(id, this.#game, handler);
    listen(EGameExEvents.ee_InitCustom, () => this.Init());
    listen(EGameExEvents.ee_InitJackpots, (jackpots) => this.InitData(jackpots));
    listen(EGameExEvents.ee_ParseSpin, (gameInfo) => this.Parse(gameInfo));
    listen(EGameExEvents.ee_SetCustomBet, (bet) => this.BetChanged(bet));
    listen(EGameExEvents.ee_OnReceiveGetBetsLevelUp, () => this.OnLevelUp());
    listen(EGameExEvents.ee_EndFreeSpin, () => this.EndFreeSpin());
    listen(EProgressiveExEvents.ee_ParseData, (data) => this.Parse(data));
    listen(EProgressiveExEvents.ee_ResetCounter, (key) => this.ResetCounter(key));
    listen(EProgressiveExEvents.ee_ResetBalance, (key) => this.ResetBalance(key));
    listen(EProgressiveExEvents.ee_ResetWin, (key) => this.ResetWin(key));
    listen(EProgressiveExEvents.ee_RollBackCounter, (key) => this.RollBackCounter(key));
    listen(EProgressiveExEvents.ee_SetToWinCounter, (key) => this.SetToWinCounter(key));
    listen(EProgressiveExEvents.ee_AnimateWin, (key) => this.AnimateWin(key));
  }

  /** Called when the game's art exists: finds the parts of each jackpot in it. */
  Init() {
    this.m_player = this.#game.GetSkin().FirstAEPlayer(this.#settings.player);
    for (const item of this.m_items.values()) {
      item.rollBackPercent = this.m_rollBackConfig?.[item.type] ?? 0;
      item.counter = this.m_player?.FirstAERotationCounter(`rc_${item.type}`) ?? null;
      item.winPlayer = this.m_player?.FirstAEPlayer(`ae_win_${item.type}`) ?? null;
      item.disableLayer = this.m_player?.FirstLayer(`disable_${item.type}`) ?? null;
      const text = item.disableLayer?.FirstLayer("num_disable_text");
      item.disableText = text ? AELayerSource.GetSmoothNumChangeLabel(text) : null;
    }
    this.UpdateCounters(true);
    this.UpdateEligibility(true);
  }

  // Records of the server

  InitData(jackpots: JackpotInfo[]) {
    this.UpdateData(jackpots);
  }

  Parse(data?: { jackpots?: JackpotInfo[] }) {
    if (!data?.jackpots) return;
    this.UpdateData(data.jackpots);
    this.UpdateCounters(false);
  }

  /** Takes over the server's records, except for kinds that aren't shown. A machine without jackpots gets no list. */
  UpdateData(jackpots: JackpotInfo[]) {
    for (const { type, id, balance, win, config } of recordsIn<JackpotInfo>(jackpots)) {
      const item = this.m_items.get(type);
      if (!item) continue;
      item.balance = balance || item.balance;
      item.id = id || item.id;
      item.win = win || 0;
      if (!config) continue;
      item.coef = config.coef ?? item.coef;
      item.activationTotalBet = config.activationTotalBet ?? item.activationTotalBet;
    }
  }

  // The bet

  BetChanged(bet: number) {
    if (bet === this.m_bet) return;
    this.UpdateCounters(true);
    this.UpdateEligibility();
    this.m_bet = bet;
  }

  OnLevelUp() {
    const bet = this.#game.GetBet();
    if (bet === this.m_bet) this.UpdateEligibility();
    this.BetChanged(bet);
  }

  EndFreeSpin() {
    this.BetChanged(this.#game.GetBet());
  }

  /** Covers the jackpots that the total bet doesn't qualify for, and plays a sound when it newly qualifies for some. */
  UpdateEligibility(isFirst = false) {
    const totalBet = this.#game.GetTotalBet();
    for (const item of this.m_items.values()) {
      const { activationTotalBet: needed, disableLayer } = item;
      this.#showNeededBet(item);
      if (needed !== undefined) disableLayer?.SetAEUpdateAndActive(this.#isCovered(item));
      item.statePrevious = item.stateCurrent;
      item.stateCurrent = needed === undefined || totalBet >= needed;
    }
    if (!isFirst) this.CheckPlaySound();
  }

  /** Whether the player's level or the total bet is too low for the jackpot. */
  #isCovered({ activationTotalBet: needed }: SJackPotData): boolean {
    return needed !== undefined && (needed === 0 || this.#game.GetTotalBet() < needed);
  }

  CheckPlaySound() {
    const { item_activate_sound: file } = this.#settings;
    const isNew = ({ stateCurrent, statePrevious }: SJackPotData) => stateCurrent && statePrevious === false;
    if (!file || ![...this.m_items.values()].some(isNew)) return;
    PlaySound(this.#game, this.#game.GetFullAudioPath(file), engine.SET_GameSound);
  }

  #showNeededBet({ disableText, activationTotalBet }: SJackPotData) {
    if (!disableText || activationTotalBet === undefined) return;
    const { level_up_text, activation_text_begin, activation_text_end } = this.#settings;
    if (activationTotalBet === 0) {
      if (level_up_text) disableText.SetText(level_up_text);
      return;
    }
    if (activation_text_begin) disableText.SetPrefix(activation_text_begin);
    if (activation_text_end) disableText.SetEndPrefix(activation_text_end);
    disableText.SetShowPoints(true).SetSuffix(true).SetNum(activationTotalBet);
  }

  // The counters

  GetItemValue({ coef, balance }: SJackPotData): number {
    return coef * this.#game.GetTotalBet() + balance;
  }

  GetRollBackValue(value: number, { rollBackPercent }: SJackPotData): number {
    return this.m_rollBackValue || (value * (this.m_rollBackPercent || rollBackPercent)) / 100;
  }

  UpdateCounters(isRolledBack: boolean) {
    for (const item of this.m_items.values()) {
      this.#roll(item, item.win > 0 ? item.win : this.GetItemValue(item), isRolledBack);
    }
  }

  /** Lets the counter run up to the value, from where it is or from a little below the value. */
  #roll(item: SJackPotData, value: number, isRolledBack: boolean) {
    const rollBack = this.GetRollBackValue(value, item);
    if (isRolledBack) item.counter?.SetValue(value - rollBack, true);
    item.counter?.SwitchTo(value, rollBack);
  }

  // Operations for games; a key that fits no jackpot changes nothing

  GetItemById(id: number): SJackPotData | undefined {
    return [...this.m_items.values()].find((item) => item.id === id);
  }

  ResetCounter(key?: number | string) {
    const item = this.#itemOf(key);
    if (item) item.counter?.SetValue(this.GetItemValue(item), true);
  }

  ResetBalance(key?: number | string) {
    const item = this.#itemOf(key);
    if (item) item.balance = 0;
  }

  ResetWin(key?: number | string) {
    const item = this.#itemOf(key);
    if (item) item.win = 0;
  }

  RollBackCounter(key?: number | string) {
    const item = this.#itemOf(key);
    if (item) this.#roll(item, this.GetItemValue(item), true);
  }

  SetToWinCounter(key?: number | string) {
    const item = this.#itemOf(key);
    item?.counter?.SetValue(item.win, true);
  }

  AnimateWin(key?: number | string) {
    const item = this.#itemOf(key);
    if (!item || this.#isCovered(item)) return;
    item.winPlayer?.Replay();
    item.winPlayer?.NextLoopPoint();
  }

  #itemOf(key?: number | string): SJackPotData | undefined {
    return typeof key === "number" ? this.GetItemById(key) : this.m_items.get(key ?? "");
  }

  get #game() {
    return this.m_module.GetGame();
  }

  get #settings(): ProgressiveSettings {
    return this.m_module.GetConfig();
  }
}
