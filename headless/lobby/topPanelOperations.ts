import type { TopPanelOperations } from "#engine/topPanel";
import { findLayers } from "../compositions/search";
import type { Operation } from "../operations/Operation";
import type { EngineObject } from "../scene/EngineObject";
import { PlayerAccount } from "../services/PlayerAccount";
import type { World } from "../World";
import { MainScreen } from "./MainScreen";
import type { TopPanel } from "./TopPanel";

export function topPanelOperations(world: World): TopPanelOperations {
  const screen = world.get(MainScreen);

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
      if (isMoneyRefresh) panel.credits.setNum(world.get(PlayerAccount).balance);
    },
    JsTopPanel_GetStarGlobalPosition: (panel: TopPanel) => panel.placeOf("ae_star"),
    JsTopPanel_GetStarPlayer: (panel: TopPanel) => panel.player("ae_star"),
    JsTopPanel_ShowLevelBar: (panel: TopPanel, show) => {
      for (const layer of findLayers(panel.layout, "level_bar")) layer.isVisible = show;
    },
    // The bar itself is not drawn, and the engine's own dropdowns and popups have nothing to show here.
    JsTopPanel_InitLevelBar: () => {},
    JsTopPanel_SetLevelNumber: () => {},
    JsTopPanel_ShowXpPromotionPopUp: () => {},
    JsTopPanel_ShowLevelUpDropdown: () => {},
    JsTopPanel_ShowXPDropDownWithRedTimer: () => {},
    JsTopPanel_SetDropdownsOffset: () => {},

    JsTopPanel_AddDropdownOperation: (panel: TopPanel, operation: Operation) => panel.addDropdown(operation),
    JsTopPanel_GetDropDownPanelsLayer: (panel: TopPanel) => panel.dropdownLayer,

    JsTopPanel_GetMiniSettings: (panel: TopPanel) => panel.menu,
    JsTopPanel_MiniSettingsPressed: (panel: TopPanel) => panel.turnMenu(!panel.menu.isOpen),
    JsTopPanel_IsMiniSettingsShow: (panel: TopPanel) => panel.menu.isOpen,
    JsTopPanel_CloseMiniSettings: (panel: TopPanel, fastClose) => panel.turnMenu(false, fastClose ? 0 : undefined),
    JsTopPanel_SetActiveMiniSettingsBnt: (panel: TopPanel, isActive) => panel.menuButton?.setEnabled(isActive),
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
    // The engine's own store, clubs and inbox are not here.
    JsTopPanel_InitBuyButton: () => {},
    JsTopPanel_OnButtonPOPressed: () => {},
    JSTopPanel_CloseBuyCoinsPopup: () => {},
    JsTopPanel_SetRollingOfferTimer: () => {},
    JsTopPanel_SetActiveClubs: () => {},
    JsTopPanel_RefreshInboxIndicator: () => {},

    JsTopPanel_GetLayerWithFeature: (panel: TopPanel) => findLayers(panel.layout, "features")[0] ?? null,
    // Widgets find their place without the bar's help.
    JSTopPanel_OnCustomFeatureWidgetAdded: () => {},
    JSTopPanel_OnCustomFeatureWidgetRemoved: () => {},
    JsTopPanelSetMicroWidgetDrawLayer: () => {},
    JsTopPanelResetMicroWidgetDrawLayer: () => {},
    JsTopPanelRemoveMicroWidget: () => {},
  };
}
