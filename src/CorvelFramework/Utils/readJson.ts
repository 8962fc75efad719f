import { engine } from "#engine";

/** The value of a JSON text from outside. What can't be read counts as null and leaves the complaint in the log. */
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

/** For `JSON.parse`: leaves the empty entries out of lists of records, where nobody can read them. */
export function withoutGaps(_key: string, value: unknown): unknown {
  if (!Array.isArray(value)) return value;
  const entries = value.filter((entry) => entry !== null);
  return entries.every((entry) => typeof entry === "object") ? entries : value;
}
