/** Text as one part of an address. Halves of Unicode pairs, which have no place there, are left out. */
export function addressPart(text: unknown): string {
  return encodeURIComponent(String(text).replace(/\p{Surrogate}/gu, ""));
}
