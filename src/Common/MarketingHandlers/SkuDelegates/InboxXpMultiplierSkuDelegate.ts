import { CCommon } from "#Common/CGameCommon";
import { CUser } from "#Common/CUser";
import { AnyCardSkuDelegate } from "#Common/MarketingHandlers/SkuDelegates/AnyCardSkuDelegate";
import { askToRestart, willRestart } from "#Common/MarketingHandlers/SkuDelegates/askToRestart";
import type { ClaimDecision, InboxCard, InboxScreenInterface } from "#Common/SkuDelegates/inboxTypes";
import { JPromise } from "#CorvelFramework/JPromise";
import { time } from "#CorvelFramework/Utils/time";
import { engine } from "#engine";
import { CPopUpError } from "#PopUp/Actions/CPopUpError";

/** Handles a booster of experience points. Unless the servers line boosters up, a new one ends the one that runs. */
export class InboxXpMultiplierSkuDelegate extends AnyCardSkuDelegate {
  override OnPreClaim(skuData: any): JPromise<ClaimDecision> {
    const user = CUser.Get();
    const end = user.GetXpPromoBoostInfo()?.[0]?.endTime;
    const isLinedUp = Boolean(CCommon.GetParamByPath("xp_booster_queue_activated"));
    if (isLinedUp || typeof end !== "number") return super.OnPreClaim(skuData);
    if (time(0) < end) return askToRestart(this, { ...willRestart(), buttons: ["OK", "CANCEL"] });
    user.SetXpPromotionBoostInfo(null);
    return super.OnPreClaim(skuData);
  }

  override OnClaimed(_skuData: any, claimResponse: any, _item: InboxCard, inbox: InboxScreenInterface): JPromise {
    inbox.Close();
    if (!claimResponse) CPopUpError.AddPopup(engine.eErrorType.eET_XPPromo, 1, engine.eErrorAction.eEA_doNothing);
    return JPromise.resolve(this);
  }
}
