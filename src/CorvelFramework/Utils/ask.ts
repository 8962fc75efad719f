import { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";

/** `ask` rejects with this reason when the owner of the promise it waits for is deleted before that promise settles. */
export const GONE = "Gone before the answer";

/**
 * Calls `question`, and returns a promise of `owner` with the outcome. This promise is also rejected when `question`
 * throws, or when the promise of `question` loses its owner before it settles, so that no flow waits for ever.
 */
export function ask<T>(owner: CNode, question: () => JPromise<T>): JPromise<T> {
  const listener = new CNode();
  owner.AddChild(listener);
  return new JPromise<T>(owner, (resolve, reject) => {
    const answer = question();
    // A promise never settles once its owner is deleted. If `owner` also owns `answer`, nobody waits for it by then.
    if (!answer.parent?.IsEqual(owner)) {
      answer.parent?.SetOnDeleteHandler(listener, () => reject(GONE));
    }
    answer.then(owner, resolve).catch(owner, reject);
  }).finally(owner, () => SAFE_DELETE_NODE(listener));
}
