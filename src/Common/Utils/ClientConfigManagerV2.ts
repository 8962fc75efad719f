import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import type { CNode } from "#CorvelFramework/CNode";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { guardedJsonCallback } from "#CorvelFramework/Utils/jsonCallback";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";

/** Remote configuration: named variations, each a JSON value that the servers send, and may send again. */
export class ClientConfigManagerV2 {
  /**
   * Calls `handler` with every delivery as long as `owner` lives, also with one that had arrived before. The handler
   * has to set its whole state each time, and to allow for null.
   */
  static AddSimpleVariation(variation: string, owner: CNode, handler: (value: any) => void) {
    const callback = guardedJsonCallback("ClientConfigManagerV2.AddSimpleVariation", handler);
    let isTold = false;
    engine.JsClientConfigManagerV2_AddSimpleVariation(variation, handleOf(owner), (text) => {
      isTold = true;
      callback(text);
    });
    // Passes on an earlier delivery, which engines may leave out. The root runs this: `owner` may not be in the scene.
    const tellKnown = () => {
      const text = engine.JsClientConfigManagerV2_GetVariationData(variation);
      if (text && !isTold) callback(text);
    };
    CCasinoSceneManager.Get().AddAction(new CActionRunEvent(owner, tellKnown));
  }

  /** Returns the value of the variation, or null if none has arrived yet. */
  static GetVariationData(variation: string): any {
    const text = engine.JsClientConfigManagerV2_GetVariationData(variation);
    return readJson(text, () => `Error parsing in ClientConfigManagerV2.GetVariationData: ${variation}`);
  }
}
