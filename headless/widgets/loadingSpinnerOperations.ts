/*
 * Adds a loading sign to a waiting node as a child and takes it away again. No record of the signs
 * is kept: removal finds them among the node's children by their class. Both steps can also switch
 * the touches of the parent, so a caller that switches them off must ask for them back on removal.
 */
import type { LoadingSpinnerOperations } from "#engine/loadingSpinner";
import { numbered } from "../numbered";
import type { EngineNode } from "../scene/EngineNode";
import { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";

/** The sign that something is loading, as a child of the node that waits. */
export class LoadingSpinner extends EngineSprite {
  text = "";
}

export function loadingSpinnerOperations(world: World): LoadingSpinnerOperations {
  return {
    eLoaderActivityType: numbered(["eLAT_mid", "eLAT_big"]),
    JsLoadingSpinnerAddActivity: (parent: EngineNode, _type, x, y, switchOffTouches) => {
      const spinner = new LoadingSpinner(world);
      spinner.position = [x, y];
      parent.addChild(spinner);
      // Without the flag the parent's touches stay as they were, whether on or off.
      if (switchOffTouches) parent.isTouchesOn = false;
      return spinner;
    },
    JsLoadingSpinnerRemoveActivity: (parent: EngineNode, switchOnTouches) => {
      // Loops over a copy, so that a child leaving the list while it is deleted cannot make the
      // loop skip the next one. Every spinner directly under the parent goes, but deeper ones are
      // not looked for.
      for (const child of [...parent.children]) if (child instanceof LoadingSpinner) child.delete();
      if (switchOnTouches) parent.isTouchesOn = true;
    },
    JsLoaderActivitySetText: (spinner: LoadingSpinner, text) => {
      spinner.text = text;
    },
  };
}
