import { HandlerList } from "../scene/HandlerList";
import type { World } from "../World";

/** Shows ads, one at a time. An ad plays to its end, or fails. */
export class Ads {
  isInitialized = true;
  /** The ad that is ready; without one, nothing can be shown. */
  readyUnitId = "ad-unit-1";
  shownUnitId = "";
  /** Seconds that an ad takes. */
  seconds = 5;
  /** Whether the next ads can't be displayed. */
  isFailing = false;
  isOnScreen = false;
  /** How many seconds `isCooling` is true after the player has closed an offer to watch an ad. */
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
