import { engine } from "#engine";
import { Environment } from "../environment/Environment";
import type { World } from "../World";

/** Opens the client's store, or the engine's own if the client's doesn't run. */
export function openStore(world: World) {
  if (world.root.event(engine.EVENT_OPEN_CASHIER).isEmpty) world.get(Environment).opened.push("cashier");
  else world.root.raise(engine.EVENT_OPEN_CASHIER);
}
