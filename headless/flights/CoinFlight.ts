import { PlayerAccount } from "../player/PlayerAccount";
import type { World } from "../World";
import { Flight, type FlightPoint } from "./Flight";

/** Coins on their way to the balance. The servers know them already; the client adds them when they have landed. */
export class CoinFlight extends Flight {
  amount = 0;
  private readonly player = this.world.get(PlayerAccount).uid;

  /** How many coins fly just now to the player who is signed in. */
  static sum(world: World): number {
    const { uid } = world.get(PlayerAccount);
    return [...world.root.descendants()].reduce(
      (sum, node) => (node instanceof CoinFlight && !node.isDying && node.player === uid ? sum + node.amount : sum),
      0,
    );
  }

  override play(from: FlightPoint, target: FlightPoint) {
    if (typeof target === "string") this.amount = (JSON.parse(target) as { coinsToAdd?: number }).coinsToAdd ?? 0;
    super.play(from, target);
  }
}
