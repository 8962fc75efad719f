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
  /** Whether the icon stands lower in its cell. */
  useBottomIconPlaceholder?: boolean;
  /** The id of the game whose large icon is shown, if the reward is for a game. */
  gameId?: number;
  highlight?: boolean;

  // The texts around the icon
  amount?: number | string;
  /** The amount before a coupon raised it. */
  oldAmount?: number;
  /** The amount that automated tests get. */
  amountForAutomation?: number;
  topText?: string;
  topLayerHeader?: string;
  /** The text in place of the amount. */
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
  /** A card in the pack is sure to have at least this many stars. */
  minGuaranteeRarity?: number;

  /** Whether the reward is status points. */
  isVyq?: boolean;
  vyqMultiplier?: number;
  /** Whether the reward stands out from the others. */
  isExtraMeta?: boolean;
  /** Whether the reward comes from the store's configuration, and not from the option. */
  isExtraReward?: boolean;
  /** The name of the tooltip's composition, which tells more of the reward. */
  extraRewardTooltip?: string;
  /** Above 0, the reward takes one of the last places on the face: the higher, the later. */
  showLastPriority?: number;
}
