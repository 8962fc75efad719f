/*
 * Keeps the player's gem total and shows it on a chest that gems fly into. `InitMeter` and
 * `InitShooting` set up the art; `Parse` then takes each server record and changes only the
 * numbers, not the counter on the screen. `GetWaterMark` gives the symbols their counts from that
 * record, and `PlayShooting` flies a copy of the template and has the counter catch up when the
 * flights land. The total may thus be ahead of the shown number in between.
 */
import { CCommon } from "#Common/CGameCommon";
import { CNode } from "#CorvelFramework/CNode";
import type { CSprite } from "#CorvelFramework/CSprite";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CAEPlayer, IsAEPlayerValid } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { playOn } from "#CorvelFramework/GraphicsLoader/play";
import { CHint } from "#CorvelFramework/GUI/CHint";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { dassert } from "#CorvelFramework/Utils/LO";
import { recordsIn } from "#CorvelFramework/Utils/records";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import type { BrambrelBaseGame } from "#GameScene/Game/Feature/Brambrel/BrambrelBaseGame";
import { WatermarkElements } from "#GameScene/Game/Feature/Brambrel/GameElements/WatermarkElements";
import type { GemCell, GemRecord } from "#servers/gems";

/** Seconds in which the counter runs to a new number. */
const TIME_CHANGE = 0.2;
/** Seconds that the entry tooltip stays. */
const TOOLTIP_TIME = 5;

/** The chest with the player's gems. After a spin, the gems of the symbols fly into the chest. */
export class CollectionMeter extends CNode {
  m_resMeter: CAEPlayer | null = null;
  m_coinsMeter: CAEPlayer | null = null;
  /** The template of all flights; `m_resWatermark` is that of the badge in each flight. Copies of them are played. */
  m_resShooting: CAEPlayer | null = null;
  m_resWatermark: CAEPlayer | null = null;
  m_shootingLayer: CSprite | null = null;
  /**
   * The total as of the last record; the counter shows it only after the flights.
   */
  m_collectCount = 0;
  /**
   * Holds until a record brings another limit.
   */
  m_limitCollectCount = 1_000_000;
  /** True if the last spin has filled the chest: `PlayShooting` still flies the gems of that spin. */
  m_isNeededLimit = false;
  /** Seconds until the flights arrive. */
  m_timeForShooting = 0;
  /**
   * The cells of the last record. They stay as they are when a spin brings no record.
   */
  m_waterMarks: GemCell[] = [];
  m_entryTooltip: CHint | null = null;
  m_entryTooltipPlayer: CAEPlayer | null = null;

  constructor(readonly m_game: BrambrelBaseGame) {
    super();
  }

  // The chest

  InitMeter(path: string, pathCoins: string): CAEPlayer {
    const meter = new CAEPlayer(path);
    this.m_resMeter = meter;
    // Without the setting, the time is 0: the counter doesn't wait for the flights, nor do the
    // popups.
    this.m_timeForShooting = CCommon.GetValueByPath(this.m_game.GetConfigFile(), "collection,shooting_time") ?? 0;
    const coins = this.InitCoinsMeter(pathCoins);
    SAFE_DELETE_NODE(coins.FirstButton("btn_get_runes"));
    meter.FirstLayer("placeholder_meter")?.ChangeSource(coins, engine.ETtype.ET_AEPlayer);
    return meter;
  }

  InitCoinsMeter(pathCoins: string): CAEPlayer {
    SAFE_DELETE_NODE(this.m_coinsMeter);
    this.m_coinsMeter = new CAEPlayer(pathCoins);
    this.m_coinsMeter.FirstNumLabel("num_gemcount")?.SetShowPoints(true);
    // Sets the number without a run, since a new label has no earlier number to count from.
    this.UpdateCollectCount(this.m_collectCount, true);
    return this.m_coinsMeter;
  }

  UpdateCollectCount(collect: number, force = false) {
    const label = this.m_coinsMeter?.FirstNumLabel("num_gemcount");
    if (force) label?.SetNum(collect);
    else label?.SwitchToNum(collect, TIME_CHANGE);
  }

  // Gems

  Parse({ limit, collected, dragonGems }: GemRecord) {
    // Leaves out entries that aren't records, so a list of [null] brings no gems instead of
    // failing in the sum.
    const cells = recordsIn(dragonGems);
    const brought = cells.reduce((sum, { CollectedAmount }) => sum + CollectedAmount, 0);
    // The server's total wins over the sum of the cells. Without it, 3, 0, 4 and 5 gems on top of
    // 0 make 12.
    const total = collected ?? this.m_collectCount + brought;
    this.m_limitCollectCount = limit ?? this.m_limitCollectCount;
    // Compares with the old total, so it has to come before the assignment below. With a limit of
    // 100, going from 90 to 99 gives false, from 99 to 104 true, and staying at 104 false.
    this.m_isNeededLimit = total > this.m_collectCount && total >= this.m_limitCollectCount;
    this.m_collectCount = total;
    this.m_waterMarks = cells;
  }

  /**
   * A cell that the record doesn't name brings 0 gems.
   */
  GetWaterMark(roll: number, index: number): number {
    return this.m_waterMarks.find(({ X, Y }) => X === roll && Y === index)?.CollectedAmount ?? 0;
  }

