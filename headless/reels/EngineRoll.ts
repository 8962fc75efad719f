import type { ReelCalls } from "#engine/client";
import type { Player } from "../compositions/Player";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";
import type { EngineSymbol } from "./EngineSymbol";

/** Seconds from the stop of one reel to that of the next, and what they are multiplied with. */
const PACE = { spinTime: 0.1, timeCoefficient: 1 };

/** The size of a cell. */
export const CELL = [100, 100] as const;

/** One reel. Its cells are counted from the top; the one at -1 lies just above the window. */
export class EngineRoll extends EngineSprite {
  declare readonly client: ClientObjects<ReelCalls>;
  index = 0;
  isEnabled = true;
  isSpinning = false;
  /** The place in the order in which the reels stop. */
  stopIndex = 0;
  pace = { ...PACE };
  readonly elements = new EngineSprite(this.world);

  /** The effect for a reel that may complete a bonus: the machine's own, and one that a feature puts in its place. */
  slotFire: Player | null = null;
  featuredSlotFire: Player | null = null;

  /** The symbols, from the cell at -1 on. */
  private cells: (EngineSymbol | null)[] = [null];
  private readonly drawLayers = new Map<number, EngineSprite>();

  constructor(world: World) {
    super(world);
    this.addChild(this.elements);
  }

  /** The number of cells in the window. */
  get rows(): number {
    return this.cells.length - 1;
  }

  element(position: number): EngineSymbol | null {
    return this.cells[position + 1] ?? null;
  }

  /** The symbols in the window, from the top. */
  get symbols(): EngineSymbol[] {
    return this.cells.slice(1).filter((symbol) => symbol !== null);
  }

  /** Gives the window `count` cells, and discards the symbols below it. */
  resize(count: number) {
    for (const symbol of this.cells.slice(count + 1)) if (symbol) discard(symbol);
    this.cells = Array.from({ length: count + 1 }, (_, place) => this.cells[place] ?? null);
    this.size = [CELL[0], CELL[1] * count];
  }

  /** Puts the symbol into a cell, and discards the one that was there. */
  place(position: number, symbol: EngineSymbol) {
    const old = this.element(position);
    if (old === symbol) return;
    this.cells[position + 1] = symbol;
    symbol.roll = this.index;
    symbol.cell = position;
    symbol.position = [0, -position * CELL[1]];
    this.elements.addChild(symbol);
    symbol.call("SetRoll", this.index);
    if (old) discard(old);
  }

  replace(old: EngineSymbol, symbol: EngineSymbol) {
    const place = this.cells.indexOf(old);
    if (place >= 0) this.place(place - 1, symbol);
  }

  /** One of the numbered layers over the symbols, made when it is first asked for. */
  drawLayer(index: number): EngineSprite | null {
    if (index < 0) return null;
    const layer = this.drawLayers.get(index) ?? new EngineSprite(this.world);
    this.drawLayers.set(index, layer);
    if (!layer.parent) this.addChild(layer, index + 1);
    return layer;
  }

  // Spinning

  spin() {
    this.isSpinning = this.isEnabled;
  }

  stopped() {
    this.isSpinning = false;
    this.showSlotFire(false);
  }

  showSlotFire(isShown: boolean) {
    const player = this.featuredSlotFire ?? this.slotFire;
    if (!player) return;
    player.isActive = isShown;
    if (isShown) player.replay();
  }

  /** Sets the pace of the reel back to `PACE`. */
  reset() {
    this.pace = { ...PACE };
  }
}

/** Deletes a symbol, unless it is a blank: many cells share one. */
function discard(symbol: EngineSymbol) {
  if (!symbol.isShared) symbol.delete();
}
