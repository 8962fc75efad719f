import { CCasinoSceneManager } from "#CasinoSceneManager";
import { DisposableAssetManager } from "#Common/ArchiveManager/DisposableAssetManager";
import { CCommon } from "#Common/CGameCommon";
import { CPivvonMessaging } from "#Common/pivvon/CPivvonMessaging";
import { inPortions } from "#Common/SkuHandler/Loader/inPortions";
import { packFolder, SkuHandlerLoader } from "#Common/SkuHandler/Loader/SkuHandlerLoader";
import { SkuHandlerReloadAssets } from "#Common/SkuHandler/Loader/SkuHandlerReloadAssets";
import { SkuHandlerV1 } from "#Common/SkuHandler/Loader/SkuHandlerV1";
import { SkuHandlerV2 } from "#Common/SkuHandler/Loader/SkuHandlerV2";
import { SkuAssetTarget } from "#Common/SkuHandler/SkuAssetConstants";
import type { SkuAssetData } from "#Common/SkuHandler/SkuAssetData";
import type { SkuData } from "#Common/SkuHandler/SkuAssetMacros";
import { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { SkuHandlerProxy } from "#Common/SkuHandler/SkuHandlerProxy";
import { SkuHandlerErrorTracker } from "#Common/SkuHandler/Tracker/SkuHandlerErrorTracker";
import { SkuHandlerIconTimeLoading } from "#Common/SkuHandler/Tracker/SkuHandlerIconTimeLoading";
import { SkuHandlerMonitoringTracker } from "#Common/SkuHandler/Tracker/SkuHandlerMonitoringTracker";
import { ClientConfigManagerV2 } from "#Common/Utils/ClientConfigManagerV2";
import { isVersionParameterReached } from "#Common/Utils/versionGates";
import { CNode } from "#CorvelFramework/CNode";
import { keptInstance, publish } from "#CorvelFramework/Utils/kept";
import { isRecord } from "#CorvelFramework/Utils/records";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import { CLobby } from "#Lobby/CLobby";
import type { SkuCheck } from "#servers/messages";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    skuHandler?: SkuAssetHandler;
  }
}

/** An item to resolve, as bundles and rewards list them. */
export interface SkuRequest {
  skuId: number;
  skuData?: SkuData | null;
  /** Used if `skuData` is missing. */
  data?: SkuData | null;
  multipliers?: unknown[];
}

/** Undefined for an item without an id, which is reported. */
type Id = number | undefined;
type Data = SkuData | null | undefined;

const DEFAULT = SkuAssetTarget.Default;

/**
 * Says how purchasable items and rewards look: which files to draw and what to write on them. It downloads the servers'
 * catalogue and its icons at the start of the client, and again when the servers ask for it. Items that the catalogue
 * has nothing for are left to the marketing handlers. The engine asks through the operations that end in `Internal`.
 */
export class SkuAssetHandler {
  /** The catalogue, by icon alias. */
  assets = new Map<string, SkuAssetData>();
  _isEnabled = false;
  /** Whether the time-limited personal offer draws its rewards from here. */
  _isEnabledTLPO = false;
  /** Whether the purchase-successful popup draws its rewards from here. */
  _isEnabledPSP = false;
  _loader: SkuHandlerLoader | null = null;
  /** Owns everything that the handler waits for. */
  _node: CNode | null = null;
  relaodAssets: SkuHandlerReloadAssets | null = null;
  loadingTimeTracker: SkuHandlerIconTimeLoading | null = null;
  monitoringTracker: SkuHandlerMonitoringTracker | null = null;
  _shouldCheckSkus = false;
  /** The download of the catalogue that was started last. */
  private latestFlow?: object;

  static Get(): SkuAssetHandler {
    return keptInstance("skuHandler", SkuAssetHandler);
  }

  // Called by the engine

  static GetSkuByArrayInternal(
    skusStr: string,
    resolution: string,
    target: string = DEFAULT,
    withAggregate = true,
  ): string {
    const resolves = SkuAssetHandler.Get().getByArray(JSON.parse(skusStr), resolution, target, withAggregate);
    return JSON.stringify(resolves.map((resolve) => resolve.toJson()));
  }

