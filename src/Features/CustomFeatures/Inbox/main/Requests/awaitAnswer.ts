import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CUser } from "#Common/CUser";
import type { CRequest } from "#Common/Requests/CRequest";

interface Answers {
  onDone(): void;
  onFailed(): void;
  /** Nobody is there any more to hear the answer, whichever it is. */
  onUnheard(): void;
}

/**
 * Sets the responders of a request. The inbox may close before the servers answer, but what they grant by then is the
 * player's: so the responders outlive the inbox. What was meant for another player is left alone.
 */
export function awaitAnswer(request: CRequest, isHeard: () => boolean, { onDone, onFailed, onUnheard }: Answers) {
  const root = CCasinoSceneManager.Get();
  const player = CUser.Get().GetUid();
  const answered = (callback: () => void) => () => {
    if (isHeard()) callback();
    else if (CUser.Get().GetUid() === player) onUnheard();
  };
  request.SetResponser(root, answered(onDone)).SetResponserError(root, answered(onFailed));
}
