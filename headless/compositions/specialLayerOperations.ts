/*
 * Builds the table of calls for rotation counters, skeletons and videos. It needs no world, since
 * the caller passes in the object that each call works on. Calls for counters go to the methods,
 * fields and handlers of the counter, while those for skeletons and videos merely store settings
 * on them. Calls at the end of the table do nothing, whatever they are given.
 */
import type { SpecialLayerOperations } from "#engine/specialLayers";
import type { EngineObject } from "../scene/EngineObject";
import type { RotationCounter } from "./RotationCounter";
import type { Skeleton, Video } from "./specialLayers";

export function specialLayerOperations(): SpecialLayerOperations {
  return {
    JsAERotationCounter_SetValue: (counter: RotationCounter, value) => counter.setValue(value),
    JsAERotationCounter_SwitchTo: (counter: RotationCounter, maxValue) => counter.rollTo(maxValue),
    JsAERotationCounter_GetValue: (counter: RotationCounter) => counter.value,
    JsAERotationCounter_SetActiveState: (counter: RotationCounter, value) => {
      counter.isSwitchedOn = value;
    },
    JsAERotationCounter_IsActiveState: (counter: RotationCounter) => counter.isSwitchedOn,
    JsAERotationCounter_SetOnEndRotateHandler: (counter: RotationCounter, listener: EngineObject, callback) =>
      counter.onEndRotate.add(listener, callback),
    JsAERotationCounter_SetRotationPause: (counter: RotationCounter, pause) => {
      counter.isRollPaused = pause;
    },
    JsAERotationCounter_IsComplete: (counter: RotationCounter) => counter.isComplete,
    // Text and placeholder are replaced together, so nothing of an earlier format remains.
    JsAERotationCounter_SetFormatText: (counter: RotationCounter, text, placeholder) => {
      counter.format = { text, placeholder };
    },

    JsAESpineSetAttachment: (skeleton: Skeleton, slotName, attachmentName) => {
      // Changes one slot and keeps the others; a second attachment for the same slot replaces the
      // first.
      skeleton.attachments[slotName] = attachmentName;
    },
    JsAESpineSetAnimation: (skeleton: Skeleton, name, loop, mixDuration) => {
      // Unlike the attachments, the animation is a single record: a new one replaces the name, the
      // loop and the mix duration at once.
      skeleton.animation = { name, isLooping: loop, mixDuration };
    },

    JsAEVideo_SetURL: (video: Video, url) => {
      video.url = url;
    },
    JsAEVideo_SetScaleType: (video: Video, type) => {
      video.scaleType = type;
    },

    // Without a screen these make no difference.
    JsAERotationCounter_SetSizeLimit: () => {},
    JsAERotationCounter_SetSuffix: () => {},
    JsAERotationCounter_SetMinSuffixValue: () => {},
    JsAERotationCounter_SetRoundNum: () => {},
    JsAESpineSetSkin: () => {},
    JsAESpine_SetDefaultMix: () => {},
    JsAEVideo_SetShowSoundBtn: () => {},
    JsAEVideo_SetFramePath: () => {},
  };
}
