import { engine } from "#engine";
import type { promoTriggers } from "#engine/promotions";
import { eventConstants } from "../eventConstants";
import { EngineNode } from "../scene/EngineNode";
import type { World } from "../World";
import { Promotions } from "./Promotions";

/** The promotions that the engine shows, by the number of their step. Any other step only waits for `showNext`. */
const promotions = new Map<number, (typeof promoTriggers)[number]>([
  [2 ** 0, "ePT_Login"],
  [2 ** 1, "ePT_second_login"],
  [2 ** 20, "ePT_ThirdLoginPopUp"],
  [2 ** 21, "ePT_FourthLoginPopUp"],
  [2 ** 22, "ePT_FifthLoginPopUp"],
  [2 ** 32, "ePT_LowBallance"],
]);

/** Shows popups one after another when the player comes into the lobby. */
export class PromoSequence extends EngineNode {
  /** The steps to come. They are compared as numbers: bit operators would lose those above bit 31. */
  readonly steps = new Set<number>();
  isFinished = false;
  private isRunning = false;

  constructor(world: World) {
    super(world);
    const { EVENT_LOBBY_END_LOAD, EVENT_BACK_TO_LOBBY } = eventConstants();
    for (const entry of [EVENT_LOBBY_END_LOAD, EVENT_BACK_TO_LOBBY]) {
      world.root.event(entry).add(this, () => this.begin());
    }
  }

  showNext() {
    if (this.isFinished) return;
    const [next] = this.steps;
    if (next === undefined) {
      this.world.later(() => this.finish());
      return;
    }
    this.steps.delete(next);
    const promotion = promotions.get(next);
    if (promotion && !this.world.get(Promotions).show(engine.ePromoTrigger[promotion])) this.showNext();
  }

  finish() {
    if (this.isFinished) return;
    this.isFinished = true;
    this.isRunning = false;
    this.raise(engine.EVENT_PROMO_SEQUENCE_FINISHED);
  }

  private begin() {
    if (this.isRunning) return;
    this.isRunning = true;
    this.isFinished = false;
    this.showNext();
  }
}
