import type { Vector } from "#engine";
import { SourceKind } from "../compositions/Layer";
import { openPlayer } from "../compositions/loadArt";
import { findSources } from "../compositions/search";
import { LockSource } from "../controlPanel/EngineControlPanel";
import { Environment } from "../environment/Environment";
import { EngineSprite } from "../scene/EngineSprite";
import type { EngineGame } from "./EngineGame";
import type { Steps } from "./Flow";

/** The looks of a machine: its skin layout, with one layer for the base game and one for free spins. */
export class GameSkin {
  readonly layout: EngineSprite;
  normal: EngineSprite;
  freeSpin: EngineSprite | null;
  isFreeSpin = false;
  isChanging = false;
  /** Seconds that a change takes. */
  changeTime = 0.5;
  customPosition: Vector = [0, 0];

  /** Layers that were added to the layout, by name and index. */
  private readonly drawLayers = new Map<string, EngineSprite>();

  constructor(private readonly game: EngineGame) {
    const { world, machine } = game;
    this.layout = openPlayer(world, world.get(Environment).fullPath(machine.skin));
    game.addChild(this.layout);
    this.normal = this.part("GR_SKIN") ?? this.layer("GR_SKIN");
    this.freeSpin = this.part("GR_SKIN_FS");
    this.show();
  }

  /** Gives the layout the scale that the game returns, if any. */
  fit() {
    const scale = this.game.call("IsProportionalScale", [1, 1, 1]);
    if (Array.isArray(scale)) this.layout.scale = [scale[0], scale[1]];
  }

  /** Changes the skin, which takes `changeTime`, then unlocks the panel and calls `onSkinChanged`. */
  change(isFreeSpin: boolean) {
    this.isChanging = true;
    this.game.run(this.changing(isFreeSpin));
  }

  layer(name: string, index = 0): EngineSprite {
    const key = `${name} ${index}`;
    const known = this.drawLayers.get(key);
    if (known && !known.isDeleted) return known;
    const layer = new EngineSprite(this.game.world);
    layer.name = name;
    this.layout.addChild(layer, index);
    this.drawLayers.set(key, layer);
    return layer;
  }

  private *changing(isFreeSpin: boolean): Steps {
    this.game.call("SmoothChangeSkinFBOInternal", this.layer("fade"), this.layout);
    yield this.changeTime;
    this.isFreeSpin = isFreeSpin;
    this.isChanging = false;
    this.show();
    this.game.panel?.unlock(LockSource.game);
    this.game.onSkinChanged.run();
    this.game.goOn();
  }

  private show() {
    const { normal, freeSpin, isFreeSpin } = this;
    normal.isVisible = !isFreeSpin || !freeSpin;
    if (freeSpin) freeSpin.isVisible = isFreeSpin;
  }

  private part(name: string): EngineSprite | null {
    return findSources(this.layout, SourceKind.ET_Sprite, name)[0] ?? null;
  }
}
