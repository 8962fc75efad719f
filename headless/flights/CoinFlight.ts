import type { World } from "../World";
import { Flight, type FlightPoint } from "./Flight";

/** Coins on their way to the balance. The servers know them already; the client adds them when they have landed. */
export class CoinFlight extends Flight {
  amount = 0;

  /** How many fly just now. */
  static sum(world: World): number {
    return [...world.root.descendants()].reduce(
      (sum, node) => (node instanceof CoinFlight && !node.isDying ? sum + node.amount : sum),
      0,
    );
  }

  override play(from: FlightPoint, target: FlightPoint) {
    if (typeof target === "string") this.amount = (JSON.parse(target) as { coinsToAdd?: number }).coinsToAdd ?? 0;
    super.play(from, target);
  }
}
