import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CUser } from "#Common/CUser";
import type { CRequest } from "#Common/Requests/CRequest";

/**
 * The inbox may close before the servers answer, but what they grant by then is the player's. Calls back when the request
 * ends and `isHeard` says no; what was meant for another player is left alone.
 */
export function onUnheardAnswer(request: CRequest, isHeard: () => boolean, callback: () => void) {
  const player = CUser.Get().GetUid();
  request.SetOnDeleteHandler(CCasinoSceneManager.Get(), () => {
    if (!isHeard() && CUser.Get().GetUid() === player) callback();
  });
}
