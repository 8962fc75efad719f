/*
 * Maps flat calls onto a rotating counter, which has a number that moves to a new value and a look
 * for being active or inactive. Values go in through init, setValue or switchTo, and how they are
 * written is set by format, one option at a time. Sounds for switching on and off are kept
 * together in one object on the counter, and activate is told whether to play them. The remaining
 * settings are plain fields.
 */
import type { RotatingCounterOperations } from "#engine/rotatingCounter";
import type { EngineObject } from "../scene/EngineObject";
import type { EngineSound } from "../sound/EngineSound";
import type { World } from "../World";
import { RotatingCounter } from "./RotatingCounter";

export function rotatingCounterOperations(world: World): RotatingCounterOperations {
  return {
    // Of the nine arguments just the colour and the speed of growth are kept; the slots, fonts and
    // measures are not used.
    JsRotatingCounter: (_slots, _font, _inactiveFont, _width, _height, _commaWidth, _cutHeight, colour, growSpeed) =>
      Object.assign(new RotatingCounter(world), { colour, growSpeed }),
    JsRotatingCounterGetContainer: (counter: RotatingCounter) => counter.container,
    JsRotatingCounterGetActiveLayer: (counter: RotatingCounter) => counter.activeLook,
    JsRotatingCounterGetDeactiveLayer: (counter: RotatingCounter) => counter.inactiveLook,
    JsRotatingCounterSetActivation: (counter: RotatingCounter, active, playSound) =>
      counter.activate(active, playSound),
    // Takes the sounds object out of the counter and changes it in place, so the counter sees the
    // new sound although the counter itself is not assigned to.
    JsRotatingCounterSetActivationSound: ({ sounds }: RotatingCounter, sound: EngineSound) => {
      sounds.on = sound;
    },
    JsRotatingCounterSetDeActivationSound: ({ sounds }: RotatingCounter, sound: EngineSound) => {
      sounds.off = sound;
    },

    JsRotatingCounterInitValue: (counter: RotatingCounter, value, wait) => counter.init(value, wait),
    JsRotatingCounterRemoveWaitingTime: (counter: RotatingCounter) => counter.removeWait(),
    JsRotatingCounterSwitchTo: (counter: RotatingCounter, value) => counter.switchTo(value),
    // Setting a value has a method of its own here and takes no waiting time, unlike init.
    JsRotatingCounterSetValue: (counter: RotatingCounter, value) => counter.setValue(value),
    JsRotatingCounterUpdateMaxValue: (counter: RotatingCounter, value) => {
      counter.maxValue = value;
    },
    JsRotatingCounterGetCurrentValue: (counter: RotatingCounter) => counter.num,
    JsRotatingCounterSetSmoothSet: (counter: RotatingCounter, state) => {
      counter.isSmooth = state;
    },
    JsRotatingCounterSmoothSetValue: (counter: RotatingCounter, value, growSpeed) => {
      // The speed is stored before the switch begins, so this switch can use it. It also stays on
      // the counter afterwards and replaces the speed given when the counter was made.
      counter.growSpeed = growSpeed;
      counter.switchTo(value);
    },
    JsRotatingCounterPauseCounter: (counter: RotatingCounter, value) => {
      // The same function pauses and resumes, depending on the value.
      counter.isPaused = value;
    },
    JsRotatingCounterSetOnEndRotateHandler: (counter: RotatingCounter, listener: EngineObject, callback) =>
      counter.onSwitchEnd.add(listener, callback),

    JsRotatingCounterSetAlign: (counter: RotatingCounter, align) => {
      counter.alignment = align;
    },
    JsRotatingCounterSetSuffix: (counter: RotatingCounter, isShort) => counter.format({ isShort }),
    JsRotatingCounterSetMinSuffixValue: (counter: RotatingCounter, shortFrom) => counter.format({ shortFrom }),
    // Takes a number of decimals, not a flag: 2 asks for two decimals.
    JsRotatingCounterSetRoundNum: (counter: RotatingCounter, decimals) => counter.format({ decimals }),
  };
}
