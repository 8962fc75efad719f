import { engine } from "#engine";
import { openPlayer } from "../compositions/loadArt";
import { EngineSprite } from "../scene/EngineSprite";
import { FullScreenScene } from "../scene/FullScreenScene";
import type { Machine } from "../slot/machine";
import { SlotMachines } from "../slot/SlotMachines";
import { EngineNumberLabel } from "../widgets/EngineNumberLabel";

/** The screen of game icons. It stays below the game that the player opens from it. */
export class Lobby extends FullScreenScene {
  isLoaded = false;
  readonly bottomPanel = new BottomPanel(this.world);
  readonly iconsPanel = new IconsPanel(this.world);

  load() {
    this.addChild(this.iconsPanel);
    this.addChild(this.bottomPanel);
    const { root } = this.world;
    root.event(engine.EVENT_RIBBON_MANAGER_SYNC_COMPLETE).add(this, () => this.iconsPanel.showRibbons());
    this.world.later(() => {
      if (this.isDying) return;
      this.isLoaded = true;
      root.raise(engine.EVENT_LOBBY_ICONS_ADDED);
      root.raise(engine.EVENT_LOBBY_END_LOAD);
      root.raise(engine.EVENT_RIBBON_MANAGER_SYNC_START);
    });
  }

  get isRunningGame(): boolean {
    return this.world.get(SlotMachines).game !== null;
  }

  /** Opens a game, as a press on its icon does. */
  openGame(settings?: Partial<Machine>) {
    this.raise(engine.EVENT_LOBBY_HIDE_PANELS);
    return this.world.get(SlotMachines).open(settings);
  }
}

/** The bar at the bottom, in the layouts for phones and for desktop browsers. */
export class BottomPanel extends EngineSprite {
  readonly player = openPlayer(this.world, "Data/Graphics/Lobby/bottom_panel");
  readonly desktopPlayer = openPlayer(this.world, "Data/Graphics/Lobby/bottom_panel_desktop");
  readonly wheel = new EngineSprite(this.world);
  readonly giftCounter = new EngineNumberLabel(this.world);

  constructor(...args: ConstructorParameters<typeof EngineSprite>) {
    super(...args);
    for (const part of [this.player, this.desktopPlayer, this.wheel, this.giftCounter]) this.addChild(part);
  }
}

/** The icons of the games, with ribbons that bring news of the servers. */
export class IconsPanel extends EngineSprite {
  isChoosingFreeSpinGame = false;
  /** The ribbons as the client describes them. */
  ribbons: unknown = [];

  /** Takes the ribbons that the client has fetched. */
  showRibbons() {
    this.ribbons = JSON.parse(engine.global_objects.exports?.ribbonManager?.GetRibbons() ?? "[]");
  }
}

/** Shows how much of a game is downloaded. */
export class DownloadIndicator extends EngineSprite {
  percent = 0;
}
