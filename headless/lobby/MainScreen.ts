import { engine } from "#engine";
import { CoinFlight } from "../flights/CoinFlight";
import { PlayerAccount } from "../player/PlayerAccount";
import type { EnginePopup } from "../popups/EnginePopup";
import { PopupQueue } from "../popups/PopupQueue";
import { behind } from "../scene/ClientObjects";
import { alive } from "../scene/EngineObject";
import type { EngineGameScene } from "../slot/EngineGameScene";
import { SlotMachines } from "../slot/SlotMachines";
import type { World } from "../World";
import { Lobby } from "./Lobby";
import { TopPanel } from "./TopPanel";

/** What sends the player back to the lobby, as the client numbers it. */
export const Origin = { lobbyButton: 0, backKey: 1, logo: 3 } as const;

/** What surrounds the games: the lobby below them and the top panel above. Both can be deleted and built again. */
export class MainScreen {
  private currentLobby: Lobby | null = null;
  private currentTopPanel: TopPanel | null = null;

  constructor(private readonly world: World) {}

  get lobby(): Lobby | null {
    return alive(this.currentLobby);
  }

  get topPanel(): TopPanel | null {
    return alive(this.currentTopPanel);
  }

  /** Builds the lobby. It has finished loading a frame later. */
  buildLobby(): Lobby {
    this.lobby?.delete();
    const lobby = new Lobby(this.world);
    this.currentLobby = lobby;
    this.world.root.scenes.addChild(lobby, -1);
    lobby.load();
    return lobby;
  }

  /** Builds the top panel, with the layout for the screen's present orientation. */
  buildTopPanel(): TopPanel {
    this.topPanel?.delete();
    const panel = new TopPanel(this.world);
    this.currentTopPanel = panel;
    this.world.root.panels.addChild(panel);
    panel.renewMenu();
    this.world.root.raise(engine.EVENT_TOPPANEL_INIT);
    return panel;
  }

  /** Shows the balance of the servers. While a machine runs respins or pays the player, waits for the end of that. */
  refreshPlayer() {
    const { game } = this.world.get(SlotMachines);
    const { uid, serverBalance } = this.world.get(PlayerAccount);
    if (game?.isRespin || game?.payee === uid) game.onPaidOut.add(null, () => this.refreshPlayer(), true);
    else this.showServerBalance(serverBalance);
  }

  /** Shows a balance of the servers, without the coins that the client has yet to show, or that fly just now. */
  showServerBalance(balance: number) {
    const { coinsToCome } = this.world.get(PlayerAccount);
    this.showBalance(balance - Math.max(coinsToCome, CoinFlight.sum(this.world)));
  }

  /** Sets the balance that the player sees, on the top panel too. */
  showBalance(balance: number) {
    this.world.get(PlayerAccount).balance = balance;
    this.topPanel?.credits.setNum(balance);
  }

  /** Passes the back key to the popup on top. Without one, leaves the game, unless the key is locked. */
  pressBack() {
    const popups = this.world.get(PopupQueue);
    if (popups.top) popups.pressBack();
    else if (popups.hearsBackKey && !this.world.get(SlotMachines).game?.kept.isBackKeyLocked) {
      this.leaveGame(Origin.backKey);
    }
  }

  /**
   * Leaves the open game for the lobby, if need be after a popup that the game shows first. Without a popup, the game
   * stays open after the back key: it may have closed a screen of its own instead.
   */
  leaveGame(origin: number) {
    const { game, scene } = this.world.get(SlotMachines);
    if (!game || !scene) return;
    const popup = behind<EnginePopup>(game.call("CreatePopUpLeaveGameInternal", origin));
    if (popup) {
      scene.addPopup(popup, false);
      popup.onDelete.add(game, () => this.returnToLobby(scene));
    } else if (origin !== Origin.backKey) this.world.later(() => this.returnToLobby(scene));
  }

  private returnToLobby(scene: EngineGameScene) {
    if (scene.isDying) return;
    this.world.get(SlotMachines).close();
    if (!this.lobby) this.buildLobby();
    this.topPanel?.renewMenu();
    this.world.root.raise(engine.EVENT_BACK_TO_LOBBY);
  }
}
