/*
 * Reads init parameters from the engine and subscribes to namespaces. Parameters are read on
 * demand, as parsed JSON or as a boolean that the engine works out, while the value of a namespace
 * arrives through a callback tied to an owner node.
 */
import { eInitParamCondition } from "#Common/Utils/eInitParamCondition";
import type { CNode } from "#CorvelFramework/CNode";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { guardedJsonCallback } from "#CorvelFramework/Utils/jsonCallback";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";

/** The older remote configuration: init parameters and namespaces. */
export class ClientConfigManager {
  /** Null when the engine doesn't hold the parameter. */
  static GetInitParam(paramName: string): any {
    const text = engine.JsClientConfigManager_GetInitParam(paramName);
    return readJson(text, () => `Error parsing in ClientConfigManager.GetInitParam: ${paramName}`);
  }

  static GetInitParamAsBool(paramName: string, condition: number = eInitParamCondition.OR): boolean {
    // For the list [true, false] the engine answers true with `OR` and false with `AND`.
    return engine.JsClientConfigManager_GetInitParamAsBool(paramName, condition);
  }

  static AddNamespace(namespace: string, owner: CNode, handler: (value: any) => void) {
    // Parses the text before it calls `handler`; a failure is logged under this name and doesn't
    // end the subscription.
    const callback = guardedJsonCallback("ClientConfigManager.AddNamespace", handler);
    engine.JsClientConfigManager_AddNamespace(namespace, handleOf(owner), callback);
  }

  static HasNamespace(namespace: string): boolean {
    return engine.JsClientConfigManager_HasNamespace(namespace);
  }
}
