import { engine } from "#engine";
import type { GameCalls } from "#engine/client";
import type { CompositeAction } from "../actions/EngineAction";
import { LineButtons } from "../controlPanel/betControls";
import { type EngineControlPanel, LockSource } from "../controlPanel/EngineControlPanel";
import type { EnginePayTable } from "../controlPanel/EnginePayTable";
import { MainScreen } from "../lobby/MainScreen";
import { PlayerAccount } from "../player/PlayerAccount";
import { Dialogs, ErrorPopup } from "../popups/dialogs";
import { EngineLinesManager } from "../reels/EngineLinesManager";
import type { EngineReels } from "../reels/EngineReels";
import type { EngineRoll } from "../reels/EngineRoll";
import type { EngineSymbol } from "../reels/EngineSymbol";
import { SymbolSequences } from "../reels/SymbolSequences";
import type { ClientObjects } from "../scene/ClientObjects";
import type { EventParam } from "../scene/EngineNode";
import { EngineSprite } from "../scene/EngineSprite";
import { RandomSource } from "../utilities/RandomSource";
import type { World } from "../World";
import { Bets } from "./Bets";
import { EngineSpin } from "./EngineSpin";
import { Flow, type Steps } from "./Flow";
import { GamePopups } from "./GamePopups";
import { GameSkin } from "./GameSkin";
import { KeptValues } from "./KeptValues";
import { type Machine, machine } from "./machine";
import { opening } from "./opening";
import type { GameInfo, ReelsInfo } from "./protocol";
import { readReels } from "./results";
import { SlotMachines } from "./SlotMachines";
import { spinning } from "./spinning";

/** The entry points whose only argument is a text. */
type DataStep = {
  [Name in keyof GameCalls]: Parameters<GameCalls[Name]> extends [string] ? Name : never;
}[keyof GameCalls];

/**
 * The slot machine that is open. Each step is offered to the client's game object. `CGame` hands most of them back to
 * the engine, so a machine can change or decline every one.
 *
 * Opening (`opening.ts`): the server describes the machine - the game's class is made and bound - panel, paytable,
 * reels, symbols - skin - first data - the game's own set-up - end of loading - ready.
 *
 * Spin (`spinning.ts`): press on the panel - `SpinStart` - bet - server - the result is parsed - the reels stop one by
 * one - symbols transform - wins and balance - popups - the next spin that comes by itself.
 */
export class EngineGame extends EngineSprite {
  declare readonly client: ClientObjects<GameCalls>;
  machine: Machine = machine();
  readonly bets = this.world.get(Bets);
  readonly spin = new EngineSpin(this.world);
  readonly popups = new GamePopups(this);
  readonly sequences = new SymbolSequences();
  readonly kept = new KeptValues();
  readonly lineButtons = new LineButtons(this.world);
  linesManager = new EngineLinesManager(this.world);
  panel: EngineControlPanel | null = null;
  reels: EngineReels | null = null;
  payTable: EnginePayTable | null = null;
  /** One template per kind of symbol, hidden in `store`. The reels hold copies; blanks are shared, not copied. */
  templates: EngineSymbol[] = [];
  private readonly store = Object.assign(new EngineSprite(this.world), { isActive: false });

  /** The server's whole answer to the last command, and the game information in it, as JSON text. */
  response = "null";
  gameInfo = "null";

  isReady = false;
  /** True while a respin feature has taken over: the machine starts no spins of its own then. */
  isRespin = false;
  /** The id of the player to whom the popups after a spin may credit coins; null while none show. */
  payee: string | null = null;
  readonly onPaidOut = this.handlers();
  /** Whether free spins that the player still has begin as soon as the machine is ready. */
  startsWithFreeSpins = false;
  hasSlotFire = false;
  /** What `resizeReels` puts on the reels. */
  resizedReels: ReelsInfo | null = null;
  readonly onSkinChanged = this.handlers();
  /** Actions that the game has the machine wait for: once the reels stand, and before a bonus popup. */
  waitAfterStop: CompositeAction | null = null;
  waitBonusPopup: CompositeAction | null = null;

  private madeSkin: GameSkin | null = null;

