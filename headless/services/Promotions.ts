import type { World } from "../World";

/** The engine's promo manager: it shows the promotion that waits for a trigger. */
export class Promotions {
  /** The promotion records by trigger. */
  readonly offers = new Map<number, unknown>();
  /** The triggers whose promotions were shown, in their order. */
  readonly shown: number[] = [];
  isRunning = false;
  private delayed: number | null = null;

  constructor(private readonly world: World) {}

  /** Answers whether there was a promotion to show. */
  show(trigger: number): boolean {
    if (!this.offers.has(trigger)) return false;
    this.shown.push(trigger);
    return true;
  }

  /** As `show`, but in a later frame. */
  showDelayed(trigger: number): boolean {
    if (!this.offers.has(trigger)) return false;
    this.delayed = trigger;
    this.world.later(() => {
      this.delayed = null;
      this.show(trigger);
    });
    return true;
  }

  get isDelayed() {
    return this.delayed !== null;
  }
}
