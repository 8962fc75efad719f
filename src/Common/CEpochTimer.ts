import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** A timer for game modules that calls back when a moment of server time is reached. */
export class CEpochTimer extends CNode {
  constructor(proxy: CProxy | null = null) {
    super(isInstance(proxy, CProxy) ? proxy : new CProxy(engine.JsEpochTimer()));
  }

  StartTimer(targetTime: number) {
    engine.JsEpochTimerStartTimer(this.engineHandle, targetTime);
  }

  StopTimer() {
    engine.JsEpochTimerStopTimer(this.engineHandle);
  }

  SetOnTime(node: CNode, callback: () => void) {
    engine.JsEpochTimerSetOnTime(this.engineHandle, handleOf(node), callback);
  }
}
