import {
  type AdditionalAsset,
  PurchaseAdditionalAssets,
  PurchaseAdditionalAssetsZOrder,
} from "#Common/Purchases/PurchaseAdditional";
import { AddRequest } from "#Common/Requests/RequestQueue";
import { CNode } from "#CorvelFramework/CNode";
import { JEvent } from "#CorvelFramework/JEvent";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";
import { CashierEventErrors, ErrorTracker } from "#Features/CustomFeatures/Cashier/ErrorTracker";
import type { KezBenefit } from "#Features/CustomFeatures/Cashier/Pages/KezBenefit";
import type { KezOption } from "#Features/CustomFeatures/Cashier/Pages/KezOption";
import type { KezPage } from "#Features/CustomFeatures/Cashier/Pages/KezPage";
import { type KezAsset, KezAssetsManager } from "#KEZ/KezAssetsManager";
import { KezRequestAssetsV3Info } from "#KEZ/KezRequestAssetsV3Info";
import type { AssetRecord } from "#servers/assets";

/** One file of an art pack; `packId` says what it is and where it goes, such as "vip_above". */
interface PackFile {
  packId: string;
  path: string;
}

/**
 * Loads the art that the benefits of a page put on its rewards. A benefit names two things: data whose keys are the
 * kinds of art to show, and the pack that has them.
 */
export class AdditionalAssetsLoader extends CNode {
  /** The ids of the packs, by the keys of the data that go with them. */
  readonly assetsKeysMap = new Map<string, string>();
  readonly additionalDataMap = new Map<string, Record<string, unknown>>();
  readonly assetsKeyToResourcePacksMap = new Map<string, PackFile[]>();
  /** The ids of the packs that are still loading. */
  loadingData: Set<string> | null = null;
  /** Raised when there is nothing more to wait for, also after a failure, and again for each pack that comes later. */
  readonly OnLoaded = new JEvent(this);

  constructor(readonly paymentPage: KezPage) {
    super();
  }

  start() {
    for (const { additionalDataKey: key, additionalAssetData: assetId } of this.benefits()) {
      if (key && assetId && !this.assetsKeysMap.has(key)) this.assetsKeysMap.set(key, assetId);
    }
    if (!this.assetsKeysMap.size) return this.OnLoaded.RunEvent();
    const request = new KezRequestAssetsV3Info([...this.assetsKeysMap.keys()]);
    request.SetResponserError(this, () => {
      engine.LOG("cashier additional data loading failed");
      this.fail("Loading Cashier's additional data failed");
    });
    request.SetResponser(this, () => this.onDataLoaded(request.GetResponse()));
    AddRequest(request);
  }

  /** The art for the rewards of an option, as far as it is there. */
  createAdditionalAssets(option: KezOption): PurchaseAdditionalAssets {
    const assets = new PurchaseAdditionalAssets();
    for (const { skuId, benefits = [] } of option.bundle ?? []) {
      const entries = benefits.flatMap((benefit) => this.assetsOf(benefit));
      if (entries.length) assets.assetsMap.set(skuId!, entries);
    }
    return assets;
  }

  private benefits(): KezBenefit[] {
    const skus = (this.paymentPage.options ?? []).flatMap((option) => option.bundle ?? []);
    return skus.flatMap((sku) => sku.benefits ?? []);
  }

  private onDataLoaded(assets: unknown) {
    if (!Array.isArray(assets)) return this.OnLoaded.RunEvent();
    for (const asset of assets as (AssetRecord | null)[]) {
      const text = asset?.items?.find((item) => item?.name === "additionalData")?.content?.json;
      const data = readJson(text, () => "Cashier Additionals Assets: Cannot parse additional data");
      if (data) this.additionalDataMap.set(asset!.key, data);
    }
    this.loadPacks();
  }

  private loadPacks() {
    const assetIds = new Set(this.assetsKeysMap.values());
    this.loadingData = new Set(assetIds);
    for (const assetId of assetIds) {
      const callbacks = {
        successCb: (pack: KezAsset | null) => this.onPackLoaded(assetId, pack),
        failCb: () => {
          engine.LOG("cashier loading failed");
          const missing = JSON.stringify([...(this.loadingData ?? [])]);
          this.loadingData = null;
          this.fail(`Loading Cashier's additional assets failed: ${missing}`);
        },
      };
      KezAssetsManager.GetAssetById(assetId, this, callbacks, engine.eDownloadPriority.eDP_High, true);
    }
  }

  private onPackLoaded(assetId: string, pack: KezAsset | null) {
    engine.LOG(`cashier additional asset ${assetId} loading success`);
    const files = (pack?.items ?? []).map(({ name, path }) => ({ packId: name, path: path ?? "" }));
    this.assetsKeyToResourcePacksMap.set(
      assetId,
      files.filter(({ packId, path }) => packId && path),
    );
    this.loadingData?.delete(assetId);
    if (this.loadingData?.size) return;
    this.loadingData = null;
    this.OnLoaded.RunEvent();
  }

  private fail(message: string) {
    ErrorTracker.send(CashierEventErrors.ASSETS_LOADING_FAILED, message);
    this.OnLoaded.RunEvent();
  }

  private assetsOf({ additionalDataKey: key }: KezBenefit): AdditionalAsset[] {
    const data = this.additionalDataMap.get(key);
    const files = this.assetsKeyToResourcePacksMap.get(this.assetsKeysMap.get(key) ?? "");
    if (!data || !files) return [];
    const { Above, Below } = PurchaseAdditionalAssetsZOrder;
    return Object.keys(data).flatMap((kind) =>
      files.flatMap(({ packId, path }) => {
        const [, type, placement] = /([a-z]+)_?([a-z]*)/i.exec(packId) ?? [];
        if (type !== kind) return [];
        return [{ path, zOrder: placement === "above" ? Above : Below, highPriority: kind === "vip" }];
      }),
    );
  }
}
