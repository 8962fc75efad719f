/** Encodes text as one part of an address. Leaves out lone surrogates, which can't be encoded. */
export function addressPart(text: unknown): string {
  return encodeURIComponent(String(text).replace(/\p{Surrogate}/gu, ""));
}
