import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CUser } from "#Common/CUser";
import type { CRequest } from "#Common/Requests/CRequest";

interface Answers {
  onDone(): void;
  onFailed(): void;
  /** Nobody is there any more to hear the answer, whichever it is. */
  onUnheard(): void;
  /** Another player has signed in meanwhile: only the wait is over. */
  onStranger(): void;
}

/**
 * Sets the responders of a request. The inbox may close before the servers answer, but what they grant by then is the
 * player's: so the responders outlive the inbox. What was meant for another player is left alone.
 */
export function awaitAnswer(request: CRequest, isHeard: () => boolean, answers: Answers) {
  const { onDone, onFailed, onUnheard, onStranger } = answers;
  const root = CCasinoSceneManager.Get();
  const player = CUser.Get().GetUid();
  const answered = (callback: () => void) => () => {
    if (CUser.Get().GetUid() !== player) onStranger();
    else if (isHeard()) callback();
    else onUnheard();
  };
  request.SetResponser(root, answered(onDone)).SetResponserError(root, answered(onFailed));
}
