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

/** The spins of a machine: their records and sounds, free spins and auto-spins. */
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
  /** The token of the free spins that are played; `data.bonusCode` may be that of another bonus, won meanwhile. */
  freeSpinCode = "";
  private keptWins: Partial<FreeSpinData> = {};

  sounds: Record<SoundName, EngineSound | null> = {
    win: null,
    winBonus: null,
    slotFire: null,
    reveal: null,
    background: null,
  };

  /** The background music; null until the game sets it. */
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

  /** Ends auto-spin after its last spin, or after the free spins that the last one has won. */
  checkAutoSpin() {
    if (!this.autoSpins && !this.isFreeSpin) this.stopAutoSpin();
  }

  // Free spins

  /** Notes a bonus that the player has won and has yet to play. */
  winBonus({ id, bonusToken, init }: BonusInfo) {
    if (!id || !bonusToken) this.world.missing.add("no id or no token in a bonus that was won");
    Object.assign(this.data, { bonusId: id, bonusCode: bonusToken });
    Object.assign(this.freeSpins, new FreeSpinData(), { all: init.spinsAmount, last: init.spinsAmount });
  }

  /** Clears the bonus that waits or is played; free spins that it has interrupted stay. */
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

  /** Leads the game into the free spins that have been won; returns whether there were some. */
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

  /** Keeps the wins of free spins: respins that interrupt them count their own in the same record. */
  keepWins() {
    const { gameWin, bonusWin, totalWin } = this.freeSpins;
    this.keptWins = this.isFreeSpin ? { gameWin, bonusWin, totalWin } : {};
  }

  takeBackWins() {
    Object.assign(this.freeSpins, this.keptWins);
  }

  /** Goes on with free spins after respins: new ones, or those that the respins have interrupted. */
  followRespins() {
    const { data, freeSpins } = this;
    freeSpins.param = 0;
    if (data.currentBonusId !== FREE_SPINS) return;
    this.isFreeSpin = false;
    Object.assign(data, { bonusId: FREE_SPINS, bonusCode: this.freeSpinCode });
    this.startFreeSpins();
  }

  /** Leads the game out of its free spins, a step that the game can change. */
  endFreeSpins() {
    if (this.isFreeSpin) this.game?.step("EndFreeSpinInternal", () => this.leaveFreeSpins(), true);
  }

  /** Ends the free spins: the engine's part of `endFreeSpins`. */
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

  /** The win sound with this id; without an id, that of the last win, if there was one. */
  winSound(id?: number): EngineSound | null {
    const files = this.game?.machine.soundConfig.wins;
    if (id === undefined) return this.data.win ? this.sounds.win : null;
    const file = Array.isArray(files) ? files[id] : undefined;
    return typeof file === "string" ? this.newSound(file) : null;
  }

  /** The background sound; a silent one, if the game has set none. */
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
