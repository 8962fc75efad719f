import { CSprite } from "#CorvelFramework/CSprite";
import { CFile } from "#CorvelFramework/File/CFile";
import { readJson } from "#CorvelFramework/Utils/readJson";
import type { AlbumPage } from "#GameScene/Game/Feature/Albums/AlbumPage";
import { albumIn, type CardsConfig } from "#GameScene/Game/Feature/Albums/albumRecords";
import type { AlbumRecord, PotRecord, SetRecord, StorePackRecord } from "#servers/albums";

const GROUP_SIZE = 5;

/** The pages of an album that has only some of the server's pages, or an order of its own. */
export interface PagesConfig {
  /** For each page of the album, the server's number of that page, but counted from 0. */
  sequence: number[];
  number_in_group: number;
}

/** A record. A machine without a game class of the client hands it over as JSON text. */
export type RecordOrText<T> = T | string;

export function readRecord<T extends AlbumRecord>(data: RecordOrText<T>): T {
  return typeof data === "string" ? (albumIn<T>(readJson(data)) ?? ({} as T)) : data;
}

/** What the album knows: the player's cards on its pages, the coins of the album, and the packs that they buy. */
export abstract class AlbumCards extends CSprite {
  /** The folder of the art, with a slash at its end. */
  m_root_path = "";
  m_pages: AlbumPage[] = [];
  /** By page: true if the server's latest sets had new cards for it, and the player hasn't turned to it since. */
  m_pagesCardStatus: Record<number, boolean> = {};
  /** The server's numbers of the pages, for an album with an order of its own. */
  m_pagesSet?: number[];
  m_pagesConfig: PagesConfig | null = null;
  m_coins = 0;
  m_lastVersion = 0;
  m_pack_store: StorePackRecord[] | null = null;
  m_cards_config: CardsConfig | null = null;
  /** Set while a bonus of the album waits to be played. */
  m_needToRestoreFS: unknown = false;

  // Pages and groups

  GetSequencePages(): PagesConfig | null {
    return this.m_pagesConfig;
  }

  /** Returns the album's number of a page for the server's number; both are counted from 1. */
  GetPageFromSequence(page: number): number {
    const index = this.m_pagesConfig?.sequence.indexOf(page - 1) ?? -1;
    return index < 0 ? page : index + 1;
  }

  /** The index in `m_pages` for the server's number of a page; the album may have no page there. */
  #indexOfPage(page: number): number {
    return this.m_pagesSet ? this.m_pagesSet.indexOf(page) : page - 1;
  }

  get #groupSize(): number {
    return this.m_pagesConfig?.number_in_group ?? GROUP_SIZE;
  }

  /** The group of a page. Groups are counted from 1, pages from 0. */
  protected groupOf(page: number): number {
    return Math.floor(page / this.#groupSize) + 1;
  }

  /** The first page with new cards in a group, else the group's first page. */
  protected pageToShow(group: number): number {
    const first = (group - 1) * this.#groupSize;
    const pages = Array.from({ length: this.#groupSize }, (_, index) => first + index);
    return pages.find((page) => this.m_pages[page] && this.m_pagesCardStatus[page]) ?? first;
  }

  // Cards

  Parse(data: RecordOrText<AlbumRecord>) {
    const record = readRecord(data);
    const { playBonus = false, lastVersion, cardPackStore, packs } = record;
    this.m_needToRestoreFS = playBonus;
    if (typeof lastVersion === "number") this.m_lastVersion = lastVersion;
    this.m_pack_store = cardPackStore ?? this.m_pack_store;
    for (const source of packs ?? [record]) this.ParseSets(source);
  }

  ParseSets(data: RecordOrText<Pick<AlbumRecord, "sets">>) {
    const { sets } = readRecord(data);
    if (!sets) return;
    this.m_pagesCardStatus = {};
    this.parseChangedSets(sets);
  }

  protected parseChangedSets(sets: SetRecord[]) {
    for (const set of sets) {
      const index = this.#indexOfPage(Math.floor(set.id / 10));
      if (this.m_pages[index]?.ParseSet(set)) this.m_pagesCardStatus[index] = true;
    }
  }

  GetNewCardsAmount(): number {
    return this.m_pages.reduce((count, page) => count + page.GetNewCardsAmount(), 0);
  }

  GetCountDuplicateInSet(setId: number): number {
    const page = this.GetPageFromSequence(Math.floor(setId / 10));
    return this.m_pages[page - 1]?.GetCountDuplicateBySet(setId % 10) ?? 0;
  }

  /** Reads the descriptions of the cards if their file is there. */
  CreateCardsConfig() {
    const file = new CFile(`${this.m_root_path}cards.json`);
    if (!this.m_cards_config && file.IsExist()) this.m_cards_config = readJson(file.Read());
  }

  // Coins, versions, the bonus

  ParsePots(data: RecordOrText<PotRecord>) {
    const { collected }: PotRecord = typeof data === "string" ? (readJson(data) ?? {}) : data;
    this.m_coins = collected ?? this.m_coins;
  }

  /** Whether the album has enough coins for a pack. */
  IsOpenCardStore(): boolean {
    return (this.m_pack_store ?? []).some(({ price }) => this.m_coins >= price);
  }

  GetLastVersion(): number {
    return this.m_lastVersion;
  }

  FakeLastVersion() {
    this.m_lastVersion++;
  }

  NeedToRestoreBonus(): unknown {
    return this.m_needToRestoreFS;
  }

  SetNeedToRestoreBonus(value: unknown) {
    this.m_needToRestoreFS = value;
  }
}
