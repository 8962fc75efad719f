import { CProxy } from "#CorvelFramework/CProxy";
import { isRecord } from "#CorvelFramework/Utils/records";
import { registerClass } from "#CorvelFramework/Utils/registerClass";
import { engine, type Handle } from "#engine";
import type { CollectibleDelegateCalls } from "#engine/client";
import { CCollectibleAction } from "#Features/Collectibles/CCollectibleAction";
import { CCollectibleFeature, eCollectibleFeatureState } from "#Features/Collectibles/CCollectibleFeature";
import { CCollectibleItem } from "#Features/Collectibles/CCollectibleItem";
import { CollectibleFeatureManager } from "#Features/Collectibles/CollectibleFeatureManager";
import { CollectibleWidgetController } from "#Features/Collectibles/Widget/CollectibleWidgetController";
import type { ProcessingMarketing } from "#Features/Common/ProcessingMarketing";

type DelegateClass = new () => CCollectibleFeatureDelegate;

/**
 * The client's part in one collectible feature, and the base of every such part. Feature modules register their
 * delegate while they load; the engine makes it when servers start the feature, binds it with `SetCppObject` and calls
 * its operations by name.
 */
export class CCollectibleFeatureDelegate implements CollectibleDelegateCalls {
  m_feature: CCollectibleFeature | null = null;
  m_featureUpToDate = false;
  m_widgetController: CollectibleWidgetController | null = null;
  m_marketingHandler: ProcessingMarketing | null = null;
  proxy: CProxy | null = null;

  static RegisterCollectibleDelegate(
    featureTypeId: number,
    constructorFunc: DelegateClass,
    promoVersion: number | string | null = null,
  ) {
    const key = promoVersion ? `${featureTypeId}_${promoVersion}` : String(featureTypeId);
    registerClass("collectibles", key, constructorFunc);
  }

  constructor() {
    engine.LOG(`${this.constructor.name} : created`);
  }

  get engineHandle(): Handle {
    return this.proxy!.Get()!;
  }

  // Called by the engine

  destructor() {
    this.m_marketingHandler?.Unsubscribe();
    this.m_marketingHandler = null;
    this.m_feature = null;
    this.proxy = null;
  }

  SetCppObject(cppObj: Handle) {
    this.proxy = new CProxy(cppObj);
  }

  OnFeatureCreate() {
    const feature = this.GetFeature();
    feature.SetState(eCollectibleFeatureState.initializing);
    this.m_widgetController = this.CreateWidgetController();
    feature.AddChild(this.m_widgetController);
  }

  /** `status` is one of the engine's `eCollectibleFeatureStatus`. */
  ReceivedStatus(status: number) {
    if (status === engine.eCollectibleFeatureStatus.eCFS_Maintenance) {
      this.GetFeature().SetState(eCollectibleFeatureState.maintenance);
    }
  }

  /** Starts the feature on the first call with up-to-date data. */
  OnFeatureInitialize(featureUpToDate: boolean) {
    if (!featureUpToDate || this.m_featureUpToDate) return;
    this.m_featureUpToDate = true;
    if (this.ShouldDownloadMMDataFirst()) this.DownloadMMDataResource();
    else this.InitializeWidget();
    // Sets the state only now: the widget listens to it from `InitializeWidget` on.
    const { eCFS_Maintenance, eCFS_Running } = engine.eCollectibleFeatureStatus;
    const status = this.GetFeature().GetStatus();
    if (status === eCFS_Maintenance) this.GetFeature().SetState(eCollectibleFeatureState.maintenance);
    else if (status !== eCFS_Running) this.GetFeature().SetState(eCollectibleFeatureState.inactive);
    this.CreateMarketingHandlerInternal();
  }

  VerifyItemsListInternal(featureTypeId: number, items: Handle[]): boolean {
    return !items.length || this.VerifyItemsList(featureTypeId, items.map(toItem));
  }

  ResetInfo() {}

  RetrieveItemIdentifiers(): (string | number)[] {
    return [];
  }

  ShouldProcessActionsInternal(actions: Handle[]): boolean {
    const received = actionsWithPayload(actions);
    return !received.length || this.ShouldProcessActions(received);
  }

