import { HandlerList } from "../scene/HandlerList";
import type { World } from "../World";

/** One ad at a time: it is shown to its end, or it fails. */
export class Ads {
  isInitialized = true;
  /** The ad that is ready; without one, nothing can be shown. */
  readyUnitId = "ad-unit-1";
  shownUnitId = "";
  /** How long an ad takes. */
  seconds = 5;
  /** The next ads can't be displayed. */
  isFailing = false;
  isOnScreen = false;
  /** After the player closed an offer to watch an ad. */
  cooldown = 300;

  readonly onShown: HandlerList;
  readonly onFailed: HandlerList;
  private coolsUntil = 0;

  constructor(private readonly world: World) {
    this.onShown = new HandlerList(world.root);
    this.onFailed = new HandlerList(world.root);
  }

  get isAvailable() {
    return this.isInitialized && this.readyUnitId !== "" && !this.isOnScreen;
  }

  get isCooling() {
    return this.world.now < this.coolsUntil;
  }

  startCooldown() {
    this.coolsUntil = this.world.now + this.cooldown;
  }

  show() {
    if (this.isOnScreen) return;
    if (!this.isAvailable || this.isFailing) {
      this.world.later(() => this.onFailed.run());
      return;
    }
    this.isOnScreen = true;
    this.shownUnitId = this.readyUnitId;
    this.world.later(() => {
      this.isOnScreen = false;
      this.onShown.run();
    }, this.seconds);
  }
}
