/** Whom a reward is for. The art has states, loop points and layers of these names. */
export const RewardType = Object.freeze({ None: "none", Regular: "regular", VIP: "vip", Zyphor: "zyphor" } as const);

export type RewardType = (typeof RewardType)[keyof typeof RewardType];

/** Where the tooltip of a badge has its arrow. */
export const BadgeRewardsTooltipCursorPosition = { Left: 1, Center: 2, Right: 3 } as const;

// The parameters of the components for rewards. Make one, change what differs, and hand it to the component.

export class TooltipBaseCustomizeParams {
  /** The name of the layer in the owner's art in which the tooltip opens. */
  placeholderName = "ph_tooltip";
  /** The path of the composition; without it the owner shows no tooltip. */
  path = "";
  isAutoHide = true;
  /** In seconds. */
  autoHideTime = 2;
  /** Whether a touch closes the tooltip. */
  isScreenTouch = true;
  /** Whether the tooltip keeps touches from what lies behind it; needs `isScreenTouch`. */
  isScreenTouchBlocked = true;
  showBPName = "show";
  hideBPName = "hide";
  /** Whether the tooltip is drawn over the effects of the screen. */
  isShowOnFxScene = true;
}

export class RewardsTooltipCustomizeParams extends TooltipBaseCustomizeParams {
  /** Up to this many rewards stand in one row; more of them stand in rows of `countInRow`. */
  countInRowForFirstRow = 5;
  countInRow = 4;
  /** The name of the layer with a state for each type of rewards that gets a section of its own. */
  tooltipStatesLayerName = "tooltip";
  dboxContainerName = "items_array";
  dboxRowName = "items_line";
  dboxItemName = "ae_item";
  automationRewardsName = "RewardsTooltip";
  resizingName = "ae_tooltip_resizing";
  resizingPrefix = "size_";
  maxRewardsLength = 12;
  /** The name of the player in a cell whose state shows the type of the reward, such as "vip". */
  itemResizeName = "ae_item_resize";
  aeLockName = "ae_lock";
  aeDimName = "ae_dim";
  unlockedBPName = "unlocked";
  lockedBPName = "locked";
}

export class BadgeRewardsTooltipCustomizeParams extends RewardsTooltipCustomizeParams {
  cursorPosition: number = BadgeRewardsTooltipCursorPosition.Right;
  cursorAePlayerName = "ae_tooltip_position";
  cursorPositionPrefix = "pos_";
  btnCloseName = "btn_close_tooltip";
  override countInRow = 5;
  maxRows = 4;
  override resizingPrefix = "line_";
}

export class ZyphorTooltipCustomizeParams extends TooltipBaseCustomizeParams {
  override placeholderName = "tooltip_ph";
  /** In place of `path`: the compositions for subscribers and for all others. */
  unlockedPath = "";
  lockedPath = "";
  countInRow = 3;
  dboxContainerName = "reward_items_array";
  dboxItemName = "ae_item";
  automationRewardsName = "ZyphorTooltip";
  joinButtonName = "btn_join_zyphor";
  resizingName = "ae_tooltip_resizing";
  resizingPrefix = "size_";
  maxRewardsLength = 6;
  dboxRowName = "reward_items";
}

export class ExtensionRewardBadgeCustomizeParams {
  path = "";
  placeholderName = "ph_extension";
  btnName = "btn_badge";
  btnAeName = "ae_badge_btn";
  counterLabelName = "num_counter";
  counterPrefix = "+";
  pressBPName = "pressed";
  normalBPName = "normal";
  hoverBPName = "hover";
  responseBPName = "response";
  /** The event of the animation `responseBPName` at which the number changes. */
  counterUpdatingEventName = "counter_updating";
  aeBadgeName = "ae_badge";
  showBPName = "show";
  hideBPName = "hide";
  tooltip = new BadgeRewardsTooltipCustomizeParams();
}