  static GetSkuInternal(
    skuId: number,
    skuDataStr: string,
    resolution: string,
    target: string = DEFAULT,
    _withAggregate = true,
  ): string {
    const [resolve] = SkuAssetHandler.Get().get(skuId, JSON.parse(skuDataStr), resolution, target);
    return resolve ? JSON.stringify(resolve.toJson()) : "";
  }

  static IsEnabledTLPOInternal(): boolean {
    return SkuAssetHandler.Get()._isEnabledTLPO;
  }

  static IsEnabledPurchaseSuccessfulPopupInternal(): boolean {
    return SkuAssetHandler.Get()._isEnabledPSP;
  }

  // How items look

  /** Returns how an item looks, as several records if it is made of packs. `target` is the place of the icon's text. */
  get(skuId: Id, skuData: Data, resolution: string, target: string = DEFAULT, multipliers: unknown[] = []) {
    const resolves = this.resolveBySkuId(skuId, skuData, resolution, target, multipliers);
    this.monitoringTracker?.track(this.assets, resolves, resolution);
    return resolves;
  }

  /** Rewards of the same kind become one, unless `withAggregate` is false. */
  getByArray(skus: readonly SkuRequest[], resolution: string, target: string = DEFAULT, withAggregate = true) {
    const resolves = skus
      .filter(isRecord)
      .flatMap(({ skuId, skuData, data, multipliers }) =>
        this.resolveBySkuId(skuId, skuData ?? data, resolution, target, multipliers ?? []),
      );
    this.monitoringTracker?.track(this.assets, resolves, resolution);
    return withAggregate ? this.aggregate(resolves) : resolves;
  }

  /** Null for an alias that the catalogue doesn't have. */
  getByAlias(
    alias: string,
    resolution: string,
    skuId = -1,
    skuData: Data = {},
    target: string = DEFAULT,
    multipliers: unknown[] = [],
  ): SkuAssetResolveData | null {
    const asset = this.assets.get(alias);
    if (!asset) return null;
    const resolve = new SkuAssetResolveData(skuId, skuData, alias, multipliers);
    asset.updateResolveData(resolve, resolution, target);
    this.monitoringTracker?.track(this.assets, [resolve], resolution);
    return resolve;
  }

  resolveBySkuId(
    skuId: Id,
    skuData: Data,
    resolution: string,
    target: string = DEFAULT,
    multipliers: unknown[] = [],
  ): SkuAssetResolveData[] {
    const listed = this._getResolveData(skuId, skuData, multipliers).filter(({ alias }) => {
      if (!this.assets.has(alias)) this.reportUnknown(alias, skuId, skuData);
      return this.assets.has(alias);
    });
    for (const resolve of listed) this.assets.get(resolve.alias)!.updateResolveData(resolve, resolution, target);
    const resolves = listed.filter(({ alias, path }) => {
      if (!path) SkuHandlerErrorTracker.skuPathIsEmpty(skuId, alias);
      return path !== "";
    });
    if (resolves.length > 0) return resolves;
    const described = SkuHandlerProxy.checkMetaItemData(skuId, skuData, resolution);
    if (!described.length) engine.LOG_ERROR(`SkuHandler: nobody has an icon for the SKU ${skuId}`);
    return described;
  }

  // Rewards of the same kind

  aggregate(resolves: readonly SkuAssetResolveData[]): SkuAssetResolveData[] {
    const result: SkuAssetResolveData[] = [];
    for (const resolve of resolves) {
      const same = resolve.params.forbidAggregation ? undefined : this._findAggregateItem(result, resolve);
      if (same) same.addData(resolve);
      else result.push(resolve);
    }
    return result;
  }

  _findAggregateItem(aggregateData: readonly SkuAssetResolveData[], resolve: SkuAssetResolveData) {
    return aggregateData.find(
      (first) =>
        first.alias === resolve.alias &&
        first.skuData?.deliveryTypeId === resolve.skuData?.deliveryTypeId &&
        this.compareAggregateParams(first, resolve),
    );
  }

