import type { CAction } from "#CorvelFramework/Actions/CAction";
import { CNode } from "#CorvelFramework/CNode";
import { CSprite } from "#CorvelFramework/CSprite";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { callAtEnd } from "#CorvelFramework/GraphicsLoader/play";
import { CButton } from "#CorvelFramework/GUI/CButton";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { PlaySound } from "#CorvelFramework/Utils/PlaySound";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine, type Vector } from "#engine";
import type { AlbumGame } from "#GameScene/Game/Feature/Albums/AlbumGame";
import { WatermarkElements } from "#GameScene/Game/Feature/Albums/GameElements/WatermarkElements";
import { skipTo } from "#GameScene/Game/Feature/Albums/skipTo";
import { CDownloadGameIndicator } from "#Lobby/CDownloadGameIndicator";
import type { AlbumRecord, PotRecord } from "#servers/albums";

/** Seconds in which the shown number of coins follows a change. */
const COUNT_TIME = 0.2;

/** A place on the reels from which coins fly, with the name of the flight in the art. */
interface Cell {
  reel: number;
  position: number;
  flight: string;
}

/**
 * The button in a machine that opens its album. It shows the album's coins and new cards, and takes in the coins that
 * the symbols bring. As long as the album's resources are missing, a spinner shows how far their download is.
 */
export abstract class AlbumMeter extends CNode {
  /** Seconds that the info tooltip stays at the start of the game. */
  m_timeWaitTooltipInfo = 0;
  /** The layer in which the flights play. */
  m_shootingLayer: CSprite | null = null;
  /** Hides the info tooltip after its time. */
  m_tooltip_action: CAction | null = null;
  /** The art of all flights. A copy of it plays each time coins fly. */
  m_resShooting: CAEPlayer | null = null;
  m_resMeter: CAEPlayer | null = null;
  m_resSpinner: CAEPlayer | null = null;
  m_resTooltip: CAEPlayer | null = null;
  m_collectCount = 0;
  m_limitCollectCount = 0;
  m_notificationCount = 0;
  /** Seconds until the flights reach the meter. */
  m_timeForShooting = 0;
  m_callbackOnClicked: (() => void) | null = null;
  m_callbackOnLongClicked: (() => void) | null = null;
  m_isShowingInfo = false;
  /** True if the meter has just become full, and the player is still to be told. */
  m_isNeededLimit = false;
  m_isRespinShooting = false;
  m_isShiftedShooting = false;
  m_indicator: CDownloadGameIndicator | null = null;
  m_btnMeter: CButton | null = null;

  /** The node name that the meter's button gets. */
  protected abstract readonly buttonName: string;

  constructor(readonly m_game: AlbumGame) {
    super();
  }

  /** Reports that the player has pressed the spinner. */
  protected abstract ReportEarlyTap(): void;

  // The spinner, while there is no meter

  InitSpinner(path: string): CAEPlayer {
    SAFE_DELETE_NODE(this.m_resSpinner);
    const spinner = new CAEPlayer(path);
    this.m_resSpinner = spinner;
    spinner.FirstNumLabel("num_gameWin_")?.SetShowPoints(true);
    spinner.FirstLayer("spinner")?.SetAEUpdateAndActive(false);
    const { shoot_hit = 0, tooltip_info_wait = 0 } = spinner.GetJSON_UserData() ?? {};
    this.m_timeForShooting = shoot_hit;
    this.m_timeWaitTooltipInfo = tooltip_info_wait;
    this.UpdateCollectCount(this.m_collectCount, true);
    this.#makeIndicator(spinner);
    return spinner;
  }

