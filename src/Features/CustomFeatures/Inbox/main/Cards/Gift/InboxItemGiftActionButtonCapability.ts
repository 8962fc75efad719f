import { GameRewardSkuDelegate } from "#Common/MarketingHandlers/SkuDelegates/GameRewardSkuDelegate";
import { PlayerBalance } from "#Common/PlayerBalance";
import type { CRequest } from "#Common/Requests/CRequest";
import { RemoveRequest } from "#Common/Requests/RequestQueue";
import type { InboxSkuDelegate } from "#Common/SkuDelegates/InboxSkuDelegate";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { ClaimAction, type ClaimDecision, InboxItemType, ItemElementType } from "#Common/SkuDelegates/inboxTypes";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { once } from "#CorvelFramework/Utils/once";
import { engine } from "#engine";
import { FeatureUtils } from "#Features/Common/FeatureUtils";
import { creditRewards } from "#Features/Common/Shooting/creditRewards";
import { OwedRewards } from "#Features/Common/Shooting/OwedRewards";
import { InboxItemGiftMiddleIconCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Gift/InboxItemGiftMiddleIconCapability";
import { InboxItemEnvelopeActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeActionButtonCapability";
import { InboxItemTimerCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemTimerCapability";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";
import { GiftRewardStatus } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import type { InboxError } from "#Features/CustomFeatures/Inbox/main/InboxEventErrorType";
import { keepSpins } from "#Features/CustomFeatures/Inbox/main/keepSpins";
import { ClaimGiftRequest } from "#Features/CustomFeatures/Inbox/main/Requests/ClaimGiftRequest";
import { grantedBy, rewardOf } from "#Features/CustomFeatures/Inbox/main/rewardOf";
import { showGiftError } from "#Features/CustomFeatures/Inbox/main/showGiftError";
import type { ClaimAnswer, InboxSku } from "#servers/inbox";

/**
 * Collects a gift. The delegate of its first item says whether that may begin, and delivers what the servers grant;
 * then the card is removed.
 */
export class InboxItemGiftActionButtonCapability extends InboxItemEnvelopeActionButtonCapability {
  /** Hands over the reward that waits for its envelope to open, if there is one. */
  private deliver = () => {};

  override GetButtonPath(): string {
    return Inbox.ToAbsolutePath(`InboxItem/assets/butn_collect_${this.item.group ? "purple" : "green"}.xae`);
  }

  override OnActionButtonClick() {
    super.OnActionButtonClick();
    if (this.envelope.isExpired) return showGiftError();
    const skus = this.envelope.GetSKUList();
    if (!skus?.length) return this.report("GIFT_ACTION_BUTTON_EMPTY_SKU_LIST");
    const skuId = skus[0]!;
    const delegate = delegateOf(skuId);
    if (!skuId || !delegate?.Supports(InboxItemType.GIFT)) {
      return this.report("GIFT_ACTION_NOT_VALID_DELEGATE", describeDelegate(skuId));
    }
    this.flow.lock();
    this.flow.wait(
      () => delegate.OnPreClaim(this.envelope.GetSKUData(skuId)),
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
    this.claim((request) => this.OnClaimRequestFailed(request, delegate));
  }

  /** Tells the player that the claim has failed. The card stays, even when its time is over. */
  OnClaimRequestFailed(request: CRequest, delegate: InboxSkuDelegate) {
    this.stopExpiry();
    this.askAboutFailure(request, delegate, () => {
      this.ShowErrorPopup();
      this.reportRequest("GIFT_CLAIM_REQUEST_FAILED", request);
    });
  }

  /** Calls `refuse`, which shows the regular popup, unless the delegate tells the player in its own way. */
  private askAboutFailure(request: CRequest, delegate: InboxSkuDelegate, refuse: () => void) {
    this.flow.keep(request);
    const response = request.GetResponse();
    const settle = (answer?: { isErrorHandled: boolean }) => {
      if (answer?.isErrorHandled) this.flow.end();
      else refuse();
      RemoveRequest(request);
    };
    const { item } = this;
    this.flow.wait(
      () => delegate.OnClaimRequestFailed(this.skuData, response, item, item.screen!),
      settle,
      () => settle(),
    );
  }

  OnClaimRequestOk(request: CRequest) {
    const response: ClaimAnswer | null = request.GetResponse();
    const refuse = (error: InboxError, more: object = {}) => {
      this.report(error, { response, ...more });
      this.ShowErrorPopup();
    };
    const reward = Array.isArray(response?.skuList) ? response.skuList[0] : undefined;
    if (!reward) {
      const refuseAnswer = () => refuse("GIFT_CLAIM_REQUEST_UNEXPECTED_RESPONSE");
      const delegate = delegateOf(this.envelope.GetSKUList()?.[0] ?? 0);
      return delegate ? this.askAboutFailure(request, delegate, refuseAnswer) : refuseAnswer();
    }
    if (reward.rewardStatus !== GiftRewardStatus.REWARDED) return refuse("GIFT_CLAIM_REQUEST_NOT_REWARDED");
    if (!delegateOf(reward.id)?.Supports(InboxItemType.GIFT)) {
      return refuse("GIFT_CLAIM_REQUEST_NOT_VALID_DELEGATE", describeDelegate(reward.id));
    }
    if (!this.envelope.GetSKUList()?.length) return this.ShowErrorPopup();
    this.openGift(request, reward);
  }

  /** Has the delegate deliver the reward, then removes the card, also after a failure: the gift has been claimed. */
  OnClaimed(request: CRequest, skuRewardResponse: InboxSku) {
    FeatureUtils.SendEventNotification(engine.EVENT_ENVELOPE_GIFT_CLAIMED_RESPONSE, request);
    RemoveRequest(request);
    this.stopExpiry();
    const finish = once(() => {
      this.flow.removeCard();
      this.flow.end();
    });
    const skuId = this.envelope.GetSKUList()?.[0] ?? skuRewardResponse.id;
    const delegate = delegateOf(skuId);
    if (!delegate) return finish();
    const { item } = this;
    const ask = () => delegate.OnClaimed(this.skuData, skuRewardResponse, item, item.screen!);
    this.flow.wait(ask, finish, (reason) => {
      this.report("GIFT_ON_DELEGATE_CLAIM_FAILED", { skuId, reason });
      finish();
    });
  }

  ShowErrorPopup() {
    showGiftError();
    this.flow.end();
  }

  /** Lets the reward start at once: an envelope that nobody sees doesn't open. */
  override OnHide() {
    this.deliver();
  }

  /** Lets the reward start at once if the inbox closes while the envelope still opens. */
  override Delete() {
    this.deliver();
    super.Delete();
  }

  protected claim(onFailed: (request: CRequest) => void) {
    const claim = new ClaimGiftRequest(this.envelope);
    this.flow.startLoading();
    this.flow.send(claim, (request) => this.OnClaimRequestOk(request), onFailed, this.deliverWithoutCard());
  }

  /** Returns the handler for an answer after the card's deletion: the reward starts from where the card was. */
  private deliverWithoutCard(): (request: CRequest) => void {
    const { item, skuData } = this;
    const screen = item.screen!;
    const start = item.GetElementPosition(ItemElementType.MIDDLE_ICON);
    return (request) => {
      const answer: ClaimAnswer | null = request.GetResponse();
      const [reward, ...others] = grantedBy(answer);
      if (reward || answer?.bodyType === "FACEBOOK_REQUEST") this.envelope.isDeleted = true;
      if (!reward) return;
      FeatureUtils.SendEventNotification(engine.EVENT_ENVELOPE_GIFT_CLAIMED_RESPONSE, request);
      keepSpins(this.envelope, answer);
      creditRewards(new PlayerBalance(), others.map(rewardOf));
      const delegate = delegateOf(reward.id);
      // The spins are stored. Their delegate would open the game, but by now the player may be in another one.
      if (isInstance(delegate, GameRewardSkuDelegate)) return;
      delegate?.OnClaimed(skuData, reward, { GetElementPosition: () => start }, screen);
    };
  }

  /** Plays the opening of the envelope, out of which the reward flies. */
  protected openGift(request: CRequest, reward: InboxSku) {
    this.flow.keep(request);
    // There is nothing left to claim. Until the flow ends, its lock keeps the envelope from being cleared away.
    this.envelope.isDeleted = true;
    const view = this.item.View!;
    const answer = request.GetResponse();
    keepSpins(this.envelope, answer);
    const owed = new OwedRewards(view);
    owed.add(grantedBy(answer).map(rewardOf));
    this.deliver = once(() => {
      // When the card was deleted before, its coins are in the balance already.
      if (view.proxy && owed.takeOff([rewardOf(reward)])) this.OnClaimed(request, reward);
      else this.flow.end();
    });
    const { item } = this;
    const icon = item.getCapability(InboxItemGiftMiddleIconCapability);
    if (!icon || item.isHidden || item.group?.isHidden) return this.deliver();
    icon.OnShooting.Subscribe(this.deliver);
    icon.Animate();
  }

  private get skuData(): any {
    const skuId = this.envelope.GetSKUList()?.[0];
    return skuId === undefined ? null : this.envelope.GetSKUData(skuId);
  }

  /** Keeps the card from being removed when its time is over. */
  private stopExpiry() {
    this.item.getCapability(InboxItemTimerCapability)?.OnExpired.Clean();
  }
}

const delegateOf = (skuId: number) => InboxSkuDelegatesRegistry.Get().GetDelegate(skuId);

function describeDelegate(skuId: number) {
  const delegate = delegateOf(skuId);
  return { skuId, hasDelegate: delegate !== null, supportsGifts: Boolean(delegate?.Supports(InboxItemType.GIFT)) };
}
