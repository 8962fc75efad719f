import type { Handle } from "./values";

/** Loading screens, and the loader of a game's files. */
export interface LoaderOperations {
  JsPreloader(xaePath: string): Handle;
  JsPreloader_Create(xaePath: string): Handle | null;
  /** From 0 to 1. */
  JsPreloader_SetProgress(preloader: Handle, progress: number): void;
  JsPreloader_HalfProgressFinished(preloader: Handle): void;
  JsPreloader_CoinsAnimationFinished(preloader: Handle): void;
  JsPreloader_GetAEPlayer(preloader: Handle): Handle | null;

  /** `description` says where the art of the screen lies, as JSON text. */
  JsPreloaderManager_AddPreloader(description: string, timeStart: number, timeEnd: number, featureId: number): void;
  JsPreloaderManager_RemovePreloader(featureId: number): void;

  JsLoader(timeToLoad: number): Handle;
  JsLoaderSetLoad(loader: Handle, path: string, isRecursive: boolean): void;
  JsLoaderShowLoader(loader: Handle, isStart: boolean): void;
  JsLoaderStartLoadingCommonThread(loader: Handle): void;
  JsLoaderStartGetLoader(loader: Handle): Handle | null;
}
