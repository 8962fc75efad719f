import { PromoBuyAllScene } from "#Common/Promo/BuyAll/PromoBuyAllScene";
import type { PromoData } from "#Common/Promo/PromoData";
import { PromoMCTAScene } from "#Common/Promo/Scenes/PromoMCTAScene";
import { PromoScene } from "#Common/Promo/Scenes/PromoScene";
import { PromoSceneAds } from "#Common/Promo/Scenes/PromoSceneAds";
import type { PromoTracking } from "#Common/Promo/Tracking/PromoTracking";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { kept } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

type Condition = (data: PromoData) => boolean;
type Creator = (path: string, data: PromoData, tracking: PromoTracking) => PromoScene;

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    /** What modules have registered, one table for each load of the code, the latest first. */
    promoScenes?: Map<Condition, Creator>[];
  }
}

const isOfType =
  (type: keyof typeof engine.eKezActiveOfferTypeId): Condition =>
  (data) =>
    data?.offerData?.offerTypeId === engine.eKezActiveOfferTypeId[type];

/** The scenes of the client. Their conditions are tested first. */
const ownScenes = new Map<Condition, Creator>([
  [isOfType("RegularAds"), (...args) => new PromoSceneAds(...args)],
  [isOfType("MultipleCTA"), (...args) => new PromoMCTAScene(...args)],
  [isOfType("BuyAll"), (...args) => new PromoBuyAllScene(...args)],
]);
const registered = new Map<Condition, Creator>();
const tables = kept("promoScenes", () => []);
tables.unshift(registered);

/** Decides which scene a promotion gets. Separately delivered modules may register scenes of their own. */
export class PromoSceneFactory {
  /** Registers a scene for a condition, or replaces the one it has. If several conditions hold, the first decides. */
  static register(condition: Condition | null | undefined, creator: Creator | null | undefined) {
    if (condition && creator) registered.set(condition, creator);
  }

  static create(path: string, data: PromoData, tracking: PromoTracking): PromoScene {
    for (const [condition, create] of [ownScenes, ...tables].flatMap((table) => [...table])) {
      if (attempt("A condition for scenes of promotions failed", () => condition(data))) {
        return create(path, data, tracking);
      }
    }
    return new PromoScene(path, data, tracking);
  }
}
