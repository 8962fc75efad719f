import type { BalanceBarParams, ShootingParams } from "#Common/CoinShooting/ShootingParams";
import type { AnimationQueueShootingParams } from "#Common/UserInterface/AnimationQueueShootingParams";
import { engine } from "#engine";
import { MetaItemDeliveryType } from "#Features/Common/MetaItem/MetaItemConstants";

/** What flies: particles, a small composition, or a large one that shows in the middle of the screen first. */
export const ShootingResourceType = Object.freeze({ Pyro: 0, Player: 1, BigAnimation: 2 } as const);

/** Where a reward goes. `Skip` stands for no type, and where types are filtered, for any. */
export const ShootingDeliveryType = MetaItemDeliveryType;

/** The curves of `ShootingCustomElement`. */
export const ShootingElementFlyType = Object.freeze({ Default: 0, Randomize: 1, Parabolic: 2 } as const);

/** The SKU ids of each delivery type, by its number; `default` is the type of all others. */
export interface DeliveryConfig {
  default?: string;
  [deliveryType: string]: readonly number[] | string | undefined;
}

/** The timeline events between which a composition flies. */
export interface FlightEvents {
  start: string;
  end: string;
}

/** A composition that flies. */
export class ShootingPlayerAnimationParams {
  path = "";
  /** The layer that shows the reward's icon. */
  placeholderName = "";
  /** The label that shows the text of that icon. */
  textLabelName = "";
  /** The size of the icon; empty stands for the icon at the reward's own `path`. */
  iconSize = "";
  eventsName: FlightEvents = { start: "flyStart", end: "flyEnd" };
}

/** A stream of small compositions. The files stand in the folder `resourcePath`, which ends with a slash. */
export class ShootingElementParams {
  resourcePath = "";
  resourceName = "";
  /** The file of the particles that trail each element. */
  pyroName = "";
  soundPath = "";
  /** Seconds from one element to the next. */
  elementInterval = 0.1;
  curveFactor = 0.25;
  /** Seconds for which the balance counts up, from the first landing. */
  switchBalanceDuration = 1.5;
  /** True to fly to a balance bar that opens for the flight; false to fly to the top panel. */
  useBalanceBar = true;
  flyType: number = ShootingElementFlyType.Default;

  /** Takes over the fields of `params`, except for empty texts. */
  merge(params: Partial<ShootingElementParams>) {
    for (const [field, value] of Object.entries(params)) {
      if (value !== "") (this as Record<string, unknown>)[field] = value;
    }
  }
}

/** The settings of one run of reward flights; all flights of the run get this very record. */
export class ShootingMetaItemParams {
  /** Seconds for which art that has landed stays at a feature's widget, and `shootingNode` after the end of the run. */
  finishDelay = 0;
  /** Whether the screen is in landscape, also if it was only turned for the popup with the rewards. */
  isWasRotatedFromPortrait = false;
  /** How compositions fly; particles don't need it. */
  playerAnimationParams: ShootingPlayerAnimationParams | null = null;
  /** How the engine draws flights into a balance bar; null leaves that to the delegates. */
  shootingParams: ShootingParams | null = null;
  balanceBarParams: BalanceBarParams | null = null;
  /** Each of these three, if set, lets its currency fly as a stream of compositions. */
  coinsShootingParams: ShootingElementParams | null = null;
  gemsShootingParams: ShootingElementParams | null = null;
  zyphorShootingParams: ShootingElementParams | null = null;
  /** Whether a flight to a feature's widget plays over popups, and whether it waits for its turn. */
  widgetHolderParams: AnimationQueueShootingParams | null = null;
  /** One of `User.eBalanceSource`. */
  balanceSource: number = engine.User.eBalanceSource.eUnknownSource;

  constructor(
    /** The file of the particles that fly. */
    public pyroPath = "",
    /** Seconds of one flight. */
    public duration = 1.5,
    /** Says where each SKU goes; if null, the data of the SKU does. */
    public shootingConfig: DeliveryConfig | null = null,
  ) {}
}
