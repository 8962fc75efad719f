import { callClient } from "../callClient";
import { openStore } from "../commerce/openStore";
import { Environment } from "../environment/Environment";
import { HandlerList } from "../scene/HandlerList";
import type { World } from "../World";

/** Runs the links into the application, and keeps one that came too early. */
export class DeepLinks {
  isEnabled = false;
  parked: string | null = null;
  /** A feature has taken the link that is being run. */
  isConsumed = false;
  /** The link that opened the running game carries an action for it. */
  hasGameAction = false;
  /** The action records of features, as JSON text. */
  readonly actions = new Map<string, string>();

  /** Hears of every link that runs. */
  readonly onRun: HandlerList<[text: string]>;

  constructor(private readonly world: World) {
    this.onRun = new HandlerList(world.root);
  }

  /** Features are asked first; the engine runs a few actions itself when no feature takes them. */
  run(text: string) {
    this.world.later(() => {
      this.isConsumed = false;
      if (this.isEnabled) callClient(this.world, "FeaturesMMTools", "Internal_DoDeepLink", text);
      this.onRun.run(text);
      if (this.isConsumed) return;
      const { ac, dt } = JSON.parse(text) ?? {};
      if (ac === "cashier") openStore(this.world);
      if (ac === "url" || ac === "landing_url") this.world.get(Environment).opened.push(dt?.lnk);
    });
  }

  /** The store is empty before the link runs: a feature that isn't ready yet parks it again. */
  launchParked() {
    const text = this.parked;
    this.parked = null;
    if (text !== null) this.run(text);
  }
}
