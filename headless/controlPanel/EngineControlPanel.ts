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

/** The strip below the reels: the buttons for spins and bets, the bet and the win. */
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
  /** The number of auto-spins that the player picked last. */
  autoSpins: number = AUTO_SPINS[0];
  isFreeSpin = false;
  /** What the layout for free spins shows: how many are left to play, and how many there are in all. */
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

  /** Builds the panel from the art at these paths. An empty path stands for the regular art. */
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

  /** Locks the panel for a source, or changes the lock that the source has already. */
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

  // Spins

  pressSpin(): boolean {
    if (this.isSpinLocked) return false;
    this.step("OnSpinPressedInternal", () => this.spin());
    return true;
  }

  /** Starts a spin, a step that the game can change. */
  spin() {
    const { game } = this;
    game?.step("SpinStart", () => game.startSpin());
  }

  /** Stops the reels at once for the player, unless the game has switched that off. */
  stopReels() {
    const { game } = this;
    if (game?.spin.extremeStop === ExtremeStop.enabled) game.reels?.stopAtOnce();
  }

  setTurbo(isTurbo: boolean) {
    this.isTurbo = isTurbo;
    this.widgets.check("turbo", isTurbo);
    this.widgets.check("turboFS", isTurbo);
  }

  /** Ends running auto-spins, or else opens or closes the choice of their number. */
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

  /** Takes a press on a bet control, and reports the bet to the game if it has changed. */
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

  /** Disables the buttons that would lead beyond the ends of the ladder, and both while the bet is locked. */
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

  /** Shows the full wins at once, instead of counting up further. */
  finishWin() {
    this.showWin(this.win);
    this.showTotalWin(this.totalWin);
  }

  playWinBox() {
    const [player] = findSources(this.shownLayout, SourceKind.ET_AEPlayer, "ae_winbox");
    if (player instanceof Player) player.replay();
  }

  // Free spins

  /** Shows the layout for free spins, or that of the base game. */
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
