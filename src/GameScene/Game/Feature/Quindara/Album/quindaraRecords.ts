import type { AlbumRecord, StorePackRecord } from "#GameScene/Game/Feature/Albums/albumRecords";

/** A pack for coins of the album, with its price while the market has a sale. */
export interface MarketPackRecord extends StorePackRecord {
  discountPrice?: number;
}

/** The album's entry among the features of a machine and of a spin, and the result of an album command. */
export interface QuindaraRecord extends AlbumRecord {
  cardPackStore?: MarketPackRecord[] | null;
  /** True while the market has a sale. */
  isDiscount?: boolean;
}
