import { InboxFeatureShootingBase } from "#Common/SkuDelegates/InboxFeatureShootingBase";
import type { InboxShootingParams } from "#Common/SkuDelegates/InboxShooting";
import type { JPromise } from "#CorvelFramework/JPromise";

/** A flight that starts at the button that collects a group of cards. */
export class InboxGroupFeatureShooting extends InboxFeatureShootingBase {
  override Run(params: InboxShootingParams): JPromise {
    this.m_from = params.group!.GetShootingPosition();
    return super.Run(params);
  }
}
