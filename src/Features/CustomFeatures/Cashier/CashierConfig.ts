// The configuration that comes with the store's art, in general_config.json. Every member may be missing.

/** An extra reward that the store shows on an option, beside those that it contains. */
export interface ExtraRewardConfig {
  /** The names of the compositions for the icon and its tooltip, in the folder "ExtraRewards/". */
  file: string;
  tooltip?: string;
  iconText?: string;
  infoText?: string;
  infoTextLine2?: string;
  infoTextLine3?: string;
  infoTextLine4?: string;
  /** Whether the reward stands out, before the others of the option. */
  extra?: boolean;
  /** The reward's place among the others, from 1. */
  position?: number;
}

/** How one option looks. */
export interface DenomConfig {
  /** The place of the option on its page, from 1. */
  denom?: number;
  /** The size, "big" or "small". If any options have a size and a `denomTop`, the strip shows only these options. */
  denomSize?: string;
  /** The name of a composition in the folder "top_of_the_denoms/coins/". */
  denomTop?: string;
  icons?: ExtraRewardConfig[];
  moreCoinsPercent?: number;
  badge?: { design?: string; percent?: number };
  showGlissomWheelPercent?: boolean;
  /** The file of the picture behind the time-limited offer, and the offer's title. */
  back?: string;
  title?: string;
}

export interface CashierConfig {
  /** Limits of countdowns; each threshold in seconds. Other features read the `tlpo` ones in the shared record. */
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
  /** How the time-limited offer looks. */
  tlpo?: DenomConfig;
}
