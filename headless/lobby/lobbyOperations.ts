import type { LobbyOperations } from "#engine/lobby";
import { PlayerAccount } from "../player/PlayerAccount";
import type { EngineNode } from "../scene/EngineNode";
import { alive } from "../scene/EngineObject";
import { EngineSprite } from "../scene/EngineSprite";
import { Clock } from "../utilities/Clock";
import type { World } from "../World";
import { BottomPanel, DownloadIndicator, IconsPanel, type Lobby } from "./Lobby";
import { MainScreen } from "./MainScreen";

export function lobbyOperations(world: World): LobbyOperations {
  return {
    JsLobby_Get: () => world.get(MainScreen).lobby,
    JsLobby_IsLoaded: (lobby: Lobby) => lobby.isLoaded,
    JsLobby_GetIsRunningGame: (lobby: Lobby) => lobby.isRunningGame,
    JsLobby_AddToFBOExceptTopPanel: (lobby: Lobby) => lobby.addPicture(),
    JsLobby_RemoveFBO: (lobby: Lobby) => lobby.removePicture(),
    JsLobby_GetBottomPanel: (lobby: Lobby) => alive(lobby.bottomPanel),
    JsLobby_GetIconsPanel: (lobby: Lobby) => alive(lobby.iconsPanel),

    JsBottomPanel: () => new BottomPanel(world),
    JsBottomPanel_GetBottomPanelPlayer: (panel: BottomPanel) => panel.player,
    JsBottomPanel_GetDeskBottomPanelPlayer: (panel: BottomPanel) => panel.desktopPlayer,
    JsBottomPanel_OnCollectGift: (panel: BottomPanel) => panel.giftCounter.setNum(0),
    JsBottomPanel_AddGiftCounterForNode: (panel: BottomPanel, node: EngineNode) => node.addChild(panel.giftCounter),
    JsBottomPanel_GetWheel: (panel: BottomPanel) => alive(panel.wheel),

    JsIconsPanel: () => new IconsPanel(world),
    JsIconsPanel_GetFreeSpinsChooseModeEnable: (panel: IconsPanel) => panel.isChoosingFreeSpinGame,

    // The wheel isn't drawn. What it pays is in the balance of the servers.
    JsWheel: () => new EngineSprite(world),
    JsWheel_RefreshTurboCollect: (_wheel, _isWithHint, updatesPlayer) => {
      if (updatesPlayer) world.later(() => world.get(MainScreen).refreshPlayer());
    },
    JsWheel_RefreshHourlyBonus: () => {},

    JsXpPromotion_IsXpPromoEnabled: () =>
      world.get(PlayerAccount).xpBoosts.some(({ endTime }) => endTime > world.get(Clock).seconds),

    JsDownloadGameIndicator: () => new DownloadIndicator(world),
    JsDownloadGameIndicator_SetValue: (indicator: DownloadIndicator, value) => {
      indicator.percent = value;
    },

    JsGameIconLoad: (gameId) => Object.assign(new EngineSprite(world), { picture: `icon of game ${gameId}` }),

    // Without a screen these make no difference.
    JsBottomPanel_ChangePanelForSubscription: () => {},
    JsDownloadGameIndicator_SetActiveDraw: () => {},
  };
}
