import { engine } from "#engine";
import type { CompositionSettings } from "#engine/compositionSettings";

/** An element whose settings cannot be read counts as one without any, for which engines may answer with null. */
export function readSettings(text: string): CompositionSettings {
  try {
    return JSON.parse(text) ?? {};
  } catch (error) {
    engine.LOG(`JS AELayer GetSettings error ${error}`);
    return {};
  }
}
