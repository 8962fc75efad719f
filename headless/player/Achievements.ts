import { Environment } from "../environment/Environment";
import { EngineNode } from "../scene/EngineNode";

/** How long the player looks at the question. */
const SECONDS = 1;

/** The achievement for notifications: who claims it is asked for the permission to send them. */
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
