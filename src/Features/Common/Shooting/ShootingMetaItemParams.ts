import type { BalanceBarParams, ShootingParams } from "#Common/CoinShooting/ShootingParams";
import type { AnimationQueueShootingParams } from "#Common/UserInterface/AnimationQueueShootingParams";
import { engine } from "#engine";
import { MetaItemDeliveryType } from "#Features/Common/MetaItem/MetaItemConstants";

/** What flies: particles, a small composition, or a large one that shows in the middle of the screen first. */
export const ShootingResourceType = Object.freeze({ Pyro: 0, Player: 1, BigAnimation: 2 } as const);

/** Where a reward goes. `Skip` stands for no answer, and where types are filtered, for any. */
export const ShootingDeliveryType = MetaItemDeliveryType;

/** The curves of `ShootingCustomElement`. */
export const ShootingElementFlyType = Object.freeze({ Default: 0, Randomize: 1, Parabolic: 2 } as const);

/** The SKU ids that go to each delivery type, by its number, and the type of all others. */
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
  /** Empty stands for the icon that the reward has already. */
  iconSize = "";
  eventsName: FlightEvents = { start: "flyStart", end: "flyEnd" };
}

/** A stream of small compositions. The files stand in the folder `resourcePath`, which ends with a slash. */
export class ShootingElementParams {
  resourcePath = "";
  resourceName = "";
  /** The trail of each element. */
  pyroName = "";
  soundPath = "";
  /** Seconds from one element to the next. */
  elementInterval = 0.1;
  curveFactor = 0.25;
  /** Seconds in which the balance counts up from the first landing on. */
  switchBalanceDuration = 1.5;
  /** Whether to fly to a balance bar that comes for the flight, and not to the top panel. */
  useBalanceBar = true;
  flyType: number = ShootingElementFlyType.Default;

  /** Takes over what the other record says; its empty texts say nothing. */
  merge(params: Partial<ShootingElementParams>) {
    for (const [field, value] of Object.entries(params)) {
      if (value !== "") (this as Record<string, unknown>)[field] = value;
    }
  }
}

/** One run of reward flights; all flights of the run get this very record. */
export class ShootingMetaItemParams {
  /** Seconds that the flights of a run stay after its end. */
  finishDelay = 0;
  /** The screen was turned for what flies. */
  isWasRotatedFromPortrait = false;
  /** Needed for all but particles. */
  playerAnimationParams: ShootingPlayerAnimationParams | null = null;
  /** Flights that the engine draws into a balance bar, where the usual ones don't do. */
  shootingParams: ShootingParams | null = null;
  balanceBarParams: BalanceBarParams | null = null;
  /** Each lets its currency fly as a stream of compositions instead. */
  coinsShootingParams: ShootingElementParams | null = null;
  gemsShootingParams: ShootingElementParams | null = null;
  zyphorShootingParams: ShootingElementParams | null = null;
  /** How a flight to a feature's widget takes its turn. */
  widgetHolderParams: AnimationQueueShootingParams | null = null;
  /** One of `User.eBalanceSource`. */
  balanceSource: number = engine.User.eBalanceSource.eUnknownSource;

  constructor(
    /** The particles that fly. */
    public pyroPath = "",
    /** Seconds of one flight. */
    public duration = 1.5,
    /** Without one, the data of each SKU says where it goes. */
    public shootingConfig: DeliveryConfig | null = null,
  ) {}
}
