import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import type { Vector } from "#engine";
import { FeaturesMMTools } from "#Features/Common/FeaturesMMTools";
import type { MetaItemQuestion } from "#Features/Common/MetaItem/MetaItemData";
import type { ShootingMetaItemParams } from "#Features/Common/Shooting/ShootingMetaItemParams";
import type { CMarketingArea } from "#Promos/CMarketingArea";

/** One element of what an offer sells; handlers read further members. */
export interface BundleElement {
  skuId: number;
  [member: string]: any;
}

/** How a reward looks: the composition of its icon, the amount, and what the icon says. */
export interface MarketingItem {
  path: string;
  amount?: number;
  additional?: Record<string, any>;
  [member: string]: any;
}

/** What the handlers look at in a reward that is to fly. */
export type FlyingItem = Pick<SkuAssetResolveData, "skuId" | "amount">;

/** An icon for an item that is known by a key. */
export interface CustomItem {
  id: string;
  path: string;
}

/**
 * The base of marketing handlers. Each one knows some kinds of rewards, deep links or promotions, and overrides the
 * hooks for them; for all others, it returns the neutral values of this class. A handler takes part from its
 * construction until `Unsubscribe`.
 */
export class ProcessingMarketing {
  /** Names the handler in reports. */
  name: string;

  constructor() {
    FeaturesMMTools.Get().SubscribeProcessingMarketing(this);
    this.name = "";
  }

  Unsubscribe() {
    FeaturesMMTools.Get().UnsubscribeProcessingMarketing(this);
  }

  SetName(name: string) {
    this.name = name;
  }

  // Hooks

  /** May change the art of an offer before it is shown. */
  HandleMarketingArea(_marketingArea: CMarketingArea) {}

  IsDeeplink(_action: string): boolean {
    return false;
  }

  /** The name of an in-app message's action, such as "album_info_screen", by its number; empty if unknown here. */
  GetDeeplinkActionName(_actionType: number): string {
    return "";
  }

  /** Called with what the servers ask for after a purchase. */
  ParsePurchaseActions(_actions: any) {}

  /** Whether a feature takes the place of the promotion that belongs to the trigger. */
  IsFeatureOverridesTrigger(_trigger: number): boolean {
    return false;
  }

  ReceivedPurchaseRestoreOfferData(_offer: any) {}

  /** The icons of a reward; none if unknown here. `data` is what the servers say of the SKU, such as an amount. */
  ProcessFeatureBundle(_id: number, _data: any, _additionalParams: MetaItemQuestion | null = null): MarketingItem[] {
    return [];
  }

  ProcessCustomItem(_id: string, _additionalParams: MetaItemQuestion | null = null): CustomItem[] {
    return [];
  }

  CurrencyPurchaseHasStarted(_skuId: number, _bundle: BundleElement, _isRestore: boolean) {}

  CurrencyPurchaseHasCompleted(_skuId: number, _bundle: BundleElement, _isRestore: boolean) {}

  CurrencyPurchaseHasFailed(_skuId: number, _bundle: BundleElement, _isRestore: boolean) {}

  /** -1: unknown item. 0: no popup of the engine for this item. 1: the engine shows its popup, whatever others say. */
  ShowCurrencyPurchaseConfirmation(_skuId: number, _bundle: BundleElement): number {
    return -1;
  }

  /** As `ShowCurrencyPurchaseConfirmation`. */
  ShowCurrencyPurchaseFailPopup(_skuId: number, _bundle: BundleElement): number {
    return -1;
  }

  /**
   * Starts the flight of a reward and returns its duration in seconds; 0 for an unknown reward. Only called for SKUs
   * without a shooting delegate.
   */
  ProcessFeatureShootingMetaItem(
    _metaItemParams: FlyingItem,
    _shootingParams: ShootingMetaItemParams,
    _startPosition: Vector,
  ): number {
    return 0;
  }
}
