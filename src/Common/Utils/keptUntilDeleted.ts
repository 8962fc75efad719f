import { CCasinoSceneManager } from "#CasinoSceneManager";
import type { CNode } from "#CorvelFramework/CNode";

/** Finds an object that the engine has one of at the most, and keeps its wrapper until the object is deleted. */
export function keptUntilDeleted<T extends CNode>(find: () => T | null): () => T | null {
  let found: T | null = null;
  return () => {
    if (found) return found;
    found = find();
    found?.SetOnDeleteHandler(CCasinoSceneManager.Get(), () => {
      found = null;
    });
    return found;
  };
}
