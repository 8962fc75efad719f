import type { Engine } from "#engine";
import { actionOperations } from "./actions/actionOperations";
import { eventConstants } from "./eventConstants";
import { fileOperations } from "./files/fileOperations";
import { logOperations } from "./logOperations";
import { operationOperations } from "./operations/operationOperations";
import { nodeOperations } from "./scene/nodeOperations";
import { sceneManagerOperations } from "./scene/sceneManagerOperations";
import { spriteOperations } from "./scene/spriteOperations";
import { utilityOperations } from "./utilities/utilityOperations";
import type { World } from "./World";
import { buttonOperations } from "./widgets/buttonOperations";
import { labelOperations } from "./widgets/labelOperations";

/** The whole contract, answered by one world. */
export function engineOf(world: World): Engine {
  return {
    global_objects: {},
    ...actionOperations(world),
    ...buttonOperations(world),
    ...eventConstants(),
    ...fileOperations(world),
    ...labelOperations(world),
    ...logOperations(world),
    ...nodeOperations(world),
    ...operationOperations(world),
    ...sceneManagerOperations(world),
    ...spriteOperations(world),
    ...utilityOperations(world),
  };
}
