import type { CRequest } from "#Common/Requests/CRequest";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** Sends a request. All requests are sent by this function. */
export function AddRequest(request: CRequest) {
  request.PushRequestToManager();
}

/** Cancels a request, or deletes one that was kept after its end. None of its responders is called any more. */
export function RemoveRequest(request: CRequest) {
  if (request.proxy) engine.JsRemoveRequest(handleOf(request));
}
