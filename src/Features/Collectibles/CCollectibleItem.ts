import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { engine, type Handle } from "#engine";
import { CollectibleFeatureManager } from "#Features/Collectibles/CollectibleFeatureManager";

/** One item of a collectible feature: its attributes, its downloadable folder and its place among the items. */
export class CCollectibleItem {
  /** Null once the engine has deleted the item; it must not be used from then on. */
  proxy: CProxy | null;
  m_staticAttributes: Record<string, any> | null = null;
  /** Lets the feature forget the item when the engine deletes it. */
  __cleanUpFromCacheCb?: (item: CCollectibleItem) => void;

  constructor(handle: Handle | null | undefined) {
    if (!handle) throw "CCollectibleItem cannot be initialized without proxy";
    this.proxy = new CProxy(handle);
    engine.JsCollectibleItem_SetOnDeleteHandler(handle, CollectibleFeatureManager.Get().handle, () => {
      this.__cleanUpFromCacheCb?.(this);
      this.proxy = null;
      this.m_staticAttributes = null;
    });
  }

  get handle(): Handle {
    return this.proxy!.Get()!;
  }

  /** Static attributes are read once. */
  GetStaticAttribute(key: string): any {
    this.m_staticAttributes ??= JSON.parse(engine.JsCollectibleItem_GetStaticAttributes(this.handle));
    return this.m_staticAttributes?.[key];
  }

  GetDynamicAttribute(key: string): any {
    return readJson(engine.JsCollectibleItem_GetDynamicAttributes(this.handle))?.[key] ?? null;
  }

  ListenForDynamicAttributeChange(listener: CNode, attribute: string, callback: (previous: any, current: any) => void) {
    const parsing = (previous: string, current: string) => callback(JSON.parse(previous), JSON.parse(current));
    engine.JsCollectibleItem_ListenForDynamicAttributeChange(this.handle, listener.handle, attribute, parsing);
  }

  /** `loadEndCallback` gets the local folder, or what went wrong. */
  GetResource(
    listener: CNode,
    progressCallback: ((progress: number) => void) | null,
    loadEndCallback: (success: boolean, path: string) => void,
    priority = engine.eDownloadPriority.eDP_Normal,
  ) {
    engine.JsCollectibleItem_GetResource(this.handle, listener.handle, progressCallback, loadEndCallback, priority);
  }

  RemoveResource() {
    engine.JsCollectibleItem_RemoveResource(this.handle);
  }

  GetResourceUrl(): string {
    return engine.JsCollectibleItem_GetResourceUrl(this.handle);
  }

  GetResourcePath(): string {
    return engine.JsCollectibleItem_GetResourcePath(this.handle);
  }

  GetChildrenIds(): number[] {
    return engine.JsCollectibleItem_GetChildrenIds(this.handle);
  }

  GetParentId(): number {
    return engine.JsCollectibleItem_GetParentId(this.handle);
  }

  GetType(): number {
    return engine.JsCollectibleItem_GetType(this.handle);
  }

  GetSubType(): number {
    return engine.JsCollectibleItem_GetSubType(this.handle);
  }

  GetServerId(): string {
    return engine.JsCollectibleItem_GetServerId(this.handle);
  }

  GetId(): number {
    return engine.JsCollectibleItem_GetId(this.handle);
  }

  GetResourceId(): number {
    return engine.JsCollectibleItem_GetResourceId(this.handle);
  }
}
