import { CCasinoSceneManager } from "#CasinoSceneManager";
import { OfferService } from "#Common/OfferService/OfferService";
import { UpsellData } from "#Common/UpSell/UpsellData";
import { UpsellPopup } from "#Common/UpSell/UpsellPopup";
import { isVersionParameterReached } from "#Common/Utils/versionGates";
import { keptInstance, publish } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    upSellService?: UpSellService;
  }
  interface Exports {
    UpSell?: UpSellService;
  }
}

/**
 * Offers the player something better at the moment when they buy: a personal offer whose page has a better option under
 * the same id. The screen that sells loads such offers by their trigger, and asks before each purchase.
 */
export class UpSellService {
  static Get(): UpSellService {
    return keptInstance("upSellService", UpSellService);
  }

  isEnabledFromConfig(): boolean {
    return isVersionParameterReached("up_sell_min_ver");
  }

  /** Has the servers look for offers of the trigger, unless the player has one already. */
  loadUpSell(triggerId: number) {
    const offers = OfferService.Get();
    if (!offers.getOfferByTypeAndTrigger(engine.eKezActiveOfferTypeId.UpSell, triggerId))
      offers.triggerOffer(triggerId);
  }

  /** Returns a better option; null when there is none. `paidOffers`: the offer's id for each purchase under way. */
  checkUpSell(triggerId: number, optionId: number, paidOffers: readonly string[] = []): UpsellData | null {
    if (!this.isEnabledFromConfig()) return null;
    const offer = OfferService.Get().getOfferByTypeAndTrigger(engine.eKezActiveOfferTypeId.UpSell, triggerId);
    const paidCount = paidOffers.filter((id) => id === offer?.offerId).length;
    if (!offer || (offer.maxPurchaseCount! > 0 && offer.purchaseLeft <= paidCount)) return null;
    const option = offer.page!.options.find((candidate) => candidate.optionId === optionId);
    return Array.isArray(option?.additionalData?.upsellSkus) ? new UpsellData(offer, option.origin) : null;
  }

  /** `onClosePopup` runs when the popup is deleted, after `onUpgrade` if the player has chosen the better option. */
  showUpSell(data: UpsellData, onUpgrade: (data: UpsellData) => void, onClosePopup: () => void) {
    const root = CCasinoSceneManager.Get();
    const popup = new UpsellPopup(data, onUpgrade);
    popup.SetOnDeleteHandler(root, onClosePopup);
    root.AddPopUp(popup, engine.State_to_Touches, engine.eDisplayPriority_Default, engine.POPUP_LEVEL__EXTRAHI);
  }
}

export const UpSell = UpSellService.Get();
publish("UpSell", UpSell);
