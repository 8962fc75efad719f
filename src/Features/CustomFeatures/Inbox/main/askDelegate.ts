import type { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";

/** Delegates may be delivered apart from the client: one that fails while it is asked has refused. */
export function askDelegate<T>(owner: CNode, ask: () => JPromise<T>): JPromise<T> {
  try {
    return ask();
  } catch (failure) {
    return JPromise.reject(owner, failure);
  }
}
