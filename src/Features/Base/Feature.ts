import { CProxy } from "#CorvelFramework/CProxy";
import type { CSprite } from "#CorvelFramework/CSprite";
import { CConfig } from "#CorvelFramework/File/CConfig";
import { CFile } from "#CorvelFramework/File/CFile";
import { endOnFailure } from "#CorvelFramework/Utils/attempt";
import { jsonCallback } from "#CorvelFramework/Utils/jsonCallback";
import { kept, publish } from "#CorvelFramework/Utils/kept";
import { once } from "#CorvelFramework/Utils/once";
import { isRecord } from "#CorvelFramework/Utils/records";
import { registerClass } from "#CorvelFramework/Utils/registerClass";
import { engine, type Handle } from "#engine";
import type { FeatureCalls } from "#engine/client";
import { FeatureResourceOwner } from "#Features/Base/FeatureResourceOwner";
import { featuresList } from "#Features/Base/featuresList";
import type { ProcessingMarketing } from "#Features/Common/ProcessingMarketing";

type FeatureClass = new (feature: Handle) => Feature;

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    /** The classes of the features by their ids. */
    features?: Record<number, FeatureClass>;
    /** Created features that others look up, by their ids. */
    instantedFeatures?: Record<number, Feature>;
  }
}

/**
 * The base of all features. A feature's module registers its class while it loads; the engine's feature manager
 * creates, initialises and deletes the features that the player has.
 *
 * `ShouldCreateMarketingHandler`, `CreateMarketingHandler` and `GetVersionQA` are called while this base is being
 * constructed, before a subclass has set up its own fields.
 */
export class Feature extends FeatureResourceOwner implements FeatureCalls {
  /** 0 until the feature is constructed. */
  m_featureId = 0;
  m_marketingHandler: ProcessingMarketing | null = null;
  /** Null when the feature is deleted. */
  m_localStorage: Record<string, any> | null = {};
  /** Names the feature and its build in reports. */
  __version_qa: string;

  constructor(feature: Handle) {
    super(new CProxy(feature));
    const create = () => this.CreateMarketingHandlerInternal();
    if (this.ShouldCreateMarketingHandler(create)) create();
    this.__version_qa = this.GetVersionQA();
  }

  /** Registers the class of a feature, in place of an earlier one with the same id. */
  static RegisterFeature(featureId: number, constructorFunc: FeatureClass) {
    registerClass("features", featureId, constructorFunc);
  }

  /** Called by the engine. Returns the client's object for its feature, or null when no class is registered. */
  static CreateFeature(featureId: number, handle: Handle): Feature | null {
    const Class = engine.global_objects.features?.[featureId];
    if (!Class) return null;
    const feature = new Class(handle);
    feature.m_featureId = featureId;
    return feature;
  }

  // Features that others look up

  static AddInstantedFeature(featureId: number, instantedFeature: Feature) {
    kept("instantedFeatures", () => ({}))[featureId] = instantedFeature;
  }

  static GetInstantedFeatureById(featureId: number): Feature | null {
    return engine.global_objects.instantedFeatures?.[featureId] ?? null;
  }

  static RemoveInstantedFeatureById(featureId: number) {
    delete engine.global_objects.instantedFeatures?.[featureId];
  }

  static GetProfileFeature(): Feature | null {
    try {
      return Feature.GetInstantedFeatureById(featuresList.eJF_Profiler);
    } catch {
      engine.LOG("Unable to get Profile feature from global_objects");
      return null;
    }
  }

  // Hooks

  Init() {}

  /** Called after the engine has created a feature, or deleted another one. */
  FeatureManagerUpdated() {}

  /** Called when the feature is deleted: its `proxy`, `m_resources` and `m_localStorage` are null already. */
  OnDelete() {}

  /** Return false to call `marketingHandlerCreationFunc` later, when the feature is ready for its handler. */
  ShouldCreateMarketingHandler(_marketingHandlerCreationFunc: () => void): boolean {
    return true;
  }

  CreateMarketingHandler(): ProcessingMarketing | null {
    return null;
  }

  LoadedDefaultMmResources() {}

  GetVersionQA(): string {
    return "";
  }

  /** Called by the engine to get a sprite of the feature by its name. */
  GetSpriteByKey(_name: string): CSprite | null {
    return null;
  }

  GetCheatsConfig(): unknown[][] {
    return [[]];
  }

  // Called by the engine

  InitInternal() {
    this.LoadLocalStorageInternal();
    this.Init();
  }

