import { engine } from "#engine";
import type { SetRecord } from "#GameScene/Game/Feature/Albums/albumRecords";

export const MAX_PAGE_COUNT = 22;

/** A pack that the store offers: its type and its price. */
export class PairStore {
  constructor(
    readonly first: number,
    readonly second: number,
  ) {}
}

/** A card that a pack reveals, with whether the player had it before; or the type of the pack that opens, with 0. */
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

/** A pack that waits to be opened: its type and its cards. */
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

/** Asks the engine's mini challenge to show what it has won. */
export function MiniGloomdexChallengeStartShowWinAnimation() {
  engine.JsMiniGloomdexChallengeStartShowWinAnimation();
}
