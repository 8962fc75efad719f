import { engine } from "#engine";
import type { MarketingAreaCalls, PopupCalls } from "#engine/client";
import { callClient } from "../callClient";
import { Currencies } from "../commerce/Currencies";
import { PurchaseHandler } from "../commerce/Store";
import { type Offer, stateOf } from "../commerce/transaction";
import { SourceKind } from "../compositions/Layer";
import { openPlayer } from "../compositions/loadArt";
import type { Player } from "../compositions/Player";
import { findLayers, findSources } from "../compositions/search";
import { MarketingTools } from "../features/MarketingTools";
import type { ClientObjects } from "../scene/ClientObjects";
import type { EngineNode } from "../scene/EngineNode";
import { EngineSprite } from "../scene/EngineSprite";
import { EngineButton } from "../widgets/EngineButton";
import type { EngineLabel } from "../widgets/EngineLabel";

/** The currency of offers that are paid in the platform store. */
const REAL_MONEY = 104;

/** The art of some offers. The buttons in its layers "offer_0", "offer_1", ... sell the offer of that number. */
export class MarketingArea extends EngineSprite {
  declare readonly client: ClientObjects<MarketingAreaCalls>;
  triggerId = 0;
  /** The popup in which the area stands. */
  popup: Pick<PopupCalls, "OnClose"> | null = null;
  offers: Offer[] = [];

  /** The offers as marketing handlers read them: each in a `kez_description`, and its items with a `skuId`. */
  get offerInfo() {
    return this.offers.map(({ bundle = [], ...option }) => ({
      kez_description: { ...option, bundle: bundle.map((item) => ({ skuId: stateOf(item).skuId, ...item })) },
    }));
  }

  get art(): Player {
    return this.children[0] as Player;
  }

  load(path: string) {
    this.addChild(openPlayer(this.world, path));
  }

  /** Has the buttons sell these offers, and hands the area to the marketing handlers. */
  init(offers: Offer[]) {
    this.offers = offers;
    this.sell();
    callClient(this.world, "FeaturesMMTools", "ProcessingMarketingArea", this);
  }

  /** The buttons of a copy need handlers of their own: those of the original aren't copied. */
  override copy(): this {
    const copy = super.copy();
    copy.sell();
    return copy;
  }

  addCloseButton(isAddedWhenMissing: boolean) {
    const buttons = this.buttons(this.art, "btn_close");
    if (!buttons.length && isAddedWhenMissing) {
      buttons.push(new EngineButton(this.world));
      this.addChild(buttons[0]!);
    }
    for (const button of buttons) button.onPress.set(this, () => this.close());
  }

  close() {
    const { popup } = this;
    if (popup) this.world.guard(() => popup.OnClose());
    else this.art.delete();
  }

  /** Puts a value in the place of its mark in a label, like "[price]"; returns whether the mark was there. */
  replaceValue(label: EngineLabel, mark: string, value: string): boolean {
    if (!label.text.includes(mark)) return false;
    label.text = label.text.replace(mark, () => value);
    return true;
  }

  private sell() {
    this.offers.forEach((offer, index) => {
      for (const layer of findLayers(this.art, `offer_${index}`)) {
        for (const button of this.buttons(layer, "*")) button.onPress.set(this, () => this.buy(offer));
      }
    });
  }

  private buttons(node: EngineNode, name: string) {
    return findSources(node, SourceKind.ET_Button, name) as EngineButton[];
  }

  private buy(offer: Offer) {
    const text = JSON.stringify(offer);
    this.raise(engine.EVENT_MARKETING_AREA_CONFIRM_CLICKED);
    this.world.get(MarketingTools).buyTrigger = this.call("GetBuyTriggerId") ?? 0;
    this.call("OfferWasPurchaseStart", text);
    if (offer.currencyId === REAL_MONEY) this.payInStore(text);
    else this.payInGame(offer, text);
  }

  private payInStore(text: string) {
    const purchase = new PurchaseHandler(this.world);
    const fail = () => this.raise(engine.EVENT_MARKETING_AREA_FAILED);
    this.addChild(purchase);
    purchase.client.active = {
      __onPurchaseConfirmedHandler: () => this.raise(engine.EVENT_MARKETING_AREA_CONFIRMED),
      __onPurchaseFailedHandler: fail,
      __onPurchaseCancelledHandler: fail,
      __onPurchaseDeferredHandler: fail,
      __onPurchasesIsBlockHandler: fail,
    };
    purchase.start(text);
  }

  private payInGame(offer: Offer, text: string) {
    const currencies = this.world.get(Currencies);
    const end = (answer: string) => {
      const isPaid = "result" in JSON.parse(answer);
      this.raise(isPaid ? engine.EVENT_MARKETING_AREA_CONFIRMED : engine.EVENT_MARKETING_AREA_FAILED);
    };
    currencies.paymentHandlers(offer.currencyId ?? -1).add(this, end, true);
    currencies.pay({ offerText: text, showsPopup: true, reportsRestored: true });
  }
}
