/** The names in the art of a `WinRewardPopup`, limits and times. Make one, change what differs, and hand it over. */
export class WinRewardPopupCustomizeParams {
  /** The player whose loop points are the states of the popup, one for each type of rewards. */
  aePopupName = "ae_popup";
  hideBPName = "hide";
  /** On the web, the page around the game darkens with this layer. */
  webHeaderDimName = "dim_bg";
  /** Seconds after which the rewards of a state without a collect button are collected. */
  withoutBtnAutoCloseAfter = 2;
  giftsParams = {
    countInRow: 8,
    mainLayerName: "ae_gifts",
    dboxContainerName: "gifts",
    dboxRowName: "gifts_row",
    dboxItemName: "ae_gift",
  };
  /** A state can have a player of its own, named after `btnAeName` and the state: "ae_collect_vip". */
  buttonParams = { btnAeName: "ae_collect", btnName: "btn_collect" };
  rewardsParams = {
    countInRow: 8,
    /** A state can have a player of its own, such as "ae_rewards_vip". */
    aeRewardsName: "ae_rewards",
    /** The first item of this layout box is the block of the coins, the second one the template of a line. */
    dboxContainerName: "SCROLL_LAYER",
    dboxRowName: "meta",
    dboxItemName: "ae_meta",
    scrollLayerName: "scrl_rewards",
    coinsPlayerName: "ae_coins",
    coinsDboxName: "coins",
    /** The player whose loop point sets a cell's size: `itemCoinsBPName` beside coins, else the number of rewards. */
    itemName: "ae_item",
    itemCoinsBPName: "coins",
    itemBPLength: 9,
    /** The player in a cell whose state shows the type of the reward, such as "vip". */
    itemResizeName: "ae_item_resize",
    automationRewardsName: "GenericWinRewardPopup",
    /** The animation with which rewards leave the grid. They take off at its event `startShootEventName`. */
    collectBPName: "collect",
    startShootEventName: "start_shoot",
    scrollUpTime: 0.2,
    /** Whether regular coins, and regular rewards beside them, are marked on a VIP platform. */
    autoHighlightCoinsWithVIPPlatform: true,
  };
  shootingParams = {
    /** The composition that flies for each reward; without it nothing flies. */
    singleShootingPath: "",
    /** The composition that flies once for more than `maxSingleShootingCount` rewards outside `shootingQueue`. */
    multiShootingPath: "",
    eventNameStart: "start_shoot",
    eventNameEnd: "end_shoot",
    maxSingleShootingCount: 4,
    /** Whether the servers say where rewards go when the owner of the popup doesn't. */
    userDefaultShootingConfig: true,
  };
  skipParams = { enable: true, btnAeName: "ae_skip", btnName: "btn_skip", showBPName: "show", hideBPName: "hide" };
  /** The notice that something went into the inbox; there is none without a path. */
  notificationParams = { waitingTime: 2, notificationPath: "", iconPlaceholderName: "ph_icon", iconPath: "" };
}
