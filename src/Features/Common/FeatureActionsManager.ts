/*
 * Hands server answers to the engine's feature actions manager, through a wrapper that `Get`
 * supplies and that sends the data as JSON text with the request's handle.
 */
import type { CRequest } from "#Common/Requests/CRequest";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

/**
 * Adds a typed field to `Statics`; its name must stay equal to the key used in `Get`.
 */
declare module "#engine/globalObjects" {
  interface Statics {
    featureActionsManager?: FeatureActionsManager;
  }
}

/** Takes the answers of feature servers to the engine, which carries out the actions in them. */
export class FeatureActionsManager extends CNode {
  static Get(): FeatureActionsManager {
    return keptUntilDeleted(
      "featureActionsManager",
      FeatureActionsManager,
      () => new FeatureActionsManager(new CProxy(engine.JsFeatureActionsManager_Get())),
    );
  }

  /**
   * `action` is passed on unchanged; only `data` is serialised.
   */
  ParseServerResponse(data: unknown, action: unknown, request: CRequest) {
    engine.JsFeatureActionsManager_ParseServerResponse(
      this.engineHandle,
      JSON.stringify(data),
      action,
      handleOf(request),
    );
  }
}
