import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";

/**
 * Listens for as long as the client runs. There is one of each name: the one that a reload of the code makes takes the
 * place of the old code's.
 */
export function lastingListener(name: string): CNode {
  const root = CCasinoSceneManager.Get();
  SAFE_DELETE_NODE(root.GetSubNodeByName(name));
  const listener = new CNode().SetName(name);
  root.AddChild(listener);
  return listener;
}
