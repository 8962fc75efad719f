import { engine } from "#engine";
import type { SetRecord } from "#servers/albums";

export const MAX_PAGE_COUNT = 22;

/** A pack that the store offers: its type and its price. */
export class PairStore {
  constructor(
    readonly first: number,
    readonly second: number,
  ) {}
}

/** `first` is the id of a card that a pack reveals; `second` is true if the player had the card before. */
export class PackType {
  constructor(
    readonly first: number,
    readonly second: boolean | 0,
  ) {}

  get id(): number {
    return this.first;
  }

  get isDuplicate(): boolean {
    return Boolean(this.second);
  }
}

/** A pack that waits to be opened: `first` is the column in the store whose art opens, `second` has the cards. */
export class ResponsePackDataType {
  constructor(
    readonly first: number,
    readonly second: { sets?: SetRecord[] },
  ) {}

  get id(): number {
    return this.first;
  }

  get data(): { sets?: SetRecord[] } {
    return this.second;
  }
}

/** Has the engine's mini challenge show what the player has won in it. */
export function MiniGloomdexChallengeStartShowWinAnimation() {
  engine.JsMiniGloomdexChallengeStartShowWinAnimation();
}
