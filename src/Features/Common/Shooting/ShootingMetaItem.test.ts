import { afterEach, beforeEach, expect, it, test, vi } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CUser } from "#Common/CUser";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { InboxSkuDelegate } from "#Common/SkuDelegates/InboxSkuDelegate";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { ShootingDelegatesRegistory } from "#Common/SkuDelegates/ShootingDelegatesRegistory";
import { ShootingSkuDelegate } from "#Common/SkuDelegates/ShootingSkuDelegate";
import { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";
import { ProcessingMarketing } from "#Features/Common/ProcessingMarketing";
import { DefaultShootingConfig, ShootingConfig } from "#Features/Common/Shooting/ShootingConfig";
import { ShootingMetaItem } from "#Features/Common/Shooting/ShootingMetaItem";
import { ShootingMetaItemParams, ShootingResourceType } from "#Features/Common/Shooting/ShootingMetaItemParams";
import { topPanelArt } from "#headless/art/topPanel";
import { MainScreen } from "#headless/lobby/MainScreen";
import { Configuration } from "#headless/network/Configuration";
import { host } from "#headless/testing";

const root = CCasinoSceneManager.Get();
const events: string[] = [];
const delegates = new Map<string, TestDelegate>();

/** Its flights end when the test calls `land` or `fail`, or when their parent is deleted. */
class TestDelegate extends ShootingSkuDelegate {
  land!: () => void;
  fail!: () => void;

  constructor(private readonly name: string) {
    super();
  }

  override isSupported() {
    return true;
  }

  override shooting(_data: unknown, _params: unknown, _start: unknown, _type: unknown, parent: CNode | null): JPromise {
    events.push(this.name);
    if (this.name === "broken") throw new Error("no flight");
    const flight = new CNode();
    (parent ?? root).AddChild(flight);
    return new JPromise(this, (resolve, reject) => {
      this.land = () => flight.Delete();
      this.fail = reject;
      flight.SetOnDeleteHandler(root, () => {
        events.push(this.name.toUpperCase());
        resolve();
      });
    });
  }
}

const SKUS = ["a", "b", "c", "broken"];
const INBOX_SKU = 20;
const OLD_SKU = 30;

class Gift extends InboxSkuDelegate {
  override Supports(type: string) {
    return type === "GIFT";
  }
}

host.art(topPanelArt);
InboxSkuDelegatesRegistry.Get().Register(INBOX_SKU, new Gift());

let owner: CNode;
beforeEach(() => {
  events.length = 0;
  owner = new CNode();
  root.AddChild(owner);
  for (const [index, name] of SKUS.entries()) {
    const delegate = new TestDelegate(name);
    delegates.set(name, delegate);
    ShootingDelegatesRegistory.Get().Register(index + 1, delegate, owner);
  }
});
afterEach(() => {
  if (owner.proxy) owner.Delete();
});

const reward = (skuId: number, skuData: object | null = {}) => ({
  data: new SkuAssetResolveData(skuId, skuData as any, String(skuId)),
  startGlobalPosition: [0, 0] as [number, number],
});
const [a, b, c, broken] = SKUS.map((_, index) => reward(index + 1)) as [any, any, any, any];
const land = (name: string) => delegates.get(name)!.land();

function queue(groups: any[], params: ShootingMetaItemParams | null = null, parent = owner) {
  const flights = new ShootingMetaItem(parent, params);
  for (const group of groups) flights.add(group);
  flights.onShootingEnd.AddEventListener(root, () => events.push("end"));
  return flights;
}

it("flies group after group, the rewards of one together", () => {
  const flights = queue([[a, b], c]);
  flights.shooting();
  const node = flights.shootingNode!;
  expect(events).toEqual(["a", "b"]);
  land("b");
  land("a");
  expect(events).toEqual(["a", "b", "B", "A", "c"]);
  land("c");
  expect(events.slice(-2)).toEqual(["C", "end"]);
  expect([node.proxy, flights.shootingNode]).toEqual([null, null]);
});

it("ends inside the call when nothing can fly", () => {
  queue([[reward(0), reward(5, null), { data: null }, { ...a, startGlobalPosition: null }], []]).shooting();
  expect(events).toEqual(["end"]);
});

it("flies the other rewards, and the next groups, when one fails", () => {
  const flights = queue([[broken, a, b], c]);
  flights.onShootingStart.AddEventListener(root, ({ skuId }) => {
    if (skuId === 2) throw new Error("no listener");
  });
  flights.shooting();
  expect(events).toEqual(["broken", "a", "b", "c"]);
  for (const name of ["c", "b"]) land(name);
  flights.add(c);
  for (const name of ["a", "c"]) land(name);
  expect(events.slice(4)).toEqual(["C", "B", "A", "c", "C", "end"]);
  const complaints = [
    "A callback of a promise failed: Error: no flight",
    "A flight failed: Error: no flight",
    "A listener failed: Error: no listener",
  ];
  expect(host.errorLog.splice(0)).toEqual(complaints);
});

it("ends once when a subclass starts all flights by the same function", () => {
  const flights = queue([[a, b], c]);
  const landings: (() => void)[] = [];
  const fly = () => new JPromise(root, (resolve) => landings.push(resolve));
  vi.spyOn(flights, "getShootingPromise").mockReturnValue(fly);
  flights.shooting();
  for (const landing of landings) landing();
  expect([landings.length, events]).toEqual([3, ["end"]]);
});

it("adds coins that can't fly, also when a delegate fails before its flight", () => {
  vi.spyOn(delegates.get("a")!, "isSupported").mockImplementation(() => {
    throw new Error("no wings");
  });
  const coins = reward(eKezBundleId.Coins, null);
  coins.data.amount = 500;
  const before = CUser.Get().GetBalance();
  queue([[a, b, coins]]).shooting();
  land("b");
  expect([events, CUser.Get().GetBalance() - before]).toEqual([["b", "B", "end"], 500]);
  expect(host.errorLog.splice(0)).toEqual([expect.stringContaining("no wings")]);
});

it("goes on when the feature of a flying reward goes", () => {
  const feature = new CNode();
  ShootingDelegatesRegistory.Get().Register(50, new TestDelegate("gone"), feature);
  queue([reward(50), a]).shooting();
  feature.Delete();
  expect(events).toEqual(["gone", "a"]);
});

test.each([
  ["is skipped", (flights: ShootingMetaItem) => flights.skip(), ["a", "b", "A", "B", "end"]],
  [
    "lost its screen",
    ({ parent }: ShootingMetaItem) => {
      parent.Delete();
      for (const name of ["a", "b"]) land(name);
    },
    ["a", "b", "A", "B"],
  ],
  [
    "loses its screen while a subclass pauses after a failure",
    (flights: ShootingMetaItem) => {
      vi.spyOn(flights, "shootingQueue").mockReturnValue();
      delegates.get("a")!.fail();
      flights.parent.Delete();
      for (const name of ["a", "b"]) land(name);
    },
    ["a", "b", "A", "B"],
  ],
])("doesn't fly what waits when it %s, but adds the coins", (_why, end, expected) => {
  const coins = reward(eKezBundleId.Coins);
  coins.data.amount = 500;
  const before = CUser.Get().GetBalance();
  const flights = queue([[a, b], c, coins], null, new CNode());
  flights.shooting();
  end(flights);
  expect([events, CUser.Get().GetBalance() - before]).toEqual([expected, 500]);
});

test.each([
  ["", [[a, b], c], ["a", "b"]],
  [" after one has failed", [[broken, a, b]], ["broken", "a", "b"]],
])("lets flights land when the screen that started them has closed%s", (_when, groups, started) => {
  const screen = new CNode();
  const flights = queue(groups, null, screen);
  flights.shooting();
  const node = flights.shootingNode!;
  screen.Delete();
  land("a");
  expect(node.IsDelete()).toBe(false);
  land("b");
  expect([events, node.proxy]).toEqual([[...started, "A", "B"], null]);
});

it("flies all rewards of a group also when the first flight closes the screen", () => {
  const screen = new CNode();
  vi.spyOn(delegates.get("a")!, "shooting").mockImplementation(() => {
    screen.Delete();
    return JPromise.resolve(root);
  });
  const flights = queue([[a, b]], null, screen);
  flights.shooting();
  expect([events, flights.shootingNode?.IsDelete()]).toEqual([["b"], false]);
  land("b");
  expect(flights.shootingNode).toBeNull();
});

it("keeps the flights for the finish delay, and gives a new run a node of its own", () => {
  const params = new ShootingMetaItemParams();
  params.finishDelay = 1;
  const flights = queue([a], params);
  flights.shooting();
  const node = flights.shootingNode!;
  land("a");
  expect(events.at(-1)).toBe("end");
  host.advance(0.5);
  flights.add(b);
  flights.shooting();
  host.advance(0.6);
  expect([node.proxy, events.at(-1)]).toEqual([null, "b"]);
  expect(flights.shootingNode!.IsDelete()).toBe(false);
  land("b");
  host.advance(1.1);
});

it("leaves rewards without a delegate to the marketing handlers, and doesn't wait for them", () => {
  class Handler extends ProcessingMarketing {
    override ProcessFeatureShootingMetaItem({ skuId }: any) {
      events.push(`old ${skuId}`);
      return 5;
    }
  }
  const handler = new Handler();
  queue([reward(OLD_SKU)]).shooting();
  expect(events).toEqual(["old 30", "end"]);
  handler.Unsubscribe();
});

test.each([
  ["particles", ShootingResourceType.Pyro, 0.5],
  ["a composition", ShootingResourceType.Player, 2],
  ["a composition without art", ShootingResourceType.Player, 0],
  ["a large composition, which has no way there", ShootingResourceType.BigAnimation, 0],
])("flies %s into the inbox", (name, type, seconds) => {
  host.get(MainScreen).buildTopPanel();
  host.art({ "Data/gift": { duration: 2, events: { flyStart: 1, flyEnd: 1.6 } } });
  const path = name.endsWith("art") ? "Data/missing.xae" : "Data/gift.xae";
  const params = new ShootingMetaItemParams("gift.pyro", 0.5);
  params.playerAnimationParams = {
    path,
    placeholderName: "",
    textLabelName: "",
    iconSize: "",
    eventsName: { start: "flyStart", end: "flyEnd" },
  };
  const flights = queue([[reward(INBOX_SKU, { deliveryTypeId: 2 }), reward(1, { deliveryTypeId: 2 })]], params);
  flights.onShootingStart.AddEventListener(root, ({ skuId }) => events.push(`start ${skuId}`));
  flights.shooting(type);
  if (seconds) {
    host.advance(seconds - 0.1);
    expect(events).toEqual(["start 20"]);
    host.advance(0.2);
  }
  expect(events).toEqual(["start 20", "end"]);
});

it("goes on without a top panel", () => {
  host.get(MainScreen).topPanel?.delete();
  queue([reward(INBOX_SKU, { deliveryTypeId: 2 }), a]).shooting();
  expect(events).toEqual(["a"]);
});

it("takes the configuration of the servers, and never drops it", () => {
  const { variations } = host.get(Configuration);
  const told: unknown[] = [];
  ShootingConfig.init();
  for (const data of [
    { isActivated: false, skuIds: [1] },
    { isActivated: true, skuIds: [1, 2] },
    { isActivated: true, skuIds: [] },
    { isActivated: false },
    null,
  ]) {
    variations.deliver("shooting_config", data);
    told.push(ShootingConfig.config);
  }
  const [inbox, both] = [{ default: "2" }, { default: "2", 1: [1, 2] }];
  expect(told).toEqual([null, both, inbox, inbox, inbox]);
  expect(DefaultShootingConfig.Get()).toBe(ShootingConfig);

  // The client calls `init` again after a reload of the code: then only the newer listener is called.
  ShootingConfig.init();
  const applied = vi.spyOn(ShootingConfig, "applyConfig");
  variations.deliver("shooting_config", { isActivated: true, skuIds: [1] });
  expect(applied).toHaveBeenCalledTimes(1);
});
