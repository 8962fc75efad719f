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
    JsAERotationCounter_SetFormatText: (counter: RotationCounter, text, placeholder) => {
      counter.format = { text, placeholder };
    },
    JsAERotationCounter_SetSizeLimit: (counter: RotationCounter, sizeLimit, isProportionalScale) => {
      counter.sizeLimit = sizeLimit;
      counter.isProportional = isProportionalScale;
    },
    JsAERotationCounter_SetSuffix: (counter: RotationCounter, suffix) => {
      counter.isShort = suffix;
    },
    JsAERotationCounter_SetMinSuffixValue: (counter: RotationCounter, value) => {
      counter.shortFrom = value;
    },
    JsAERotationCounter_SetRoundNum: (counter: RotationCounter, roundNum) => {
      counter.roundNum = roundNum;
    },

    JsAESpineSetSkin: (skeleton: Skeleton, name) => {
      skeleton.skin = name;
    },
    JsAESpineSetAttachment: (skeleton: Skeleton, slotName, attachmentName) => {
      skeleton.attachments[slotName] = attachmentName;
    },
    JsAESpineSetAnimation: (skeleton: Skeleton, name, loop, mixDuration) => {
      skeleton.animation = { name, isLooping: loop, mixDuration };
    },
    JsAESpine_SetDefaultMix: (skeleton: Skeleton, mixDuration) => {
      skeleton.defaultMix = mixDuration;
    },

    JsAEVideo_SetURL: (video: Video, url) => {
      video.url = url;
    },
    JsAEVideo_SetShowSoundBtn: (video: Video, isShow) => {
      video.hasSoundButton = isShow;
    },
    JsAEVideo_SetFramePath: (video: Video, path) => {
      video.framePath = path;
    },
    JsAEVideo_SetScaleType: (video: Video, type) => {
      video.scaleType = type;
    },
  };
}
