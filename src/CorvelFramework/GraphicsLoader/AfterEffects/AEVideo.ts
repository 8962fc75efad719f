import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

export const eVideoScalingType = Object.freeze({ eET_Message: 0, eET_Gift: 1, eET_Offer: 2 });

/** Wraps a video that plays inside a composition. */
export class AEVideo extends CSprite {
  constructor(arg: CProxy) {
    if (!isInstance(arg, CProxy)) throw wrongArgument("AEVideo");
    super(arg);
  }

  SetURL(url: string) {
    return engine.JsAEVideo_SetURL(this.engineHandle, url);
  }

  SetShowSoundBtn(isShow: boolean) {
    return engine.JsAEVideo_SetShowSoundBtn(this.engineHandle, isShow);
  }

  /** Sets the path of the image that frames the video. */
  SetFramePath(path: string) {
    return engine.JsAEVideo_SetFramePath(this.engineHandle, path);
  }

  /** Takes one of `eVideoScalingType`. */
  SetScaleType(type: number) {
    return engine.JsAEVideo_SetScaleType(this.engineHandle, type);
  }

  override GetCopy(): AEVideo {
    return new AEVideo(new CProxy(engine.JsNodeGetCopy(this.engineHandle)));
  }
}
