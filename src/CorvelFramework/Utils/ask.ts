import { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";

/** Why there is no answer, when the one who was asked has gone. */
export const GONE = "Gone before the answer";

/**
 * Asks somebody who may refuse, fail, or go before he has answered; all of these count as a refusal. So the answer
 * settles in any case, as long as `owner` is there to hear it: a flow that must go on can wait for it.
 */
export function ask<T>(owner: CNode, question: () => JPromise<T>): JPromise<T> {
  const listener = new CNode();
  owner.AddChild(listener);
  return new JPromise<T>(owner, (resolve, reject) => {
    const answer = question();
    // A promise whose owner goes never settles. Nobody waits any more when it is ours.
    if (!answer.parent?.IsEqual(owner)) {
      answer.parent?.SetOnDeleteHandler(listener, () => reject(GONE));
    }
    answer.then(owner, resolve).catch(owner, reject);
  }).finally(owner, () => SAFE_DELETE_NODE(listener));
}
