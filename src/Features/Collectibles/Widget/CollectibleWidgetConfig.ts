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

/** The badge that shows the value of an item's dynamic attribute. */
export class CollectibleBadgeConfig {
  m_itemId = 0;
  /** The attribute; with an empty name the badge reads none. */
  m_paramName = "count";
  /** Whether the badge follows the attribute. */
  m_autoUpdate = true;
  m_autoShowOnCreate = true;
  m_shouldShowZeroValue = false;
  m_playerName = "ae_badge";
  m_textLayerName = "badgeText";
  m_updateAnimPlayerName = "ae_update_anim";
  m_updateAnimTextLayerName = "ae_update_anim_text";
  m_badgeSizePlayerName = "ae_badge_size";
}

/** The panel that shows where the bet stands. */
export class CollectiblePowerMeterConfig {
  /** The item and its attribute that hold the lowest total bet that qualifies. */
  m_eligibleBetItemId = -1;
  m_eligibleBetFieldName = "";
  m_playerName = "ae_power_meter";
  /** The bars. Their time shows how high the bet is. */
  m_progressLayerNames: string[] = [];
  /** The players that look different when the bet doesn't qualify. */
  m_uneligibleLayerNames = ["ae_fill", "ae_panel"];
  m_maxBetPlayerName = "ae_meter_maxbet";
  m_maxBetPlaceholderName = "plh_maxbet";
  m_changeBetPlayerName = "ae_bet_highlight";
  m_changeBetPlaceHolderName = "plh_bet_highlight";
  /** Seconds from a show to the hide that follows by itself. */
  m_autoHideDelay = 3;
}

/** Names the parts of a widget's art and tunes it. Its controller shares one record with all parts of the widget. */
export class CollectibleWidgetConfig {
  /** The server id of the item whose resource is the widget's art. */
  m_widgetItemName = "widget";
  /** Further items whose resources are loaded after that. */
  m_resourcesLoadList: string[] | number[] = [];
  /** The players that show a state. */
  m_statesAEPlayerNames = new Map<number, string>([
    [eCollectibleWidgetState.downloading, "ae_download"],
    [eCollectibleWidgetState.maintenance, "ae_under_maintenance"],
    [eCollectibleWidgetState.ending, "ae_ended"],
  ]);
  /** Among the widgets in the corner. */
  m_priority = 0;
  m_buttonName = "btn_widget";
  m_playerName = "ae_widget";
  /** Takes the art from a folder on the device, except in a distribution build. */
  m_isDevFeatures = false;
  m_devFeaturesPath = "";
  /** Whether the power meter leaves out the bets that don't qualify. */
  m_skipUneligible = false;
  /** Whether it leaves out ultra bets; one of them fills it. */
  m_skipUltraBet = true;
  m_badgeConfig = new CollectibleBadgeConfig();
  m_powerMeterConfig = new CollectiblePowerMeterConfig();
}
