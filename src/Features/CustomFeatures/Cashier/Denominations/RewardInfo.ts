import type { AdditionalAsset } from "#Common/Purchases/PurchaseAdditional";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";

/** What an option shows of one of its rewards: an icon on its face, and lines in the list of all rewards. */
export interface RewardInfo {
  skuId?: number;
  skuAssetData?: SkuAssetResolveData;

  // The icon: a picture, a composition, or players that are there already
  spritePath?: string;
  iconPath?: string;
  icon?: CAEPlayer;
  iconInfo?: CAEPlayer;
  additionalAssets?: readonly AdditionalAsset[];
  /** The icon stands lower in its cell. */
  useBottomIconPlaceholder?: boolean;
  /** The icon is that of a game, and large. */
  gameId?: number;
  highlight?: boolean;

  // The texts around it
  amount?: number | string;
  /** The amount before a coupon raised it. */
  oldAmount?: number;
  /** Given to automated tests. */
  amountForAutomation?: number;
  topText?: string;
  topLayerHeader?: string;
  /** Stands in place of the amount. */
  customFrontText?: string;
  showAmountAtTop?: boolean;
  showPercentage?: boolean;
  percentage?: string;

  // The lines of the list
  firstLine?: string;
  secondLine?: string;
  additionalLine?: string;
  thirdLine?: string;
  extraLine?: string;
  /** The stars of the best card that is sure to come. */
  minGuaranteeRarity?: number;

  /** Status points. */
  isVyq?: boolean;
  vyqMultiplier?: number;
  /** The reward that stands out. */
  isExtraMeta?: boolean;
  /** Comes from the configuration of the store and not from the option. */
  isExtraReward?: boolean;
  /** The composition of the tooltip that tells more of it. */
  extraRewardTooltip?: string;
  /** Above 0, the reward is shown behind the others, the higher the later. */
  showLastPriority?: number;
}
