import { engine } from "#engine";
import { EngineSprite } from "../scene/EngineSprite";

/** Seconds between two coins. */
const INTERVAL = 0.05;

/** Coins that fly one after another; the effect is deleted when the last one has arrived. */
export class MovingCoins extends EngineSprite {
  quantity = 1;
  seconds = 0.5;
  startDelay = 0;

  run() {
    const first = this.startDelay + this.seconds;
    this.world.later(() => this.raise(engine.EVENT_FIRST_COIN_MOVE_COMPLETE), first);
    this.world.later(() => this.end(), first + INTERVAL * (this.quantity - 1));
  }

  private end() {
    this.raise(engine.EVENT_LAST_COIN_MOVE_COMPLETE);
    this.delete();
  }
}
