import { PromoBuyAllScene } from "#Common/Promo/BuyAll/PromoBuyAllScene";
import type { PromoData } from "#Common/Promo/PromoData";
import { PromoMCTAScene } from "#Common/Promo/Scenes/PromoMCTAScene";
import { PromoScene } from "#Common/Promo/Scenes/PromoScene";
import { PromoSceneAds } from "#Common/Promo/Scenes/PromoSceneAds";
import type { PromoTracking } from "#Common/Promo/Tracking/PromoTracking";
import { engine } from "#engine";

type Condition = (data: PromoData) => boolean;
type Creator = (path: string, data: PromoData, tracking: PromoTracking) => PromoScene;

/** Decides which scene a promotion gets. Separately delivered modules may register scenes of their own. */
export class PromoSceneFactory {
  private static readonly creators = new Map<Condition, Creator>();

  /** The first condition that holds decides. Registering the same one again replaces its scene. */
  static register(condition: Condition | null | undefined, creator: Creator | null | undefined) {
    if (condition && creator) PromoSceneFactory.creators.set(condition, creator);
  }

  static create(path: string, data: PromoData, tracking: PromoTracking): PromoScene {
    for (const [condition, create] of PromoSceneFactory.creators) {
      if (condition(data)) return create(path, data, tracking);
    }
    return new PromoScene(path, data, tracking);
  }
}

const isOfType =
  (type: keyof typeof engine.eKezActiveOfferTypeId): Condition =>
  (data) =>
    data?.offerData?.offerTypeId === engine.eKezActiveOfferTypeId[type];

PromoSceneFactory.register(isOfType("RegularAds"), (...args) => new PromoSceneAds(...args));
PromoSceneFactory.register(isOfType("MultipleCTA"), (...args) => new PromoMCTAScene(...args));
PromoSceneFactory.register(isOfType("BuyAll"), (...args) => new PromoBuyAllScene(...args));
