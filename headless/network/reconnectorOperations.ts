import type { ReconnectorOperations } from "#engine/reconnector";
import { EngineNode } from "../scene/EngineNode";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";

/** Counts the failures in a row and starts the next attempt after a while, as long as there are attempts left. */
class Reconnector extends EngineNode {
  attempts = 3;
  /** Seconds until the next attempt. */
  delay = 1;
  readonly onRetry = this.handlers();
  private failures = 0;

  fail(): boolean {
    if (this.failures === this.attempts) return false;
    this.failures++;
    this.world.later(() => this.onRetry.run(), this.delay);
    return true;
  }

  succeed() {
    this.failures = 0;
  }
}

export function reconnectorOperations(world: World): ReconnectorOperations {
  return {
    JsReconnector_Create: (data, listener: EngineObject, resend) => {
      const reconnector = new Reconnector(world);
      const { attempts = reconnector.attempts, delay = reconnector.delay } = JSON.parse(data) ?? {};
      reconnector.onRetry.add(listener, resend);
      return Object.assign(reconnector, { attempts, delay });
    },
    JsReconnector_TryReconnect: (reconnector: Reconnector) => reconnector.fail(),
    JsReconnector_SuccessConnect: (reconnector: Reconnector) => reconnector.succeed(),
  };
}
