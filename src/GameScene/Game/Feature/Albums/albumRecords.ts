import { isRecord, recordsIn } from "#CorvelFramework/Utils/records";

// What the server sends

export interface CardRecord {
  id: number;
  quantity: number;
  /** "new" until the player has looked at the card. */
  status: string;
  /** In a pack: one of `LabelTextID_...`. */
  label_id?: number;
}

export interface SetRecord {
  /** The page's number times 10, plus the number of the set on its page. */
  id: number;
  completed: boolean;
  cards: CardRecord[];
}

/** The coins of the album. */
export interface CoinRecord {
  collected: number;
  /** The most that the meter can hold. */
  total?: number | null;
}

/** The coins of the album as a pot of the machine, which may leave out what hasn't changed. */
export type PotRecord = Partial<CoinRecord>;

/** Something that the player has won with cards; see `Reward`. */
export interface AlbumRewardRecord {
  source_id: number;
  source_type: number;
  type: number;
  value: number;
  additionalwin?: number;
  bonusid?: number;
  quantity?: number;
}

/** A pack that was bought for money. */
export interface PaidPackRecord {
  id: number;
  sets?: SetRecord[];
}

/** A pack that the card store offers. */
export interface StorePackRecord {
  packTypeId: number;
  price: number;
}

/** The album's entry among the features of a machine and of a spin, and the result of an album command. */
export interface AlbumRecord {
  lastVersion?: number;
  newCards?: number;
  sets?: SetRecord[];
  rewards?: AlbumRewardRecord[];

  rewardGameId?: number;
  /** The server's numbers of the pages, in the order of this album. */
  pagesSet?: number[];
  cardPackStore?: StorePackRecord[] | null;
  /** Set while a bonus of the album waits to be played. */
  playBonus?: unknown;
  /** The page that the player saw last, counted from 1. Only the second album has it. */
  lastVisitedPage?: number;

  gdCoin?: CoinRecord;
  actualBalance?: number;
  /** The sets that a command has changed. */
  diff?: SetRecord[];
  packs?: PaidPackRecord[];
}

/** What is known of a card. Its rarity is called "rare" in the first album, "type" in the second, and names art. */
export interface CardEntry {
  name: string;
  text?: unknown;
  rare?: string;
  type?: string;
}

/** What is known of each card, by its id. */
export type CardsConfig = Record<string, CardEntry>;

/** Returns an album's record without the entries that aren't as described above; null when there is no record. */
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
