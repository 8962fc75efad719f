/** Draws all random numbers of the engine: the same ones in every run with the same `seed`. A test can set them. */
export class RandomSource {
  private readonly scripted: number[] = [];
  /** The start of the sequence of random numbers: another seed makes another run. */
  seed = 1;

  /** The next draws return exactly these numbers. */
  script(...answers: number[]) {
    this.scripted.push(...answers);
  }

  whole(min: number, max: number): number {
    return this.scripted.shift() ?? Math.min(max, min + Math.floor(this.next() * (max - min + 1)));
  }

  real(min: number, max: number): number {
    return this.scripted.shift() ?? min + this.next() * (max - min);
  }

  /** A linear congruential generator: from 0 up to 1. */
  private next(): number {
    this.seed = (this.seed * 48271) % 0x7fffffff;
    return this.seed / 0x7fffffff;
  }
}
