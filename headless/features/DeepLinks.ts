import { callClient } from "../callClient";
import { openStore } from "../commerce/openStore";
import { Environment } from "../environment/Environment";
import { HandlerList } from "../scene/HandlerList";
import type { World } from "../World";

/** Runs the links that lead into the application. One whose feature isn't ready yet waits in `parked`. */
export class DeepLinks {
  isEnabled = false;
  parked: string | null = null;
  /** Whether a feature has taken the link that is being run. */
  isConsumed = false;
  /** Whether the link that opened the running game carries an action for that game. */
  hasGameAction = false;
  /** The actions that links carry for features: a record as JSON text, by the name of the feature. */
  readonly actions = new Map<string, string>();

  /** Called for every link that runs. */
  readonly onRun: HandlerList<[text: string]>;

  constructor(private readonly world: World) {
    this.onRun = new HandlerList(world.root);
  }

  /** Offers a link to the features; if none takes it, the engine itself runs a few actions. */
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

  /** Runs the parked link. `parked` is empty by then, since a feature that isn't ready yet parks the link again. */
  launchParked() {
    const text = this.parked;
    this.parked = null;
    if (text !== null) this.run(text);
  }
}
