import { expect, it, vi } from "vitest";
import { engine } from "#engine";
import { balanceBarArt } from "#headless/art/balanceBars";
import { controlPanelArt } from "#headless/art/controlPanel";
import { coralReef, coralReefArt } from "#headless/art/coralReef";
import { coinFlightArt } from "#headless/art/flights";
import { gemBalanceArt } from "#headless/art/gemBalance";
import { inboxArt } from "#headless/art/inbox";
import { lobbyArt } from "#headless/art/lobby";
import { miniSettingsArt } from "#headless/art/miniSettings";
import { promotionArt } from "#headless/art/promotions";
import { purchasePopupArt } from "#headless/art/purchasePopups";
import { topPanelArt } from "#headless/art/topPanel";
import { callClient } from "#headless/callClient";
import { Currencies, GEMS } from "#headless/commerce/Currencies";
import { Store } from "#headless/commerce/Store";
import { stockStore, storeOption } from "#headless/commerce/stockStore";
import { Features } from "#headless/features/Features";
import { InboxServer } from "#headless/inbox/InboxServer";
import { MainScreen } from "#headless/lobby/MainScreen";
import { PushMessages } from "#headless/network/PushMessages";
import { Server } from "#headless/network/Server";
import { LoginProcess } from "#headless/player/LoginProcess";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { LoadingActivity } from "#headless/popups/LoadingActivity";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { Promotions } from "#headless/promotions/Promotions";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { SlotServer } from "#headless/slot/SlotServer";
import { host } from "#headless/testing";
import { RandomSource } from "#headless/utilities/RandomSource";
import { buildForTest } from "./buildForTest";
import { loadClient, startClient } from "./builtClient";
import { Screen } from "./Screen";

const folder = await buildForTest();

const { world } = host;
const { root } = world;
const screen = host.get(MainScreen);
const machines = host.get(SlotMachines);
const popups = host.get(PopupQueue);
const loading = host.get(LoadingActivity);
const features = host.get(Features);
const player = host.get(PlayerAccount);
const random = host.get(RandomSource);
const happens = (percent: number) => random.whole(1, 100) <= percent;
const pick = <T>(list: readonly T[]): T | undefined => list[random.whole(0, list.length - 1)];

const FEATURES = [16, 21, 42];
const [COINS, GEM_PACK] = [1600001, 1600067];
const gift = (envelopeId: string, id: number) => ({
  envelopeId,
  type: 1,
  body: { skuList: [{ id, data: { amount: 50 } }] },
});
let isOffline = false;

/** Art and servers for everything that the player may open. */
function prepare() {
  host.art({ ...lobbyArt, ...topPanelArt, ...miniSettingsArt, ...controlPanelArt, ...coralReefArt, ...inboxArt });
  host.art({ ...promotionArt, ...purchasePopupArt, ...balanceBarArt, ...gemBalanceArt, ...coinFlightArt });
  stockStore(host);
  host.get(Currencies).setBalance(GEMS, 100);
  const lose = () => (isOffline ? { failure: "no connection" as const } : undefined);
  for (const method of ["GET", "POST", "DELETE"] as const) host.get(Server).answer(method, "", lose);
}

/** Large frames, since such a journey takes long. */
function wait(seconds: number) {
  for (const end = world.now + seconds; world.now < end; ) host.frame(0.1);
}

const press = () => pick(new Screen(world).buttons)?.press();

/** What else the player does, and what happens to him. */
const events: (() => unknown)[] = [
  () => screen.pressBack(),
  () => root.turn(!root.isLandscape),
  () => screen.lobby!.isTouchable && screen.lobby!.openGame(coralReef),
  () => machines.game?.panel?.isTouchable && machines.game.panel.pressSpin(),
  () => host.get(SlotServer).results.push({ win: 5000, freeSpins: happens(30) ? 2 : 0 }),
  () => root.raise(engine.EVENT_OPEN_CASHIER),
  () => callClient(world, "FeatureMessageManager", "SendMessage", "Inbox", '{ "command": 0 }', ""),
  () => {
    const envelopes = [gift("coins", COINS), gift("gems", GEM_PACK), { envelopeId: "message", type: 2 }];
    host.get(InboxServer).put({ id: "mail", envelopes });
    host.get(PushMessages).push("inbox.checkEnvelopes", {});
  },
  () => {
    const { ePT_Login } = engine.ePromoTrigger;
    const offerData = { offerId: "offer", triggerId: 8, timeToFinishInSec: 100 };
    const options = [storeOption(1, { coins: 500 }), storeOption(2, { coins: 900, gems: 5 })];
    const data = { promo_id: 1, promo_trigger: ePT_Login, offerData, paymentPage: { pageId: 6, options } };
    host.get(Promotions).offers.set(ePT_Login, { path: "Data/Promo/offer.xae", data });
    host.get(Promotions).show(ePT_Login);
  },
  () => host.get(Store).script.push({ outcome: happens(50) ? "cancelled" : "deferred", delay: random.real(0, 3) }),
  () => {
    isOffline = true;
    world.later(() => (isOffline = false), 3);
  },
  () => new LoginProcess(world).authenticate(),
  () => {
    const id = pick(FEATURES)!;
    features.delete(id);
    features.start(id);
  },
];

/** The player has had enough, and closes whatever is open until he is back in the lobby. */
function goHome() {
  const isHome = () => !machines.scene && !popups.top && !loading.count && screen.lobby!.isTouchable;
  const leave = () => {
    if (isHome()) return true;
    if (happens(50)) screen.pressBack();
    else if (popups.top) press();
    else screen.topPanel!.lobbyButtons[0]?.press();
    return false;
  };
  do {
    host.until(leave, 0.1);
    wait(3);
  } while (!isHome());
}

it("lets the player find home with all that is his, wherever he goes and whatever happens", {
  timeout: 300_000,
}, () => {
  prepare();
  loadClient(folder);
  startClient(host);
  for (const id of FEATURES) features.start(id);
  const takeOver = vi.spyOn(MainScreen.prototype, "showServerBalance");

  for (let round = 1; round <= 120; round++) {
    // A few kinds of events at a time lead further than all of them together.
    const some = [1, 2, 3, 4].map(() => pick(events)!);
    for (let left = 15; left; left--) {
      if (happens(50)) press();
      else pick(some)!();
      if (happens(70)) wait(random.real(0, 1));
    }
    if (round === 50) loadClient(folder);
    goHome();
    // Coins may have been in the air when the engine took over a balance that had them already.
    if (takeOver.mock.calls.length) screen.refreshPlayer();
    takeOver.mockClear();
    const { balance, serverBalance } = player;
    expect([round, balance, loading.surplusRemovals, root.scenes.isPaused]).toEqual([round, serverBalance, 0, false]);
  }
});
