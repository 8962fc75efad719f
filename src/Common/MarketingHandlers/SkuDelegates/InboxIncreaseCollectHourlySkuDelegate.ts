import { CUser } from "#Common/CUser";
import { AnyCardSkuDelegate } from "#Common/MarketingHandlers/SkuDelegates/AnyCardSkuDelegate";
import { askToRestart, willRestart } from "#Common/MarketingHandlers/SkuDelegates/askToRestart";
import { CRequestStatusHourlyBonus } from "#Common/Requests/Boosters/CRequestStatusHourlyBonus";
import { AddRequest } from "#Common/Requests/RequestQueue";
import type { ClaimDecision, InboxCard, InboxScreenInterface } from "#Common/SkuDelegates/inboxTypes";
import { JPromise } from "#CorvelFramework/JPromise";
import { CLobby } from "#Lobby/CLobby";

/** Handles a boost of the hourly bonus. A claim restarts a running boost, so the player is asked first. */
export class InboxIncreaseCollectHourlySkuDelegate extends AnyCardSkuDelegate {
  override OnPreClaim(skuData: any): JPromise<ClaimDecision> {
    const percent = CUser.Get().GetStatusHourlyBonus()?.extraPercent;
    const isRunning = typeof percent !== "number" || percent > 0;
    return isRunning ? askToRestart(this, willRestart()) : super.OnPreClaim(skuData);
  }

  override OnClaimed(_skuData: any, _claimResponse: any, _item: InboxCard, inbox: InboxScreenInterface): JPromise {
    const lobby = CLobby.Get();
    if (lobby) lobby.GetBottomPanel()?.GetWheel()?.RefreshHourlyBonus();
    else AddRequest(new CRequestStatusHourlyBonus(true));
    inbox.Close();
    return JPromise.resolve(this);
  }
}
