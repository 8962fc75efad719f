import { readJson } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";
import type { SettingValue } from "#engine/file";

/** Small values that survive a restart of the application, each under a key of its own. */
export class CConfig {
  /** A list is a vector of two or a colour of four numbers. */
  static SetValue(key: string, value: SettingValue) {
    if (Array.isArray(value) && value.length !== 2 && value.length !== 4) {
      throw new TypeError("Cannot set value with unsupported elements amount. Required 2 for vec2 or 4 for sColor");
    }
    engine.JsConfigSetValue(key, value);
  }

  /** `kind` is a member of `eConfigType`. An object that was never set, or was cut short, reads as null. */
  static GetValue(key: string, kind: number): any {
    const value = engine.JsConfigGetValue(key, kind);
    return kind === engine.eConfigType.eCT_object ? readJson(value as string) : value;
  }

  static SetTimeValue(key: string, value: number) {
    engine.JsConfigSetTimeValue(key, value);
  }

  static SetObject(key: string, value: unknown) {
    engine.JsConfigSetObject(key, JSON.stringify(value));
  }

  static EraseValue(key: string) {
    engine.JsConfigEraseValue(key);
  }
}
