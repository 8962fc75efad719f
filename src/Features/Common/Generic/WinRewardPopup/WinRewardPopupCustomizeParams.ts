/** The names in the art of a `WinRewardPopup`, its limits and its times. Make one, change what differs, and hand it over. */
export class WinRewardPopupCustomizeParams {
  /** The player whose loop points are the states of the popup, one for each type of rewards. */
  aePopupName = "ae_popup";
  hideBPName = "hide";
  /** On the web, the page around the game darkens with this layer. */
  webHeaderDimName = "dim_bg";
  /** Seconds after which a state without a collect button collects by itself. */
  withoutBtnAutoCloseAfter = 2;
  giftsParams = {
    countInRow: 8,
    mainLayerName: "ae_gifts",
    dboxContainerName: "gifts",
    dboxRowName: "gifts_row",
    dboxItemName: "ae_gift",
  };
  /** A state can have a player of its own, named as this one and the state: "ae_collect_vip". */
  buttonParams = { btnAeName: "ae_collect", btnName: "btn_collect" };
  rewardsParams = {
    countInRow: 8,
    /** A state can have a player of its own, as for the button. */
    aeRewardsName: "ae_rewards",
    /** Its first item is the block of the coins, the second one the template of a line. */
    dboxContainerName: "SCROLL_LAYER",
    dboxRowName: "meta",
    dboxItemName: "ae_meta",
    scrollLayerName: "scrl_rewards",
    coinsPlayerName: "ae_coins",
    coinsDboxName: "coins",
    /** The size of a cell is a loop point: this one beside the block of the coins, else how many rewards there are. */
    itemName: "ae_item",
    itemCoinsBPName: "coins",
    itemBPLength: 9,
    /** Marks a reward with its type. */
    itemResizeName: "ae_item_resize",
    automationRewardsName: "GenericWinRewardPopup",
    /** Played by what flies away, which takes off at the event. */
    collectBPName: "collect",
    startShootEventName: "start_shoot",
    scrollUpTime: 0.2,
    /** Whether players on a VIP platform see regular coins as something special. */
    autoHighlightCoinsWithVIPPlatform: true,
  };
  shootingParams = {
    /** What each reward flies as; without it nothing flies. */
    singleShootingPath: "",
    /** What more rewards than `maxSingleShootingCount` fly as, together. */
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
