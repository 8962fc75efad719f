import { CCasinoSceneManager } from "#CasinoSceneManager";
import { AnyCardSkuDelegate } from "#Common/MarketingHandlers/SkuDelegates/AnyCardSkuDelegate";
import { flyInboxCoins } from "#Common/MarketingHandlers/SkuDelegates/flyInboxCoins";
import { CouponPPTypeDelegatesRegistry } from "#Common/SkuDelegates/CouponPPTypeDelegatesRegistry";
import { claimedAmount } from "#Common/SkuDelegates/claimedAmount";
import {
  type InboxCard,
  InboxItemType,
  type InboxScreenInterface,
  ItemElementType,
} from "#Common/SkuDelegates/inboxTypes";
import { JPromise } from "#CorvelFramework/JPromise";

/** Handles coins in the inbox, and all coupons that name no SKU of their own. */
export class InboxCoinsSkuDelegate extends AnyCardSkuDelegate {
  override Supports(type: string, envelope: any = null): boolean {
    return type === InboxItemType.COUPON && envelope ? this.CheckCouponDelegate(envelope) : super.Supports(type);
  }

  /** Whether the inbox may show the coupon: the delegate of its payment page's type, if there is one, may hide it. */
  CheckCouponDelegate(data: any): boolean {
    const delegate = CouponPPTypeDelegatesRegistry.Get().GetDelegate(data.body?.pageTypeId);
    return !delegate?.CheckHidden(data);
  }

  override OnClaimed(_skuData: any, claimResponse: any, item: InboxCard): JPromise {
    const start = item.GetElementPosition(ItemElementType.MIDDLE_ICON);
    return flyInboxCoins(this, claimedAmount(claimResponse), start);
  }

  override OnCouponApplied(inbox: InboxScreenInterface): JPromise {
    const root = CCasinoSceneManager.Get();
    inbox.SetOnCloseHandler(root, () => root.AddPopUpBuyCoins("kez_coupon"));
    inbox.Close();
    return JPromise.resolve(this);
  }
}