export class ZyphorRewardBadgeCustomizeParams {
  placeholderName = "ph_zyphor";
  path = "";
  unlockedBPName = "unlocked";
  lockedBPName = "locked";
  btnName = "btn_zyphor";
  aeLockName = "ae_lock";
  shakeBPName = "shake";
  pileParams = { playerName: "ae_reward_items", loopPointPrefix: "reward_", textLabelName: "num_amount" };
  tooltip = new ZyphorTooltipCustomizeParams();
}

/** The effect over the coins of a rewards line while they count to a new amount. */
export class CoinsUpdateEffectParams {
  path = "";
  showBPName = "show";
  hideBPName = "hide";
  /** The layer whose timeline sets the width; its end stands for `maxSize` digits. */
  sizeLayerName = "effects_size";
  maxSize = 24;
}

export class RewardsLineParams {
  coinIconPath = "";
  coinsUpdateEffect = new CoinsUpdateEffectParams();
  plusIconPath = "";
  aeRewardsName = "ae_rewards";
  dboxContainerName = "reward_panel_alignment";
  /** The numbers of the line's parts in its layout box. Rewards are copies of `dboxItemsId` behind the last part. */
  dboxCoinId = 1;
  dboxCoinsAmountId = 2;
  dboxPlusId = 3;
  dboxItemsId = 4;
  dboxExtensionId = 5;
  dboxItemName = "ae_item";
  itemResizeName = "ae_item_resize";
  coinPlaceholderName = "ph_coin";
  plusPlaceholderName = "ph_plus";
  coinsLabelName = "num_coins";
  /** With more rewards than this beside the coins, the coins are written in their short form. */
  shortCoinsTextAfter = 3;
  automationRewardsName = "GenericRewardLine";
  /** How many rewards stand beside the coins; the others go into the badge. */
  extensionRewardsAfter = 7;
  extension = new ExtensionRewardBadgeCustomizeParams();
}

export class TimerComponentCustomizeParams {
  timerRegularName = "timer_regular";
  timerRedName = "timer_red";
  redTimerPlayerName = "ae_red_timer";
  /** Where flights to the timer end. */
  shootingTargetName = "shooting_target";
  showBPName = "show";
  hideBPName = "hide";
  responseBPName = "response";
  /** The player that turns red for the last day, and shows at the end that the time is up. */
  timerStateName = "ae_timer_state";
  regularBPName = "regular";
  redBPName = "red";
  endedBPName = "ended";
  /** Seconds between two steps of the red timer. */
  lastDayRotationTime = 5;
  isCapitalDays = true;
  isRoundDaysUpwards = false;
  formatTime = { onlyDaysAfter: 7, delimiter: " ", showZeroZero: true, isZeroMinutesWithSeconds: false };
}

export class AdButtonCustomizeParams {
  /** The path of the button's composition. */
  buttonPath = "";
  /** The path of the folder that holds `stateImagesFolder`, whose pictures replace those of the art. */
  assetsRootPath = "";
  stateImagesFolder = "";
  buttonName = "btn_cta_watch";
  buttonStateName = "normal";
  /** Whether the owner handles the button itself. */
  skipPressHandler = false;
  /** The file name of the picture for each look, such as "pressed"; undefined for the default names. */
  stateFiles?: ReadonlyMap<string, string>;
}

export class RewardsTopPanelParams {
  /** Whether the panel takes the place of its placeholder's art, instead of lying in it. */
  isChangeSourceForMainResource = false;
  aeTopPanelName = "ae_top_panel";
  btnCloseName = "btn_close";
  btnInfoName = "btn_info";
  placeholderLogoName = "ph_logo";
  logoPath = "";
  showBPName = "show";
  hideBPName = "hide";
  updateBPName = "update";
  rewardsParams = new RewardsLineParams();
  zyphorBadge = new ZyphorRewardBadgeCustomizeParams();
  aeTimerName = "ae_timer";
  timerParams = new TimerComponentCustomizeParams();
}