  constructor(world: World) {
    super(world);
    this.spin.game = this;
    for (const part of [this.spin, this.lineButtons, this.linesManager, this.store]) this.addChild(part);
    world.root.onOrientationChanged.add(this, () => this.call("RecreateFBO"));
  }

  get skin(): GameSkin {
    this.madeSkin ??= new GameSkin(this);
    return this.madeSkin;
  }

  open(machine: Machine) {
    this.machine = machine;
    this.bets.setLines(machine.lines.length);
    this.run(opening(this));
  }

  /** Runs steps of the machine, until the game is deleted. */
  run(steps: Steps) {
    new Flow(this, steps);
  }

  /** Hands data to an entry point of the game, as JSON text; without a game object the engine reads it itself. */
  pass<T>(entryPoint: DataStep, data: T, own: (data: T) => void = () => {}) {
    this.step(entryPoint, () => own(data), JSON.stringify(data ?? null));
  }

  /** Also raises the event for listeners to the events of every machine. */
  override raise(id: number | string, param?: EventParam) {
    super.raise(id, param);
    this.world.get(SlotMachines).events.raise(id, param);
  }

  // Ready, and spinning

  endLoad() {
    if (this.startsWithFreeSpins) this.spin.startFreeSpins();
  }

  becomeReady() {
    if (this.isReady) return;
    this.isReady = true;
    this.world.root.raise(engine.EVENT_ON_GAME_READY);
    this.goOn();
  }

  /** Starts a spin, unless the machine is busy or the balance is too low. */
  startSpin() {
    const { spin } = this;
    const player = this.world.get(PlayerAccount);
    if (!this.isReady || !spin.isCompleted || this.isRespin) return;
    const bet = spin.isFreeSpin ? 0 : this.bets.total;
    if (bet > player.balance) return spin.stopAutoSpin();
    this.world.get(MainScreen).showBalance(player.balance - bet);
    spin.begin();
    this.lockForSpin(true);
    this.raise(engine.EVENT_GAME_SPIN_START);
    this.run(spinning(this, bet));
  }

  /** Starts the next free spin or auto-spin, unless something holds it back, which calls `goOn` again when it ends. */
  goOn() {
    this.world.later(() => {
      const { spin, panel } = this;
      const isHeld = !this.isReady || !spin.isCompleted || this.madeSkin?.isChanging || panel?.isSpinLocked;
      if (isHeld || this.isDying) return;
      if (spin.freeSpins.param && !this.isRespin) spin.followRespins();
      else if (spin.isNextDue) this.step("SpinStart", () => this.startSpin());
    });
  }

  /** Hands the machine over to a respin feature, or takes it back. */
  setRespin(isRespin: boolean) {
    const isOver = this.isRespin && !isRespin;
    if (isRespin && !this.isRespin) this.spin.keepWins();
    this.isRespin = isRespin;
    if (isOver) {
      this.spin.takeBackWins();
      this.resizeReels();
      this.onPaidOut.run();
    }
    this.goOn();
  }

  /** Whether the player plays free spins, respins or a bonus game. */
  get isBonusPlayed(): boolean {
    return this.spin.isFreeSpin || this.isRespin || Boolean(this.world.get(SlotMachines).scene?.bonusGame);
  }

  get isVertical(): boolean {
    return this.machine.isVertical || this.call("IsVertical") === true;
  }

  get isBonusWaiting(): boolean {
    return this.startsWithFreeSpins || this.spin.data.bonusId > 0;
  }

  lockForSpin(isLocked: boolean) {
    const { panel } = this;
    const own = () => (isLocked ? panel?.lock(LockSource.spin, true) : panel?.unlock(LockSource.spin));
    panel?.step("LockControlPanelInternal", own, isLocked, true, LockSource.spin);
  }

  // What the server tells

  receive(text: string): GameInfo | null {
    const info = infoIn(text);
    this.response = info ? text : "null";
    this.gameInfo = JSON.stringify(info);
    return info;
  }

  /** Replaces the game information outside of a spin; the client's game object may change the text first. */
  replaceInfo(text: string) {
    this.gameInfo = this.call("ChangeGameInfoInternal", text) || text;
  }

  // Symbols

  addTemplate(symbol: EngineSymbol) {
    this.templates.push(symbol);
    this.store.addChild(symbol);
  }

