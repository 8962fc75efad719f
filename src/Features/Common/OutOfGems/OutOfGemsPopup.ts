import { JEvent } from "#CorvelFramework/JEvent";
import { engine } from "#engine";
import { CPopUp } from "#PopUp/CPopUp";
import { CMarketingArea } from "#Promos/CMarketingArea";

/** What the popup sells, in the form of a promotion. */
export interface OutOfGemsPromo {
  promo_trigger: number;
  fileName: string;
  triggerData?: unknown;
  /** Options of a payment page. */
  offers: unknown[];
}

/**
 * Sells gems to a player who has too few. The engine's marketing area shows the offers and carries the purchase out.
 * The button "btn_close" of the art closes it.
 */
export class OutOfGemsPopup extends CPopUp {
  /** Raised when the player closes the popup without buying. */
  readonly onClosePopupEvent = new JEvent(this);
  marketingArea: CMarketingArea | null = null;

  constructor(
    readonly promo: OutOfGemsPromo,
    readonly fileName: string,
  ) {
    super();
    this.#build();
  }

  // Hooks for features

  addTrackingForBtnsBuyPressed() {}

  onConfirmedClick() {}

  onConfirmedFailed() {}

  onConfirmedPurchase() {
    this.closeAfterPurchase();
  }

  closeAfterPurchase() {
    this.OnClose();
  }

  addCloseButton() {
    const player = this.marketingArea!.GetResource();
    player.FirstButton("btn_close")?.SetOnPressHandler(player, () => this.onBtnClosePressed());
  }

  onBtnClosePressed() {
    this.onClosePopupEvent.RunEvent();
    this.OnClose();
  }

  #build() {
    const content = this.GetLayerPopUp();
    const area = new CMarketingArea(this.fileName);
    this.marketingArea = area;
    content.AddChild(area);
    const purchaseEvents = new Map([
      [engine.EVENT_MARKETING_AREA_CONFIRM_CLICKED, () => this.onConfirmedClick()],
      [engine.EVENT_MARKETING_AREA_CONFIRMED, () => this.onConfirmedPurchase()],
      [engine.EVENT_MARKETING_AREA_FAILED, () => this.onConfirmedFailed()],
    ]);
    area.GetResource().SetOnDeleteHandler(content, () => {
      this.marketingArea = null;
      if (!area.proxy) return;
      for (const event of purchaseEvents.keys()) area.RemoveHandlerForEvent(event, content);
      area.Delete();
    });
    area.Init(this.promo.offers);
    for (const [event, callback] of purchaseEvents) area.AddHandlerForEvent(event, content, callback);
    this.addCloseButton();
    this.addTrackingForBtnsBuyPressed();
  }
}
