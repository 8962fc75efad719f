/** The engine's names for the curves of a flight. */
export const ShootingFlyType = Object.freeze({
  Default: "DefaultShootingFly",
  Randomize: "RandomizeShootingFly",
} as const);

/** How a flight looks and moves. The fields travel to the engine in this order; times are in seconds. */
export class ShootingParams {
  /** The art folder, with a slash at its end. */
  resourcePath = "";
  /** The composition of one flying element; empty leaves it to the engine. */
  resourceName = "";
  /** The particles of the trail. */
  pyroName = "";
  /** Seconds between two elements. */
  coinInterval = 0.1666;
  /** How far the flight bends; below 0, it bends to the other side. */
  curveFactor = 0.25;
  duration = 2;
  autoDelete = true;
  addSoundOnPlay = false;
  soundPath = "";
  flyType: string = ShootingFlyType.Default;

  /** Takes all fields from a parsed record; those that it lacks become undefined. */
  serialized(data: ShootingParams): this {
    this.resourcePath = data.resourcePath;
    this.resourceName = data.resourceName;
    this.pyroName = data.pyroName;
    this.coinInterval = data.coinInterval;
    this.curveFactor = data.curveFactor;
    this.duration = data.duration;
    this.autoDelete = data.autoDelete;
    this.addSoundOnPlay = data.addSoundOnPlay;
    this.soundPath = data.soundPath;
    this.flyType = data.flyType;
    return this;
  }
}

/** The balance bar that a flight goes to, and what the bar counts. */
export class BalanceBarParams {
  forceShow = true;
  /** Whether the flight ends at the bar's real place on the screen. */
  useBalanceBarTruePosition = false;
  showAddedAffect = false;
  wasRotatedFromPortrait = false;
  /** The bar starts from this amount. */
  fromCoins = 0;
  coinsToAdd = 0;
  labelName = "";
  /** The composition of a bar to show instead of the usual one, and the name of its label. */
  customBalanceBar = "";
  customBalanceBarLabel = "";
  customEndPointX = 0;
  customEndPointY = 0;
  currencyID = 0;
}
