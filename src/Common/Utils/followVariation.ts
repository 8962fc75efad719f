import { CCasinoSceneManager } from "#CasinoSceneManager";
import { ClientConfigManagerV2 } from "#Common/Utils/ClientConfigManagerV2";
import { CNode } from "#CorvelFramework/CNode";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";

/**
 * Hears of a variation for as long as the client runs. There is one such handler for each: the one that a reload of the
 * code sets takes the place of the old code's.
 */
export function followVariation(variation: string, handler: (value: any) => void) {
  const root = CCasinoSceneManager.Get();
  const name = `follows ${variation}`;
  SAFE_DELETE_NODE(root.GetSubNodeByName(name));
  const listener = new CNode();
  listener.SetName(name);
  root.AddChild(listener);
  ClientConfigManagerV2.AddSimpleVariation(variation, listener, handler);
}
