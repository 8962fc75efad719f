import { HandlerList } from "../scene/HandlerList";
import type { World } from "../World";

/** The player's subscription, as its service reports it. */
export class Subscription {
  readonly message = {
    isAvailable: false,
    isSubscribed: false,
    isTrial: false,
    owningNewSubscriptionPlan: false,
    upgrade: { state: "", endAtTsMs: 0, targetStore: "" },
    status: "",
    merchantType: "",
  };
  config: unknown = null;
  assetKeys: string[] = [];
  /** The id of the purchase that is under way, or of the last one. */
  requestId = "";

  readonly onChange: HandlerList<[requestId: string]>;
  readonly onPurchase: HandlerList;

  constructor(private readonly world: World) {
    this.onChange = new HandlerList(world.root);
    this.onPurchase = new HandlerList(world.root);
  }

  /** Applies a change that the service reports, and calls the handlers. */
  change(news: Partial<Subscription["message"]>) {
    Object.assign(this.message, news);
    this.onChange.run(this.requestId);
  }

  purchase(requestId: string) {
    this.requestId = requestId;
    this.world.later(() => {
      this.onPurchase.run();
      this.change({ isSubscribed: true });
    }, 1);
  }
}
