import { CResourceBase, type ResourceDescription } from "#Common/ResourceManager/CResourceBase";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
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

  /** Takes the list of resources. With `postponeCleanUp`, files that it doesn't need stay until `CleanUp`. */
  Init(initJson: object, postponeCleanUp = false) {
    engine.JsCustomResourceManagerInit(this.engineHandle, JSON.stringify(initJson), postponeCleanUp);
  }

  SetResourceAsComposite(resId: ResourceId) {
    engine.JsCustomResourceManagerSetResourceAsComposite(this.engineHandle, resId);
  }

  SetupCompositeResources() {
    engine.JsCustomResourceManagerSetupCompositeResources(this.engineHandle);
  }

  SetOnReadyHandler(listener: CNode, callback: () => void) {
    engine.JsCustomResourceManagerSetOnReadyHandler(this.engineHandle, handleOf(listener), callback);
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
      this.engineHandle,
      resId,
      handleOf(listener),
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
      this.engineHandle,
      JSON.stringify(resIds),
      handleOf(listener),
      progressCb,
      (success, text) => endLoadCb(success, JSON.parse(text)),
      priority,
      cacheOnly,
    );
  }

  GetAllResourcesIdsExcept(resIds: readonly ResourceId[]): ResourceId[] {
    return JSON.parse(
      engine.JsCustomResourceManagerGetAllResourcesIdsExcept(this.engineHandle, JSON.stringify(resIds)),
    );
  }

  GetResourceById(resId: ResourceId): CResourceBase | null {
    const text = engine.JsCustomResourceManagerGetResourceById(this.engineHandle, resId);
    return text ? new CResourceBase(JSON.parse(text)) : null;
  }

  GetPath(resId: ResourceId): string {
    return engine.JsCustomResourceManagerGetPath(this.engineHandle, resId);
  }

  /** Keeps each revision of a resource in a folder of its own. */
  EnableRevisionInPath(enabled: boolean) {
    engine.JsCustomResourceManagerEnableRevisionInPath(this.engineHandle, enabled);
  }

  CleanUp() {
    engine.JsCustomResourceManagerCleanUp(this.engineHandle);
  }

  CheckFeatureInitData(initData: object) {
    engine.JsCustomResourceManagerCheckFeatureInitData(this.engineHandle, JSON.stringify(initData));
  }
}
