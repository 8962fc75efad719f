/*
 * Makes collectible popups for the client, and lets it check and turn the screen and close them.
 */
import type { CollectiblePopupOperations } from "#engine/collectiblePopup";
import type { SpriteLoader } from "../scene/SpriteLoader";
import type { World } from "../World";
import { CollectiblePopup } from "./CollectiblePopup";

export function collectiblePopupOperations(world: World): CollectiblePopupOperations {
  return {
    JsCollectibleBasePopUp: (animation, endLoadDelay, fadeOpacity) =>
      Object.assign(new CollectiblePopup(world), { animation, endLoadDelay, fadeOpacity }),
    // True on an upright screen; the popup's entrance then waits until the turn is over.
    JsCollectibleBasePopUp_ShouldChangeOrientation: () => !world.root.isLandscape,
    JsCollectibleBasePopUp_ChangeOrientation: () => world.root.turn(true),
    // An empty list leaves nothing to load.
    JsCollectibleBasePopUp_BackgroundLoading: (_popup, loader: SpriteLoader) => loader.list.length > 0,
    JsCollectibleBase_OnClose: (popup: CollectiblePopup) => popup.close(),
  };
}
