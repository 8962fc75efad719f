export const eCollectibleWidgetState = {
  none: 0,
  /** The feature runs. */
  normal: 1,
  /** The art or further resources are loading. */
  downloading: 2,
  /** The feature is under maintenance, or its resources can't be had. */
  maintenance: 3,
  /** The feature has ended. */
  ending: 4,
  hidden: 5,
} as const;

/** Settings of the badge, which shows the value of an item's dynamic attribute. */
export class CollectibleBadgeConfig {
  m_itemId = 0;
  /** The name of the attribute; if it is empty, the badge reads none. */
  m_paramName = "count";
  /** Whether the badge follows changes of the attribute. A badge that starts at 0 never does. */
  m_autoUpdate = true;
  m_autoShowOnCreate = true;
  m_shouldShowZeroValue = false;
  m_playerName = "ae_badge";
  m_textLayerName = "badgeText";
  m_updateAnimPlayerName = "ae_update_anim";
  m_updateAnimTextLayerName = "ae_update_anim_text";
  m_badgeSizePlayerName = "ae_badge_size";
}

/** Settings of the panel that shows how high the bet is, and whether it qualifies. */
export class CollectiblePowerMeterConfig {
  /** The id of the item, and the name of its attribute, that hold the lowest total bet that qualifies. */
  m_eligibleBetItemId = -1;
  m_eligibleBetFieldName = "";
  m_playerName = "ae_power_meter";
  /** The names of the bars that show how high the bet is. */
  m_progressLayerNames: string[] = [];
  /** The names of the players that look different when the bet doesn't qualify. */
  m_uneligibleLayerNames = ["ae_fill", "ae_panel"];
  m_maxBetPlayerName = "ae_meter_maxbet";
  m_maxBetPlaceholderName = "plh_maxbet";
  m_changeBetPlayerName = "ae_bet_highlight";
  m_changeBetPlaceHolderName = "plh_bet_highlight";
  /** The panel hides by itself this many seconds after it was shown. */
  m_autoHideDelay = 3;
}

/** Names the parts of a widget's art, and tunes the widget. All parts of the widget share the controller's record. */
export class CollectibleWidgetConfig {
  /** The server id of the item whose resource is the widget's art. */
  m_widgetItemName = "widget";
  /** The ids of further items, whose resources are loaded after the art. */
  m_resourcesLoadList: string[] | number[] = [];
  /** The names of the players that show a state, by the state. */
  m_statesAEPlayerNames = new Map<number, string>([
    [eCollectibleWidgetState.downloading, "ae_download"],
    [eCollectibleWidgetState.maintenance, "ae_under_maintenance"],
    [eCollectibleWidgetState.ending, "ae_ended"],
  ]);
  /** The widget's rank among the widgets in the corner. */
  m_priority = 0;
  m_buttonName = "btn_widget";
  m_playerName = "ae_widget";
  /** True takes the art from `m_devFeaturesPath`, a folder on the device, except in a distribution build. */
  m_isDevFeatures = false;
  m_devFeaturesPath = "";
  /** True leaves the bets that don't qualify out of the power meter's scale. */
  m_skipUneligible = false;
  /** True leaves ultra bets out of the power meter's scale: each of them fills the meter. */
  m_skipUltraBet = true;
  m_badgeConfig = new CollectibleBadgeConfig();
  m_powerMeterConfig = new CollectiblePowerMeterConfig();
}
