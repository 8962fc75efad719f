/*
 * Reads the shared subscription record once, in Init, and from it either hides the badge or picks
 * its loop point and wires its button to the cashier event.
 */
import { CFeatureSharedStorage } from "#Common/CFeatureSharedStorage";
import { engine } from "#engine";
import { FeaturesMMTools } from "#Features/Common/FeaturesMMTools";
import { InboxIconBase } from "#Features/CustomFeatures/Inbox/main/Screen/Icons/InboxIconBase";
import { eEVENT } from "#JEventsIds";

/** Says whether the player has subscribed, and leads to the subscription. */
export class InboxVespritIcon extends InboxIconBase {
  override Init() {
    const badge = this.m_resources.FirstAEPlayer("ae_vesprit_badge");
    if (!badge) return;
    const subscription = CFeatureSharedStorage.GetInstance().GetData(engine.eSharedStorageFeatureType.eFT_Subscription);
    // A missing record counts as inactive, and so does any isMMActive that is not exactly true;
    // isSubscribed does not matter then.
    if (subscription?.isMMActive !== true) {
      badge.SetActive(false);
      badge.SetOpacity(0);
      return;
    }
    badge.SetLoopPointByName(subscription.isSubscribed ? "unlocked" : "locked", true);
    const button = badge.FirstButton("btn_vesprit");
    button?.SetOnPressHandler(this.m_resources, () => {
      const triggerId = engine.eBuyTrigger.eBT_default;
      FeaturesMMTools.Get().RunFeatureMMToolsEvents(eEVENT.EVENT_CASHIER_INIT, { button, triggerId });
    });
  }
}
