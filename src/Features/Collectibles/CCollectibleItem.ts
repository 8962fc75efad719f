/*
 * Wraps an engine handle to a collectible item, so that script code reads it through methods
 * instead of raw engine calls. The item's methods reach the engine through `engineHandle`, which
 * depends on `proxy`. Static attributes are kept here after parsing, while ids, types, paths and
 * dynamic attributes are asked of the engine on each call. When the engine deletes the item, a
 * handler set in the constructor ends the wrapper's use.
 */
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { engine, type Handle } from "#engine";
import { CollectibleFeatureManager } from "#Features/Collectibles/CollectibleFeatureManager";

/** One item of a collectible feature: its attributes, its downloadable folder and its place among the items. */
export class CCollectibleItem {
  /** Null once the engine has deleted the item, which must not be used from then on. */
  proxy: CProxy | null;
  m_staticAttributes: Record<string, any> | null = null;
  /** Lets the feature forget the item when the engine deletes it. */
  __cleanUpFromCacheCb?: (item: CCollectibleItem) => void;

  constructor(handle: Handle | null | undefined) {
    if (!handle) throw "CCollectibleItem cannot be initialized without proxy";
    this.proxy = new CProxy(handle);
    // The feature manager is the listener here, since the item is no node itself and has to hear
    // of its deletion.
    engine.JsCollectibleItem_SetOnDeleteHandler(handle, handleOf(CollectibleFeatureManager.Get()), () => {
      // Runs before the fields are cleared, so the callback still gets an item with its `proxy`;
      // after the next line `engineHandle` would throw.
      this.__cleanUpFromCacheCb?.(this);
      this.proxy = null;
      this.m_staticAttributes = null;
    });
  }

  get engineHandle(): Handle {
    return this.proxy!.Get()!;
  }

  /** Static attributes are read once. */
  GetStaticAttribute(key: string): any {
    // Text that isn't valid JSON throws here and leaves the field null, so the next call reads
    // again. A missing key gives undefined, not null as in `GetDynamicAttribute`.
    this.m_staticAttributes ??= JSON.parse(engine.JsCollectibleItem_GetStaticAttributes(this.engineHandle));
    return this.m_staticAttributes?.[key];
  }

  GetDynamicAttribute(key: string): any {
    // Only null and undefined become null: a stored 0, false or empty string comes back as it is.
    return readJson(engine.JsCollectibleItem_GetDynamicAttributes(this.engineHandle))?.[key] ?? null;
  }

  ListenForDynamicAttributeChange(listener: CNode, attribute: string, callback: (previous: any, current: any) => void) {
    // Both values arrive as JSON text: "5" reaches `callback` as the number 5. If either can't be
    // parsed, this throws and `callback` isn't called.
    const parsing = (previous: string, current: string) => callback(JSON.parse(previous), JSON.parse(current));
    engine.JsCollectibleItem_ListenForDynamicAttributeChange(this.engineHandle, handleOf(listener), attribute, parsing);
  }

  /** `loadEndCallback` gets the local folder, or an error text if `success` is false. */
  GetResource(
    listener: CNode,
    progressCallback: ((progress: number) => void) | null,
    loadEndCallback: (success: boolean, path: string) => void,
    priority = engine.eDownloadPriority.eDP_Normal,
  ) {
    engine.JsCollectibleItem_GetResource(
      this.engineHandle,
      handleOf(listener),
      progressCallback,
      loadEndCallback,
      priority,
    );
  }

  RemoveResource() {
    engine.JsCollectibleItem_RemoveResource(this.engineHandle);
  }

  GetResourceUrl(): string {
    return engine.JsCollectibleItem_GetResourceUrl(this.engineHandle);
  }

  GetResourcePath(): string {
    return engine.JsCollectibleItem_GetResourcePath(this.engineHandle);
  }

  GetChildrenIds(): number[] {
    return engine.JsCollectibleItem_GetChildrenIds(this.engineHandle);
  }

  GetParentId(): number {
    return engine.JsCollectibleItem_GetParentId(this.engineHandle);
  }

  GetType(): number {
    return engine.JsCollectibleItem_GetType(this.engineHandle);
  }

  GetSubType(): number {
    return engine.JsCollectibleItem_GetSubType(this.engineHandle);
  }

  GetServerId(): string {
    return engine.JsCollectibleItem_GetServerId(this.engineHandle);
  }

  GetId(): number {
    return engine.JsCollectibleItem_GetId(this.engineHandle);
  }

  GetResourceId(): number {
    return engine.JsCollectibleItem_GetResourceId(this.engineHandle);
  }
}
