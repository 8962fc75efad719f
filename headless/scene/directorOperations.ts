import type { DirectorOperations } from "#engine/director";
import { Environment } from "../environment/Environment";
import type { World } from "../World";

export function directorOperations(world: World): DirectorOperations {
  return {
    JsDirector_GetGraphicsLevel: () => 1,
    JsDirector_OpenURL: (url) => world.get(Environment).opened.push(url),
    // There is no picture to free, and handlers block a touch by what they return.
    JsDirector_ClearImageAndRawDataMemory: () => {},
    JsDirector_SetIsBlockedTouches: () => {},

    // One pixel for each unit of the scene.
    JsCameraGetViewPortSize: () => [...world.root.size],
    JsCameraGetOrthoSize: () => [...world.root.size],
    JsCameraGetCurrentScreenSize: () => [...world.root.size],
  };
}
