import { engine } from "#engine";

/** The engine's flow for purchases outside of the platform store. */
export class ExternalPurchaseModule {
  static IsInitialized(): boolean {
    return engine.JsExternalPurchaseModule_IsInitialized();
  }

  static IsFlowActive(): boolean {
    return engine.JsExternalPurchaseModule_IsFlowActive();
  }

  static IsToggleEnabled(): boolean {
    return engine.JsExternalPurchaseModule_IsToggleEnabled();
  }
}
