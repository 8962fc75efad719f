import type { MicroWidgetCalls } from "#engine/client";
import { openArt } from "../compositions/loadArt";
import type { Player } from "../compositions/Player";
import type { ClientObjects } from "../scene/ClientObjects";
import { alive } from "../scene/EngineObject";
import { EngineSprite } from "../scene/EngineSprite";

/** Shows one composition at a time. */
export class MicroWidget extends EngineSprite {
  declare readonly client: ClientObjects<MicroWidgetCalls>;
  private loaded: Player | null = null;

  get view(): Player | null {
    return alive(this.loaded);
  }

  load(path: string, replacesExisting: boolean) {
    if (this.view && !replacesExisting) return;
    this.unload();
    this.loaded = openArt(this.world, path);
    if (this.loaded) this.addChild(this.loaded);
  }

  /** Deletes the view, and returns whether there was one. */
  unload(): boolean {
    const { view } = this;
    view?.delete();
    return view !== null;
  }

  show() {
    this.isVisible = true;
    this.call("AnimationShow");
  }

  /** Hides the widget at the end of the client's animation, whose length `AnimationHide` returns. */
  hide() {
    const seconds = this.call("AnimationHide") ?? 0;
    if (seconds > 0) this.world.later(() => this.vanish(), seconds);
    else this.vanish();
  }

  private vanish() {
    this.isVisible = false;
  }
}
