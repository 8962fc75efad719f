import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { flyInboxCoins } from "#Common/MarketingHandlers/SkuDelegates/flyInboxCoins";
import type { CRequest } from "#Common/Requests/CRequest";
import { ItemElementType } from "#Common/SkuDelegates/inboxTypes";
import { engine } from "#engine";
import { InboxItemEnvelopeActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeActionButtonCapability";
import { TrackEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/EnvelopeTracking";
import { GiftRewardStatus } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { CompleteAchievementRequest } from "#Features/CustomFeatures/Inbox/main/Requests/CompleteAchievementRequest";
import { CTopPanel, eComeBackToLobby } from "#Lobby/TopPanel/CTopPanel";
import type { CPopUp } from "#PopUp/CPopUp";
import type { AchievementAnswer } from "#servers/inbox";

/** Rewards the player for something that they do outside of the games. */
export class AchievementActionButtonCapability extends InboxItemEnvelopeActionButtonCapability {
  /** Takes a player who was signed in anew to the lobby, or on the web to the landing page. */
  static OnPopupClose() {
    if (engine.OS === engine.OS_EMSCRIPTEN) CCommon.NavigateToLandingEmscripten();
    else CTopPanel.ComeBackToLobby(eComeBackToLobby.eCBL_calledBySystem);
  }

  protected leaveInbox() {
    this.item.screen?.Close();
    AchievementActionButtonCapability.OnPopupClose();
  }

  /** Asks the servers for a step of the achievement, such as "rate-us/complete". */
  protected ask(endpoint: string, onDone: (request: CRequest) => void, onFailed: (request: CRequest) => void = onDone) {
    const request = new CompleteAchievementRequest(endpoint, this.envelope.GetId());
    this.flow.send(request, onDone, onFailed, () => {
      if (this.isRewarded(request.GetResponse())) this.envelope.isDeleted = true;
      // Without the card, fetches the balance after any step: for a Lumbrix account, the first one brings the coins.
      CCasinoSceneManager.Get().UpdateUserInfo();
    });
  }

  protected isRewarded(response: AchievementAnswer | null): boolean {
    return response?.status === GiftRewardStatus.REWARDED;
  }

  /** Reports the state of the envelope, one of `EnvelopeState`. */
  protected track(state: number) {
    TrackEnvelope(this.envelope, state);
  }

  /** Flies the coins of the reward from the card to the balance. */
  protected fly(coins: number, onEnd: () => void) {
    const { item } = this;
    const start = item.GetElementPosition(ItemElementType.MIDDLE_ICON);
    const end = this.flow.whileThere(onEnd);
    if (coins) flyInboxCoins(item.View!, coins, start).finally(item.View!, end);
    else end();
  }

  protected show<Popup extends CPopUp>(popup: Popup): Popup {
    CCasinoSceneManager.Get().AddPopUp(popup, engine.State_to_Pause);
    return popup;
  }
}
