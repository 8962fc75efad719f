import type { Vector } from "./values";

/** The engine's director and its camera. */
export interface DirectorOperations {
  JsDirector_GetGraphicsLevel(): number;
  /** Opens the address outside of the application. */
  JsDirector_OpenURL(url: string): void;
  /** Frees cached pictures and raw data. */
  JsDirector_ClearImageAndRawDataMemory(): void;
  /** Keeps the current touch from everything behind the node that handles it. */
  JsDirector_SetIsBlockedTouches(): void;

  /** In pixels. */
  JsCameraGetViewPortSize(): Vector;
  /** In units of the scene. */
  JsCameraGetOrthoSize(): Vector;
  JsCameraGetCurrentScreenSize(): Vector;
}