  #makeIndicator(spinner: CAEPlayer) {
    const place = spinner.FirstLayer("collect_meter_ref");
    if (!place) return;
    const size = place.GetSize();
    this.m_indicator = new CDownloadGameIndicator();
    this.m_indicator.SetSize(size);
    AELayerSource.GetSprite(place)?.AddChild(this.m_indicator);
    const button = invisibleButton([size[0] / 2, size[1] / 2]);
    button.SetOnPressHandler(this, () => this.ReportEarlyTap());
    this.#reloadOnLongPress(button, () => this.#deleteSpinner());
    spinner.FirstLayer("collect_meter_ref_loading")?.AddChild(button);
  }

  UpdateDownloadIndicator(percent: number) {
    this.m_indicator?.SetValue(percent);
  }

  #deleteSpinner() {
    SAFE_DELETE_NODE(this.m_resSpinner);
    this.m_resSpinner = null;
    this.m_indicator = null;
  }

  /** Has a long press fetch the resources anew, but not in a browser, nor while the album locks the panel. */
  #reloadOnLongPress(button: CButton, deleteArt: () => void) {
    if (engine.OS === engine.OS_EMSCRIPTEN) return;
    button.SetOnLongPressHandler(this, () => {
      if (this.m_game.m_album?.panelHolds.count) return;
      deleteArt();
      this.m_callbackOnLongClicked?.();
    });
  }

  // The meter

  /** Puts the meter in the place of the spinner. Without a spinner, returns the meter that is there. */
  InitMeter(path: string): CAEPlayer | null {
    const { m_resSpinner: spinner } = this;
    if (!spinner) return this.m_resMeter;
    const meter = new CAEPlayer(path);
    this.m_resMeter = meter;
    meter.FirstNumLabel("num_gameWin_")?.SetShowPoints(true);
    this.UpdateCollectCount(this.m_collectCount, true);
    this.UpdateNotificationCount();
    this.#makeButton(meter);
    meter.FirstButton("btn_info")?.SetOnPressHandler(this, () => this.ShowTooltipInfo());
    meter.SetPosition(spinner.GetPosition());
    this.#deleteSpinner();
    return meter;
  }

  #makeButton(meter: CAEPlayer) {
    const template = meter.FirstButton("btn_collect_meter");
    if (!template) return;
    const button = invisibleButton(template.GetSize());
    this.m_btnMeter = button;
    button.SetName(this.buttonName);
    template.GetParent()?.AddChild(button, template.GetZOrder());
    button.SetOnPressHandler(this, () => this.#press(meter));
    this.#reloadOnLongPress(button, () => {
      SAFE_DELETE_NODE(meter);
      this.m_resMeter = null;
      this.m_btnMeter = null;
    });

    const hover = meter.FirstLayer("ae_hover");
    hover?.SetAEUpdateAndActive(false);
    button.SetOnMouseSelectHandler(this, () => hover?.SetAEUpdateAndActive(true));
    button.SetOnMouseUnSelectHandler(this, () => hover?.SetAEUpdateAndActive(false));
  }

  /** The press takes effect when its animation has played. Until then nobody can spin. */
  #press(meter: CAEPlayer) {
    const animation = meter.FirstAEPlayer("ae_collect_meter2");
    if (!animation) return;
    const panel = this.m_game.GetControlPanel();
    panel?.LockControlPanel(false);
    if (!this.m_game.GetSpin().GetSpinCompleted()) return;
    meter.SetIsTouchesOn(false);
    skipTo(animation, "pressed_btn");
    animation.SetOnEndLPHandler("stop_press", this, () => {
      meter.SetIsTouchesOn(true);
      animation.Replay();
      panel?.LockControlPanel(true);
      // Comes last: the callback may open another game, and then nothing of this one is left.
      this.m_callbackOnClicked?.();
    });
    animation.NextLoopPoint();
  }

  AddClickedHandler(callback: () => void) {
    this.m_callbackOnClicked = callback;
  }

  AddLongClickedHandler(callback: () => void) {
    this.m_callbackOnLongClicked = callback;
  }

  EnabledMeterClicked(enabled: boolean) {
    if (!this.m_resMeter) return;
    this.m_btnMeter?.SetEnable(enabled);
    this.m_resMeter.FirstButton("btn_info")?.SetEnable(enabled);
  }

  /** False from a press on the meter until the animation of the press has played. */
  GetIsTouches(): boolean {
    return this.m_resMeter?.GetIsTouchesOn() ?? true;
  }

  // Coins and new cards

  /** Takes over the number of coins. `UpdateCollectCount` shows it: after a spin, when the flights arrive. */
  ParsePots({ total, collected }: PotRecord) {
    const count = collected ?? this.m_collectCount;
    this.m_limitCollectCount = total ?? this.m_limitCollectCount;
    this.m_isNeededLimit = count > this.m_collectCount && count >= this.m_limitCollectCount;
    this.m_collectCount = count;
  }

  ParseFeature({ newCards }: AlbumRecord) {
    this.SetNotificationCounter(newCards ?? this.m_notificationCount);
  }

  SetNotificationCounter(cards_amount: number) {
    this.m_notificationCount = cards_amount;
    this.UpdateNotificationCount();
  }

  UpdateNotificationCount() {
    const count = this.m_notificationCount;
    this.m_resMeter?.FirstNumLabel("num_cards_")?.SetNum(count);
    this.m_resMeter?.FirstLayer("cards_number")?.SetAEUpdateAndActive(count !== 0);
  }

  UpdateCollectCount(collect: number, force = false) {
    const label = (this.m_resMeter ?? this.m_resSpinner)?.FirstNumLabel("num_gameWin_");
    if (force) label?.SetNum(collect);
    else label?.SetNum(label.GetLastNum()).SwitchToNum(collect, COUNT_TIME);
  }

  GetCollectionCount(): number {
    return this.m_collectCount;
  }

  GetLimitCollectCount(): number {
    return this.m_limitCollectCount;
  }

  // Flights from the reels

  InitShooting(path: string, shootingLayer: CSprite | null) {
    SAFE_DELETE_NODE(this.m_resShooting);
    this.m_resShooting = new CAEPlayer(path);
    this.m_resShooting.SetActive(false);
    this.AddChild(this.m_resShooting);
    this.m_shootingLayer = shootingLayer;
  }

  SetRespinShooting(value: boolean) {
    this.m_isRespinShooting = value;
  }

  /** With true, the art counts the flights of a reel from its second cell on. */
  SetShiftedShooting(value: boolean) {
    this.m_isShiftedShooting = value;
  }

  GetShootingTime(): number {
    return this.m_timeForShooting;
  }

  HideAllShooting() {
    this.#hideFlights(this.#cells().map(({ flight }) => flight));
  }

  HideAllRespinShooting() {
    this.#hideFlights(Array.from({ length: this.m_game.NumRolls() }, (_, reel) => respinFlight(reel)));
  }

  #hideFlights(names: string[]) {
    for (const name of names) {
      this.m_resShooting?.FirstLayer(name)?.SetAEUpdate(false);
      this.m_resShooting?.FirstAEPlayer(name)?.SetActive(false);
    }
    this.m_resShooting?.SetActive(false);
  }

  #cells(): Cell[] {
    const first = this.m_isShiftedShooting ? 1 : 0;
    return Array.from({ length: this.m_game.NumRolls() }, (_, reel) =>
      Array.from({ length: this.m_game.NumElementsInRoll(reel) + first }, (_, index) => {
        const position = index + first;
        return { reel, position, flight: `ae_shoot_${reel + 1}_${index + 1}` };
      }),
    ).flat();
  }

  /** Lets the coins of the symbols fly to the meter; returns whether any do. */
  PlayShooting(): boolean {
    if (!this.#takesCoins) return false;
    this.HideAllShooting();
    const rolls = this.m_game.GetRollsManager();
    return this.#fly(
      this.#cells().map(({ reel, position, flight }) => {
        const element = rolls?.GetRoll(reel).GetElement(position);
        const count = element instanceof WatermarkElements ? element.GetCountWaterMark() : 0;
        if (count > 0) (element as WatermarkElements).Hide();
        return [flight, count];
      }),
    );
  }

  /** Lets the coins of a respin, given by reel, fly to the meter; returns whether any do. */
  PlayRespinShooting(countWaterMarks: number[]): boolean {
    return this.#takesCoins && this.#fly(countWaterMarks.map((count, reel) => [respinFlight(reel), count]));
  }

  /** False if the meter was full before the latest coins, or there is no art for flights. */
  get #takesCoins(): boolean {
    const isFull = this.m_collectCount >= this.m_limitCollectCount;
    return this.m_resShooting !== null && (!isFull || this.m_isNeededLimit);
  }

  #fly(flights: [name: string, count: number][]): boolean {
    const shooting = this.m_resShooting!.GetCopy();
    shooting.SetActive(false);
    let isShooting = false;
    for (const [name, count] of flights) {
      const flight = count > 0 ? shooting.FirstAEPlayer(name) : null;
      if (!flight) continue;
      flight.FirstNumLabel("num_sign")?.SetNum(count);
      flight.SetActive(true);
      flight.Replay();
      isShooting = true;
    }
    this.TryToPlayAnimation(shooting, isShooting);
    return isShooting;
  }

  TryToPlayAnimation(shooting: CAEPlayer, isShooting: boolean) {
    if (!isShooting) return shooting.Delete();
    shooting.SetActive(true);
    this.#playSound("fly_to_meter.mp3");
    this.m_shootingLayer?.AddChild(shooting);
    callAtEnd(shooting, () => shooting.Delete());
    this.PlayWaitingForShooting();
  }

  /** Keeps the number of coins, and shows it when the flights arrive: by then, `m_collectCount` may have changed. */
  PlayWaitingForShooting() {
    const { m_collectCount: count, m_isNeededLimit: isLimited } = this;
    const arrive = () => {
      const coin = this.m_resMeter?.FirstAEPlayer("ae_coin");
      coin?.Replay();
      coin?.NextLoopPoint();
      this.UpdateCollectCount(count);
      this.CheckCollectLimited(isLimited);
    };
    this.AddAction(ACTION_WAIT_AND_RUN_EVENT(this.m_timeForShooting, this, arrive));
  }

  // Tooltips: the info, that the meter is full, and that a bonus waits

  InitTooltips(path: string): CAEPlayer {
    const tooltips = new CAEPlayer(path);
    this.m_resTooltip = tooltips;
    const { info, limit, remaining } = this.Tooltips();
    for (const tooltip of [info, limit, remaining]) tooltip?.SetIsTouchesOn(false);
    limit?.SetOnEndPlay(this, () => limit.Replay());
    info?.FirstButton("btn_close")?.SetOnPressHandler(this, () => this.HideTooltipInfo());
    const close = remaining?.FirstButton("btn_close");
    close?.SetEnable(false);
    close?.SetOnPressHandler(this, () => this.HideTooltipRestore());
    return tooltips;
  }

  protected Tooltips() {
    const find = (name: string) => this.m_resTooltip?.FirstAEPlayer(name) ?? null;
    return {
      info: find("ae_tooltip_info"),
      limit: find("ae_tooltip_limit"),
      remaining: find("ae_tooltip_remaining"),
    };
  }

  /** Tells the player that a bonus waits, or that the meter is full; else shows the info for some seconds. */
  ShowStartTooltip(needToRestoreBonus = false) {
    if (needToRestoreBonus) return this.#showTooltipRestore();
    if (this.m_isNeededLimit) return this.CheckCollectLimited(true);
    this.ShowTooltipInfo();
    this.#stopWaiting();
    this.m_tooltip_action = ACTION_WAIT_AND_RUN_EVENT(this.m_timeWaitTooltipInfo, this, () => this.HideTooltipInfo());
    this.AddAction(this.m_tooltip_action);
  }

  CheckCollectLimited(isLimited: boolean) {
    if (!this.m_resMeter || !isLimited) return;
    this.Tooltips().limit?.NextLoopPoint();
    this.m_isNeededLimit = false;
  }

  ShowTooltipInfo() {
    const { info } = this.Tooltips();
    this.#playSound("tooltip_pop_up.mp3");
    this.m_isShowingInfo = true;
    if (info) skipTo(info, "stop");
    info?.NextLoopPoint();
    info?.SetIsTouchesOn(true);
    this.HideTooltipLimit();
  }

  HideTooltipInfo() {
    this.#playSound("generic_click.mp3");
    this.HideTooltips();
  }

  HideTooltips() {
    this.#stopWaiting();
    const { info } = this.Tooltips();
    if (this.m_isShowingInfo && info) {
      skipTo(info, "pause");
      playOut(info, () => {
        this.m_isShowingInfo = false;
      });
    }
    this.HideTooltipLimit();
    this.HideTooltipRestore();
  }

  HideTooltipLimit() {
    const { limit } = this.Tooltips();
    limit?.Replay();
    limit?.SetLoopPointByName("stop");
  }

  #showTooltipRestore() {
    const { remaining } = this.Tooltips();
    this.#playSound("tooltip_pop_up.mp3");
    remaining?.NextLoopPoint();
    remaining?.SetIsTouchesOn(true);
    remaining?.FirstButton("btn_close")?.SetEnable(true);
  }

  HideTooltipRestore() {
    const { remaining } = this.Tooltips();
    if (!remaining || remaining.GetLoopPointIndex() === 0) return;
    playOut(remaining);
    remaining.FirstButton("btn_close")?.SetEnable(false);
    this.#playSound("generic_click.mp3");
  }

  #stopWaiting() {
    SAFE_DELETE_NODE(this.m_tooltip_action);
    this.m_tooltip_action = null;
  }

  #playSound(file: string) {
    PlaySound(this, this.m_game.GetFullAudioPath(file), engine.SET_GameSound);
  }
}

/** Lets the tooltip disappear. After that it takes no touches, and can be shown again. */
function playOut(tooltip: CAEPlayer, onEnd = () => {}) {
  tooltip.NextLoopPoint();
  callAtEnd(tooltip, () => {
    // Keeps the handlers: the tooltip may have been shown again meanwhile, and its next end is awaited, too.
    tooltip.Replay(false);
    tooltip.SetIsTouchesOn(false);
    onEnd();
  });
}

const respinFlight = (reel: number) => `ae_shoot_${reel + 1}`;

/** Makes a button that lies over the art. A long press on it doesn't count as a press, too. */
function invisibleButton(size: Vector): CButton {
  const button = new CButton(new CSprite().SetSize(size).SetColor([0, 0, 0, 0.01]));
  button.SetProcessClick_afterLongPress(false);
  return button;
}
