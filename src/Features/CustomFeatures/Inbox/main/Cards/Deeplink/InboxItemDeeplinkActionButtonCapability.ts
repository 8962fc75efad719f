import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CDeepLinkManager, type DeepLink } from "#Common/CDeepLinkManager";
import type { CRequest } from "#Common/Requests/CRequest";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { InboxItemEnvelopeActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeActionButtonCapability";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";
import { eTransactionOrigin } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { ClaimGiftRequest } from "#Features/CustomFeatures/Inbox/main/Requests/ClaimGiftRequest";
import { showGiftError } from "#Features/CustomFeatures/Inbox/main/showGiftError";

/** Gives the inbox time to close. */
const SECONDS_BEFORE_LINK = 1;

/** Leads to another screen, for which the inbox closes. */
export class InboxItemDeeplinkActionButtonCapability extends InboxItemEnvelopeActionButtonCapability {
  override GetButtonPath(): string {
    return Inbox.ToAbsolutePath("InboxItem/assets/butn_go.xae");
  }

  override OnActionButtonClick() {
    this.flow.startLoading();
    this.flow.lock();
    this.item.View!.SetIsTouchesOn(false);
    this.ClaimDeepLink();
    super.OnActionButtonClick();
  }

  ClaimDeepLink() {
    this.flow.send(
      new ClaimGiftRequest(this.envelope),
      (request) => this.OnClaimRequestOk(request),
      (request) => this.OnClaimRequestFailed(request),
      (request) => {
        if (request.GetResponse()) this.envelope.isDeleted = true;
      },
    );
  }

  /** Removes the card and follows the link, also after a refusal: the player is not to lose the link. */
  OnClaimRequestOk(_request: CRequest) {
    this.release();
    const link = this.GetDeeplinkFromEnvelope();
    const screen = this.item.screen!;
    this.flow.removeCard();
    screen.Close();
    const root = CCasinoSceneManager.Get();
    root.AddAction(ACTION_WAIT_AND_RUN_EVENT(SECONDS_BEFORE_LINK, root, () => CDeepLinkManager.Get().SetJson(link)));
  }

  OnClaimRequestFailed(request: CRequest) {
    this.release();
    this.reportRequest("DEEPLINK_CLAIM_REQUEST_FAILED", request);
    this.ShowErrorPopup();
  }

  ShowErrorPopup() {
    showGiftError();
  }

  GetDeeplinkFromEnvelope(): DeepLink {
    const { deeplink, additionalData } = this.envelope.data.body ?? {};
    const { link, title, screenIndex } = additionalData ?? {};
    const dt = { ...(link && { lnk: link }), ...(title && { title }), ...(screenIndex && { index: screenIndex }) };
    return {
      ac: deeplink,
      ...(Object.keys(dt).length > 0 && { dt }),
      ...(deeplink === "cashier" && { transaction_origin_id: eTransactionOrigin.eTO_inbox }),
    };
  }

  private release() {
    this.flow.end();
    this.item.View!.SetIsTouchesOn(true);
  }
}
