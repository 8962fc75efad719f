import type { LoaderOperations } from "#engine/loader";
import type { World } from "../World";
import { GameLoader, Preloader, Preloaders } from "./loaders";

export function loaderOperations(world: World): LoaderOperations {
  const { registered } = world.get(Preloaders);

  return {
    JsPreloader: (xaePath) => new Preloader(world).open(xaePath),
    JsPreloader_Create: (xaePath) => {
      const preloader = new Preloader(world).open(xaePath);
      return preloader.player?.composition ? preloader : null;
    },
    JsPreloader_GetAEPlayer: (preloader: Preloader) => preloader.player,

    JsPreloaderManager_AddPreloader: (description, timeStart, timeEnd, featureId) =>
      registered.set(featureId, { description, timeStart, timeEnd }),
    JsPreloaderManager_RemovePreloader: (featureId) => registered.delete(featureId),

    JsLoader: () => new GameLoader(world),
    JsLoaderSetLoad: (loader: GameLoader, path) => loader.loader.list.push(path),
    JsLoaderShowLoader: (loader: GameLoader, isStart) => {
      loader.isVisible = isStart;
    },
    JsLoaderStartLoadingCommonThread: (loader: GameLoader) => loader.loader.start(),
    JsLoaderStartGetLoader: (loader: GameLoader) => loader.loader,

    // Nobody sees the progress.
    JsPreloader_SetProgress: () => {},
    JsPreloader_HalfProgressFinished: () => {},
    JsPreloader_CoinsAnimationFinished: () => {},
  };
}