  /** Puts copies of these kinds into the cells of a reel, from the top. The cell above the window gets the last. */
  fill(roll: EngineRoll, ids: number[]) {
    const isChanged = this.call("UseFeatureActivatedForGetCopy") === true && !this.call("FeatureActivatedEmpty");
    const kinds = isChanged ? ids.map((id) => this.call("FixIdForActivatedFeature", roll.index, id) ?? id) : ids;
    for (const [place, id] of [kinds.at(-1) ?? -1, ...kinds].entries()) {
      const symbol = this.templates[id]?.copyForReel();
      if (symbol) roll.place(place - 1, symbol);
    }
  }

  showWheels() {
    this.reels?.show(this.spin.data.wheels);
  }

  /** Fills the reels from the strips of the current sequence. */
  showSequence() {
    const { sequences, reels } = this;
    for (const [reel, roll] of (reels?.rolls ?? []).entries()) {
      if (!sequences.strips[reel]?.length) continue;
      this.fill(
        roll,
        Array.from({ length: roll.rows }, (_, cell) => sequences.at(reel, cell)),
      );
    }
  }

  resizeReels() {
    readReels(this, this.resizedReels);
    this.showWheels();
  }

  randomSymbol(): number {
    return this.world.get(RandomSource).whole(0, this.templates.length - 1);
  }

  /** Lets the symbols change and returns how long the longest of them takes. */
  transform(): number {
    const times = this.reels?.symbols.map((symbol) => symbol.call("StartTransformationBeforeFlow") ?? 0) ?? [];
    return Math.max(0, ...times);
  }

  // What the player sees and hears

  showWin(win: number, time = 0) {
    const { panel, spin } = this;
    panel?.step("SetWinInternal", () => panel.showWin(win, time), win, time);
    const { totalWin } = spin.freeSpins;
    if (spin.isFreeSpin) panel?.step("SetTotalWinInternal", () => panel.showTotalWin(totalWin, time), totalWin, time);
  }

  showFreeSpinForm(isFreeSpin: boolean) {
    const { panel } = this;
    const { last, all } = this.spin.freeSpins;
    panel?.step("SetIsFreeSpinInternal", () => panel.showForm(isFreeSpin), isFreeSpin);
    if (isFreeSpin) panel?.step("SetFreeSpinInternal", () => panel.countFreeSpins(last, all), last, all);
  }

  countFreeSpins() {
    const { panel } = this;
    const { last, all, extra } = this.spin.freeSpins;
    if (extra) panel?.step("SetFreeSpinInternal", () => panel.countFreeSpins(last, all), last, all);
    else panel?.step("SetFreeSpinLastInternal", () => panel.countFreeSpins(last), last);
  }

  playWinSound() {
    const { data, sounds } = this.spin;
    if (data.bonusId > 0 && this.call("CheckPlayBonusWinSound") !== false) sounds.winBonus?.play();
    const sound = this.step("GetWinSoundSpinInternal", () => null);
    if (sound) this.world.guard(() => sound.Play());
  }

  muffle(isMuffled: boolean) {
    this.kept.isMuffled = isMuffled;
    const { background } = this.spin.sounds;
    if (background) background.volume = isMuffled ? 0.2 : 1;
  }

  showConnectionError() {
    this.world.get(Dialogs).showError(new ErrorPopup(this.world), 1);
  }

  // Parts that the client may change

  setLinesManager(manager: EngineLinesManager): EngineLinesManager {
    if (manager === this.linesManager) return manager;
    this.linesManager.delete();
    this.linesManager = manager;
    this.addChild(manager);
    return manager;
  }

  setPayTable(payTable: EnginePayTable | null) {
    this.payTable = payTable;
    if (payTable) this.addChild(payTable);
  }

  /** Refreshes the balance from the server if the player leaves in the middle of a spin or of respins. */
  protected override wasDeleted() {
    super.wasDeleted();
    if (!this.spin.isCompleted || this.isRespin) this.world.get(MainScreen).refreshPlayer();
  }
}

function infoIn(text: string): GameInfo | null {
  try {
    return JSON.parse(text)?.result?.gameInfo ?? null;
  } catch {
    return null;
  }
}
