import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CUser } from "#Common/CUser";
import type { CRequest } from "#Common/Requests/CRequest";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";

/**
 * Sets the responders of a request that claims envelopes, and locks these until the answer comes. The inbox may close
 * before that, or the player may sign in anew, but what the servers grant by then is the player's: so the responders
 * outlive the inbox and its envelopes. When another player has signed in by then, only `onStranger` is called.
 */
export function awaitAnswer(
  request: CRequest,
  envelopes: readonly JEnvelope[],
  onDone: () => void,
  onFailed: () => void,
  onStranger = () => {},
) {
  const root = CCasinoSceneManager.Get();
  const player = CUser.Get().GetUid();
  const locks = envelopes.map(({ claims }) => claims.take());
  const answered = (callback: () => void) => () => {
    for (const unlock of locks) unlock();
    if (CUser.Get().GetUid() === player) callback();
    else onStranger();
  };
  request.SetResponser(root, answered(onDone)).SetResponserError(root, answered(onFailed));
}
