/** Whom a reward is for. The art has states, loop points and layers of these names. */
export const RewardType = Object.freeze({ None: "none", Regular: "regular", VIP: "vip", Zyphor: "zyphor" } as const);

export type RewardType = (typeof RewardType)[keyof typeof RewardType];

/** Where the tooltip of a badge points to. */
export const BadgeRewardsTooltipCursorPosition = { Left: 1, Center: 2, Right: 3 } as const;

// The parameters of the components for rewards. Make one, change what differs, and hand it to the component.

export class TooltipBaseCustomizeParams {
  /** The layer of the owner's art that the tooltip opens in. */
  placeholderName = "ph_tooltip";
  /** The composition; without it the owner shows no tooltip. */
  path = "";
  isAutoHide = true;
  /** In seconds. */
  autoHideTime = 2;
  /** Whether a touch closes the tooltip. */
  isScreenTouch = true;
  /** Whether it keeps touches from what lies behind. */
  isScreenTouchBlocked = true;
  showBPName = "show";
  hideBPName = "hide";
  /** Over the effects of the screen. */
  isShowOnFxScene = true;
}

export class RewardsTooltipCustomizeParams extends TooltipBaseCustomizeParams {
  /** The row length of a list that is not longer than that, and of all others. */
  countInRowForFirstRow = 5;
  countInRow = 4;
  /** Has a state for each type of rewards that gets a section of its own. */
  tooltipStatesLayerName = "tooltip";
  dboxContainerName = "items_array";
  dboxRowName = "items_line";
  dboxItemName = "ae_item";
  automationRewardsName = "RewardsTooltip";
  resizingName = "ae_tooltip_resizing";
  resizingPrefix = "size_";
  maxRewardsLength = 12;
  /** Marks a reward with its type. */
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
  /** The compositions for subscribers and for everybody else. */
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
  /** The moment of the response at which the number changes. */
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

/** What shows over the coins of a rewards line while they count up. */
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
  /** The parts of the line by their numbers in its layout box. Rewards stand behind the last of them. */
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
  /** With more rewards than that, the coins are written in their short form. */
  shortCoinsTextAfter = 3;
  automationRewardsName = "GenericRewardLine";
  /** With more rewards than that, the others go into the badge. */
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
  /** Turns from the regular look to that of the last day, and at the end to that of a time that is up. */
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
  /** The composition of the button. */
  buttonPath = "";
  /** Together, the folder of the pictures that replace those of the art. */
  assetsRootPath = "";
  stateImagesFolder = "";
  buttonName = "btn_cta_watch";
  buttonStateName = "normal";
  /** Leaves the button to its owner. */
  skipPressHandler = false;
  /** The pictures by the layers of the button's looks; without them the usual ones. */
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
