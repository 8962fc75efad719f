import type { SetRecord } from "#servers/albums";

/** A pack that the market offers. `id` is its column: the first four cost coins of the album, the others money. */
export class CardPack {
  constructor(
    readonly id: number,
    readonly price = 0,
    readonly discountPrice = 0,
    /** How many packs the player gets at once. */
    readonly amount = 1,
    readonly isPurchasedByMoney = false,
  ) {}
}

/** A card that a pack reveals. */
export class Card {
  constructor(
    readonly id: number,
    readonly isDuplicate = false,
  ) {}
}

/** A pack that waits to be opened: `id` is the column whose art opens, `data` has the cards. */
export class ResponsePackData {
  constructor(
    readonly id: number,
    readonly data: { sets?: SetRecord[] },
  ) {}
}

/** The values of `label_id`: what the server says of a card in a pack. */
export const LABEL_TEXT_ID = Object.freeze({ DUPLICATE: 1, SET_COMPLETED: 2, PAGE_COMPLETED: 3 });
