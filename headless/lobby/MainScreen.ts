import { engine } from "#engine";
import type { EnginePopup } from "../popups/EnginePopup";
import { PopupQueue } from "../popups/PopupQueue";
import { behind } from "../scene/ClientObjects";
import { alive } from "../scene/EngineObject";
import { PlayerAccount } from "../services/PlayerAccount";
import { SlotMachines } from "../slot/SlotMachines";
import type { World } from "../World";
import { Lobby } from "./Lobby";
import { TopPanel } from "./TopPanel";

/** What surrounds the games: the lobby below them and the top panel above. Both can go and be built again. */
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

  /** The lobby is there at once, and loaded a frame later. */
  buildLobby(): Lobby {
    this.lobby?.delete();
    const lobby = new Lobby(this.world);
    this.currentLobby = lobby;
    this.world.root.scenes.addChild(lobby, -1);
    lobby.load();
    return lobby;
  }

  /** Builds the top panel in the form that fits the screen as it stands. */
  buildTopPanel(): TopPanel {
    this.topPanel?.delete();
    const panel = new TopPanel(this.world);
    this.currentTopPanel = panel;
    this.world.root.panels.addChild(panel);
    panel.menu.fill(this.world.get(SlotMachines).game !== null, panel.player("ae_menu_opener"));
    this.world.root.raise(engine.EVENT_TOPPANEL_INIT);
    return panel;
  }

  /** Fetches what the servers know of the player, and shows it. */
  refreshPlayer() {
    const player = this.world.get(PlayerAccount);
    player.balance = player.serverBalance;
    this.topPanel?.credits.setNum(player.balance);
  }

  /** Leaves the open game for the lobby. When the game has something to say before, it goes after that. */
  leaveGame(origin: number) {
    const { game } = this.world.get(SlotMachines);
    if (!game) return;
    const popup = behind<EnginePopup>(game.call("CreatePopUpLeaveGameInternal", origin));
    if (!popup) {
      this.world.later(() => this.returnToLobby());
      return;
    }
    this.world.get(PopupQueue).add(popup);
    popup.onDelete.add(game, () => this.returnToLobby());
  }

  private returnToLobby() {
    this.world.get(SlotMachines).close();
    if (!this.lobby) this.buildLobby();
    this.world.root.raise(engine.EVENT_BACK_TO_LOBBY);
  }
}
