import { ActionChangeVolumeTo } from "#CorvelFramework/Actions/ActionFactories";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import type { CNode } from "#CorvelFramework/CNode";
import { CSoundOAL } from "#CorvelFramework/CSoundOAL";
import type { CSmoothNumChangeLabel } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";
import { engine } from "#engine";

/** Seconds in which the sound fades when the player does not wait. */
const FADE_TIME = 0.3;

/** Counts the coins of a popup up, for as long as its sound takes. */
export class CoinCount {
  readonly #sound: CSoundOAL;

  constructor(
    private readonly popup: CNode,
    private readonly label: CSmoothNumChangeLabel | null,
    private readonly coins: number,
    soundPath: string,
  ) {
    this.#sound = new CSoundOAL(soundPath, engine.SET_GameSound, false);
    this.#sound.Play();
    this.#sound.Loop(true);
    popup.AddChild(this.#sound);
    label?.SetShowPoints(true).SwitchToNum(coins, this.#sound.GetDuration());
    label?.SetOnSwitchEndHandler(popup, () => {
      this.#sound.SetVolume(0);
      this.#sound.Stop();
    });
  }

  /** Shows the whole sum at once, and calls back when the sound has faded. */
  finish(callback: () => void) {
    this.label?.SetNum(this.coins);
    const then = new CActionRunEvent(this.popup, callback);
    this.popup.AddAction(new CActionSequence([ActionChangeVolumeTo(this.#sound, 0, FADE_TIME), then]));
  }
}
