/** Loads the whole client, as an engine does before it loads machines and features. */
export async function loadClient() {
  await import("#JsEntryPoint");
  await import("#Features/CustomFeatures/Cashier/CashierFeature");
  await import("#Features/CustomFeatures/Inbox/main/InboxFeature");
  await import("#Features/CustomFeatures/SecondCurrency/SecondCurrencyFeature");
}