  /** False if the two differ in the field that `aggregateByFieldName` names, such as the game of free spins. */
  compareAggregateParams(firstData: SkuAssetResolveData, secondData: SkuAssetResolveData): boolean {
    const field = firstData.params.aggregateByFieldName;
    if (!field || !secondData.params.aggregateByFieldName) return true;
    const [first, second] = [firstData, secondData].map(({ skuData }) => skuData?.[field]);
    return first === undefined || second === undefined || first === second;
  }

  // Start

  /** Called when the client starts, also after a reload: deletes the old node, whose handlers would act as well. */
  preload() {
    SAFE_DELETE_NODE(this._node);
    const node = new CNode();
    this._node = node;
    CCasinoSceneManager.Get().AddChild(node);
    const isV2Enabled =
      Boolean(CCommon.GetParamByPath("sku_handler_config,v2,is_active")) &&
      this._getIsEnabledFromConfig("sku_handler_config,v2,min_version");
    this._isEnabled = isV2Enabled || this._getIsEnabledFromConfig("sku_handler");

    const isOn = (key: string) => this._isEnabled && this._getIsEnabledFromConfig(key);
    ClientConfigManagerV2.AddSimpleVariation("activations", node, (data) => {
      this._isEnabledTLPO = isOn("sku_handler_tlpo") && Boolean(data?.SkuHandlerTLPOIsActive);
    });
    ClientConfigManagerV2.AddSimpleVariation("purchase_successful_popup", node, (data) => {
      this._isEnabledPSP = isOn("sku_handler_purchase_successful_popup") && Boolean(data?.isActivated);
    });

    if (isV2Enabled) this.listenForChecks(node);
    if (this._isEnabled) this._init(isV2Enabled);
  }

  /** Whether the client has reached the version that the common parameter `key` names. */
  _getIsEnabledFromConfig(key: string): boolean {
    return isVersionParameterReached(key);
  }

  _init(isV2Enabled: boolean) {
    const node = this._node!;
    if (engine.OS === engine.OS_ANDROID) {
      this._loader = new SkuHandlerLoader(node);
      this._loader.checkList();
    }
    this.loadingTimeTracker = new SkuHandlerIconTimeLoading();
    this.monitoringTracker = new SkuHandlerMonitoringTracker();
    this.relaodAssets = new SkuHandlerReloadAssets(node, (url, alias, resolution) =>
      this._downloadAsset(url, alias, resolution),
    );
    this.load(isV2Enabled ? new SkuHandlerV2(node) : new SkuHandlerV1(node));
  }

  /** Fetches the catalogue anew. */
  _checkSkus() {
    this.load(new SkuHandlerV2(this._node!, true));
  }

  // The icons of the catalogue

  _setAndDownloadAssets(assets: Map<string, SkuAssetData>) {
    SkuHandlerErrorTracker.assetServiceConfigReceived();
    const isLasting = (url: string) => this._loader?.hasLoaded(url) ?? false;
    for (const [alias, asset] of assets) asset.keepFiles(this.assets.get(alias), isLasting);
    this.assets = assets;
    // Forgets the downloads that have failed: those that are still needed are started again below.
    this.relaodAssets?.items.splice(0);
    this.loadingTimeTracker?.start();
    const files = [...assets].flatMap(([alias, asset]) => asset.getResolutions().map((file) => ({ alias, ...file })));
    for (const { alias, resolution } of files) this.loadingTimeTracker?.add(`${alias}_${resolution}`);
    inPortions(this._node!, files, ({ url, alias, resolution }) => {
      // A newer catalogue asks for its own files.
      if (this.assets === assets) this._downloadAsset(url, alias, resolution);
    });
  }

  _downloadAsset(url: string, alias: string, resolution: string) {
    const succeed = (path: string) => this._updateUrl(alias, resolution, path, url);
    const fail = () => this._downloadFail(alias, resolution, url);
    if (this._loader) {
      this._loader.startDownload(url, succeed, fail);
      return;
    }
    const { eDP_High } = engine.eDownloadPriority;
    DisposableAssetManager.Get().RequestAssets(this._node!, url, eDP_High, (success, path) => {
      if (success) succeed(path);
      else fail();
    });
  }

