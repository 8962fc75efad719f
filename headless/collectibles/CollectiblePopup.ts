import { EnginePopup } from "../popups/EnginePopup";

/** A popup of a collectible feature: shows when its art has loaded, on a screen that was turned for it if need be. */
export class CollectiblePopup extends EnginePopup {
  protected override *entrance() {
    yield* super.entrance();
    if (!this.isLoadedInBackground) yield* this.loading();
    if (!this.call("ShouldChangeOrientation")) return;
    this.call("ChangeOrientation");
    while (this.world.root.isChangingOrientation) yield;
  }
}
