import { engine } from "#engine";

/** Parses JSON text from outside. Returns null if there is none, or if it can't be read, which logs the `complaint`. */
export function readJson(
  text: string | null | undefined,
  complaint?: (failure: unknown) => string,
  reviver?: typeof withoutGaps,
): any {
  if (!text) return null;
  try {
    return JSON.parse(text, reviver);
  } catch (failure) {
    if (complaint) engine.LOG(complaint(failure));
    return null;
  }
}

/** A reviver for `JSON.parse` that leaves null out of lists of records: their readers expect only records. */
export function withoutGaps(_key: string, value: unknown): unknown {
  if (!Array.isArray(value)) return value;
  const entries = value.filter((entry) => entry !== null);
  return entries.every((entry) => typeof entry === "object") ? entries : value;
}
