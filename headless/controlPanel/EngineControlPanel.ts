import type { ControlPanelCalls } from "#engine/client";
import type { LockAnswer } from "#engine/controlPanel";
import { SourceKind } from "../compositions/Layer";
import { openPlayer } from "../compositions/loadArt";
import { Player } from "../compositions/Player";
import { findSources } from "../compositions/search";
import { Environment } from "../environment/Environment";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineSprite } from "../scene/EngineSprite";
import { Bets } from "../slot/Bets";
import type { EngineGame } from "../slot/EngineGame";
import { ExtremeStop } from "../slot/EngineSpin";
import { SlotMachines } from "../slot/SlotMachines";
import type { World } from "../World";
import { type LineButtons, UltraBet } from "./betControls";
import { PanelWidgets } from "./PanelWidgets";

/** Who holds a lock of the panel. */
export const LockSource = { game: 0, spin: 1 } as const;

const ART = "Data/Graphics/ControlPanelV2/Iso";
/** The numbers of auto-spins that the player may pick. */
const AUTO_SPINS = [10, 25, 50, 100, 500] as const;

/** The strip under the reels: what the player presses, and what he reads of bets and wins. */
export class EngineControlPanel extends EngineSprite {
  declare readonly client: ClientObjects<ControlPanelCalls>;
  /** The sources that lock the panel, each with whether it locks spinning too. */
  readonly locks = new Map<number, boolean>();
  /** Whether locks have an effect at all. */
  private isLockable = true;

  layout = openPlayer(this.world, "");
  freeSpinLayout = openPlayer(this.world, "");
  readonly widgetLayer = new EngineSprite(this.world);
  readonly popupLayer = new EngineSprite(this.world);
  readonly widgets = new PanelWidgets(this, {
    spin: () => this.pressSpin(),
    spinFS: () => this.pressSpin(),
    stop: () => this.stopReels(),
    extremeStop: () => this.stopReels(),
    extremeStopFS: () => this.stopReels(),
    turbo: () => this.setTurbo(!this.isTurbo),
    turboFS: () => this.setTurbo(!this.isTurbo),
    nextBet: () => this.pressBet("OnBetNextPressedInternal", () => this.bets.move(1)),
    previousBet: () => this.pressBet("OnBetPrevPressedInternal", () => this.bets.move(-1)),
    maxBet: () => this.pressBet("OnMaxBetPressedInternal", () => this.setMaxBet()),
    info: () => this.openPayTable(),
    auto: () => this.pressAuto(),
    auto0: () => this.pickAutoSpins(AUTO_SPINS[0]),
    auto1: () => this.pickAutoSpins(AUTO_SPINS[1]),
    auto2: () => this.pickAutoSpins(AUTO_SPINS[2]),
    auto3: () => this.pickAutoSpins(AUTO_SPINS[3]),
    auto4: () => this.pickAutoSpins(AUTO_SPINS[4]),
  });
  lineButtons: LineButtons | null = null;
  readonly ultraBet = new UltraBet(this.world);

  isTurbo = false;
  /** What the next auto-spin starts with. */
  autoSpins: number = AUTO_SPINS[0];
  isFreeSpin = false;
  /** What the free-spin form shows. */
  freeSpins = { last: 0, all: 0 };
  win = 0;
  totalWin = 0;
  /** Seconds in which the shown win counts up. */
  winTime = 0;
  isBetLocked = false;
  betMultiplier = 1;

  readonly onAutoSpinStart = this.handlers();
  readonly onAutoSpinStop = this.handlers();

  constructor(world: World) {
    super(world);
    this.addChild(this.widgetLayer, 1);
    this.addChild(this.popupLayer, 2);
    this.addChild(this.ultraBet);
    this.checkUltraBet();
    this.bets.onLadderChanged.add(this, () => this.checkUltraBet());
    this.bets.onWagerChanged.add(this, () => this.step("UpdateBetLabelsInternal", () => this.showBets(), false));
  }

  /** Without paths it takes the usual art. */
  build(lineButtons: LineButtons | null, path: string, freeSpinPath: string): this {
    this.lineButtons = lineButtons;
    const open = (file: string) => openPlayer(this.world, this.world.get(Environment).fullPath(file));
    this.setLayout(open(path || `${ART}/controlPanel.xae`), false);
    this.setLayout(open(freeSpinPath || `${ART}/controlPanelFS.xae`), true);
    this.showBets();
    return this;
  }

  setLayout(layout: Player, isFreeSpin: boolean) {
    const old = isFreeSpin ? this.freeSpinLayout : this.layout;
    if (isFreeSpin) this.freeSpinLayout = layout;
    else this.layout = layout;
    if (old !== layout) old.delete();
    this.addChild(layout);
    this.widgets.take(layout, isFreeSpin);
    this.showForm(this.isFreeSpin);
  }

  get shownLayout(): Player {
    return this.isFreeSpin ? this.freeSpinLayout : this.layout;
  }

