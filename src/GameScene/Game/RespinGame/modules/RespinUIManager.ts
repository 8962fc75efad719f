import { CAEPlayer, type CGraphicsLoader, IsAEPlayerValid } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import type { CRespinConfig } from "#GameScene/Game/RespinGame/modules/RespinConfig";
import type { CRespinCounterBase } from "#GameScene/Game/RespinGame/modules/RespinCounterBase";
import { CRespinCounterLP } from "#GameScene/Game/RespinGame/modules/RespinCounterLP";
import { CRespinCounterText } from "#GameScene/Game/RespinGame/modules/RespinCounterText";

/** The value of a counter that is completed, in place of a number of respins. */
const COMPLETED = -1;

/**
 * The respin panel with its counters, also called states. When a counter is full again, it plays an animation. A game
 * hands the bonus a panel with the player of its art; without a player nothing is shown. In the art, each counter is a
 * player "ae_respins" (or "ae_respins_1" and so on) with "ae_respin_panel", which counts, and "ae_refill".
 */
export class CRespinUIManager {
  m_aeRespin: CAEPlayer | null;
  readonly m_aeRespinStates: CAEPlayer[] = [];
  readonly m_maxRespinAmount = 3;
  /** The respins that are left, by counter: the caller's own list, which `IncreaseMeterCount` changes. */
  m_spinCounterArray: number[] = [];
  m_config: CRespinConfig;
  m_respinCounterType: string;

  /** `arg` is the panel's player, or its name in `skin`. */
  constructor(config: CRespinConfig, arg: CAEPlayer | string | null = null, skin: CGraphicsLoader | null = null) {
    if (isInstance(arg, CAEPlayer)) this.m_aeRespin = IsAEPlayerValid(arg) ? arg : null;
    else this.m_aeRespin = skin?.FirstAEPlayer(arg ?? "") ?? null;
    this.m_config = config;
    this.m_respinCounterType = config.GetParam("respin_counter_type") || "LoopPoint";
  }

  /** Adds the states "ae_respins_1", "ae_respins_2" and so on; for a count of 0 the one state "ae_respins". */
  Load(stateCount = 0) {
    const panel = this.m_aeRespin;
    if (!panel) return;
    const names = Array.from({ length: stateCount }, (_, index) => `ae_respins_${index + 1}`);
    for (const name of stateCount > 0 ? names : ["ae_respins"]) this.m_aeRespinStates.push(requiredPart(panel, name));
    this.EnableRefill(false);
  }

  // The counters

  InitRespinCounter(counterArray: number[]) {
    this.m_spinCounterArray = counterArray;
    for (const [state, value] of this.#shown()) {
      state.SetLoopPointByName("pause", true);
      this.#showValue(state, value);
      this.PlayRefillStateInternal(state);
    }
  }

  UpdateRespinCounter(counterArray: number[], autorefill = true) {
    this.m_spinCounterArray = counterArray;
    for (const [state, value] of this.#shown()) {
      this.#showValue(state, value);
      if (autorefill && value === this.m_maxRespinAmount) this.PlayRefillStateInternal(state);
    }
  }

  IncreaseMeterCount() {
    this.#change(1);
  }

  DecreaseAndUpdateMeterCounter() {
    this.#change(-1);
  }

  GetMaxRespinAmount(): number {
    return this.m_maxRespinAmount;
  }

  GetRespinCounter(player: CAEPlayer): CRespinCounterBase {
    switch (this.m_respinCounterType) {
      case "LoopPoint":
        return new CRespinCounterLP(player);
      case "TextLabel":
        return new CRespinCounterText(player);
      default:
        throw new TypeError(`Unknown respin counter type: ${this.m_respinCounterType}`);
    }
  }

  /** Moves the states on to their next loop point. */
  Hide() {
    for (const state of this.m_aeRespinStates) state.NextLoopPoint();
  }

  // The refill animations

  PlayRefill() {
    for (const [index, state] of this.m_aeRespinStates.entries()) {
      if (this.m_spinCounterArray[index]! > 0) this.PlayRefillStateInternal(state);
    }
  }

  PlayRefillStateInternal(aeState: CAEPlayer) {
    const refill = requiredPart(aeState, "ae_refill");
    refill.SetActive(true);
    refill.Replay();
  }

  EnableRefill(enable: boolean) {
    for (const state of this.m_aeRespinStates) requiredPart(state, "ae_refill").SetActive(enable);
  }

  /** Returns how many seconds the refill animation of a state takes; 0 if there is no such state. */
  GetRefillDurationTime(stateIndex = 0): number {
    const state = this.m_aeRespinStates[stateIndex];
    return state ? requiredPart(state, "ae_refill").GetDuration() : 0;
  }

  /** The states with their values; none while there are fewer values than states. */
  #shown(): [CAEPlayer, number][] {
    const [states, values] = [this.m_aeRespinStates, this.m_spinCounterArray];
    return values.length < states.length ? [] : states.map((state, index) => [state, values[index]!]);
  }

  #showValue(state: CAEPlayer, value: number) {
    const counter = this.GetRespinCounter(requiredPart(state, "ae_respin_panel"));
    if (value >= 0) counter.SetValue(value);
    else if (value === COMPLETED) counter.SetComplited();
  }

  #change(by: number) {
    const values = this.m_spinCounterArray;
    if (!values.length) return;
    for (const [index, value] of values.entries()) values[index] = value + by;
    this.UpdateRespinCounter(values);
  }
}

function requiredPart(player: CAEPlayer, name: string): CAEPlayer {
  const found = player.FirstAEPlayer(name);
  if (!found) throw new Error(`The respin panel has no player ${name}`);
  return found;
}
