import type { RandomSource } from "#headless/utilities/RandomSource";

/** Decides what is left to chance, in the same way for the same seed. */
export class Chance {
  constructor(private readonly source: RandomSource) {}

  happens(percent: number): boolean {
    return this.source.whole(1, 100) <= percent;
  }

  pick<T>(list: readonly T[]): T | undefined {
    return list[this.source.whole(0, list.length - 1)];
  }

  between(min: number, max: number): number {
    return this.source.real(min, max);
  }
}