  get game(): EngineGame | null {
    return this.world.get(SlotMachines).game;
  }

  private get bets(): Bets {
    return this.world.get(Bets);
  }

  // Locks

  get isLocked(): boolean {
    return this.isLockable && this.locks.size > 0;
  }

  get isSpinLocked(): boolean {
    return this.isLockable && [...this.locks.values()].includes(true);
  }

  get lockAnswer(): LockAnswer {
    return [this.isLocked, this.isSpinLocked];
  }

  /** One lock per source: a second one of the same source changes it. */
  lock(source: number, locksSpin: boolean) {
    this.locks.set(source, locksSpin);
  }

  unlock(source: number) {
    this.locks.delete(source);
    this.game?.goOn();
  }

  enableLocks(isLockable: boolean) {
    this.isLockable = isLockable;
    this.game?.goOn();
  }

  // Spins; refused while the panel is locked

  pressSpin(): boolean {
    if (this.isSpinLocked) return false;
    this.step("OnSpinPressedInternal", () => this.spin());
    return true;
  }

  /** The engine's own answer to the press. */
  spin() {
    const { game } = this;
    game?.step("SpinStart", () => game.startSpin());
  }

  /** The player doesn't want to wait for the reels. */
  stopReels() {
    const { game } = this;
    if (game?.spin.extremeStop === ExtremeStop.enabled) game.reels?.stopAtOnce();
  }

  setTurbo(isTurbo: boolean) {
    this.isTurbo = isTurbo;
    this.widgets.check("turbo", isTurbo);
    this.widgets.check("turboFS", isTurbo);
  }

  /** Stops the spins that come by themselves, or lets the player pick how many there shall be. */
  private pressAuto() {
    if (this.game?.spin.isAutoSpin) return this.game.spin.stopAutoSpin();
    const choices = this.widgets.get("autoChoices");
    if (choices) choices.isActive = !choices.isActive && !this.isLocked;
  }

  private pickAutoSpins(count: number) {
    this.autoSpins = count;
    this.widgets.show("autoChoices", false);
    if (!this.isSpinLocked) this.game?.spin.startAutoSpin(count);
  }

  // Bets

  /** A press on one of the bet controls. The game hears of the bet that the player has chosen. */
  private pressBet(entryPoint: `On${"BetNext" | "BetPrev" | "MaxBet"}PressedInternal`, own: () => void) {
    if (this.isLocked || this.isBetLocked) return;
    const { bet } = this.bets;
    this.step(entryPoint, own);
    if (this.bets.bet !== bet) this.game?.call("SetCustomBet", this.bets.bet);
  }

  get needsUltraBet(): boolean {
    return this.ultraBet.amounts.length > 0;
  }

  checkUltraBet() {
    this.ultraBet.isActive = this.step("IsNeedUltraBetInternal", () => this.needsUltraBet) === true;
  }

  setMaxBet() {
    this.bets.set(Math.max(...this.bets.ladder));
  }

  showBets() {
    const total = this.bets.total * this.betMultiplier;
    this.widgets.setNumber("totalBet", total);
    this.widgets.setNumber("totalBetFS", total);
    this.checkBetButtons();
  }

  /** Nothing leads over the ends of the ladder. */
  checkBetButtons() {
    const { index, ladder } = this.bets;
    this.widgets.enable("nextBet", !this.isBetLocked && index !== ladder.length - 1);
    this.widgets.enable("previousBet", !this.isBetLocked && index !== 0);
  }

  // Wins

  showWin(win: number, seconds = 0, isAnimated = false) {
    this.win = win;
    this.winTime = seconds;
    this.widgets.setNumber("win", win, seconds);
    this.widgets.setNumber("winFS", win, seconds);
    if (isAnimated) this.playWinBox();
  }

  showTotalWin(win: number, seconds = 0, isAnimated = false) {
    this.totalWin = win;
    this.widgets.setNumber("totalWinFS", win, seconds);
    if (isAnimated) this.playWinBox();
  }

  /** Ends the counting. */
  finishWin() {
    this.showWin(this.win);
    this.showTotalWin(this.totalWin);
  }

  playWinBox() {
    const [player] = findSources(this.shownLayout, SourceKind.ET_AEPlayer, "ae_winbox");
    if (player instanceof Player) player.replay();
  }

  // Free spins

  /** Shows the form for free spins, or that of the base game. */
  showForm(isFreeSpin: boolean) {
    this.isFreeSpin = isFreeSpin;
    this.layout.isActive = !isFreeSpin;
    this.freeSpinLayout.isActive = isFreeSpin;
  }

  countFreeSpins(last: number, all = this.freeSpins.all) {
    this.freeSpins = { last, all };
    this.widgets.setText("freeSpins", `${last}/${all}`);
  }

  // Paytable

  openPayTable() {
    const payTable = this.game?.payTable;
    if (!payTable) return;
    this.popupLayer.addChild(payTable);
    payTable.open();
  }
}
