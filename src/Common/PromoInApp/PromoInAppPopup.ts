import { CCommon } from "#Common/CGameCommon";
import { PromoPopupBase } from "#Common/Promo/PromoPopupBase";
import { PromoTrackingImplementation } from "#Common/Promo/Tracking/PromoTrackingImplementation";
import { PromoSceneInApp } from "#Common/PromoInApp/PromoSceneInApp";
import { playClickSound } from "#Common/Utils/playClickSound";
import { CProxy } from "#CorvelFramework/CProxy";
import { publish } from "#CorvelFramework/Utils/kept";
import { failureText } from "#CorvelFramework/Utils/maskSecrets";
import { engine, type Handle, type Vector } from "#engine";
import type { PopUpGeometry } from "#PopUp/CPopUp";
import { CInAppManager } from "#Promos/CInAppManager";
import { InAppData } from "#Promos/InAppData";

/** With a countdown above it, the message is smaller, and lower where the page of the platform cuts it off. */
const IN_APP_WITH_TIMER_SCALE_FACTOR = 0.93;
const IN_APP_WITH_TIMER_FB_OFFSET_Y = -22;
const FACEBOOK_PLATFORMS = [16, 25];

/** The popup of an in-app message. */
export class PromoInAppPopup extends PromoPopupBase {
  readonly tracking = new PromoTrackingImplementation();

  constructor(
    path: string,
    readonly data: InAppData,
    cppObject: CProxy | null = null,
    isResourcesSeparated = false,
  ) {
    super(cppObject, isResourcesSeparated);
    this.path = path;
    if (!this.ShouldPreloadResources()) this.Create();
  }

  /** Called by the engine with a popup of its own, which it shows unless this returns null. */
  static CreateInternalInAppPopup(path: string, promoDataStr: string, cppObject: Handle): PromoInAppPopup | null {
    try {
      const { extraData, fileName } = JSON.parse(promoDataStr);
      const data = new InAppData(extraData);
      data.path = fileName;
      return new PromoInAppPopup(path, data, new CProxy(cppObject));
    } catch (error) {
      engine.LOG_ERROR(`PromoInAppPopup parse InAppData error: ${failureText(error)}`);
      return null;
    }
  }

  override Create() {
    this.tracking.trackOpenPopup(this.data.triggerId, this.data.path);
    super.Create();
    CInAppManager.Get().MarkTriggerAsViewed(this.data.triggerId);
  }

  override createScene() {
    this.addScene(new PromoSceneInApp(this.path, this.data, this.tracking));
    super.createScene();
  }

  override onClosePressed() {
    playClickSound();
    this.OnClose();
  }

  override ChangePopUpGeometry(scale: Vector, offset: Vector): PopUpGeometry {
    const geometry = super.ChangePopUpGeometry(scale, offset);
    if (this.data.countdownTimer <= 0) return geometry;
    const [scaleX, scaleY, x, y] = geometry;
    const isOnFacebook =
      engine.OS === engine.OS_EMSCRIPTEN && FACEBOOK_PLATFORMS.includes(CCommon.Get().GetWebPlatformId());
    return [
      scaleX * IN_APP_WITH_TIMER_SCALE_FACTOR,
      scaleY * IN_APP_WITH_TIMER_SCALE_FACTOR,
      x,
      isOnFacebook ? y + IN_APP_WITH_TIMER_FB_OFFSET_Y : y,
    ];
  }
}

publish("PromoInAppPopup", PromoInAppPopup);
