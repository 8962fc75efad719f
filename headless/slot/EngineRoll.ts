import { EngineSprite } from "../scene/EngineSprite";
import type { EngineSymbol } from "./EngineSymbol";

/** One reel. Its cells are counted from the top; the one at -1 lies just above the window. */
export class EngineRoll extends EngineSprite {
  index = 0;
  isEnabled = true;
  isSpinning = false;
  isStopping = false;
  /** The place in the order in which the reels stop. */
  stopIndex = 0;
  timeCoefficient = 1;
  readonly elements = new EngineSprite(this.world);

  /** From the cell at -1 on. */
  private cells: (EngineSymbol | null)[] = [];

  constructor(...args: ConstructorParameters<typeof EngineSprite>) {
    super(...args);
    this.addChild(this.elements);
  }

  /** The number of cells in the window. */
  get cellCount(): number {
    return Math.max(0, this.cells.length - 1);
  }

  element(position: number): EngineSymbol | null {
    return this.cells[position + 1] ?? null;
  }

  /** The symbols in the window and above it, from the top. */
  get symbols(): EngineSymbol[] {
    return this.cells.filter((symbol) => symbol !== null);
  }

  /** Takes the symbol into a cell; the one that was there goes. */
  place(position: number, symbol: EngineSymbol) {
    const old = this.element(position);
    if (old === symbol) return;
    this.cells[position + 1] = symbol;
    symbol.roll = this.index;
    symbol.cell = position;
    this.elements.addChild(symbol);
    if (old && !old.isShared) old.delete();
  }

  replace(old: EngineSymbol, symbol: EngineSymbol) {
    const place = this.cells.indexOf(old);
    if (place >= 0) this.place(place - 1, symbol);
  }
}
