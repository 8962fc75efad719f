import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";

/**
 * Makes a listener that stays as long as the client runs. A second one with the same name replaces the first, such as
 * after a reload.
 */
export function lastingListener(name: string): CNode {
  const root = CCasinoSceneManager.Get();
  SAFE_DELETE_NODE(root.GetSubNodeByName(name));
  const listener = new CNode().SetName(name);
  root.AddChild(listener);
  return listener;
}
