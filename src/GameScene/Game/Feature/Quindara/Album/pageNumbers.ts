/** The number of the last page: pages count from 1 in what the server says and in file names. */
export const MAX_PAGE_COUNT = 24;

/** How many pages an album has. The last album has fewer. */
export const ALBUM_SIZE = 5;

/** The album that a page belongs to, from 1. */
export function albumOf(page: number): number {
  return Math.floor((page - 1) / ALBUM_SIZE) + 1;
}
