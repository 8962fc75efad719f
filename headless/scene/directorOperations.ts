import type { DirectorOperations } from "#engine/director";
import type { World } from "../World";

export function directorOperations(world: World): DirectorOperations {
  return {
    JsDirector_GetGraphicsLevel: () => 1,
    // There is nothing outside of the application, no picture to free, and the handler that blocks a touch also takes it.
    JsDirector_OpenURL: () => {},
    JsDirector_ClearImageAndRawDataMemory: () => {},
    JsDirector_SetIsBlockedTouches: () => {},

    // One pixel for each unit of the scene.
    JsCameraGetViewPortSize: () => [...world.root.size],
    JsCameraGetOrthoSize: () => [...world.root.size],
    JsCameraGetCurrentScreenSize: () => [...world.root.size],
  };
}