  LoadedDefaultMmResourcesInternal() {
    this.LoadedDefaultMmResources();
  }

  OnDeleteInternal() {
    this.DeleteMarketingHandler();
    this.proxy = null;
    this.m_resources = null;
    this.m_localStorage = null;
    this.OnDelete();
  }

  // The marketing handler

  /** Replaces the handler. A deleted feature gets none, as nobody would remove it. */
  CreateMarketingHandlerInternal() {
    this.DeleteMarketingHandler();
    if (!this.proxy) return;
    this.m_marketingHandler = this.CreateMarketingHandler();
  }

  DeleteMarketingHandler() {
    this.m_marketingHandler?.Unsubscribe();
    this.m_marketingHandler = null;
  }

  // The engine's side of the feature

  /** Asks the engine to delete the feature, which ends in `OnDelete`. */
  override Delete() {
    engine.JsFeatureManager_DeleteFeature(this.m_featureId);
  }

  NotifyInitComplete() {
    engine.JsFeature_NotifyInitComplete(this.engineHandle);
  }

  /** What the servers sent for the feature; an empty record if that is nothing, or can't be read. */
  GetInitData(): any {
    const text = engine.JsFeature_GetInitData(this.engineHandle);
    try {
      return text ? JSON.parse(text) : {};
    } catch {
      return {};
    }
  }

  SubscribeOnDataEvent(eventId: number, callback: (data: any) => void) {
    engine.JsFeature_SubscribeOnDataEvent(this.engineHandle, eventId, jsonCallback(callback));
  }

  /** Calls back at the event. The engine then waits until the feature calls `finish`, at once or later. */
  SubscribeOnDependentEvent(eventId: number, callback: (finish: () => void) => void) {
    engine.JsFeature_SubscribeOnDependentEvent(this.engineHandle, eventId, (finishId) =>
      this.#callWithFinish(finishId, callback),
    );
  }

  SubscribeOnDependentDataEvent(eventId: number, callback: (data: any, finish: () => void) => void) {
    engine.JsFeature_SubscribeOnDependentDataEvent(this.engineHandle, eventId, (data, finishId) =>
      this.#callWithFinish(finishId, (finish) => callback(data, finish)),
    );
  }

  /** If `callback` throws, `finish` is called here: otherwise the engine would wait for ever. */
  #callWithFinish(finishId: unknown, callback: (finish: () => void) => void) {
    if (typeof finishId !== "number") {
      const kind = typeof finishId;
      throw new TypeError(`SubscribeOnDependentEvent : Incorrect format of finishCallbackId = ${kind}`);
    }
    const finish = once(() => {
      if (this.proxy) engine.JsFeature_CallFinishCallbackEvent(this.engineHandle, finishId);
    });
    endOnFailure(() => callback(finish), finish);
  }

  // Small values that survive a restart of the application

  GetStorageParam(key: string): any {
    return this.m_localStorage![key];
  }

  SetStorageParam(key: string, value: unknown) {
    this.m_localStorage![key] = value;
    this.SaveLocalStorageInternal();
  }

  /** Returns false when the stored file can't be read; `m_localStorage` stays as it is then. */
  LoadLocalStorageInternal(): false | undefined {
    try {
      const stored = this.#readStorage();
      if (isRecord(stored)) this.m_localStorage = stored;
    } catch {
      return false;
    }
  }

  /** Returns false when `m_localStorage` could not be written. */
  SaveLocalStorageInternal(): false | undefined {
    try {
      if (this.#writeStorage()) return;
    } catch {}
    return false;
  }

  #readStorage(): unknown {
    if (engine.OS === engine.OS_EMSCRIPTEN) return CConfig.GetValue(this.#storageKey, engine.eConfigType.eCT_object);
    return this.#storageFile.IsExist() ? JSON.parse(this.#storageFile.Read()) : null;
  }

  #writeStorage(): boolean {
    if (engine.OS === engine.OS_EMSCRIPTEN) {
      CConfig.SetObject(this.#storageKey, this.m_localStorage);
      return true;
    }
    const file = this.#storageFile;
    if (!file.IsExist()) file.Create();
    return file.Write(JSON.stringify(this.m_localStorage));
  }

  get #storageFile(): CFile {
    return new CFile(`$js_features/local_storage/${this.m_featureId}`);
  }

  get #storageKey(): string {
    return `Feature_${this.m_featureId}_localStorage`;
  }
}

publish("BaseFeature", Feature);
