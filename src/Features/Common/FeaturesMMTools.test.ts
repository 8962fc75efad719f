/*
 * Runs the bridge's questions against small handlers whose hooks a test replaces, with a host
 * standing in for the engine. Making a handler is enough to subscribe it, so the order in which a
 * test makes handlers is the order in which they are asked. The bridge is shared by the tests, and
 * its handler list is emptied after each one. Purchases and downloads finish only when a test
 * moves the host on by time or by a frame.
 */
import { afterEach, expect, it, vi } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import { FeaturesMMTools } from "#Features/Common/FeaturesMMTools";
import { ProcessingMarketing } from "#Features/Common/ProcessingMarketing";
import { ShootingMetaItemParams } from "#Features/Common/Shooting/ShootingMetaItemParams";
import { Currencies } from "#headless/commerce/Currencies";
import { MarketingTools } from "#headless/features/MarketingTools";
import { host } from "#headless/testing";

const bridge = FeaturesMMTools.Get();

/** A handler with some hooks of its own. */
const handler = (answers: Partial<ProcessingMarketing>) => Object.assign(new ProcessingMarketing(), answers);

/**
 * Breaks a single hook and leaves the others with their base answers, so the same handler can
 * still be asked other questions without a report.
 */
const broken = (name: keyof ProcessingMarketing) => {
  const failing = handler({
    [name]: () => {
      throw new Error("out of order");
    },
  });
  failing.SetName("Wheel");
  return failing;
};

const reward = { skuId: 1, amount: 5 };
/**
 * The leading null checks that entries which are no records are skipped: `offer(1, 2)` gives a
 * bundle of null, SKU 1 and SKU 2, and only the two SKUs reach the handlers.
 */
const offer = (...skuIds: number[]) => JSON.stringify({ bundle: [null, ...skuIds.map((skuId) => ({ skuId }))] });

afterEach(() => {
  // Empties the array in place, because the bridge outlives a test and would otherwise ask the
  // handlers of earlier tests too.
  bridge.m_processingMarketing.length = 0;
});

it("gives neutral answers without a handler that knows better", () => {
  new ProcessingMarketing();
  expect(FeaturesMMTools.IsMMDeeplink("wheel")).toBe(false);
  expect(FeaturesMMTools.GetMMDeeplinkActionName(1)).toBe("");
  expect(FeaturesMMTools.ProcessFeatureBundle(1, {})).toEqual([]);
  expect(FeaturesMMTools.ProcessCustomItem("key")).toEqual([]);
  expect(FeaturesMMTools.ProcessFeatureShootingMetaItem(reward, new ShootingMetaItemParams(), [0, 0])).toBe(0);
  expect(FeaturesMMTools.IsFeatureOverridesTrigger(4)).toBe(false);
  expect(host.log.at(-1)).toBe("ProcessingMarketing.IsFeatureOverridesTrigger no overrides for trigger: 4");
});

it("takes the first answer that says something, and joins custom items", () => {
  const icon = (path: string) => [{ id: "key", path }];
  // This handler comes first with neutral answers. An empty text, an empty list or a duration of 0
  // doesn't end the search, so the next handlers are still asked.
  new ProcessingMarketing();
  handler({ GetDeeplinkActionName: () => "wheel", ProcessCustomItem: () => icon("a") });
  handler({
    GetDeeplinkActionName: () => "album",
    ProcessCustomItem: () => icon("b"),
    ProcessFeatureBundle: () => icon("b"),
    ProcessFeatureShootingMetaItem: () => 2,
  });
  expect(FeaturesMMTools.GetMMDeeplinkActionName(1)).toBe("wheel");
  expect(FeaturesMMTools.ProcessFeatureBundle(1, {})).toEqual(icon("b"));
  expect(FeaturesMMTools.ProcessCustomItem("key")).toEqual([...icon("a"), ...icon("b")]);
  expect(FeaturesMMTools.ProcessFeatureShootingMetaItem(reward, new ShootingMetaItemParams(), [0, 0])).toBe(2);
});

it("reports a handler that fails, and asks the others all the same", () => {
  const reports = host.record("JsSendYwtErrorExtended");
  broken("GetDeeplinkActionName");
  // Clearing the name makes the report leave out its item name part, as the second expected text
  // shows.
  broken("ProcessCustomItem").SetName("");
  handler({ GetDeeplinkActionName: () => "album", ProcessCustomItem: () => [{ id: "a", path: "b" }] });
  expect(FeaturesMMTools.GetMMDeeplinkActionName(105)).toBe("album");
  expect(FeaturesMMTools.ProcessCustomItem("a")).toHaveLength(1);
  const named = " item name : Wheel ,  description : Error: out of order , item class : ProcessingMarketing";
  expect(reports.map(([id, , , , text]) => [id, text])).toEqual([
    [6138, `FeaturesMMTools GetMMDeeplinkActionName actionType=105 error!${named}`],
    [
      6147,
      "FeaturesMMTools ProcessCustomItem error! description : Error: out of order , item class : ProcessingMarketing",
    ],
  ]);

  // This question loops over the handlers without catching, so the error reaches the caller
  // instead of a report.
  broken("IsFeatureOverridesTrigger");
  expect(() => FeaturesMMTools.IsFeatureOverridesTrigger(1)).toThrow("out of order");
});

