import type { SettingValue } from "#engine/file";

/** The small values that the application keeps from one start to the next. */
export class Settings {
  values = new Map<string, SettingValue>();

  /** Goes on with the settings of an earlier start of the application. */
  takeOver(earlier: Settings) {
    this.values = earlier.values;
  }
}
