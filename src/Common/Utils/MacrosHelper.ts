import { engine } from "#engine";

/** Texts whose placeholders the engine fills. */
export class MacrosHelper {
  static ProcessCommonPlaceholders(paramName: string): string {
    return engine.JsMacrosHelper_ProcessCommonPlaceholders(paramName);
  }

  static ProcessKezOfferPlaceholders(input: string, offerBody: object): string {
    return engine.JsMacrosHelper_ProcessKezOfferPlaceholders(input, JSON.stringify(offerBody));
  }
}
