import type { CNode } from "#CorvelFramework/CNode";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** Has the engine refresh what it knows of the player; calls back when that is done. */
export function CreateRequestGetUserInfo(
  listener: CNode,
  cb: () => void,
  isBalanceRefresh = true,
  doNothing = false,
  callProfile = false,
  callHourly = false,
) {
  engine.JsCreateRequestGetUserInfo(handleOf(listener), cb, isBalanceRefresh, doNothing, callProfile, callHourly);
}
