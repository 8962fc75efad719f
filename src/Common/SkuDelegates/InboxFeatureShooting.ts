import { InboxFeatureShootingBase } from "#Common/SkuDelegates/InboxFeatureShootingBase";
import type { InboxShootingParams } from "#Common/SkuDelegates/InboxShooting";
import { ItemElementType } from "#Common/SkuDelegates/inboxTypes";
import type { JPromise } from "#CorvelFramework/JPromise";

/** A flight that starts at the reward on the claimed card. */
export class InboxFeatureShooting extends InboxFeatureShootingBase {
  override Run(params: InboxShootingParams): JPromise {
    this.m_from = params.item!.GetElementPosition(ItemElementType.MIDDLE_ICON);
    return super.Run(params);
  }
}
