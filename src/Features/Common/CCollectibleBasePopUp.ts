import { OwnProxy } from "#CorvelFramework/CProxy";
import type { CSprite } from "#CorvelFramework/CSprite";
import type { CSpriteLoader } from "#CorvelFramework/CSpriteLoader";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Vector } from "#engine";
import type { CollectiblePopupCalls } from "#engine/client";
import { CCollectibleItem } from "#Features/Collectibles/CCollectibleItem";
import { CPopUp, type PopUpGeometry } from "#PopUp/CPopUp";
import { fitArt } from "#PopUp/fitArt";

/** The base of the popups that collectible features bring along, made for an item or for a folder of art. */
export class CCollectibleBasePopUp extends CPopUp implements CollectiblePopupCalls {
  m_item?: CCollectibleItem;
  m_path?: string;
  /** The popup's art. A subclass sets it when it has loaded; from then on the popup fits it to the screen. */
  m_resource: CSprite | null = null;

  constructor(
    arg: CCollectibleItem | string,
    typeAnim = engine.TypeShowAnim.eDefaultAnim,
    readonly m_endLoadDelay = 0,
    finalFadeOpacity = 0.7,
  ) {
    super(new OwnProxy(engine.JsCollectibleBasePopUp(typeAnim, m_endLoadDelay, finalFadeOpacity)));
    if (isInstance(arg, CCollectibleItem)) this.m_item = arg;
    else this.m_path = arg;
  }

  override ChangePopUpGeometry(scale: Vector, offset: Vector): PopUpGeometry {
    return this.m_resource ? fitArt(this.m_resource, scale, offset) : super.ChangePopUpGeometry(scale, offset);
  }

  ShouldChangeOrientation(): boolean {
    return engine.JsCollectibleBasePopUp_ShouldChangeOrientation(this.engineHandle);
  }

  ChangeOrientation() {
    engine.JsCollectibleBasePopUp_ChangeOrientation(this.engineHandle);
  }

  override OnClose() {
    engine.JsCollectibleBase_OnClose(this.engineHandle);
  }

  /** Returns whether the loader has something to do. */
  override BackgroundLoading(spriteLoader: CSpriteLoader): boolean {
    return engine.JsCollectibleBasePopUp_BackgroundLoading(this.engineHandle, handleOf(spriteLoader));
  }
}
