import { InboxGroupDelegate } from "#Common/SkuDelegates/InboxGroupDelegate";
import type { InboxGroupInterface, InboxScreenInterface } from "#Common/SkuDelegates/inboxTypes";
import { showCollectBar } from "#Common/SkuDelegates/showCollectBar";
import type { JPromise } from "#CorvelFramework/JPromise";
import type { Vector } from "#engine";
import { flyInboxGems } from "#Features/CustomFeatures/SecondCurrency/flyInboxGems";

const COLLECT_BAR = "Data/Graphics/PopUps/Inbox/InboxItem/collect_gems.xae";

/** Shows the sum of all gem gifts that were collected at once, and flies it in one flight. */
export class InboxGemsGroupDelegate extends InboxGroupDelegate {
  override OnClaimed(group: InboxGroupInterface, inbox: InboxScreenInterface): JPromise {
    const sum = this.m_grouppedSkus.reduce((total, { data }) => total + (Number(data?.amount) || 0), 0);
    const launch = (start: Vector) => this._launchShooting(start, sum);
    return showCollectBar(this, { path: COLLECT_BAR, sum, position: group.GetShootingPosition(), inbox, launch });
  }

  _launchShooting(startPos: Vector, amountToAdd: number): JPromise {
    return flyInboxGems(this, { amount: amountToAdd }, startPos);
  }
}
