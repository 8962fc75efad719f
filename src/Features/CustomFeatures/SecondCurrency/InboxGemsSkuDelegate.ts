import { CCasinoSceneManager } from "#CasinoSceneManager";
import { AnyCardSkuDelegate } from "#Common/MarketingHandlers/SkuDelegates/AnyCardSkuDelegate";
import { type InboxCard, type InboxScreenInterface, ItemElementType } from "#Common/SkuDelegates/inboxTypes";
import { JPromise } from "#CorvelFramework/JPromise";
import { flyInboxGems } from "#Features/CustomFeatures/SecondCurrency/flyInboxGems";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";
import { SC_FEATURE_NAME, secondCurrencyProtocolCode } from "#Features/FMMProtocols/SecondCurrencyProtocol";

/** Delivers gems from the inbox, and opens the gem shop for coupons. */
export class InboxGemsSkuDelegate extends AnyCardSkuDelegate {
  override OnClaimed(_skuData: any, claimResponse: any, item: InboxCard, inbox: InboxScreenInterface): JPromise {
    const start = item.GetElementPosition(ItemElementType.MIDDLE_ICON);
    return flyInboxGems(this, claimResponse.data, start).finally(this, () => inbox.RecreateFBO());
  }

  override OnCouponApplied(inbox: InboxScreenInterface): JPromise {
    const message = { command: secondCurrencyProtocolCode.OPEN_GEMSHOP };
    inbox.SetOnCloseHandler(CCasinoSceneManager.Get(), () =>
      FeatureMessageManager.SendMessage(SC_FEATURE_NAME, message, this),
    );
    inbox.Close();
    return JPromise.resolve(this);
  }
}
