import { EnginePopup } from "../popups/EnginePopup";
import { SpriteLoader } from "../scene/SpriteLoader";

/** A popup of a collectible feature: shows when its art has loaded, on a screen that was turned for it if need be. */
export class CollectiblePopup extends EnginePopup {
  /** Seconds between the end of the loading and the show. */
  endLoadDelay = 0;

  protected override *entrance() {
    yield* super.entrance();
    yield* this.loading();
    if (!this.call("ShouldChangeOrientation")) return;
    this.call("ChangeOrientation");
    while (this.world.root.isChangingOrientation) yield;
  }

  private *loading() {
    const loader = Object.assign(new SpriteLoader(this.world), { isAutoDelete: true });
    if (!this.call("BackgroundLoadingInternal", loader)) return;
    let isLoaded = false;
    loader.onEnd.add(this, () => {
      this.world.later(() => {
        isLoaded = true;
      }, this.endLoadDelay);
    });
    loader.start();
    while (!isLoaded) yield;
  }
}