  // Flights

  InitShooting(path: string, pathWatermark: string, shootingLayer: CSprite | null) {
    for (const template of [this.m_resShooting, this.m_resWatermark]) SAFE_DELETE_NODE(template);
    const [flights, badge] = [new CAEPlayer(path), new CAEPlayer(pathWatermark)];
    this.m_resShooting = flights;
    this.m_resWatermark = badge;
    this.m_shootingLayer = shootingLayer;
    // Switches off each flight in the template, so that a copy shows only those that
    // `#startFlight` switches on.
    for (const [reel, row] of this.#cells()) flightIn(flights, reel, row)?.SetAEUpdateAndActive(false);
    for (const template of [flights, badge]) this.AddChild(template.SetActive(false));
  }

  /**
   * Lists the cells reel by reel; reels may differ in their number of rows.
   */
  #cells(): [reel: number, row: number][] {
    const reels = Array.from({ length: this.m_game.NumRolls() }, (_, reel) => reel);
    return reels.flatMap((reel) =>
      Array.from({ length: this.m_game.NumElementsInRoll(reel) }, (_, row): [number, number] => [reel, row]),
    );
  }

  GetShootingTime(): number {
    return this.m_timeForShooting;
  }

  /** Flies the gems of the symbols into the chest. Returns false if none fly, as when the chest was full already. */
  PlayShooting(): boolean {
    const isFull = this.m_collectCount >= this.m_limitCollectCount;
    if (!this.m_resShooting || (isFull && !this.m_isNeededLimit)) return false;
    // Each spin gets its own copy, so flights still in the air aren't disturbed by the next ones.
    const flights = this.m_resShooting.GetCopy();
    const rolls = this.m_game.GetRollsManager();
    let isFlying = false;
    for (const [reel, row] of this.#cells()) {
      const element = rolls?.GetRoll(reel).GetElement(row);
      if (!(element instanceof WatermarkElements) || element.GetCountWaterMark() <= 0) continue;
      // Comes before the search for the flight, so the badge disappears even where the art has no
      // flight for its cell. The element's count can still be read afterwards.
      element.HideWatermark();
      const flight = flightIn(flights, reel, row);
      if (!flight) continue;
      isFlying = true;
      this.#startFlight(flight, element.GetCountWaterMark());
    }
    // A copy with no flight in it is never added to a layer, so it is deleted here.
    if (isFlying) this.#play(flights);
    else flights.Delete();
    return isFlying;
  }

  #startFlight(flight: AELayer, count: number) {
    flight.SetAEUpdateAndActive(true);
    const place = flight.FirstLayer("placeholder");
    // Without a placeholder in the art, the flight goes without a number.
    const badge = place && this.m_resWatermark?.GetCopy();
    if (!badge) return;
    // The template is inactive, so its copy has to be switched on.
    badge.SetActive(true);
    badge.FirstNumLabel("num_gem_")?.SetNum(count);
    place.ChangeSource(badge, engine.ETtype.ET_AEPlayer);
  }

  /** Plays the flights. When they land, shows `m_collectCount` as it is now: the next spin may raise it meanwhile. */
  #play(flights: CAEPlayer) {
    flights.SetActive(true);
    this.m_shootingLayer?.AddChild(flights);
    playOn(flights, () => flights.Delete());
    // Taken now rather than in the callback, so that gems of a later spin don't show before they
    // land.
    const { m_collectCount: count } = this;
    this.AddAction(ACTION_WAIT_AND_RUN_EVENT(this.m_timeForShooting, this, () => this.UpdateCollectCount(count)));
  }

  // The entry tooltip, for games that want it

  InitTooltips(path: string): CHint {
    const art = new CAEPlayer(path);
    const hint = new CHint(engine.eHintFlowType.e_aeAnimFlow).SetAutoDelete(true);
    dassert(IsAEPlayerValid(art));
    this.m_entryTooltip = hint;
    this.m_entryTooltipPlayer = art;
    hint.AddChild(art);
    this.m_game.GetSkin().AddChild(hint);
    // Clears both fields once the hint is deleted, so `HideEntryTooltip` finds nothing to hide and
    // does nothing.
    hint.SetOnDeleteHandler(this, () => {
      this.m_entryTooltip = this.m_entryTooltipPlayer = null;
    });
    hint.SetOnStartShowCallback(this, () => {
      // Starts the art anew as the hint appears, then moves the hint on to its start state.
      art.Replay(true);
      hint.SetHintStateStartShow();
    });
    hint.SetOnStartHideCallback(this, () => this.HideEntryTooltip());
    hint.SetShouldPassTouch(true);
    hint.Show();
    return hint.SetShowTime(TOOLTIP_TIME);
  }

  HideEntryTooltip() {
    this.m_entryTooltip?.SetActive(false);
    this.m_entryTooltip?.Hide();
  }
}

/**
 * Cells count from 0 and layer names from 1: reel 0, row 1 is `ae_shoot_1_2`. Null when the art
 * has no such layer.
 */
function flightIn(flights: CAEPlayer, reel: number, row: number): AELayer | null {
  return flights.FirstLayer(`ae_shoot_${reel + 1}_${row + 1}`);
}
