import { isRecord, recordsIn } from "#CorvelFramework/Utils/records";
import type { AlbumRecord, PaidPackRecord, SetRecord } from "#servers/albums";

/** What is known of a card. Its rarity is called "rare" in the first album, "type" in the second, and names art. */
export interface CardEntry {
  name: string;
  text?: unknown;
  rare?: string;
  type?: string;
}

/** What is known of each card, by its id. */
export type CardsConfig = Record<string, CardEntry>;

/** Returns an album's record without the entries that aren't as its type says; null when there is no record. */
export function albumIn<T extends AlbumRecord>(answer: unknown): T | null {
  if (!isRecord(answer)) return null;
  const { sets, diff, packs, rewards, cardPackStore, gdCoin } = answer;
  const readable: AlbumRecord = {
    ...answer,
    sets: setsIn(sets),
    diff: setsIn(diff),
    packs: listIn<PaidPackRecord>(packs)?.map((pack) => ({ ...pack, sets: setsIn(pack.sets) })),
    rewards: listIn(rewards),
    cardPackStore: listIn(cardPackStore),
    gdCoin: typeof gdCoin?.collected === "number" ? gdCoin : undefined,
  };
  return readable as T;
}

function setsIn(list: unknown): SetRecord[] | undefined {
  return listIn<SetRecord>(list)?.map((set) => ({ ...set, cards: recordsIn(set.cards) }));
}

/** Undefined when there is no list, which means something else than an empty one. */
function listIn<T>(list: unknown): T[] | undefined {
  return Array.isArray(list) ? recordsIn<T>(list) : undefined;
}

// Values in the records, and what the album keeps of them

export const STATE_NEW = "new";

/** Values of `label_id`: the card has brought a bonus, or completed its set or its page. */
export const LabelTextID_BonusPrize = 1;
export const LabelTextID_SetCompleted = 2;
export const LabelTextID_PageCompleted = 3;

export class Card {
  m_id = 0;
  m_quantity = 0;
  m_status = "";
}

// biome-ignore lint/suspicious/noShadowRestrictedNames: the name by which the album knows its card sets
export class Set {
  /** The number of the set on its page, from 0 to 9. */
  m_id = 0;
  m_iscompleted = false;
  m_cards: Card[] = [];
}
