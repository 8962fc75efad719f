import { engine } from "#engine";

/** Has the engine fill in the placeholders of texts. */
export class MacrosHelper {
  static ProcessCommonPlaceholders(paramName: string): string {
    return engine.JsMacrosHelper_ProcessCommonPlaceholders(paramName);
  }

  static ProcessKezOfferPlaceholders(input: string, offerBody: object): string {
    return engine.JsMacrosHelper_ProcessKezOfferPlaceholders(input, JSON.stringify(offerBody));
  }
}
