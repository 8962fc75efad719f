/** Sorts the list itself; equal elements keep their order. */
export function stableSort<T>(arr: T[], cmp: (a: T, b: T) => number = naturalOrder): T[] {
  return arr.sort(cmp);
}

function naturalOrder<T>(a: T, b: T): number {
  if (a < b) return -1;
  return a > b ? 1 : 0;
}