  _updateUrl(alias: string, resolution: string, path: string, url?: string) {
    this.endDownload(alias, resolution, url ?? this.assets.get(alias)?.getResolutionUrl(resolution) ?? "", path);
  }

  _downloadFail(alias: string, resolution: string, url: string) {
    SkuHandlerErrorTracker.assetLoadFail(alias, resolution, url);
    if (!this.endDownload(alias, resolution, url, null)) return;
    // Without a folder for the pack, further attempts fail, too, and would use up the few that all files share.
    if (this._loader && !packFolder(url)) return;
    this.relaodAssets?.addMissItem(alias, url, resolution);
    this.relaodAssets?.start();
  }

  // Steps

  _getResolveData(skuId: Id, skuData: Data, multipliers: unknown[]): SkuAssetResolveData[] {
    if (this._isPresentationIconType(skuData)) {
      return [new SkuAssetResolveData(skuId, skuData, String(skuData!.presentation.iconType), multipliers)];
    }
    if (!this._isPresentationPacks(skuData)) {
      return [new SkuAssetResolveData(skuId, skuData, String(skuId), multipliers)];
    }
    const packs: SkuData[] = skuData!.presentation.packs.filter((pack: Data) => pack?.iconType);
    return packs.map((pack) => {
      pack.deliveryTypeId = skuData!.deliveryTypeId;
      return new SkuAssetResolveData(skuId, pack, String(pack.iconType), multipliers);
    });
  }

  _isPresentationIconType(skuData: Data): boolean {
    return Boolean(skuData?.presentation?.iconType);
  }

  _isPresentationPacks(skuData: Data): boolean {
    return Array.isArray(skuData?.presentation?.packs);
  }

  private load(flow: SkuHandlerV1 | SkuHandlerV2) {
    this.latestFlow = flow;
    flow.onDataReady.AddDisposableEventListener(this._node!, (assets) => {
      // The answer to an earlier download is used only while there is no catalogue.
      if (flow === this.latestFlow || !this.assets.size) this._setAndDownloadAssets(assets);
    });
    flow.init();
  }

  /** Fetches the catalogue when the servers ask for it; in games, that waits for the lobby unless `scope` is "USER". */
  private listenForChecks(node: CNode) {
    CCasinoSceneManager.Get().AddHandlerForEvent(engine.EVENT_BACK_TO_LOBBY, node, () => {
      if (!this._shouldCheckSkus) return;
      this._shouldCheckSkus = false;
      this._checkSkus();
    });
    CPivvonMessaging.Get()?.ListenForEvent("skuAssetsHandler.checkSkus", node, (payload?: SkuCheck) => {
      if (CLobby.Get() || payload?.scope === "USER") this._checkSkus();
      else this._shouldCheckSkus = true;
      return true;
    });
  }

  /** Notes how a download has ended. Returns false when a newer catalogue has no use for the file. */
  private endDownload(alias: string, resolution: string, url: string, path: string | null): boolean {
    const asset = this.assets.get(alias);
    if (asset?.getResolutionUrl(resolution) !== url) return false;
    asset.updatePath(resolution, path !== null, path ?? "");
    const key = `${alias}_${resolution}`;
    if (path !== null) this.loadingTimeTracker?.loaded(key);
    else this.loadingTimeTracker?.failed(key);
    return true;
  }

  private reportUnknown(alias: string, skuId: Id, skuData: Data) {
    if (!this._isEnabled) return;
    SkuHandlerErrorTracker.skuDontSupport(skuId, alias, skuData);
    if ((skuId === undefined || skuId === null) && !CCommon.Get().IsDistribution()) {
      throw new Error(`Sku Handler: an item without a SKU id: ${JSON.stringify(skuData)}`);
    }
  }
}

/** The one handler. */
export const SkuHandler = SkuAssetHandler.Get();

publish("SkuHandler", SkuAssetHandler);
