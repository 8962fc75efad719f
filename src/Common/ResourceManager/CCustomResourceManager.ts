import { CResourceBase, type ResourceDescription } from "#Common/ResourceManager/CResourceBase";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { ResourceId } from "#engine/resourceStore";

type Progress = (part: number) => void;
type EndLoad = (success: boolean, resources: ResourceDescription[]) => void;

/**
 * The downloadable resources of one feature or module, kept in a local folder. Features and games that are delivered
 * apart make their own; the engine downloads, caches and cleans up.
 */
export class CCustomResourceManager extends CNode {
  constructor(localPath: string | CProxy) {
    super(isInstance(localPath, CProxy) ? localPath : new CProxy(engine.JsCustomResourceManager(localPath)));
  }

  /** Takes the list of resources. */
  Init(initJson: object, postponeCleanUp = false) {
    engine.JsCustomResourceManagerInit(this.handle, JSON.stringify(initJson), postponeCleanUp);
  }

  SetResourceAsComposite(resId: ResourceId) {
    engine.JsCustomResourceManagerSetResourceAsComposite(this.handle, resId);
  }

  SetupCompositeResources() {
    engine.JsCustomResourceManagerSetupCompositeResources(this.handle);
  }

  SetOnReadyHandler(listener: CNode, callback: () => void) {
    engine.JsCustomResourceManagerSetOnReadyHandler(this.handle, listener.handle, callback);
  }

  DownloadOneResource(
    resId: ResourceId,
    listener: CNode,
    progressCb: Progress,
    endLoadCb: EndLoad,
    priority = engine.eDownloadPriority.eDP_Normal,
    cacheOnly = false,
  ) {
    engine.JsCustomResourceManagerDownloadOneResource(
      this.handle,
      resId,
      listener.handle,
      progressCb,
      (success, text) => endLoadCb(success, JSON.parse(text)),
      priority,
      cacheOnly,
    );
  }

  DownloadPack(
    resIds: readonly ResourceId[],
    listener: CNode,
    progressCb: Progress,
    endLoadCb: EndLoad,
    priority = engine.eDownloadPriority.eDP_Normal,
    cacheOnly = false,
  ) {
    engine.JsCustomResourceManagerDownloadPack(
      this.handle,
      JSON.stringify(resIds),
      listener.handle,
      progressCb,
      (success, text) => endLoadCb(success, JSON.parse(text)),
      priority,
      cacheOnly,
    );
  }

  GetAllResourcesIdsExcept(resIds: readonly ResourceId[]): ResourceId[] {
    return JSON.parse(engine.JsCustomResourceManagerGetAllResourcesIdsExcept(this.handle, JSON.stringify(resIds)));
  }

  GetResourceById(resId: ResourceId): CResourceBase | null {
    const text = engine.JsCustomResourceManagerGetResourceById(this.handle, resId);
    return text ? new CResourceBase(JSON.parse(text)) : null;
  }

  GetPath(resId: ResourceId): string {
    return engine.JsCustomResourceManagerGetPath(this.handle, resId);
  }

  /** Keeps each revision of a resource in a folder of its own. */
  EnableRevisionInPath(enabled: boolean) {
    engine.JsCustomResourceManagerEnableRevisionInPath(this.handle, enabled);
  }

  CleanUp() {
    engine.JsCustomResourceManagerCleanUp(this.handle);
  }

  CheckFeatureInitData(initData: object) {
    engine.JsCustomResourceManagerCheckFeatureInitData(this.handle, JSON.stringify(initData));
  }
}
