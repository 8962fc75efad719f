import { CCommon } from "#Common/CGameCommon";
import { SendAppEvent, SendGameEvent } from "#Common/Requests/ReportEvents";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";

/** Reports the life of the popups that one trigger shows, each moment as an event of the application. */
export class PromoTriggerTracking {
  constructor(
    readonly openPopupId = -1,
    readonly closePopupId = -1,
    readonly purchaseSuccessId = -1,
    readonly purchaseRejectId = -1,
    readonly deeplinkClickId = -1,
    readonly buyClickId = -1,
  ) {}

  trackOpenPopup(fileName: string, deeplink = "") {
    this.send(this.openPopupId, fileName, deeplink);
  }

  trackClosePopup(fileName: string, deeplink = "") {
    this.send(this.closePopupId, fileName, deeplink);
  }

  trackPurchaseSuccess(fileName: string, deeplink = "") {
    this.send(this.purchaseSuccessId, fileName, deeplink);
  }

  trackPurchaseReject(fileName: string, deeplink = "") {
    this.send(this.purchaseRejectId, fileName, deeplink);
  }

  trackDeeplinkClick(fileName: string, deeplink = "") {
    this.send(this.deeplinkClickId, fileName, deeplink);
  }

  /** Reports a press on a buy button, if the trigger has an event for that. */
  trackBuyClick(fileName: string, deeplink = "") {
    if (this.buyClickId !== -1) this.send(this.buyClickId, fileName, deeplink);
  }

  protected send(eventId: number, fileName: string, deeplink: string) {
    SendAppEvent(eventId, fileName, deeplink);
  }
}

/** Reports the moments as events of the game in which the coins ran out. */
export class PromoTriggerLowBalanceTracking extends PromoTriggerTracking {
  protected override send(eventId: number, fileName: string, deeplink: string) {
    SendGameEvent(CCommon.Get().GetCurrentGameId(), eventId, fileName, deeplink);
  }
}

/** Reports nothing, but raises an event for the running game's album when its offer is closed or left by a link. */
export class PromoTriggerGloomdexTracking extends PromoTriggerTracking {
  override trackClosePopup() {
    this.sendEvent();
  }

  override trackDeeplinkClick() {
    this.sendEvent();
  }

  sendEvent() {
    CGame.Get()?.RunGameEvent(engine.EVENT_GLOOMDEX_PO_PROMO_DISSMISS);
  }

  protected override send() {}
}
