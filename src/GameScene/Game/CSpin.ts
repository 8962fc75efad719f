import { CBaseSound } from "#CorvelFramework/CBaseSound";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CBackgroundSoundManager } from "#GameScene/Game/Feature/BackgroundSound/CBackgroundSoundManager";
import { CGameElement } from "#GameScene/Game/RollsManager/GameElement/CGameElement";
import { SFreeSpinData } from "#GameScene/Game/SFreeSpinData";
import { SSpinData } from "#GameScene/Game/SSpinData";

/**
 * The spin controller of the running game: auto-spins, free spins, win lines, the sounds of a spin and its records.
 * The game makes one and hands it out with `GetSpin`.
 */
export class CSpin extends CSprite {
  spin_data: SSpinData;
  free_spin_data: SFreeSpinData;

  constructor(proxy: CProxy) {
    super(proxy);
    this.spin_data = new SSpinData(new CProxy(engine.JsSpinGetSpinData(this.handle)));
    this.free_spin_data = new SFreeSpinData(new CProxy(engine.JsSpinGetFreeSpinData(this.handle)));
  }

  GetSpinData(): SSpinData {
    return this.spin_data;
  }

  GetFreeSpinData(): SFreeSpinData {
    return this.free_spin_data;
  }

  SetSpinDataOptimizEnabled(value: boolean) {
    this.spin_data.m_spinDataOptimizEnabled = value;
  }

  /** False from the start of a spin until its end. */
  GetSpinCompleted(): boolean {
    return engine.JsSpinGetSpinCompleted(this.handle);
  }

  // Auto-spins

  AutoSpinStart(count: number) {
    engine.JsSpinAutoSpinStart(this.handle, count);
  }

  ContinueAutoSpinStart() {
    engine.JsSpinContinueAutoSpinStart(this.handle);
  }

  StopAutoSpin() {
    engine.JsSpinStopAutoSpin(this.handle);
  }

  GetIsAutoSpin(): boolean {
    return engine.JsSpinGetIsAutoSpin(this.handle);
  }

  /** Auto-spins still to run. */
  GetAutoSpinCount(): number {
    return engine.JsSpinGetAutoSpinCount(this.handle);
  }

  // Free spins

  FreeSpinStart(start = true) {
    engine.JsSpinFreeSpinStart(this.handle, start);
  }

  FreeSpinEndPopUp() {
    engine.JsSpinFreeSpinEndPopUp(this.handle);
  }

  FreeSpinEnd() {
    engine.JsSpinFreeSpinEnd(this.handle);
  }

  // Stops and wins

  SetExtremeStopState(state: number) {
    engine.JsSpinSetExtremeStopState(this.handle, state);
  }

  GetExtremeStopState(): number {
    return engine.JsSpinGetExtremeStopState(this.handle);
  }

  ShowActiveLines(wait: number) {
    engine.JsSpinShowActiveLines(this.handle, wait);
  }

  ClearWinLines(delay = 0) {
    engine.JsSpinClearWinLines(this.handle, delay);
  }

  /** Takes a symbol, a reel with a position on it, or a single number for the engine. */
  IsElementOnWinLine(element: unknown, position: number | null = null): boolean {
    if (typeof element === "number") {
      return position === null
        ? engine.JsSpinIsElementOnWinLine(this.handle, element)
        : engine.JsSpinIsElementOnWinLine(this.handle, element, position);
    }
    return isInstance(element, CGameElement) && engine.JsSpinIsElementOnWinLine(this.handle, element.handle);
  }

  GetSpecialWinType(): number {
    return engine.JsSpinGetSpecialWinType(this.handle);
  }

  // Sounds

  SetSoundSpinBackground(sound: CBaseSound) {
    engine.JsSpinSetSoundSpinBackground(this.handle, sound.handle);
  }

  GetSoundSpinBackground(): CBaseSound {
    return new CBaseSound(new CProxy(engine.JsSpinGetSoundSpinBackground(this.handle)));
  }

  /** Without an id, the sound that fits the win of the spin. */
  GetWinSound(id: number | null = null): CBaseSound | null {
    const sound = id === null ? engine.JsSpinGetWinSound(this.handle) : engine.JsSpinGetWinSound(this.handle, id);
    return wrap(CBaseSound, sound);
  }

  GetSlotfireSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsSpinGetSlotfireSound(this.handle));
  }

  GetWinBonusSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsSpinGetWinBonusSound(this.handle));
  }

  GetRevealSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsSpinGetRevealSound(this.handle));
  }

  SetRevealSound(sound: CBaseSound) {
    engine.JsSpinSetRevealSound(this.handle, sound.handle);
  }

  SoundManagerStopMusic() {
    engine.JsSpinSoundManagerStopMusic(this.handle);
  }

  SoundManagerStartMusic() {
    engine.JsSpinSoundManagerStartMusic(this.handle);
  }

  GetBGSoundManager(): CBackgroundSoundManager | null {
    return wrap(CBackgroundSoundManager, engine.JsSpinGetBGSoundManager(this.handle));
  }

  ChangeManager(manager: CBackgroundSoundManager) {
    engine.JsSpinChangeManager(this.handle, manager.handle);
  }

  /** The game's sound configuration. */
  GetSoundConfigFile(): any {
    return JSON.parse(engine.JsSpinGetSoundConfigFile(this.handle));
  }
}
