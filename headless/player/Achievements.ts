import { Environment } from "../environment/Environment";
import { EngineNode } from "../scene/EngineNode";

/** Seconds until the player has answered whether they allow notifications. */
const SECONDS = 1;

/** The achievement for notifications: a player who claims it is asked for the permission to send them. */
export class Achievements extends EngineNode {
  isAllowed = true;
  wasAsked = false;

  claim(onAllowed: () => void, onRefused: () => void) {
    this.wasAsked = true;
    this.world.later(() => {
      this.world.get(Environment).isPushEnabled = this.isAllowed;
      (this.isAllowed ? onAllowed : onRefused)();
    }, SECONDS);
  }
}
