import { engine } from "#engine";
import type { CompositionSettings } from "#engine/compositionSettings";

/** Reads the settings of an element. Returns an empty record for null, and for a text that can't be read. */
export function readSettings(text: string): CompositionSettings {
  try {
    return JSON.parse(text) ?? {};
  } catch (error) {
    engine.LOG(`JS AELayer GetSettings error ${error}`);
    return {};
  }
}
