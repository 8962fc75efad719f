import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import type { CNode } from "#CorvelFramework/CNode";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { guardedJsonCallback } from "#CorvelFramework/Utils/jsonCallback";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";

/** Remote configuration: each variation is a JSON value that the servers send, and may send again, by name. */
export class ClientConfigManagerV2 {
  /**
   * The handler gets every delivery as long as `owner` lives, also one that had arrived before. It sets its whole
   * state each time and must allow for null.
   */
  static AddSimpleVariation(variation: string, owner: CNode, handler: (value: any) => void) {
    const callback = guardedJsonCallback("ClientConfigManagerV2.AddSimpleVariation", handler);
    let isTold = false;
    engine.JsClientConfigManagerV2_AddSimpleVariation(variation, handleOf(owner), (text) => {
      isTold = true;
      callback(text);
    });
    // Engines may tell only what arrives from now on, and let the actions of an owner rest that is not in the scene.
    const tellKnown = () => {
      const text = engine.JsClientConfigManagerV2_GetVariationData(variation);
      if (text && !isTold) callback(text);
    };
    CCasinoSceneManager.Get().AddAction(new CActionRunEvent(owner, tellKnown));
  }

  /** What the engine holds now; null when nothing has arrived yet. */
  static GetVariationData(variation: string): any {
    const text = engine.JsClientConfigManagerV2_GetVariationData(variation);
    return readJson(text, () => `Error parsing in ClientConfigManagerV2.GetVariationData: ${variation}`);
  }
}