it("asks those who are there when their turn comes, while handlers come and go", () => {
  const asked: string[] = [];
  // `push` returns the new length, which stays far below 9 here. The hook thus notes its turn and
  // answers false, which passes the question on.
  const leaving = handler({ IsDeeplink: () => asked.push("leaving") > 9 });
  // Making `leaving` has already subscribed it. Emptying the list and subscribing it again below
  // puts it between "first" and "last", so it is removed just before its turn.
  bridge.m_processingMarketing.length = 0;
  handler({
    IsDeeplink: () => {
      leaving.Unsubscribe();
      handler({ IsDeeplink: () => asked.push("new") > 9 });
      return asked.push("first") > 9;
    },
  });
  bridge.SubscribeProcessingMarketing(leaving);
  handler({ IsDeeplink: () => asked.push("last") > 9 });
  FeaturesMMTools.IsMMDeeplink("wheel");
  // The loop runs over a copy of the list, so "new" has to wait for the next question, and it
  // checks that a handler is still subscribed, so "leaving" is skipped.
  expect(asked).toEqual(["first", "last"]);
});

// Each vote lists the answers of the first and the second handler for a SKU. A 1 asks for the
// popup, any other number from 0 up takes the item silently, and -1 leaves it alone. With `{ 1:
// [0, -1] }` SKU 1 is taken and nobody answers 1, so no popup shows; adding `2: [-1, 1]` shows it.
it.each([
  { skuIds: [], votes: {}, shows: true },
  { skuIds: [1, 2], votes: {}, shows: true },
  { skuIds: [1, 2], votes: { 1: [0, -1] }, shows: false },
  { skuIds: [1, 2], votes: { 1: [0, -1], 2: [-1, 1] }, shows: true },
  { skuIds: [1], votes: { 1: [2, -1] }, shows: false },
])("lets the handlers decide on the engine's popup: $votes", ({ skuIds, votes, shows }) => {
  for (const place of [0, 1]) {
    const vote = (skuId: number) => (votes as Record<number, number[]>)[skuId]?.[place] ?? -1;
    handler({ ShowCurrencyPurchaseConfirmation: vote, ShowCurrencyPurchaseFailPopup: vote });
  }
  expect(FeaturesMMTools.ShowCurrencyPurchaseConfirmation(offer(...skuIds))).toBe(shows);
  expect(FeaturesMMTools.ShowCurrencyPurchaseFailPopup(offer(...skuIds))).toBe(shows);
});

it("tells every handler of each bought item before the next item, in a real payment", () => {
  const told: unknown[] = [];
  for (const name of ["a", "b"]) {
    handler({
      // Asks about SKU 7 from inside the hook, since the engine counts it as restoring only until
      // the payment is over; the last check of the test gets false.
      CurrencyPurchaseHasCompleted: (skuId, { latestSkuState }, isRestore) =>
        told.push([name, skuId, latestSkuState?.data, isRestore, FeaturesMMTools.IsPurchaseRestoringWithSkuId(7)]),
    });
  }
  const currencies = host.get(Currencies);
  currencies.script.push({ outcome: "delayed" });
  // The second element has its SKU id only in `latestSkuState`, so 8 is found by the fallback.
  const bundle = [{ skuId: 7 }, { latestSkuState: { skuId: 8, data: 1 } }];
  currencies.pay({ offerText: JSON.stringify({ bundle }), showsPopup: false, reportsRestored: true });
  host.advance(0.1);
  expect(told).toEqual([]);
  currencies.completeDelayed();
  host.frame();
  expect(told).toEqual([
    ["a", 7, undefined, true, true],
    ["b", 7, undefined, true, true],
    ["a", 8, 1, true, true],
    ["b", 8, 1, true, true],
  ]);
  expect(FeaturesMMTools.IsPurchaseRestoringWithSkuId(7)).toBe(false);
});

it("downloads default resources for those who still wait", () => {
  const ready: string[] = [];
  const [waiting, leaving] = [new CNode(), new CNode()];
  bridge.DownloadDefaultResource("NoFeatureRewards", waiting, () => ready.push("waiting"));
  bridge.DownloadDefaultResource("NoFeatureRewards", leaving, () => ready.push("leaving"));
  // The node is deleted before the frame that delivers the downloads, so its callback must not
  // run.
  leaving.Delete();
  expect([ready.length, bridge.GetResourcePath("NoFeatureRewards")]).toEqual([0, ""]);
  host.frame();
  expect(ready).toEqual(["waiting"]);
  bridge.AddResourcePath("NoFeatureRewards", "icons");
  // The path joins the folder, SKU id, icon folder and trigger; the index of -1 adds no part.
  expect(bridge.GetCustomIconPath(5, "reward_128/bundle", 2, -1, {})).toBe("icons/5/reward_128/bundle/2");
  expect(host.get(MarketingTools).folders.size).toBe(1);
});

it("survives a reload of the code, with its handlers", async () => {
  handler({ IsDeeplink: () => true });
  const enabled = host.record("JsFeaturesMMTools_EnableJS");
  // Makes the next import evaluate the module again, giving a new class while the kept bridge
  // still holds the handler made above.
  vi.resetModules();
  const reloaded = await import("#Features/Common/FeaturesMMTools");
  expect(reloaded.FeaturesMMTools.IsMMDeeplink("wheel")).toBe(true);
  expect(engine.global_objects.exports?.FeaturesMMTools).toBe(reloaded.FeaturesMMTools);
  // Recording began after the first load, so an empty list shows that the reload found the kept
  // bridge and didn't enable it a second time.
  expect(enabled).toEqual([]);
});
