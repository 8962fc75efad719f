import { CUser } from "#Common/CUser";
import { AnyCardSkuDelegate } from "#Common/MarketingHandlers/SkuDelegates/AnyCardSkuDelegate";
import { CRequestBoosters } from "#Common/Requests/Boosters/CRequestBoosters";
import { AddRequest } from "#Common/Requests/RequestQueue";
import type { InboxCard, InboxScreenInterface } from "#Common/SkuDelegates/inboxTypes";
import { JPromise } from "#CorvelFramework/JPromise";

/** Handles a boost that raises the rewards for new levels. */
export class InboxLevelUpSkuDelegate extends AnyCardSkuDelegate {
  override OnClaimed(_skuData: any, _claimResponse: any, _item: InboxCard, inbox: InboxScreenInterface): JPromise {
    const user = CUser.Get();
    user.ResetBoosterLevelUpReward();
    const request = new CRequestBoosters();
    AddRequest(request.SetResponser(user, () => user.ReceiveLobbyBoosters(request.GetResponse())));
    inbox.Close();
    return JPromise.resolve(this);
  }
}
