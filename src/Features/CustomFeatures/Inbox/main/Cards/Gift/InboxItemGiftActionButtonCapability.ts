import { CCasinoSceneManager } from "#CasinoSceneManager";
import type { CRequest } from "#Common/Requests/CRequest";
import { RemoveRequest } from "#Common/Requests/RequestQueue";
import type { InboxSkuDelegate } from "#Common/SkuDelegates/InboxSkuDelegate";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { ClaimAction, type ClaimDecision, InboxItemType } from "#Common/SkuDelegates/inboxTypes";
import { once } from "#CorvelFramework/Utils/once";
import { engine } from "#engine";
import { FeatureUtils } from "#Features/Common/FeatureUtils";
import { InboxItemGiftMiddleIconCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Gift/InboxItemGiftMiddleIconCapability";
import { InboxItemEnvelopeActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeActionButtonCapability";
import { InboxItemTimerCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemTimerCapability";
import type { SkuRecord } from "#Features/CustomFeatures/Inbox/main/Envelopes/records";
import { showGiftError } from "#Features/CustomFeatures/Inbox/main/giftError";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";
import { GiftRewardStatus } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import type { InboxError } from "#Features/CustomFeatures/Inbox/main/InboxEventErrorType";
import { InboxTracking } from "#Features/CustomFeatures/Inbox/main/InboxTracking";
import { ClaimGiftRequest } from "#Features/CustomFeatures/Inbox/main/Requests/ClaimGiftRequest";

/**
 * Collects a gift. The delegate of its first item says whether that may begin, and delivers what the servers grant;
 * then the card goes.
 */
export class InboxItemGiftActionButtonCapability extends InboxItemEnvelopeActionButtonCapability {
  override GetButtonPath(): string {
    return Inbox.ToAbsolutePath(`InboxItem/assets/butn_collect_${this.item.group ? "purple" : "green"}.xae`);
  }

  override OnActionButtonClick() {
    super.OnActionButtonClick();
    if (this.envelope.isExpired) return showGiftError();
    const skuId = this.skuId;
    if (skuId === undefined) return this.report("GIFT_ACTION_BUTTON_EMPTY_SKU_LIST");
    const delegate = delegateOf(skuId);
    if (!skuId || !delegate?.Supports(InboxItemType.GIFT)) {
      return this.report("GIFT_ACTION_NOT_VALID_DELEGATE", describeDelegate(skuId));
    }
    this.flow.lock();
    this.flow.wait(
      delegate.OnPreClaim(this.envelope.GetSKUData(skuId)),
      (answer) => this.OnPreClaimFinished(delegate, answer),
      (reason) => this.OnPreClaimFailed(skuId, reason),
    );
  }

  OnPreClaimFinished(delegate: InboxSkuDelegate, answer: ClaimDecision) {
    if (answer.action === ClaimAction.REGULAR) this.DoClaim(delegate);
    else this.flow.end();
  }

  OnPreClaimFailed(skuId: number, reason: unknown) {
    this.report("GIFT_ON_DELEGATE_PRECLAIM_FAILED", { skuId, reason });
    this.flow.end();
  }

  DoClaim(delegate: InboxSkuDelegate) {
    this.flow.startLoading();
    this.flow.send(
      new ClaimGiftRequest(this.envelope),
      (request) => this.OnClaimRequestOk(request),
      (request) => this.OnClaimRequestFailed(request, delegate),
    );
  }

  /** The card stays from now on, so that the player can try again. */
  OnClaimRequestFailed(request: CRequest, delegate: InboxSkuDelegate) {
    const response = request.GetResponse();
    this.keepCard();
    const complain = () => {
      this.ShowErrorPopup();
      InboxTracking.SendRequestError("GIFT_CLAIM_REQUEST_FAILED", this.details({ response }), request);
    };
    // The request is gone when the delegate has been asked.
    request.SetAutoDeleteOnDone(false);
    const release = () => RemoveRequest(request);
    this.flow.wait(
      delegate
        .OnClaimRequestFailed(this.skuData, response, this.item, this.item.screen!)
        .finally(CCasinoSceneManager.Get(), () => {}),
      ({ isErrorHandled }) => {
        if (isErrorHandled) this.flow.end();
        else complain();
        release();
      },
      () => {
        complain();
        release();
      },
    );
  }

  OnClaimRequestOk(request: CRequest) {
    const response = request.GetResponse();
    const refuse = (error: InboxError, more: object = {}) => {
      this.report(error, { response, ...more });
      this.ShowErrorPopup();
    };
    const reward: SkuRecord | undefined = Array.isArray(response?.skuList) ? response.skuList[0] : undefined;
    if (!reward) return refuse("GIFT_CLAIM_REQUEST_UNEXPECTED_RESPONSE");
    if (reward.rewardStatus !== GiftRewardStatus.REWARDED) return refuse("GIFT_CLAIM_REQUEST_NOT_REWARDED");
    if (!delegateOf(reward.id)?.Supports(InboxItemType.GIFT)) {
      return refuse("GIFT_CLAIM_REQUEST_NOT_VALID_DELEGATE", describeDelegate(reward.id));
    }
    if (this.skuId === undefined) return this.ShowErrorPopup();
    this.showReward(request, reward);
  }
}
