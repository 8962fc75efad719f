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
