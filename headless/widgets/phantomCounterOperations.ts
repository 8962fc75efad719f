/*
 * Maps flat counter calls onto a phantom counter made for the given world. A start value goes in
 * through init, together with a waiting time, and later values through switchTo. The limits,
 * speeds and pause are plain fields on the counter, which these functions set without starting
 * anything themselves.
 */
import type { PhantomCounterOperations } from "#engine/phantomCounter";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { PhantomCounter } from "./PhantomCounter";

export function phantomCounterOperations(world: World): PhantomCounterOperations {
  return {
    JsPhantomCounter: () => new PhantomCounter(world),
    JsPhantomCounterInitValue: (counter: PhantomCounter, value, wait) => counter.init(value, wait),
    JsPhantomCounterRemoveWaitingTime: (counter: PhantomCounter) => counter.removeWait(),
    JsPhantomCounterSwitchTo: (counter: PhantomCounter, value) => counter.switchTo(value),
    // Setting a value is the same as starting afresh with no waiting time, so it goes through init
    // and not through switchTo.
    JsPhantomCounterSetValue: (counter: PhantomCounter, value) => counter.init(value, 0),
    JsPhantomCounterUpdateMaxValue: (counter: PhantomCounter, value) => {
      // Stores the new maximum alone; the current number is not touched in this call.
      counter.maxValue = value;
    },
    JsPhantomCounterGetCurrentValue: (counter: PhantomCounter) => counter.num,
    JsPhantomCounterSetAlign: (counter: PhantomCounter, align) => {
      counter.alignment = align;
    },
    JsPhantomCounterGetAlign: (counter: PhantomCounter) => counter.alignment,
    // The end of a rotation is reported through the counter's list for the end of a switch, to
    // which each call adds one more handler.
    JsPhantomCounterSetOnEndRotateHandler: (counter: PhantomCounter, listener: EngineObject, callback) =>
      counter.onSwitchEnd.add(listener, callback),
    JsPhantomCounterPauseCounter: (counter: PhantomCounter, isPaused) => {
      counter.isPaused = isPaused;
    },
    JsPhantomCounterGetElementRotateSpeed: (counter: PhantomCounter) => counter.elementRotateSpeed,
    JsPhantomCounterSetElementRotateSpeed: (counter: PhantomCounter, speed) => {
      counter.elementRotateSpeed = speed;
    },
    JsPhantomCounterGetGrowSpeed: (counter: PhantomCounter) => counter.growSpeed,
    JsPhantomCounterSetGrowSpeed: (counter: PhantomCounter, speed) => {
      counter.growSpeed = speed;
    },
  };
}
