import type { Engine } from "#engine";
import { actionOperations } from "./actions/actionOperations";
import { movementOperations } from "./actions/movementOperations";
import { eventConstants } from "./eventConstants";
import { fileOperations } from "./files/fileOperations";
import { logOperations } from "./logOperations";
import { reportingOperations } from "./network/reportingOperations";
import { requestOperations } from "./network/requestOperations";
import { operationOperations } from "./operations/operationOperations";
import { particleOperations } from "./particles/particleOperations";
import { dialogOperations } from "./popups/dialogOperations";
import { popupOperations } from "./popups/popupOperations";
import { directorOperations } from "./scene/directorOperations";
import { nodeOperations } from "./scene/nodeOperations";
import { sceneManagerOperations } from "./scene/sceneManagerOperations";
import { specialSpriteOperations } from "./scene/specialSpriteOperations";
import { spriteOperations } from "./scene/spriteOperations";
import { environmentOperations } from "./services/environmentOperations";
import { userOperations } from "./services/userOperations";
import { soundOperations } from "./sound/soundOperations";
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
    ...dialogOperations(world),
    ...directorOperations(world),
    ...environmentOperations(world),
    ...eventConstants(),
    ...fileOperations(world),
    ...labelOperations(world),
    ...logOperations(world),
    ...movementOperations(world),
    ...nodeOperations(world),
    ...operationOperations(world),
    ...particleOperations(world),
    ...popupOperations(world),
    ...reportingOperations(),
    ...requestOperations(world),
    ...sceneManagerOperations(world),
    ...soundOperations(world),
    ...specialSpriteOperations(world),
    ...spriteOperations(world),
    ...userOperations(world),
    ...utilityOperations(world),
  };
}
