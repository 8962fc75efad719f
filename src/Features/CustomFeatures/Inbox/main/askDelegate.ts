import type { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";

/**
 * Delegates may be delivered apart from the client: one that fails while it is asked has refused, and so has one that
 * goes before it has answered.
 */
export function askDelegate<T>(owner: CNode, ask: () => JPromise<T>): JPromise<T> {
  return new JPromise<T>(owner, (resolve, reject) => {
    const answer = ask();
    // A promise whose owner goes never settles.
    answer.parent?.SetOnDeleteHandler(owner, () => reject("The delegate has gone"));
    answer.then(owner, resolve).catch(owner, reject);
  });
}
