/** The engine's client of the storefront, which sells payment pages and personal offers. */
export interface StorefrontOperations {
  /** The addresses of the storefront's services as JSON text; nothing while there is no storefront. */
  JsKezManager_GetEndpoints(): string | null;
}
