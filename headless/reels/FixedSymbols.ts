import type { Vector } from "#engine";
import { EngineSprite } from "../scene/EngineSprite";
import type { EngineGame } from "../slot/EngineGame";
import type { EngineSymbol } from "./EngineSymbol";

/** Keeps copies of symbols in place over the reels. */
export class FixedSymbols extends EngineSprite {
  game: EngineGame | null = null;
  rolls = 0;
  rows = 0;
  /** The positions of the cells, by reel and cell. */
  places: Vector[][] | null = null;
  /** The copies, by reel and cell. */
  private readonly symbols = new Map<string, EngineSymbol>();

  at(roll: number, cell: number): EngineSymbol | null {
    return this.symbols.get(`${roll} ${cell}`) ?? null;
  }

  get count(): number {
    return this.symbols.size;
  }

  /** Puts a copy of `symbol` into the cell; without one, a copy of the symbol in that cell of the reels. */
  fix(roll: number, cell: number, replaces = false, usesPlaces = false, symbol = this.onReels(roll, cell)) {
    const isFree = roll < this.rolls && cell < this.rows && (replaces || !this.at(roll, cell));
    if (!isFree || !symbol) return;
    const copy = symbol.copyForReel();
    this.remove(roll, cell);
    this.symbols.set(`${roll} ${cell}`, copy);
    copy.roll = roll;
    copy.cell = cell;
    const reel = this.game?.reels?.rolls[roll];
    const place = reel ? this.toLocal(reel.toGlobal(symbol.position)) : symbol.position;
    copy.position = (usesPlaces && this.places?.[roll]?.[cell]) || place;
    this.addChild(copy);
    copy.call("SetRoll", roll);
  }

  remove(roll: number, cell: number) {
    this.at(roll, cell)?.delete();
    this.symbols.delete(`${roll} ${cell}`);
  }

  clear() {
    for (const symbol of this.symbols.values()) symbol.delete();
    this.symbols.clear();
  }

  /** Shows or hides the copy in a cell; -1 stands for all reels, or for all cells. */
  show(isShown: boolean, roll: number, cell: number) {
    for (const symbol of this.symbols.values()) {
      if ([-1, symbol.roll].includes(roll) && [-1, symbol.cell].includes(cell)) symbol.isVisible = isShown;
    }
  }

  /** Notes the present positions of the reels' cells in `places`, unless that is filled; `isForced` renews it. */
  findPlaces(isForced: boolean): boolean {
    if (this.places && !isForced) return false;
    const rolls = this.game?.reels?.rolls ?? [];
    this.places = rolls.map((roll) => roll.symbols.map(({ position }) => this.toLocal(roll.toGlobal(position))));
    return true;
  }

  private onReels(roll: number, cell: number): EngineSymbol | null {
    return this.game?.reels?.rolls[roll]?.element(cell) ?? null;
  }
}
