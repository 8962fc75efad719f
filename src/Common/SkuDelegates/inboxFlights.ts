import {
  INBOX_FLIGHT_FINISH_DELAY,
  INBOX_FLIGHT_PARTICLES,
  INBOX_FLIGHT_TIME,
} from "#Common/SkuDelegates/InboxFeatureShootingBase";
import type { InboxShooting, InboxShootingParams } from "#Common/SkuDelegates/InboxShooting";
import { AnimationQueueShootingParams } from "#Common/UserInterface/AnimationQueueShootingParams";
import type { CNode } from "#CorvelFramework/CNode";
import type { JPromise } from "#CorvelFramework/JPromise";
import { ShootingMetaItemParams } from "#Features/Common/Shooting/ShootingMetaItemParams";

// Shared by the delegates for single cards and for groups of them.

/** How rewards fly out of the inbox. */
export function inboxShootingParams(): ShootingMetaItemParams {
  const params = new ShootingMetaItemParams(INBOX_FLIGHT_PARTICLES, INBOX_FLIGHT_TIME);
  params.finishDelay = INBOX_FLIGHT_FINISH_DELAY;
  params.widgetHolderParams = new AnimationQueueShootingParams(true, false);
  return params;
}

/** Runs the flight as a child of the delegate, and deletes it at its end, after the callbacks of `then`. */
export function runInboxShooting(delegate: CNode, shooting: InboxShooting, params: InboxShootingParams): JPromise {
  delegate.AddChild(shooting);
  let isGoing = false;
  shooting.SetOnDeleteHandler(shooting, () => {
    isGoing = true;
  });
  return shooting.Run(params).finally(delegate, () => {
    // The flight may end because it is being deleted.
    if (!isGoing) shooting.Delete();
  });
}
