/*
 * Registers the currencies, then makes payments and collects the commands that reach the second
 * currency's feature. With no balance a payment leads to the shop, if the currency has one; with
 * enough it leads to a balance update.
 */
import { expect, it } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { FeatureConfig } from "#Features/Base/FeatureConfig";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";
import { SC_FEATURE_NAME, secondCurrencyProtocolCode } from "#Features/FMMProtocols/SecondCurrencyProtocol";
import { Currencies } from "#headless/commerce/Currencies";
import { host } from "#headless/testing";

it("lets the engine open the shop of a currency and refresh its balance", () => {
  const commands: number[] = [];
  FeatureMessageManager.Subscribe(SC_FEATURE_NAME, new CNode(), ({ command }) => commands.push(command));
  FeatureConfig.RegisterFeatureItems();
  const currencies = host.get(Currencies);
  const pay = (currencyId: number) => {
    const offerText = JSON.stringify({ currencyId, cost: 5, bundle: [] });
    currencies.pay({ offerText, showsPopup: false, reportsRestored: false });
    host.advance(0.1);
    // Empties the list, so that each call returns just the commands of its own payment.
    return commands.splice(0);
  };
  const { OPEN_GEMSHOP, UPDATE_BALANCE } = secondCurrencyProtocolCode;
  // The cost of 5 isn't covered yet. Currency 10003 is registered without a shop, so no command is
  // sent for it.
  expect([pay(10000), pay(10003)]).toEqual([[OPEN_GEMSHOP], []]);
  for (const id of currencies.features.keys()) currencies.setBalance(id, 5);
  expect([pay(10000), pay(10003)]).toEqual([[UPDATE_BALANCE], [UPDATE_BALANCE]]);
  expect([...currencies.features.keys()]).toEqual([10000, 10001, 10002, 10003]);
});
