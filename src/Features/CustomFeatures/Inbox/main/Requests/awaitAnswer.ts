import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CUser } from "#Common/CUser";
import type { CRequest } from "#Common/Requests/CRequest";

/**
 * Sets the responders of a request. The inbox may close before the servers answer, or the player may sign in anew, but
 * what they grant by then is his: so the responders outlive the inbox and its envelopes. What was meant for another
 * player is left alone: then only the wait is over, as `onStranger` is told.
 */
export function awaitAnswer(request: CRequest, onDone: () => void, onFailed: () => void, onStranger = () => {}) {
  const root = CCasinoSceneManager.Get();
  const player = CUser.Get().GetUid();
  const answered = (callback: () => void) => () => (CUser.Get().GetUid() === player ? callback() : onStranger());
  request.SetResponser(root, answered(onDone)).SetResponserError(root, answered(onFailed));
}
