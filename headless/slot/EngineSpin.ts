import { engine } from "#engine";
import { Environment } from "../environment/Environment";
import { EngineSprite } from "../scene/EngineSprite";
import type { BackgroundMusic } from "../sound/BackgroundMusic";
import { EngineSound } from "../sound/EngineSound";
import type { EngineGame } from "./EngineGame";
import { type BonusInfo, FREE_SPINS, type FreeSpinInfo } from "./protocol";
import { FreeSpinData, SpinData } from "./spinRecords";

export const ExtremeStop = { enabled: 0, disabled: 1 } as const;

/** The sounds that the game's sound configuration may name, each with the path of its file. */
const SOUNDS = ["win", "winBonus", "slotFire", "reveal", "background"] as const;
type SoundName = (typeof SOUNDS)[number];

/** The spins of a machine: their records, their sounds, and those that come by themselves. */
export class EngineSpin extends EngineSprite {
  game: EngineGame | null = null;
  readonly data = new SpinData();
  readonly freeSpins = new FreeSpinData();
  isCompleted = true;
  extremeStop: number = ExtremeStop.enabled;

  isAutoSpin = false;
  /** Auto-spins still to run. */
  autoSpins = 0;
  isFreeSpin = false;
  /** The token of the free spins that are played; another bonus may be won in their midst. */
  freeSpinCode = "";
  private keptWins: Partial<FreeSpinData> = {};

  sounds: Record<SoundName, EngineSound | null> = {
    win: null,
    winBonus: null,
    slotFire: null,
    reveal: null,
    background: null,
  };

  /** The music of the game, once it has brought some. */
  music: BackgroundMusic | null = null;

  begin() {
    this.isCompleted = false;
    this.data.isLevelUp = false;
    this.closeBonus();
    if (!this.isFreeSpin && this.isAutoSpin && this.game?.call("IsAutoSpinsDecrementAllowed") !== false)
      this.autoSpins--;
  }

  /** Whether another spin comes by itself. */
  get isNextDue(): boolean {
    return this.isFreeSpin ? this.freeSpins.last > 0 : this.autoSpins > 0;
  }

  // Auto-spins

  startAutoSpin(count: number) {
    this.autoSpins = count;
    if (!this.isAutoSpin) {
      this.isAutoSpin = true;
      this.game?.panel?.onAutoSpinStart.run();
    }
    this.game?.goOn();
  }

  stopAutoSpin() {
    if (!this.isAutoSpin) return;
    this.isAutoSpin = false;
    this.autoSpins = 0;
    this.game?.panel?.onAutoSpinStop.run();
  }

  /** Auto-spin ends with its last spin, or with the free spins that this one has won. */
  checkAutoSpin() {
    if (!this.autoSpins && !this.isFreeSpin) this.stopAutoSpin();
  }

  // Free spins

  /** A bonus has been won; it waits for its popup. */
  winBonus({ id, bonusToken, init }: BonusInfo) {
    if (!id || !bonusToken) this.world.missing.add("no id or no token in a bonus that was won");
    Object.assign(this.data, { bonusId: id, bonusCode: bonusToken });
    Object.assign(this.freeSpins, new FreeSpinData(), { all: init.spinsAmount, last: init.spinsAmount });
  }

  /** No bonus waits or is played any more, but for the free spins that it has interrupted. */
  closeBonus() {
    const { isFreeSpin, freeSpinCode } = this;
    const code = isFreeSpin ? freeSpinCode : "";
    Object.assign(this.data, { bonusId: -1, currentBonusId: isFreeSpin ? FREE_SPINS : -1, bonusCode: code });
  }

  get hasWonFreeSpins(): boolean {
    return this.data.bonusId === FREE_SPINS;
  }

  readFreeSpins(info: FreeSpinInfo) {
    const { spinsAmount: all, spinsCountdown: last, spinsExtra: extra, multiplier: mp } = info;
    const { gameWin, bonusWin, totalWin } = info;
    Object.assign(this.freeSpins, { all, last, extra, mp, gameWin, bonusWin, totalWin });
  }

  /** Leads the game into the free spins that have been won; answers whether there were some. */
  startFreeSpins(): boolean {
    const { game, data } = this;
    if (!game || this.isFreeSpin || !this.hasWonFreeSpins) return false;
    this.isFreeSpin = true;
    this.freeSpinCode = data.bonusCode;
    game.startsWithFreeSpins = false;
    this.closeBonus();
    game.call("StartFreespin");
    game.step("ChangingSkin", () => game.skin.change(true), true);
    game.showFreeSpinForm(true);
    game.raise(engine.EVENT_GAME_START_FREE_SPINS);
    game.goOn();
    return true;
  }

  /** Respins count their own wins in the record of the free spins that they interrupt. */
  keepWins() {
    const { gameWin, bonusWin, totalWin } = this.freeSpins;
    this.keptWins = this.isFreeSpin ? { gameWin, bonusWin, totalWin } : {};
  }

  takeBackWins() {
    Object.assign(this.freeSpins, this.keptWins);
  }

  /** Respins have led over to free spins, or back to those that they have interrupted. */
  followRespins() {
    const { data, freeSpins } = this;
    freeSpins.param = 0;
    if (data.currentBonusId !== FREE_SPINS) return;
    this.isFreeSpin = false;
    Object.assign(data, { bonusId: FREE_SPINS, bonusCode: this.freeSpinCode });
    this.startFreeSpins();
  }

  /** Leads the game out of its free spins; it may take part in this step. */
  endFreeSpins() {
    if (this.isFreeSpin) this.game?.step("EndFreeSpinInternal", () => this.leaveFreeSpins(), true);
  }

  /** The engine's own end of the free spins. */
  leaveFreeSpins() {
    const { game } = this;
    if (!game || !this.isFreeSpin) return;
    this.isFreeSpin = false;
    this.closeBonus();
    game.step("ChangingSkin", () => game.skin.change(false), false);
    game.showFreeSpinForm(false);
    this.checkAutoSpin();
    game.goOn();
  }

  // Win lines

  showLines(delay: number) {
    this.world.later(() => this.isDying || this.game?.linesManager.switchLines(), delay);
  }

  clearLines(delay: number) {
    if (delay) this.world.later(() => this.isDying || this.game?.linesManager.clear(), delay);
    else this.game?.linesManager.clear();
  }

  // Sounds

  loadSounds() {
    const files = this.game?.machine.soundConfig ?? {};
    for (const name of SOUNDS) {
      const file = files[name];
      if (typeof file !== "string") continue;
      this.sounds[name]?.delete();
      this.sounds[name] = this.newSound(file);
    }
  }

  /** Without an id, the sound that fits the last win, if there was one. */
  winSound(id?: number): EngineSound | null {
    const files = this.game?.machine.soundConfig.wins;
    if (id === undefined) return this.data.win ? this.sounds.win : null;
    const file = Array.isArray(files) ? files[id] : undefined;
    return typeof file === "string" ? this.newSound(file) : null;
  }

  /** There is always one, if only a silent one. */
  backgroundSound(): EngineSound {
    this.sounds.background ??= this.newSound("");
    return this.sounds.background;
  }

  private newSound(file: string): EngineSound {
    const sound = new EngineSound(this.world);
    sound.file = this.world.get(Environment).fullPath(file);
    sound.stop();
    this.addChild(sound);
    return sound;
  }
}
