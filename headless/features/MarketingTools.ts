import { CollectibleFeatures } from "../collectibles/CollectibleFeatures";
import { Currencies } from "../commerce/Currencies";
import { Store } from "../commerce/Store";
import { type Offer, stateOf } from "../commerce/transaction";
import { EngineNode } from "../scene/EngineNode";
import type { EngineObject } from "../scene/EngineObject";
import { Features } from "./Features";

/** The key in `folders` for the icons that belong to no feature. */
const COMMON_ICONS = "NoFeatureRewards";

/** The engine's marketing logic, as far as marketing handlers reach it. */
export class MarketingTools extends EngineNode {
  /** The trigger under which the next purchases are reported. */
  buyTrigger = 0;
  readonly folders = new Map<string, string>();
  readonly structureIds = new Map<string, number>();
  private readonly onResources = this.handlersBy<string>();

  /** Gives a feature a folder for the resources of its rewards, and reports these as downloaded. */
  downloadDefaults(featureName: string, listener: EngineObject, handler: () => void, isDisposable: boolean) {
    const list = this.onResources(featureName);
    list.add(listener, handler, isDisposable);
    this.world.later(() => {
      this.folders.set(featureName, this.folders.get(featureName) || `$assets/marketing/${featureName}`);
      list.run();
      this.world.get(Features).callAll("LoadedDefaultMmResourcesInternal");
      this.world.get(CollectibleFeatures).tellMarketingResources();
    });
  }

  iconPath(skuId: number, folder: string, trigger: number, index: number): string {
    const icon = index < 0 ? trigger : `${trigger}_${index}`;
    return [this.folders.get(COMMON_ICONS) ?? "", skuId, folder, icon].join("/");
  }

  /** Whether a purchase is being restored whose offer `isMeant` accepts. */
  isRestoring(isMeant: (offer: Offer & { kezOfferId?: string }) => boolean): boolean {
    const offers = [this.world.get(Store).verified?.offer as Offer | undefined, this.world.get(Currencies).restored];
    return offers.some((offer) => offer && isMeant(offer));
  }

  isRestoringSku(skuId: number): boolean {
    return this.isRestoring(({ bundle = [] }) => bundle.some((item) => stateOf(item).skuId === skuId));
  }
}
