import type { TopPanelOperations } from "#engine/topPanel";
import { findLayers } from "../compositions/search";
import { Environment } from "../environment/Environment";
import type { Operation } from "../operationQueue/Operation";
import { PlayerAccount } from "../player/PlayerAccount";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { MainScreen } from "./MainScreen";
import type { TopPanel } from "./TopPanel";

type Signs = TopPanel["signs"];

export function topPanelOperations(world: World): TopPanelOperations {
  const screen = world.get(MainScreen);
  const { opened } = world.get(Environment);
  const show =
    <K extends keyof Signs>(sign: K) =>
    (panel: TopPanel, value: Signs[K]) => {
      panel.signs[sign] = value;
    };

  return {
    JsTopPanelGet: () => screen.topPanel,
    JsTopPanelComeBackToLobby: (origin) => screen.leaveGame(origin),
    JsTopPanelGetSpritePhotoshop: (panel: TopPanel) => panel.layout,

    jsTopPanelChangeCreditValueOn: ({ credits }: TopPanel, value, time, waitTime) =>
      credits.addCount(credits.lastNum + value, time, waitTime),
    jsTopPanel_ChangeCreditValue: ({ credits }: TopPanel, value, time, waitTime) =>
      credits.addCount(value, time, waitTime),
    JsTopPanel_GetCreditsLabelLastNum: (panel: TopPanel) => panel.credits.lastNum,
    JsTopPanel_GetCreditsLabelNum: (panel: TopPanel) => panel.credits.num,
    JsTopPanel_CreditsLabelSetNum: (panel: TopPanel, value) => panel.credits.setNum(value),
    JSTopPanel_GetBalanceCoinPosition: (panel: TopPanel) => panel.placeOf("icon_coins"),
    JSTopPanel_GetBalanceGemPosition: (panel: TopPanel) => panel.placeOf("icon_gems"),

    JsTopPanelLockLevelBar: (panel: TopPanel, state) => {
      panel.isLevelBarLocked = state;
    },
    JsTopPanel_RefreshExpBar: (panel: TopPanel, _isStars, isMoneyRefresh) => {
      panel.refreshLevel();
      if (isMoneyRefresh) panel.credits.setNum(world.get(PlayerAccount).balance);
    },
    JsTopPanel_GetStarGlobalPosition: (panel: TopPanel) => panel.placeOf("ae_star"),
    JsTopPanel_GetStarPlayer: (panel: TopPanel) => panel.player("ae_star"),
    JsTopPanel_ShowLevelBar: (panel: TopPanel, show) => {
      for (const layer of findLayers(panel.layout, "level_bar")) layer.isVisible = show;
    },
    JsTopPanel_InitLevelBar: (panel: TopPanel) => panel.refreshLevel(),
    JsTopPanel_SetLevelNumber: show("level"),
    JsTopPanel_ShowXpPromotionPopUp: () => opened.push("experience promotion"),

    JsTopPanel_ShowLevelUpDropdown: (panel: TopPanel) => panel.dropDown(),
    JsTopPanel_ShowXPDropDownWithRedTimer: (panel: TopPanel) => panel.dropDown(),
    JsTopPanel_SetDropdownsOffset: (panel: TopPanel, offset) => {
      panel.dropdownLayer.position = [0, offset];
    },
    JsTopPanel_AddDropdownOperation: (panel: TopPanel, operation: Operation) => panel.addDropdown(operation),
    JsTopPanel_GetDropDownPanelsLayer: (panel: TopPanel) => panel.dropdownLayer,

    JsTopPanel_GetMiniSettings: (panel: TopPanel) => panel.menu,
    JsTopPanel_MiniSettingsPressed: (panel: TopPanel) => panel.turnMenu(!panel.menu.isOpen),
    JsTopPanel_IsMiniSettingsShow: (panel: TopPanel) => panel.menu.isOpen,
    JsTopPanel_CloseMiniSettings: (panel: TopPanel, fastClose) => panel.turnMenu(false, fastClose ? 0 : undefined),
    JsTopPanel_SetActiveMiniSettingsBnt: (panel: TopPanel, isActive, appliesToMenu) => {
      panel.menuButton?.setEnabled(isActive);
      if (appliesToMenu) panel.menu.isTouchesOn = isActive;
    },
    JsTopPanel_SetOnMSTransformedDisposableHandler: (panel: TopPanel, listener: EngineObject, callback) =>
      panel.onMenuTurned.add(listener, callback, true),
    JsTopPanel_GetSettingsGlobalPosition: (panel: TopPanel) => panel.placeOf("btn_menu"),

    JsTopPanelSetLobbyButtonState: (panel: TopPanel, state) => {
      for (const button of panel.lobbyButtons) button.setEnabled(state);
    },
    JsTopPanelSetIsLogoButtonLocked: (panel: TopPanel, locked) => panel.button("btn_logo")?.setEnabled(!locked),
    JsTopPanel_GetLobbyButtonList: (panel: TopPanel) => panel.lobbyButtons,
    JsTopPanelStopBlik: (panel: TopPanel) => {
      panel.isBlinking = false;
    },
    JsTopPanelCheckBlikStatus: (panel: TopPanel) => panel.checkBlink(),
    JsTopPanel_GetNewMailNotification: (panel: TopPanel) => panel.player("ae_new_mail"),
    JsTopPanel_ShowMailAnimation: (panel: TopPanel) => panel.player("ae_new_mail")?.replay(),
    JsTopPanel_InitBuyButton: show("buyButton"),
    JsTopPanel_OnButtonPOPressed: () => opened.push("personal offer"),
    // The engine's own store isn't a popup here, so there is nothing to close.
    JSTopPanel_CloseBuyCoinsPopup: () => {},
    JsTopPanel_SetRollingOfferTimer: show("offerTime"),
    JsTopPanel_SetActiveClubs: show("hasClubs"),
    JsTopPanel_RefreshInboxIndicator: (panel: TopPanel) => panel.refreshInbox(),

    JsTopPanel_GetLayerWithFeature: (panel: TopPanel) => findLayers(panel.layout, "features")[0] ?? null,
    // Widgets find their place without the bar's help, and the bar has no micro widget.
    JSTopPanel_OnCustomFeatureWidgetAdded: () => {},
    JSTopPanel_OnCustomFeatureWidgetRemoved: () => {},
    JsTopPanelSetMicroWidgetDrawLayer: () => {},
    JsTopPanelResetMicroWidgetDrawLayer: () => {},
    JsTopPanelRemoveMicroWidget: () => {},
  };
}
