/*
 * Plays the whole popup on made-up art, with a clock that the tests move by hand, and checks which
 * rewards fly, which coins reach the balance, and that the popup closes. `show` builds a popup
 * from a list of rewards, `press` uses its buttons, and the `sky` list records each start and
 * landing in order. The delegates, the art and the top panel are set up once and shared, while
 * `sky`, the params and the popup are new for each test.
 */
import { beforeEach, describe, expect, it, test, vi } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { PlayerBalance } from "#Common/PlayerBalance";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { InboxSkuDelegate } from "#Common/SkuDelegates/InboxSkuDelegate";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { ShootingDelegatesRegistory } from "#Common/SkuDelegates/ShootingDelegatesRegistory";
import { ShootingSkuDelegate } from "#Common/SkuDelegates/ShootingSkuDelegate";
import { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { CNode } from "#CorvelFramework/CNode";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { JPromise } from "#CorvelFramework/JPromise";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { engine } from "#engine";
import { RewardType } from "#Features/Common/Generic/GenericRewardConstants";
import { RewardsTypeData } from "#Features/Common/Generic/GenericRewardData";
import { RewardsContainerComponent } from "#Features/Common/Generic/WinRewardPopup/Components/RewardsContainerComponent";
import { WinRewardShootingComponent } from "#Features/Common/Generic/WinRewardPopup/Components/WinRewardShootingComponent";
import { WinRewardPopup } from "#Features/Common/Generic/WinRewardPopup/WinRewardPopup";
import { WinRewardPopupCustomizeParams } from "#Features/Common/Generic/WinRewardPopup/WinRewardPopupCustomizeParams";
import { topPanelArt } from "#headless/art/topPanel";
import { winRewardPopupArt } from "#headless/art/winRewardPopup";
import { Environment } from "#headless/environment/Environment";
import { MainScreen } from "#headless/lobby/MainScreen";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { host } from "#headless/testing";

const root = CCasinoSceneManager.Get();
const { Coins, CurrencyGems } = eKezBundleId;
const { Regular, VIP, Zyphor } = RewardType;

host.art({ ...winRewardPopupArt, ...topPanelArt });
host.get(MainScreen).buildTopPanel();

/** The amounts that fly, and a dot for each one that has landed. */
let sky: (number | ".")[];

/** Flies for a second. */
class Flight extends ShootingSkuDelegate {
  /**
   * Takes every reward, so that each single flight ends up in `sky`.
   */
  override isSupported() {
    return true;
  }

  /**
   * The flight lasts as long as its node. It lands when the second is over or when the node is
   * deleted earlier, for example with its parent, and both ways add the dot and fulfil the
   * promise. It credits nothing, so a changed balance in these tests comes from the popup.
   */
  override shooting({ amount }: any, _params: any, _start: any, _type: any, parent: CNode | null): JPromise {
    sky.push(amount);
    const node = new CNode();
    parent!.AddChild(node);
    node.AddAction(ACTION_WAIT_AND_RUN_EVENT(1, node, () => node.Delete()));
    return new JPromise(root, (resolve) => {
      node.SetOnDeleteHandler(root, () => {
        sky.push(".");
        resolve();
      });
    });
  }
}

class Gift extends InboxSkuDelegate {
  override Supports(type: string) {
    return type === "GIFT";
  }
}

const flight = new Flight();
for (const skuId of [Coins, CurrencyGems, 1, 2, 3, 4, 5]) ShootingDelegatesRegistory.Get().Register(skuId, flight);
// SKU 9 has a delegate for the inbox and none for flights.
InboxSkuDelegatesRegistry.Get().Register(9, new Gift());

type Rewards = [skuId: number, amount: number, type?: RewardType][];

function collect(rewards: Rewards): RewardsTypeData {
  const collection = new RewardsTypeData();
  for (const [skuId, amount, type] of rewards) {
    const data = new SkuAssetResolveData(skuId, { amount, deliveryTypeId: skuId === 9 ? 2 : 1 }, String(skuId));
    data.amount = amount;
    collection.addElement(data, type);
  }
  return collection;
}

let params: WinRewardPopupCustomizeParams;
let popup: WinRewardPopup;
// The function returned here runs after each test. It closes a popup that is still open and gives
// it time to go, so that it can't disturb the next test.
beforeEach(() => {
  sky = [];
  params = new WinRewardPopupCustomizeParams();
  params.shootingParams.singleShootingPath = "Data/win_flight.xae";
  return () => {
    if (popup.proxy) popup.OnClose();
    host.advance(0.1);
  };
});

/**
 * `prepare` gets the popup before it is added to the screen, for settings that must be there when
 * it opens.
 */
function show(rewards: Rewards, path = "Data/win_popup.xae", prepare = (_popup: WinRewardPopup) => {}) {
  popup = new WinRewardPopup(path, collect(rewards), params);
  prepare(popup);
  root.AddPopUp(popup);
  host.advance(0.1);
}

const grid = () => popup.components.get("RewardsContainerComponent") as RewardsContainerComponent;
const shown = () => grid().rewardsItem.map(({ data }) => data!.amount);
const state = () => popup.resource!.FirstAEPlayer("ae_popup")!.GetLoopPoint()!.GetName();
const press = (name: string) => host.press(popup.resource!.FirstButton(name));
/**
 * The amount equals the SKU, so `singles(2)` is [[1, 1], [2, 2]], and a number in `sky` tells
 * which reward flew.
 */
const singles = (count: number) => Array.from({ length: count }, (_, at): Rewards[number] => [at + 1, at + 1]);

describe("the states of the popup", () => {
  it("shows each type of rewards that has a state, and passes over those without rewards", () => {
    show([
      [1, 1],
      [Coins, 100],
      [Coins, 50],
      [2, 2, Zyphor],
      [Coins, 30, Zyphor],
      [Coins, 20, Zyphor],
    ]);
    // The two amounts of regular coins are added up, 100 and 50 to 150, and the coins come first
    // although they were added second.
    expect([state(), shown()]).toEqual([Regular, [150, 1]]);
    // The first press disables the button, so the second has no effect.
    expect([press("btn_collect"), press("btn_collect")]).toEqual([true, false]);
    host.advance(3.5);
    expect([sky, state(), shown()]).toEqual([[150, ".", 1, "."], Zyphor, [50, 2]]);
    // There is no button in this state.
    host.advance(3);
    // Still the four entries of the first state: the second one hasn't started its flights yet.
    expect(sky.length).toBe(4);
    host.advance(5);
    expect([sky.slice(4), popup.proxy]).toEqual([[50, ".", 2, "."], null]);
  });

  it("shows rewards without a state in the first one", () => {
    // A player without loop points.
    params.aePopupName = "ae_collect";
    // All types share one state here. The gems add up to 6, and the VIP coins lead as coins do
    // elsewhere.
    show([
      [CurrencyGems, 5, Zyphor],
      [3, 3],
      [CurrencyGems, 1],
      [Coins, 7, VIP],
    ]);
    expect(shown()).toEqual([7, 6, 3]);
  });

  it("starts with the first type that there is, and closes after the last", () => {
    show([[1, 1, VIP]]);
    expect([state(), shown(), press("btn_collect")]).toEqual([Regular, [1], true]);
    host.advance(5);
    expect([sky, popup.proxy]).toEqual([[1, "."], null]);
  });

  it("plays out to its end, also when it is hidden again meanwhile", () => {
    show(singles(1));
    // The second call comes half a second into the closing. The popup is still there at 0.9
    // seconds and gone at 1.4, so the call neither cuts the closing short nor stops it.
    popup.hide();
    host.advance(0.5);
    popup.hide();
    host.advance(0.4);
    expect(popup.proxy).not.toBeNull();
    host.advance(0.5);
    expect(popup.proxy).toBeNull();
  });

  it.each<[string, Rewards, string]>([
    ["without rewards", [], "Data/win_popup.xae"],
    ["without its art", singles(1), "Data/missing.xae"],
  ])("doesn't keep the screen %s", (_case, rewards, path) => {
    show(rewards, path);
    host.advance(2);
    expect(popup.proxy).toBeNull();
  });
});

it("lets a subclass build the screen and the grid, and closes when they can't be built", () => {
  class Grid extends RewardsContainerComponent {}
  class Win extends WinRewardPopup {
    /**
     * Replaces the usual building of the screen, so it has to set both `resource` and `statesAll`
     * itself.
     */
    override createPopup() {
      this.resource = new CAEPlayer(this.path);
      this.GetLayerPopUp().AddChild(this.resource);
      this.statesAll = [Regular, VIP];
    }
    override fillRewardsContainer(state: RewardType) {
      // The regular state works and its reward flies. The failure comes with the second state,
      // when the popup is already open, and must close it.
      if (state === VIP) throw new Error("no grid");
      const { rewardsParams } = this.customizeParams;
      const player = this.resource!.FirstAEPlayer(rewardsParams.aeRewardsName)!;
      const grid = new Grid(player, this.currentStateRewards, state, rewardsParams);
      grid.init();
      // The key isn't the usual one, so the `grid` helper can't be used in this test.
      this.components.set("Grid", grid);
    }
  }
  const rewards = collect([
    [1, 1],
    [2, 2, VIP],
  ]);
  popup = new Win("Data/win_popup.xae", rewards, params);
  root.AddPopUp(popup);
  host.advance(0.1);
  press("btn_collect");
  host.advance(5);
  expect([sky, popup.proxy]).toEqual([[1, "."], null]);
  // `splice(0)` also empties the log, so the expected error doesn't stay in it.
  expect(host.errorLog.splice(0).at(-1)).toContain("no grid");
});

it.each(["onCollect", "onShootingEnd", "clear", "shootingExclude"])("closes when a subclass fails in %s", (step) => {
  class Win extends WinRewardPopup {}
  const fail = () => {
    throw new Error("another team's mistake");
  };
  // A getter that throws fails as soon as the name is read, which works for methods and for
  // properties such as `shootingExclude`. It sits on the prototype of the subclass, so
  // `WinRewardPopup` itself is unchanged.
  Object.defineProperty(Win.prototype, step, { get: fail });
  popup = new Win("Data/win_popup.xae", collect([[1, 1]]), params);
  root.AddPopUp(popup);
  host.advance(0.1);
  // Some of these failures may have closed the popup before there is a button to press.
  if (popup.proxy) press("btn_collect");
  host.advance(5);
  expect(popup.proxy).toBe(null);
});

describe("the grid", () => {
  const coinsLabel = () => grid().playerCoins!.FirstFontLabel("amount_current")!;
  // Returns the number of cells in each visible line, and the size of the last cell. The block of
  // the coins has no "meta" layer and counts as undefined.
  const sizes = () => {
    const lines = grid().dBoxContainer.GetDboxItems();
    const cells = lines.filter((line) => line.GetActive()).map((line) => line.FirstLayer("meta")?.GetDboxItems());
    const size = grid().rewardsItem.at(-1)!._resource!.FirstAEPlayer("ae_item")!.GetLoopPoint()!.GetName();
    return [cells.map((line) => line?.length), size];
  };

  // Ten cells make lines of 8 and 2. The size is named after the number of cells, but stops at
  // "9", and is "coins" whenever the coins have their own block.
  test.each<[Rewards, unknown[], string]>([
    [[...singles(10), [Coins, 100]], [undefined, 8, 2], "coins"],
    [singles(10), [8, 2], "9"],
    [singles(3), [3], "3"],
  ])("has the coins apart, and cells whose size depends on how many there are", (rewards, cells, size) => {
    show(rewards);
    expect(sizes()).toEqual([cells, size]);
  });

  it("marks rewards of another type, and regular ones on a VIP platform", () => {
    host.get(Environment).webPlatformId = CCommon.Get().VIP_PLATFORMS_IDS[0]!;
    const marks = host.record("JsAECompitem_ActivateState");
    const coins = host.record("JsAELayer_ActivateState");
    show([[Coins, 1], ...singles(2)]);
    // The coins are filled first and turn the current type of the grid into VIP. All three regular
    // rewards then differ from it: the two cells are marked through their compositions, the coins
    // through their layer.
    expect([marks.map(([, name]) => name), coins.map(([, name]) => name)]).toEqual([[Regular, Regular], [Regular]]);
    host.get(Environment).webPlatformId = 0;
  });

  // Does what an `onCollect` of another module might do: it runs flights of its own over the grid
  // and hides the popup at their end.
  const collectAsModule = () => {
    const { resource, shootingMetaItemParams, currentStateRewards } = popup;
    const flights = new WinRewardShootingComponent(resource!, shootingMetaItemParams, params.shootingParams, grid());
    flights.onShootingEndEvent.AddEventListener(popup, () => popup.hide());
    flights.startShooting([[Coins]], [], currentStateRewards);
  };
  const collectOwnRecords = () => {
    // The new record reads its values from the old one but keeps writes to itself, so a change to
    // the item's amount no longer shows in the record that the popup holds.
    for (const item of grid().rewardsItem) item._data = Object.create(item._data);
    collectAsModule();
  };
  test.each<[string, string, unknown[], (() => void)?]>([
    ["they fly", "Data/win_flight.xae", [500, "."]],
    ["a module lets them fly", "Data/win_flight.xae", [500, "."], collectAsModule],
    ["its items have records of their own", "Data/win_flight.xae", [500, "."], collectOwnRecords],
    ["without flights, others add them", "", []],
  ])("coins that still count are collected as a whole: %s", (_case, path, flown, onCollect) => {
    const account = host.get(PlayerAccount);
    const before = account.balance;
    params.shootingParams.singleShootingPath = path;
    show([[Coins, 100]]);
    // The second update arrives while the first still counts, and half a second later the label is
    // between 300 and 500.
    for (const amount of [300, 500]) {
      popup.updateCoinsReward(amount);
      host.advance(0.5);
    }
    const counted = shown()[0]!;
    expect([counted > 300, counted < 500]).toEqual([true, true]);
    if (onCollect) popup.onCollect = onCollect;
    if (path) press("btn_collect");
    else popup.OnClose();
    host.advance(5);
    // The full 500 flies, not the number that the label had reached. The balance stays as it was
    // because the test's flight credits nothing.
    expect([account.balance - before, sky, popup.proxy]).toEqual([0, flown, null]);
  });

  const collectGemsFirst = () => {
    // Puts a group without any rewards here before the coins, so that they wait for their turn
    // while the updates arrive.
    vi.spyOn(popup, "shootingQueue", "get").mockReturnValue([[CurrencyGems], [Coins]]);
    press("btn_collect");
  };
  // In the first case the updates come before the press, so 500 fly and nothing is left to add. In
  // the others 100 are already on their way, and the remaining 400 go straight to the balance.
  test.each<[string, number[], () => unknown, number]>([
    ["in labels that count by themselves", [300, 500], () => coinsLabel().Delete(), 500],
    ["when they are about to fly", [300, 500], () => press("btn_collect"), 100],
    ["when others fly before them", [300, 500], collectGemsFirst, 100],
  ])("coins that come to 500 are 500 for the player: %s", (_case, amounts, prepare, flying) => {
    const account = host.get(PlayerAccount);
    const before = account.balance;
    show([[Coins, 100]]);
    prepare();
    for (const amount of amounts) popup.updateCoinsReward(amount);
    press("btn_collect");
    host.advance(5);
    expect([sky, account.balance - before]).toEqual([[flying, "."], 500 - flying]);
    // The popup is deleted by now.
    popup.updateCoinsReward(600);
    // The late update adds just the 100 by which 600 exceeds the 500 from before.
    expect([account.balance - before, PlayerBalance.isAwaitingCoins]).toEqual([600 - flying, false]);
  });
});

describe("the flights", () => {
  // The order is mixed on purpose: gems before coins, and SKU 4 in front of both.
  const all: Rewards = [[4, 4], [CurrencyGems, 50], ...singles(3), [Coins, 100]];
  const collectAll = (rewards: Rewards, seconds = 3.5) => {
    show(rewards);
    press("btn_collect");
    host.advance(seconds);
  };

  it("flies currencies first, all others after them", () => {
    collectAll(all);
    // Coins and gems start together, and the others start only after both have landed. Those keep
    // the order in which they were collected.
    expect(sky).toEqual([100, 50, ".", ".", 4, 1, 2, 3, ".", ".", ".", "."]);
  });

  // The coins have a group of their own and fly alone in both cases. The five others go into the
  // inbox as one, which doesn't pass through `Flight` and leaves no entry in `sky`. If the art for
  // that is missing, they fly one by one.
  test.each([
    ["Data/win_flight_all.xae", [100, "."], 1],
    ["Data/missing.xae", [100, ".", 1, 2, 3, 4, 5, ".", ".", ".", ".", "."], 0],
  ])("flies many rewards as one, if there is art for it: %s", (path, flown, count) => {
    params.shootingParams.multiShootingPath = path;
    const players = host.record("JsAEPlayer");
    collectAll([...singles(5), [Coins, 100]]);
    expect([sky, players.filter(([file]) => file === path).length]).toEqual([flown, count]);
    host.advance(3);
    expect(popup.proxy).toBeNull();
  });

  test("many rewards that can't fly as one don't keep the popup", () => {
    params.shootingParams.multiShootingPath = "Data/win_flight_all.xae";
    // The joined flight can't work without the top panel, but the popup has to close all the same.
    // The panel is built again below because the other tests share it.
    host.get(MainScreen).topPanel?.delete();
    collectAll(singles(5), 4);
    expect(popup.proxy).toBeNull();
    host.get(MainScreen).buildTopPanel();
  });

  it("isn't held up by a reward whose flight fails", () => {
    // Each flight fails, in the first group and in the rest. The next step has to start after a
    // failed one, or the popup would stay open.
    const fails = vi.spyOn(flight, "isSupported").mockImplementation(() => {
      throw new Error("no wings");
    });
    collectAll(all, 5);
    fails.mockRestore();
    expect([popup.proxy, host.world.errorLog.at(-1)]).toEqual([null, expect.stringContaining("no wings")]);
  });

  it("collects without flights when there is no art for them", () => {
    // An empty path ends the shooting at once, before anything takes off.
    params.shootingParams.singleShootingPath = "";
    collectAll(all, 2);
    expect([sky, popup.proxy]).toEqual([[], null]);
  });

  // After 0.3 seconds the cells still play their collect animation, so nothing has flown. After
  // 0.8 the currencies are in the air: the skip lands them at once, and the others never start.
  test.each([
    ["what is about to take off doesn't fly", 0.3, []],
    ["what flies ends", 0.8, [100, 50, ".", "."]],
  ])("a skip: %s", (_case, seconds, flown) => {
    collectAll(all, seconds);
    expect(press("btn_skip")).toBe(true);
    host.advance(2);
    expect([sky, popup.proxy]).toEqual([flown, null]);
  });

  // Coins that fly are credited by their delegate, but the one of this test credits nothing.
  test.each<[string, () => unknown, number, unknown[]]>([
    ["nothing keeps them from flying", () => {}, 0, [100, ".", 1, ".", 30, "."]],
    ["they are skipped", () => press("btn_skip"), 100, [30, "."]],
    ["the popup closes as they play out", () => popup.OnClose(), 130, []],
  ])("coins that don't fly are the player's all the same: %s", (_case, end, added, flown) => {
    // A skip credits only the 100 coins of the shown state, and the 30 of the next one fly as
    // usual. Closing the popup credits both, 130, although the second state was never shown.
    const account = host.get(PlayerAccount);
    const before = account.balance;
    collectAll(
      [
        [1, 1],
        [Coins, 100],
        [Coins, 30, Zyphor],
      ],
      0.4,
    );
    end();
    host.advance(10);
    expect([account.balance - before, sky]).toEqual([added, flown]);
  });

  // A path to a missing file differs from an empty one. With the former the popup credits all 130
  // coins itself, whether its own art or that of the flights is missing.
  test.each([
    ["Data/missing.xae", "Data/win_flight.xae", 130],
    ["Data/win_popup.xae", "Data/missing.xae", 130],
    // Without flights, the owner of the popup credits the coins.
    ["Data/win_popup.xae", "", 0],
  ])("nor do they need art: %s with %j", (path, flight, added) => {
    const account = host.get(PlayerAccount);
    const before = account.balance;
    params.shootingParams.singleShootingPath = flight;
    show(
      [
        [Coins, 100],
        [Coins, 30, Zyphor],
      ],
      path,
    );
    if (popup.proxy) press("btn_collect");
    host.advance(10);
    expect([account.balance - before, popup.proxy]).toEqual([added, null]);
  });

  it("tells after each state that something went into the inbox", () => {
    params.notificationParams.notificationPath = "Data/win_notice.xae";
    const players = host.record("JsAEPlayer");
    const notices = () => players.filter(([path]) => path === "Data/win_notice.xae").length;
    collectAll([
      [9, 1],
      [9, 1, VIP],
    ]);
    // The first state is over and has left one notice, and the button works again for the second.
    expect([notices(), press("btn_collect")]).toEqual([1, true]);
    host.advance(4);
    expect([notices(), popup.proxy]).toEqual([2, null]);
  });
});

describe("gifts that burst as the popup opens", () => {
  // A later call for the same type replaces the earlier one, so 1 regular and 9 VIP gifts remain,
  // ten in all.
  const prepare = (made: WinRewardPopup) => {
    made.initGiftsExplosition(3);
    made.initGiftsExplosition(9, VIP);
    made.initGiftsExplosition(1);
  };

  it("stand in lines, and can be skipped until they have played", () => {
    show(singles(1), undefined, prepare);
    const gifts = popup.resource!.FirstAEPlayer("ae_gifts")!;
    const lines = gifts.FirstLayer("gifts")!.GetDboxItems();
    expect(lines.map((line) => line.FirstLayer("gifts_row")!.GetDboxItems().length)).toEqual([8, 2]);
    // The regular gift comes first although its last call was made after that for VIP.
    expect(popup.getStraightGiftsExplosion().slice(0, 2)).toEqual([Regular, VIP]);
    host.advance(0.5);
    expect(press("btn_skip")).toBe(true);
    host.advance(0.1);
    // The skip puts the gifts at their end, 2 seconds, and disables its own button. The rewards
    // can be collected right away.
    expect([gifts.GetCurrentTime(), press("btn_skip"), press("btn_collect")]).toEqual([2, false, true]);
  });

  it("take their skip button along when they have played", () => {
    show(singles(1), undefined, prepare);
    // With the 0.1 seconds from `show` this is just past the end of the gifts.
    host.advance(2.1);
    expect(press("btn_skip")).toBe(false);
  });

  it.each([0, 1])("let the popup close with %s rewards, also when they are skipped then", (count) => {
    show(singles(count), undefined, (made) => made.initGiftsExplosition(3));
    if (count) press("btn_collect");
    // Waits until the popup plays its closing part, so that the skip falls into it.
    host.until(() => popup.resource!.GetCurrentTime() > 1);
    press("btn_skip");
    host.advance(5);
    expect(popup.proxy).toBeNull();
  });
});

it("darkens the page around the game on the web", () => {
  // The header is left alone on any other platform.
  host.replace("OS", engine.OS_EMSCRIPTEN);
  const added = host.record("JsWebHeaderAddFadeSyncSprite");
  const removed = host.record("JsWebHeaderRemoveFadeSyncSprite");
  show(singles(1));
  popup.OnClose();
  host.advance(1);
  // The same layer that was added is removed, and only once, although both the clearing and the
  // deletion of the player lead there.
  expect([added.length, removed]).toEqual([1, added]);
});
