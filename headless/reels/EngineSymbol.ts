import type { SymbolCalls } from "#engine/client";
import type { EngineAction } from "../actions/EngineAction";
import { behind, type ClientObjects } from "../scene/ClientObjects";
import { EngineSprite } from "../scene/EngineSprite";
import type { SymbolKind } from "../slot/machine";
import { SlotMachines } from "../slot/SlotMachines";
import { EngineSound } from "../sound/EngineSound";
import type { World } from "../World";
import { LayerName, ParseLayer, ParseLayerKind } from "./ParseLayer";

export const SymbolState = { normal: 0, stopping: 1, stopped: 2, active: 3 } as const;

/** The XML element of a kind of symbol. */
export interface SymbolXml {
  attrs: SymbolKind & { id?: number };
}

/** A reel symbol: the template of its kind, or a copy of one in the cell of a reel. */
export class EngineSymbol extends EngineSprite {
  declare readonly client: ClientObjects<SymbolCalls>;
  id = 0;
  type = "";
  isWild = false;
  isScatter = false;
  /** The ids of the segments, for a symbol that consists of some. */
  segments: number[] = [];
  state: number = SymbolState.normal;
  /** The reel and the cell in which the symbol stands; -1 for a template. */
  roll = -1;
  cell = -1;
  /** True for blanks. They are never copied: every cell that shows one holds the template. */
  isShared = false;

  readonly art = new EngineSprite(this.world);
  /** The looks by name; one of them shows. */
  layers = new Map<string, ParseLayer>();
  highlight: EngineSprite | null = null;
  /** Paths of sounds by their ids. */
  stopSounds = new Map<number, string>();
  /** What is kept for the client: its animation over a winning symbol, the action that runs it, and a drawing order. */
  winAnimation: unknown = null;
  winAction: EngineAction | null = null;
  isPushedBack = false;

  constructor(world: World) {
    super(world);
    this.addChild(this.art);
  }

  describe({ attrs }: SymbolXml): this {
    this.id = attrs.id ?? this.id;
    this.type = attrs.type ?? "";
    this.isWild = attrs.isWild ?? false;
    this.isScatter = attrs.isScatter ?? false;
    this.segments = attrs.segments ?? [];
    for (const [name, path] of Object.entries(attrs.layers ?? {})) {
      const kind = path.endsWith(".xae") ? ParseLayerKind.composition : ParseLayerKind.frames;
      this.setLayer(name, Object.assign(new ParseLayer(this.world), { name, path, kind, isActive: false }));
    }
    this.showNormal();
    return this;
  }

  /**
   * Makes a copy for a reel. Calls `GetCopy` of the client object even while that is silent, since it chooses the class
   * of the copy.
   */
  copyForReel(): EngineSymbol {
    const copy = this.world.guard(() => this.client.active?.GetCopy?.());
    return behind<EngineSymbol>(copy) ?? this.copy();
  }

  // Looks

  setLayer(name: string, layer: ParseLayer) {
    const old = this.layers.get(name);
    if (old !== layer) old?.delete();
    this.layers.set(name, layer);
    this.art.addChild(layer);
  }

  /** Returns the layer called `name` or, during free spins, the one called `freeSpinName`, if the symbol has that. */
  look(name: string, freeSpinName: string): ParseLayer | null {
    const isFreeSpin = this.world.get(SlotMachines).game?.spin.isFreeSpin;
    return (isFreeSpin && this.layers.get(freeSpinName)) || (this.layers.get(name) ?? null);
  }

  /** Shows one look alone; a symbol that lacks it stays as it is. */
  private show(look: ParseLayer | null) {
    if (!look) return;
    look.load();
    for (const layer of this.layers.values()) layer.isActive = layer === look;
  }

  private showNormal() {
    this.show(this.look(LayerName.NORMAL_LAYER, LayerName.NORMAL_FS_LAYER));
  }

  // The engine's own steps

  resetVisibility() {
    this.isVisible = true;
    this.opacity = 1;
    this.showNormal();
  }

  setNormal() {
    this.state = SymbolState.normal;
    this.showNormal();
  }

  startStopping() {
    this.state = SymbolState.stopping;
    const look = this.look(LayerName.NORMAL_STOPING_LAYER, LayerName.NORMAL_STOPING_FS_LAYER);
    this.show(look);
    look?.start(true);
  }

  /** Shows the normal look after `startStopping`; a symbol that stops in a way of its own keeps its look. */
  endStopping() {
    if (this.state === SymbolState.stopping) this.showNormal();
  }

  setStopped() {
    this.state = SymbolState.stopped;
  }

  setActive() {
    this.state = SymbolState.active;
    this.show(this.layers.get(LayerName.ACTIVE_LAYER) ?? null);
  }

  /** Starts the animation of the look that shows. */
  animate() {
    for (const layer of this.layers.values()) if (layer.isActive) layer.start(true);
  }

  loadActive() {
    this.layers.get(LayerName.ACTIVE_LAYER)?.load();
  }

  // What a symbol goes through on the reels; its client object may change each step

  /** Starts to spin. */
  leave(roll: number) {
    this.step("ResetVisibility", () => this.resetVisibility());
    this.call("StartSpin", roll);
  }

  /** Stops in the window. */
  land() {
    this.step("StopingStart", () => this.startStopping());
    this.playStopSound();
    this.step("EndStoppingAnim", () => this.endStopping());
    this.step("SetStoppedState", () => this.setStopped());
  }

  /** Becomes part of a win. */
  win() {
    this.step("LoadActive", () => this.loadActive());
    this.step("SetActiveState", () => this.setActive());
    this.step("StartActiveState", () => this.animate());
  }

  private playStopSound() {
    const [own = 0] = this.stopSounds.keys();
    const [id] = this.call("_GetStopSoundIntertal", own) ?? [own];
    const file = this.stopSounds.get(id);
    if (file) this.addChild(Object.assign(new EngineSound(this.world), { file, isAutoDelete: true }));
  }
}
