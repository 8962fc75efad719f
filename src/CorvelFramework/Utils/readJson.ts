import { engine } from "#engine";

/** The value of a JSON text from outside. What can't be read counts as null and leaves the complaint in the log. */
export function readJson(text: string | null | undefined, complaint?: (failure: unknown) => string): any {
  if (!text) return null;
  try {
    return JSON.parse(text);
  } catch (failure) {
    if (complaint) engine.LOG(complaint(failure));
    return null;
  }
}

/** For `JSON.parse`: leaves out the empty entries of lists, which nobody can read. */
export function withoutGaps(_key: string, value: unknown): unknown {
  return Array.isArray(value) ? value.filter((entry) => entry !== null) : value;
}
