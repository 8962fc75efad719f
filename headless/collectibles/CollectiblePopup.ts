import type { CollectiblePopupCalls } from "#engine/client";
import { EnginePopup } from "../popups/EnginePopup";
import type { ClientObjects } from "../scene/ClientObjects";

/** A popup of a collectible feature: shows when its art has loaded, on a screen that was turned for it if need be. */
export class CollectiblePopup extends EnginePopup {
  declare readonly client: ClientObjects<CollectiblePopupCalls>;
  protected override *entrance() {
    yield* super.entrance();
    if (!this.isLoadedInBackground) yield* this.loading();
    if (!this.call("ShouldChangeOrientation")) return;
    this.call("ChangeOrientation");
    while (this.world.root.isChangingOrientation) yield;
  }
}
