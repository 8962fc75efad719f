import type { CRequest } from "#Common/Requests/CRequest";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** The one way to send a request. */
export function AddRequest(request: CRequest) {
  request.PushRequestToManager();
}

/** Withdraws a request, or releases one that was kept after its end. None of its responders runs any more. */
export function RemoveRequest(request: CRequest) {
  if (request.proxy) engine.JsRemoveRequest(handleOf(request));
}
