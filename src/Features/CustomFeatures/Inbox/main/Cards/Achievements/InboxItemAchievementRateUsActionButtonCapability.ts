import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import type { CRequest } from "#Common/Requests/CRequest";
import { engine } from "#engine";
import { AchievementActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Achievements/AchievementActionButtonCapability";
import { CAchievementSucessPopup } from "#Features/CustomFeatures/Inbox/main/Cards/Achievements/CAchievementSucessPopup";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";
import { EnvelopeState } from "#Features/CustomFeatures/Inbox/main/InboxConstants";

/** Rewards the player for a rating in the store. Nobody knows whether they gave one: coming back is enough. */
export class InboxItemAchievementRateUsActionButtonCapability extends AchievementActionButtonCapability {
  override GetButtonPath(): string {
    return Inbox.ToAbsolutePath("InboxItem/assets/butn_rate.xae");
  }

  override OnActionButtonClick() {
    this.flow.lock();
    this.flow.startLoading();
    this.track(EnvelopeState.eInitialized);
    const root = CCasinoSceneManager.Get();
    for (const event of this.returns) root.AddHandlerForEvent(event, this.item.View!, () => this.CheckAchievement());
    CCommon.RateUs(false, true);
  }

  CheckAchievement() {
    const root = CCasinoSceneManager.Get();
    for (const event of this.returns) root.RemoveHandlerForEvent(event, this.item.View!);
    this.ask(
      "rate-us/complete",
      (request) => this.OnRateUsRequestOk(request),
      (request) => this.OnRateUsRequestFailed(request),
    );
  }

  OnRateUsRequestOk(request: CRequest) {
    const response = request.GetResponse();
    if (this.isRewarded(response) && typeof response.coinsAmount === "number") {
      return this.RunShooting(response.coinsAmount);
    }
    this.report("ACHIEVEMENT_RATE_US_COMPLETE_REQUEST_NOT_REWARDED", { response });
    this.RemoveItem();
  }

  OnRateUsRequestFailed(request: CRequest) {
    this.reportRequest("ACHIEVEMENT_RATE_US_COMPLETE_REQUEST_FAILED", request);
    this.RemoveItem();
  }

  RunShooting(coins: number) {
    this.fly(coins, () => this.OnShootingEnd(coins));
  }

  OnShootingEnd(coins: number) {
    const popup = this.show(new CAchievementSucessPopup(true, coins));
    popup.SetOnDeleteHandler(this.item.View!, () => this.RemoveItem());
  }

  /** Removes the card, also after a failure: the player has only one chance. */
  RemoveItem() {
    this.track(EnvelopeState.eClaimed);
    this.flow.unlock();
    this.flow.removeCard();
  }

  /** The events that say that the player has come back to the game. */
  private get returns(): number[] {
    const { EVENT_APP_ENTER_FOREGROUND, EVENT_APP_WINDOWS_ACTIVATED, WINDOWS } = engine;
    return WINDOWS ? [EVENT_APP_ENTER_FOREGROUND, EVENT_APP_WINDOWS_ACTIVATED] : [EVENT_APP_ENTER_FOREGROUND];
  }
}
