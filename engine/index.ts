import type { ActionOperations } from "./action";
import type { ButtonOperations } from "./buttons";
import type { EngineEvents } from "./events";
import type { FileOperations } from "./file";
import type { GlobalObjects } from "./globalObjects";
import type { LabelOperations } from "./labels";
import type { LogOperations } from "./log";
import type { NodeOperations } from "./node";
import type { OperationOperations } from "./operation";
import type { SceneManagerOperations } from "./sceneManager";
import type { SpriteOperations } from "./sprite";
import type { UtilityOperations } from "./utilities";

export type * from "./values";

/** Everything that the host engine offers, joined from its families. */
export interface Engine
  extends ActionOperations,
    ButtonOperations,
    EngineEvents,
    FileOperations,
    LabelOperations,
    LogOperations,
    NodeOperations,
    OperationOperations,
    SceneManagerOperations,
    SpriteOperations,
    UtilityOperations {
  global_objects: GlobalObjects;
}

/** The host engine: its operations are looked up when they are called, so it may be installed at any time. */
export const engine = globalThis as unknown as Engine;
