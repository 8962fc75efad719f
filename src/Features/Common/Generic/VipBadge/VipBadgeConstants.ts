import type { RewardsTypeData } from "#Features/Common/Generic/GenericRewardData";

// The values of the next three tables are parts of file names.

/** How the tooltip of a badge is laid out. */
export const VipBadgeContentMode = Object.freeze({
  Rows1: "rows_1",
  Rows2: "rows_2",
  Sku: "sku",
  Locked: "locked",
} as const);

/** Where the tooltip points to. */
export const VipBadgeTooltipDirection = Object.freeze({
  Up: "up",
  Down: "down",
  Left: "left",
  Right: "right",
} as const);

/** To which side a row of badges is laid out. */
export const VipBadgeLayoutDirection = Object.freeze({ Left: "left", Right: "right" } as const);

// The parameters of the badges and their tooltips. Make one, change what differs, and hand it to the badge.

export class VipBadgeCustomizeParams {
  btnName = "btn_vip_badge";
  percentLabelName = "vip_bonus_reward";
  percentSuffix = "%";
  isTapEnabled = true;
  isTooltipEnabled = true;
}

export class VipPlusBadgeCustomizeParams extends VipBadgeCustomizeParams {
  unlockedBPName = "unlocked";
  lockedBPName = "locked";
  bonusPlayerName = "ae_vip_plus_bonus";
  regularBPName = "regular";
  extraBPName = "extra";
  lockPlayerName = "ae_lock";
  shakeBPName = "shake";
}

export class VipRegBadgeCustomizeParams extends VipBadgeCustomizeParams {}

export class VipBadgeTooltipCustomizeParams {
  isAutoHide = true;
  /** In seconds. */
  autoHideTime = 2;
  /** Whether a touch closes the tooltip. */
  isScreenTouch = true;
  /** Whether the tooltip keeps touches from what lies behind it; needs `isScreenTouch`. */
  isScreenTouchBlocked = true;
  showBPName = "show";
  /** Whether the tooltip is drawn over the effects of the screen. */
  isShowOnFxScene = true;
  /** Ends with a slash; empty stands for the folder of the badge. */
  assetsFolder = "";
  direction: string = VipBadgeTooltipDirection.Down;
  /** The name of a layout box with one row, which is itself a layout box with one text of each kind. */
  rowsContainerName = "tooltip_text";
  rowSingleName = "tooltip_row";
  rowRegularTextName = "text_regular";
  rowSpecialTextName = "text_special";
  closeBtnName = "btn_close";
  isCloseButtonVisible = true;
  /** The name of the layer whose time says where the tooltip stands. */
  tooltipPositionName = "tooltip_position";
}

export class VipPlusBadgeTooltipCustomizeParams extends VipBadgeTooltipCustomizeParams {
  /** Followed by 1 or 2, it names a row in the tooltip of a locked badge. */
  rowMultiPrefix = "tooltip_row_";
  redirectBtnName = "btn_redirect";
  redirectTextName = "btn_text";
  /** The layouts of the tooltip of a locked badge: with `isLockedDeeplinkEnabled`, and without it. */
  lockedDeeplinkMode: string = VipBadgeContentMode.Locked;
  lockedContactMode: string = VipBadgeContentMode.Locked;
  vipChatDeeplinkAction = "vip_chat";
  dboxContainerName = "reward_items_array";
  dboxRowName = "reward_items_row";
  dboxItemName = "ae_item";
  countInRow = 3;
  automationRewardsName = "VipBadgeTooltip";
}

export class VipRegBadgeTooltipCustomizeParams extends VipBadgeTooltipCustomizeParams {}

// What the badges show

export interface VipBadgeState {
  /** The bonus in per cent; 0 shows none. */
  percent: number;
}

export interface VipPlusBadgeState extends VipBadgeState {
  /** Whether the game runs on a VIP platform; on others, the badge is locked. */
  isVipPlatform: boolean;
  isExtra: boolean;
}

export const DEFAULT_VIP_BADGE_STATE: Readonly<VipBadgeState> = Object.freeze({ percent: 0 });

export const DEFAULT_VIP_PLUS_BADGE_STATE: Readonly<VipPlusBadgeState> = Object.freeze({
  percent: 0,
  isVipPlatform: true,
  isExtra: false,
});

/** Texts for the names that stand between percent signs in a line. */
export type TemplateValues = Readonly<Record<string, unknown>>;

export interface VipBadgeTooltipContent {
  firstLine: string;
  secondLine: string;
  templateValues: TemplateValues;
  tooltipPositionSeconds: number;
}

export interface VipPlusBadgeTooltipContent extends VipBadgeTooltipContent {
  rewards: RewardsTypeData | null;
  /** Whether the button in a locked badge's tooltip opens `lockedRedirectUrl`, if there is one, not the VIP chat. */
  isLockedDeeplinkEnabled: boolean;
  lockedRedirectUrl: string;
  lockedRedirectButtonText: string;
  lockedFirstLine: string;
  lockedSecondLine: string;
  lockedTemplateValues: TemplateValues;
}

export const DEFAULT_VIP_BADGE_TOOLTIP_CONTENT: Readonly<VipBadgeTooltipContent> = Object.freeze({
  firstLine: "",
  secondLine: "",
  templateValues: Object.freeze({}),
  tooltipPositionSeconds: 0,
});

export const DEFAULT_VIP_PLUS_BADGE_TOOLTIP_CONTENT: Readonly<VipPlusBadgeTooltipContent> = Object.freeze({
  ...DEFAULT_VIP_BADGE_TOOLTIP_CONTENT,
  rewards: null,
  isLockedDeeplinkEnabled: false,
  lockedRedirectUrl: "",
  lockedRedirectButtonText: "",
  lockedFirstLine: "",
  lockedSecondLine: "",
  lockedTemplateValues: Object.freeze({}),
});

/** Groups of fields that make up one text together. */
export const VIP_BADGE_CONTENT_GROUPS = [["firstLine", "secondLine", "templateValues"]] as const;

export const VIP_PLUS_BADGE_CONTENT_GROUPS = [
  ...VIP_BADGE_CONTENT_GROUPS,
  ["lockedFirstLine", "lockedSecondLine", "lockedTemplateValues"],
] as const;
