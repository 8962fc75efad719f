/*
 * Checks which balance bar a flight of tokens goes to, which number that bar counts from, and when
 * the callback runs. `fly` starts a flight through the service and reads back the JSON that
 * reaches the engine, so the tests compare what the engine gets. The bar depends on shared state:
 * whether a lobby exists, the device and the layout.
 */
import { expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CKivSubscriptionService } from "#Common/KivSubscription/CKivSubscriptionService";
import { CURRENCY_ID_ZYPHOR } from "#Common/Purchases/CurrencyIds";
import { engine } from "#engine";
import { lobbyArt } from "#headless/art/lobby";
import { Currencies } from "#headless/commerce/Currencies";
import { Environment } from "#headless/environment/Environment";
import { MainScreen } from "#headless/lobby/MainScreen";
import { host } from "#headless/testing";

const FOLDER = "Data/Graphics/Subscription/";
const account = host.get(Currencies).account(CURRENCY_ID_ZYPHOR);
host.art(lobbyArt);

/** Starts a flight, and returns the parameters of the balance bar that it goes to. */
function fly(...rest: [screenTop?: boolean, fromValue?: number, value?: number]) {
  const played = host.record("JsShootingInBalanceBar_Play");
  CKivSubscriptionService.ProcessShooting([10, 20], ...rest);
  expect(played[0]?.[1]).toEqual([10, 20]);
  return JSON.parse(played[0]?.[2] as string);
}

it("counts on top from the balance where there is no lobby, and asks for the new balance", () => {
  // The two balances differ, so that 70 shows the balance known at the start and 95 the answer to
  // the update.
  Object.assign(account, { known: 70, server: 95 });
  const top = { customBalanceBar: `${FOLDER}zyphor_update.xae`, currencyID: CURRENCY_ID_ZYPHOR };
  // A `fromValue` of 0 counts as not given, so the bar starts from the balance of 70; 250 is taken
  // as it is.
  expect(fly(false, 0, 25)).toMatchObject({ ...top, fromCoins: 70, coinsToAdd: 25, useBalanceBarTruePosition: false });
  expect(fly(true, 250)).toMatchObject({ ...top, fromCoins: 250 });
  host.frame();
  expect(account.known).toBe(95);
});

it("goes to the widget of the lobby in the layout that is shown", () => {
  host.get(MainScreen).buildLobby();
  const end = (x: number) => ({ customEndPointX: x, customEndPointY: 40, useBalanceBarTruePosition: true });
  expect(fly()).toMatchObject({ ...end(-300), customBalanceBar: `${FOLDER}zyphor_widget_update_iphone.xae` });
  host.replace("IPhone", false);
  expect(fly().customBalanceBar).toBe(`${FOLDER}zyphor_widget_update_ipad.xae`);
  // The web layout needs both changes: another OS or the mobile interface alone would still choose
  // the mobile panel.
  host.replace("OS", engine.OS_EMSCRIPTEN);
  host.get(Environment).isMobileUi = false;
  expect(fly()).toMatchObject({ ...end(-500), customBalanceBar: `${FOLDER}zyphor_widget_update_web.xae` });
  const top = `${FOLDER}zyphor_update.xae`;
  expect(fly(true).customBalanceBar).toBe(top);
  // Older art has no place for the widget.
  host.replace("JsGraphicsLoaderFirstLayer", () => null);
  // Without the place, `aimAtWidget` gives up before it changes the bar, so the true position
  // stays off.
  expect(fly()).toMatchObject({ customBalanceBar: top, useBalanceBarTruePosition: false });
});

it("calls back when the flight is over and gone", () => {
  const flown = () => CCasinoSceneManager.Get().GetSubNodeByName("flight");
  const created = host.record("JsShootingInBalanceBar");
  const calls: unknown[] = [];
  host.advance(2);
  // Looks the flight up at the moment of the call: a single null shows one call, made after the
  // flight was deleted.
  CKivSubscriptionService.ProcessShooting([0, 0], true, 0, 5, 1, () => calls.push(flown()));
  CCasinoSceneManager.Get().GetChildren().at(-1)!.SetName("flight");
  expect(JSON.parse(created[0]![0])).toMatchObject({ duration: 1, coinInterval: 0.1, flyType: "RandomizeShootingFly" });
  host.advance(0.9);
  expect([flown() !== null, calls]).toEqual([true, []]);
  host.advance(0.2);
  expect(calls).toEqual([null]);
});
