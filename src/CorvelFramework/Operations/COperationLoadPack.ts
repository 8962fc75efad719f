import { CProxy } from "#CorvelFramework/CProxy";
import { COperation } from "#CorvelFramework/Operations/COperation";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** The events that a pack operation raises, for `AddHandlerForEvent`. */
export const eLoadPacksEvents = {
  get eLP_updateProgress() {
    return engine.EVENT_CUSTOM_PROJECT + 1;
  },
  get eLP_completeDownload() {
    return engine.EVENT_CUSTOM_PROJECT + 2;
  },
  get eLP_failDownload() {
    return engine.EVENT_CUSTOM_PROJECT + 3;
  },
  get eLP_completeUnpack() {
    return engine.EVENT_CUSTOM_PROJECT + 4;
  },
  get eLP_failUnpack() {
    return engine.EVENT_CUSTOM_PROJECT + 5;
  },
};

/**
 * Downloads a resource pack from an address and unpacks it into a folder. The engine doesn't know which packs are
 * there: callers keep a marker file, written by the success function and looked up by the check function.
 */
export class COperationLoadPack extends COperation {
  /** `priority` is a member of `eDownloadPriority`. */
  constructor(url: string | CProxy, path?: string, priority?: number) {
    super(isInstance(url, CProxy) ? url : new CProxy(engine.JsOperationLoadPack(url, path!, priority!)));
  }

  GetPath(): string {
    return engine.JsOperationLoadPack_GetPath(this.engineHandle);
  }

  GetUrl(): string {
    return engine.JsOperationLoadPack_GetUrl(this.engineHandle);
  }

  /** When `func` returns true, the pack isn't downloaded again; the events of success still come. */
  SetCheckLoadedFunc(func: () => boolean) {
    engine.JsOperationLoadPack_SetCheckLoadedFunc(this.engineHandle, func);
  }

  SetSuccessfulLoadedFunc(func: () => void) {
    engine.JsOperationLoadPack_SetSuccessfulLoadedFunc(this.engineHandle, func);
  }
}

/** A pack whose address is relative to the engine's content-delivery base. */
export class COperationLoadPackCDN extends COperationLoadPack {
  constructor(url: string | CProxy, path?: string, priority?: number) {
    super(isInstance(url, CProxy) ? url : new CProxy(engine.JsOperationLoadPackCDN(url, path!, priority!)));
  }
}
