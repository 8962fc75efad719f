// The configuration that comes with the store's art, in general_config.json. Every member may be missing.

/** An extra reward on a denomination, beside those of the option. */
export interface ExtraRewardConfig {
  /** Compositions in the folder "ExtraRewards/". */
  file: string;
  tooltip?: string;
  iconText?: string;
  infoText?: string;
  infoTextLine2?: string;
  infoTextLine3?: string;
  infoTextLine4?: string;
  /** Leads the rewards of its denomination. */
  extra?: boolean;
  /** Its place among the rewards, from 1. */
  position?: number;
}

/** How one denomination looks. */
export interface DenomConfig {
  /** The place of its option on the page, from 1. */
  denom?: number;
  /** "big" or "small"; with a size and a top, it is one of those that make up the strip. */
  denomSize?: string;
  /** A composition in the folder "top_of_the_denoms/coins/". */
  denomTop?: string;
  icons?: ExtraRewardConfig[];
  moreCoinsPercent?: number;
  badge?: { design?: string; percent?: number };
  showGlissomWheelPercent?: boolean;
  /** The picture behind the time-limited offer, and its title. */
  back?: string;
  title?: string;
}

export interface CashierConfig {
  /** Seconds: see the shared record of the store. */
  tlpoTimerShowThreshold?: number;
  tlpoRedTimerShowThreshold?: number;
  tlpoDaysOnlyCountFrom?: number;
  couponTimerShowThreshold?: number;
  vipCoinsPercent?: number;
  vipGemsPercent?: number;
  statusBoostEnabled?: boolean;
  statusMultiplierEnabled?: boolean;
  coinsPageBack?: string;
  gemsPageBack?: string;
  commonBack?: string;
  coinsDenoms?: DenomConfig[];
  /** The time-limited offer. */
  tlpo?: DenomConfig;
}
