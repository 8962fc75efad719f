/** The symbols that run by on the reels: several sequences, each with one strip of ids per reel. */
export class SymbolSequences {
  all: number[][][] = [];
  current = 0;
  /** How far each reel has turned its strip. */
  places: number[] = [];

  private readonly saved = new Map<string, number[][][]>();

  get strips(): number[][] {
    return this.all[this.current] ?? [];
  }

  set(sequences: unknown) {
    this.all = isSequences(sequences) ? sequences : [];
    this.use(0);
  }

  use(index: number) {
    this.current = index;
    this.places = this.strips.map(() => 0);
  }

  /** The id that stands `position` cells below the reel's place. */
  at(reel: number, position: number): number {
    const strip = this.strips[reel] ?? [];
    const place = (this.places[reel] ?? 0) + position;
    return strip[((place % strip.length) + strip.length) % strip.length] ?? -1;
  }

  turn(reel: number, steps: number) {
    this.places[reel] = (this.places[reel] ?? 0) + steps;
  }

  /** Returns the places on a reel's strip where these symbols first lie one below the other, or an empty list. */
  find(reel: number, ids: number[]): number[] {
    const strip = this.strips[reel] ?? [];
    const start = strip.findIndex((_, from) => ids.every((id, step) => strip[(from + step) % strip.length] === id));
    return start < 0 ? [] : ids.map((_, step) => (start + step) % strip.length);
  }

  save(name: string) {
    this.saved.set(name, structuredClone(this.all));
  }

  restore(name: string) {
    const saved = this.saved.get(name);
    if (saved) this.set(structuredClone(saved));
  }
}

function isSequences(value: unknown): value is number[][][] {
  return Array.isArray(value) && value.every((strips) => Array.isArray(strips) && strips.every(Array.isArray));
}
