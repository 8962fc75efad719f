import { readJson } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";

/** The base addresses of the storefront's services. */
export interface KezEndpoints {
  offersService: string;
  paymentPageService: string;
  assetsService: string;
}

/** The engine's client of the storefront. */
export class KezManager {
  /** Null when the engine has none. */
  static GetEndpoints(): KezEndpoints | null {
    const text = engine.JsKezManager_GetEndpoints();
    return readJson(text, (failure) => `GetEndpoints failed to parse json. error: ${failure}`);
  }
}
