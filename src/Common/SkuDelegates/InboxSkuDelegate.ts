import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CouponPPTypeDelegatesRegistry } from "#Common/SkuDelegates/CouponPPTypeDelegatesRegistry";
import { InboxFeatureShooting } from "#Common/SkuDelegates/InboxFeatureShooting";
import type { InboxShooting, InboxShootingParams } from "#Common/SkuDelegates/InboxShooting";
import { inboxShootingParams, runInboxShooting } from "#Common/SkuDelegates/inboxFlights";
import {
  ClaimAction,
  type ClaimDecision,
  type InboxCard,
  type InboxScreenInterface,
} from "#Common/SkuDelegates/inboxTypes";
import { SkuDelegateBase } from "#Common/SkuDelegates/SkuDelegateBase";
import type { CSprite } from "#CorvelFramework/CSprite";
import { JEvent } from "#CorvelFramework/JEvent";
import { JPromise } from "#CorvelFramework/JPromise";
import type { ShootingMetaItemParams } from "#Features/Common/Shooting/ShootingMetaItemParams";
import type { InboxSku } from "#servers/inbox";
import type { SkuRecord } from "#servers/paymentPages";
import type { SkuDetail } from "#servers/purchases";

/**
 * Says what the inbox does with the cards of a SKU. Cards of a SKU that nobody supports are not shown. The inbox keeps
 * a card locked until the promise of a hook settles; a rejected one reports an error. `skuData` is what the card
 * brings: an `InboxSku` for a gift, a `SkuRecord` for an offer.
 */
export class InboxSkuDelegate extends SkuDelegateBase {
  /** Delegates raise this event when `Supports` may return something else from now on. */
  readonly OnChanged = new JEvent(this);

  get shootingParams(): ShootingMetaItemParams {
    return inboxShootingParams();
  }

  RunShooting(shooting: InboxShooting, params: InboxShootingParams): JPromise {
    return runInboxShooting(this, shooting, params);
  }

  /** Flies the claimed reward from its card to a feature. */
  RunFeatureShooting(params: InboxShootingParams): JPromise {
    return this.RunShooting(new InboxFeatureShooting(), params);
  }

  /** `type` is one of `InboxItemType`; `envelope` describes the card, where that is known. */
  Supports(_type: string, _envelope: any = null): boolean {
    return false;
  }

  /** Returns the picture for a card that has none of its own; null leaves the default one. */
  GetLeftIcon(_skuData: any): CSprite | null {
    return null;
  }

  /** Called when an offer with the SKU was bought. */
  OnBuyResponse(_skuData: SkuRecord | null, _skuDetailResponse: SkuDetail) {}

  // Gifts

  OnPreClaim(_skuData: InboxSku): JPromise<ClaimDecision> {
    return JPromise.resolve(this, { action: ClaimAction.REGULAR });
  }

  /** Called after the claim, to show the reward or to fly it. The card is removed when the promise settles. */
  OnClaimed(_skuData: InboxSku, _claimResponse: InboxSku, _item: InboxCard, _inbox: InboxScreenInterface): JPromise {
    return JPromise.resolve(this);
  }

  /** With `isErrorHandled`, the inbox shows no error. `claimResponse` is the whole answer, if there was one. */
  OnClaimRequestFailed(
    _skuData: InboxSku,
    _claimResponse: any,
    _item: InboxCard,
    _inbox: InboxScreenInterface,
  ): JPromise<{ isErrorHandled: boolean }> {
    return JPromise.resolve(this, { isErrorHandled: false });
  }

  // Coupons

  OnCouponPreApply(): JPromise<ClaimDecision> {
    return JPromise.resolve(this, { action: ClaimAction.REGULAR });
  }

  /** `data` describes the coupon. Where it is good for one type of payment page, the delegate of that type acts. */
  OnCustomCouponApplied(inbox: InboxScreenInterface, data: any): JPromise {
    const pageTypeId = data?.body?.pageTypeId;
    return CouponPPTypeDelegatesRegistry.Get().HasDelegate(pageTypeId)
      ? this.OnCouponAppliedWithPaymentPageTypeId(inbox, data)
      : this.OnCouponApplied(inbox);
  }

  /** Closes the inbox first, so that the coupon's screen can show. */
  OnCouponAppliedWithPaymentPageTypeId(inbox: InboxScreenInterface, data: any): JPromise {
    inbox.SetOnCloseHandler(this, () => {
      const buyCoins = () => CCasinoSceneManager.Get().AddPopUpBuyCoins("kez_coupon");
      const delegate = CouponPPTypeDelegatesRegistry.Get().GetDelegate(data.body.pageTypeId);
      if (delegate) delegate.couponApplied(data).catch(this, buyCoins);
      else buyCoins();
    });
    inbox.Close();
    return JPromise.resolve(this);
  }

  OnCouponApplied(_inbox: InboxScreenInterface): JPromise {
    return JPromise.resolve(this);
  }

  // Cards that are discarded, or open by themselves

  ShouldHideCloseButton(_skuData: any): boolean {
    return false;
  }

  OnDiscarded(_skuData: InboxSku) {}

  /** Called when a card was claimed without the player. `responseData` is what the server said of the SKU. */
  OnAutoOpen(_responseData: InboxSku) {}
}
