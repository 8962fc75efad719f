import type { SettingValue } from "#engine/file";

/** The small values that the application keeps from one start to the next. */
export class Settings {
  values = new Map<string, SettingValue>();

  /** Replaces the settings by those of an earlier start of the application. */
  takeOver(earlier: Settings) {
    this.values = earlier.values;
  }
}
