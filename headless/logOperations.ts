import type { LogOperations } from "#engine/log";
import type { World } from "./World";

export function logOperations(world: World): LogOperations {
  return {
    LOG: (text) => world.log.push(text),
    LOG_ERROR: (text) => world.errorLog.push(text),
  };
}
