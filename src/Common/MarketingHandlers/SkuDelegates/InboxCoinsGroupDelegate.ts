import { flyInboxCoins } from "#Common/MarketingHandlers/SkuDelegates/flyInboxCoins";
import { claimedAmount } from "#Common/SkuDelegates/claimedAmount";
import { InboxGroupDelegate } from "#Common/SkuDelegates/InboxGroupDelegate";
import type { InboxGroupInterface, InboxScreenInterface } from "#Common/SkuDelegates/inboxTypes";
import { showCollectBar } from "#Common/SkuDelegates/showCollectBar";
import type { JPromise } from "#CorvelFramework/JPromise";
import type { Vector } from "#engine";

const OVERLAY = "Data/Graphics/PopUps/Inbox/InboxItem/collect_coins.xae";

/** Shows the sum of all coin gifts that were collected at once, and flies it in one flight. */
export class InboxCoinsGroupDelegate extends InboxGroupDelegate {
  override OnClaimed(group: InboxGroupInterface, inbox: InboxScreenInterface): JPromise {
    const sum = this.m_grouppedSkus.reduce((total, sku) => total + claimedAmount(sku), 0);
    const launch = (start: Vector) => this.LaunchShooting(start, sum);
    const [position, scale] = [group.GetShootingPosition(), inbox.GetScale()];
    return showCollectBar(this, { path: OVERLAY, sum, position, scale, inbox, launch });
  }

  LaunchShooting(startPos: Vector, coinsAmount: number): JPromise {
    return flyInboxCoins(this, coinsAmount, startPos);
  }
}
