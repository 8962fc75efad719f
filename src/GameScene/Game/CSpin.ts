import { CBaseSound } from "#CorvelFramework/CBaseSound";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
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
    this.spin_data = new SSpinData(new CProxy(engine.JsSpinGetSpinData(this.engineHandle)));
    this.free_spin_data = new SFreeSpinData(new CProxy(engine.JsSpinGetFreeSpinData(this.engineHandle)));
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
    return engine.JsSpinGetSpinCompleted(this.engineHandle);
  }

  // Auto-spins

  AutoSpinStart(count: number) {
    engine.JsSpinAutoSpinStart(this.engineHandle, count);
  }

  ContinueAutoSpinStart() {
    engine.JsSpinContinueAutoSpinStart(this.engineHandle);
  }

  StopAutoSpin() {
    engine.JsSpinStopAutoSpin(this.engineHandle);
  }

  GetIsAutoSpin(): boolean {
    return engine.JsSpinGetIsAutoSpin(this.engineHandle);
  }

  /** Auto-spins still to run. */
  GetAutoSpinCount(): number {
    return engine.JsSpinGetAutoSpinCount(this.engineHandle);
  }

  // Free spins

  FreeSpinStart(start = true) {
    engine.JsSpinFreeSpinStart(this.engineHandle, start);
  }

  FreeSpinEndPopUp() {
    engine.JsSpinFreeSpinEndPopUp(this.engineHandle);
  }

  FreeSpinEnd() {
    engine.JsSpinFreeSpinEnd(this.engineHandle);
  }

  // Stops and wins

  SetExtremeStopState(state: number) {
    engine.JsSpinSetExtremeStopState(this.engineHandle, state);
  }

  GetExtremeStopState(): number {
    return engine.JsSpinGetExtremeStopState(this.engineHandle);
  }

  ShowActiveLines(wait: number) {
    engine.JsSpinShowActiveLines(this.engineHandle, wait);
  }

  ClearWinLines(delay = 0) {
    engine.JsSpinClearWinLines(this.engineHandle, delay);
  }

  /** `element` is a symbol, the number of a reel if there is a `position` on it, or else the id of a kind of symbol. */
  IsElementOnWinLine(element: unknown, position: number | null = null): boolean {
    if (typeof element === "number") {
      return position === null
        ? engine.JsSpinIsElementOnWinLine(this.engineHandle, element)
        : engine.JsSpinIsElementOnWinLine(this.engineHandle, element, position);
    }
    return isInstance(element, CGameElement) && engine.JsSpinIsElementOnWinLine(this.engineHandle, handleOf(element));
  }

  GetSpecialWinType(): number {
    return engine.JsSpinGetSpecialWinType(this.engineHandle);
  }

  // Sounds

  SetSoundSpinBackground(sound: CBaseSound) {
    engine.JsSpinSetSoundSpinBackground(this.engineHandle, handleOf(sound));
  }

  GetSoundSpinBackground(): CBaseSound {
    return new CBaseSound(new CProxy(engine.JsSpinGetSoundSpinBackground(this.engineHandle)));
  }

  /** Without an id, the sound that fits the win of the spin. */
  GetWinSound(id: number | null = null): CBaseSound | null {
    const sound =
      id === null ? engine.JsSpinGetWinSound(this.engineHandle) : engine.JsSpinGetWinSound(this.engineHandle, id);
    return wrap(CBaseSound, sound);
  }

  GetSlotfireSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsSpinGetSlotfireSound(this.engineHandle));
  }

  GetWinBonusSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsSpinGetWinBonusSound(this.engineHandle));
  }

  GetRevealSound(): CBaseSound | null {
    return wrap(CBaseSound, engine.JsSpinGetRevealSound(this.engineHandle));
  }

  SetRevealSound(sound: CBaseSound) {
    engine.JsSpinSetRevealSound(this.engineHandle, handleOf(sound));
  }

  SoundManagerStopMusic() {
    engine.JsSpinSoundManagerStopMusic(this.engineHandle);
  }

  SoundManagerStartMusic() {
    engine.JsSpinSoundManagerStartMusic(this.engineHandle);
  }

  GetBGSoundManager(): CBackgroundSoundManager | null {
    return wrap(CBackgroundSoundManager, engine.JsSpinGetBGSoundManager(this.engineHandle));
  }

  ChangeManager(manager: CBackgroundSoundManager) {
    engine.JsSpinChangeManager(this.engineHandle, handleOf(manager));
  }

  /** The game's sound configuration. */
  GetSoundConfigFile(): any {
    return JSON.parse(engine.JsSpinGetSoundConfigFile(this.engineHandle));
  }
}
