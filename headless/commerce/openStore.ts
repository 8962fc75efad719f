import { engine } from "#engine";
import { Environment } from "../environment/Environment";
import type { World } from "../World";

/** Opens the client's store. Where it doesn't run, the engine has one of its own. */
export function openStore(world: World) {
  if (world.root.event(engine.EVENT_OPEN_CASHIER).isEmpty) world.get(Environment).opened.push("cashier");
  else world.root.raise(engine.EVENT_OPEN_CASHIER);
}