  ShouldSyncBeforeActionsInternal(actions: Handle[], willSynchronize: boolean): boolean {
    const received = actionsWithPayload(actions);
    return !received.length || this.ShouldSyncBeforeActions(received, willSynchronize);
  }

  /** Hands the actions to the commands that wait for them, then to the delegate. */
  ProcessActionsInternal(actions: Handle[], dataChanged: boolean, featureSynchronized: boolean) {
    const received = actionsWithPayload(actions);
    if (!received.length) return;
    const commands = this.GetFeature().GetCommandManager();
    for (const action of received) commands.OnActionReceived(action);
    this.ProcessActions(received, dataChanged, featureSynchronized);
  }

  RetrieveMetaItemIdentifiers(): (string | number)[] {
    return [];
  }

  /** Whether the feature counts as active for other parts of the client. */
  IsFeatureActiveForExternal(): boolean {
    return false;
  }

  LoadedDefaultMmResources(_isFeatureRunning: boolean) {}

  GetFeatureName(): string {
    return "";
  }

  GetVersionQA(): string {
    return "";
  }

  // Hooks

  CreateWidgetController(): CollectibleWidgetController {
    return new CollectibleWidgetController();
  }

  CreateMarketingHandler(): ProcessingMarketing | null {
    return null;
  }

  /** Whether the widget waits for the resource of the marketing-data item. */
  ShouldDownloadMMDataFirst(): boolean {
    return false;
  }

  GetMMDataItemId(): number {
    return 0;
  }

  VerifyItemsList(_featureTypeId: number, _items: CCollectibleItem[]): boolean {
    return true;
  }

  /** A delegate that returns false asks for the actions later, with `ContinueActionsProcessing`. */
  ShouldProcessActions(_actions: CCollectibleAction[]): boolean {
    return true;
  }

  ShouldSyncBeforeActions(_actions: CCollectibleAction[], _willSynchronize: boolean): boolean {
    return false;
  }

  ProcessActions(_actions: CCollectibleAction[], _dataChanged: boolean, _featureSynchronized: boolean) {}

  // For delegates

  /** The wrapper of the feature: a new one once the engine has replaced the feature. */
  GetFeature(): CCollectibleFeature {
    if (this.m_feature) return this.m_feature;
    const feature = new CCollectibleFeature(
      new CProxy(engine.JsCollectibleFeatureDelegate_GetFeature(this.engineHandle)),
    );
    feature.SetOnDeleteHandler(CollectibleFeatureManager.Get(), () => {
      if (this.m_feature === feature) this.m_feature = null;
    });
    this.m_feature = feature;
    return feature;
  }

  /** Finds an item, or has the engine make it if it is missing. */
  GetItem(serverId: string): CCollectibleItem | null {
    return this.GetFeature().GetItemByServerId(serverId);
  }

  ContinueActionsProcessing() {
    engine.JsCollectibleFeatureDelegate_ContinueActionsProcessing(this.engineHandle);
  }

  InitializeWidget() {
    this.m_widgetController?.OnFeatureInitialize(this.GetFeature());
  }

  DownloadMMDataResource() {
    const feature = this.GetFeature();
    const fail = (message: string) => {
      this.WriteLog(message);
      feature.SetState(eCollectibleFeatureState.maintenance);
    };
    const id = this.GetMMDataItemId();
    const item = feature.GetItemById(id);
    if (!item) return fail(`Error, cant find mm data item by id : ${id} !`);
    const onLoaded = (success: boolean, path: string) => {
      if (success) this.InitializeWidget();
      else fail(`Error, fail download mm data item resource : ${path} !`);
    };
    item.GetResource(feature, null, onLoaded, engine.eDownloadPriority.eDP_High);
  }

  CreateMarketingHandlerInternal() {
    this.m_marketingHandler?.Unsubscribe();
    this.m_marketingHandler = null;
    this.m_marketingHandler = this.CreateMarketingHandler();
  }

  WriteLog(message: string) {
    engine.LOG(`${this.constructor.name} : ${this.GetFeature().GetFeatureTypeId()} : ${message}`);
  }
}

const toItem = (item: Handle) => new CCollectibleItem(item);

function actionsWithPayload(actions: readonly Handle[]): CCollectibleAction[] {
  return actions.map((action) => new CCollectibleAction(action)).filter((action) => isRecord(action.GetPayload()));
}
