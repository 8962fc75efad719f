import type { CRequest } from "#Common/Requests/CRequest";
import { AchievementsManager } from "#Common/SignIn/AchievementsManager";
import { AchievementActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Achievements/AchievementActionButtonCapability";
import { CAchievementSucessPopup } from "#Features/CustomFeatures/Inbox/main/Cards/Achievements/CAchievementSucessPopup";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";
import { EnvelopeState } from "#Features/CustomFeatures/Inbox/main/InboxConstants";

/** Rewards the player for allowing notifications. */
export class InboxItemAchievementPushActionButtonCapability extends AchievementActionButtonCapability {
  /** The coins of the latest reward. */
  m_reward = 0;

  override GetButtonPath(): string {
    return Inbox.ToAbsolutePath("InboxItem/assets/butn_enable.xae");
  }

  override OnActionButtonClick() {
    const manager = AchievementsManager.Get();
    if (!manager) return;
    this.flow.lock();
    this.flow.startLoading();
    this.track(EnvelopeState.eInitialized);
    manager.OnClaimPressed(
      () => this.OnFinish(),
      this.flow.whileThere(() => this.OnFail()),
    );
  }

  OnFail() {
    this.flow.end();
    const text = "Please enable push notifications to complete this achievement";
    this.show(new CAchievementSucessPopup(false, 0, text));
  }

  OnFinish() {
    this.ask("enable-push-notification/complete", (request) => this.OnResponseOk(request));
  }

  OnResponseOk(request: CRequest) {
    const response = request.GetResponse();
    this.track(EnvelopeState.eClaimed);
    if (!this.isRewarded(response)) {
      if (response) this.report("ACHIEVEMENT_ENABLE_PUSHES_COMPLETE_REQUEST_NOT_REWARDED", { response });
      else this.report("ACHIEVEMENT_ENABLE_PUSHES_COMPLETE_REQUEST_EMPTY_RESPONSE");
      return this.flow.end();
    }
    this.m_reward = Number.isFinite(response.coinsAmount) ? response.coinsAmount : 0;
    this.RunShooting(this.m_reward);
  }

  RunShooting(coins: number) {
    this.fly(coins, () => this.OnShootingEnd());
  }

  OnShootingEnd() {
    this.AfterCoinsAnimation();
  }

  AfterCoinsAnimation() {
    this.show(new CAchievementSucessPopup(true, this.m_reward));
    this.flow.removeCard();
    this.flow.end();
  }
}
