/*
 * The tests play the engine and the server around a collectible feature and check what reaches its
 * delegate, its client face and the commands sent through it. `start` registers a delegate class,
 * starts a feature of type 5 and returns the engine's object, the delegate and the face. From
 * there a test lets the engine's side receive actions or vanish, sets answers of the server and
 * moves simulated time on. `features` and `server` are shared, so the server is reset before each
 * test and the feature ended after it.
 */
import { afterEach, beforeEach, describe, expect, it } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import type { CCollectibleAction } from "#Features/Collectibles/CCollectibleAction";
import { CCollectibleFeature, eCollectibleFeatureState as State } from "#Features/Collectibles/CCollectibleFeature";
import { CCollectibleFeatureDelegate } from "#Features/Collectibles/CCollectibleFeatureDelegate";
import { CollectibleCommand } from "#Features/Collectibles/CollectibleCommand";
import type { CommandResponseData } from "#Features/Collectibles/CommandResponseData";
import { ProcessingMarketing } from "#Features/Common/ProcessingMarketing";
import { CollectibleFeature, type FeatureInfo, FeatureStatus } from "#headless/collectibles/CollectibleFeature";
import { CollectibleFeatures } from "#headless/collectibles/CollectibleFeatures";
import type { ActionInfo } from "#headless/collectibles/CollectibleItem";
import { Server } from "#headless/network/Server";
import { host } from "#headless/testing";

const TYPE = 5;
const features = host.get(CollectibleFeatures);
const server = host.get(Server);

/** Keeps in `told` what `ProcessActions` is called with. */
class Delegate extends CCollectibleFeatureDelegate {
  told: unknown[] = [];
  /**
   * Both switches are read at each call, so a test can turn them while the feature runs.
   */
  isReady = true;
  wantsSync = false;

  override ShouldProcessActions() {
    return this.isReady;
  }

  override ShouldSyncBeforeActions() {
    return this.wantsSync;
  }

  override ProcessActions(actions: CCollectibleAction[], dataChanged: boolean, featureSynchronized: boolean) {
    // Each call adds three entries to one flat list: `[[1, 2], true, false]` is a single call with
    // the types 1 and 2, changed data and no synchronization.
    this.told.push(
      actions.map((action) => action.GetType()),
      dataChanged,
      featureSynchronized,
    );
  }
}

function start<T extends CCollectibleFeatureDelegate = Delegate>(
  info?: FeatureInfo,
  Class: new () => unknown = Delegate,
) {
  // A later class replaces the former one of the type, so each test may bring its own. `T` is only
  // a cast and has to fit the `Class` passed.
  CCollectibleFeatureDelegate.RegisterCollectibleDelegate(TYPE, Class as never);
  const behind = features.start(TYPE, info)!;
  const delegate = behind.delegate.client.active as T;
  host.frame();
  return { behind, delegate, feature: delegate.GetFeature() };
}

const action = (type: number, revision = 1): ActionInfo => ({ payload: { type, attributes: { revision } } });

beforeEach(() => server.reset());
afterEach(() => features.end(TYPE));

describe("the registry of delegates", () => {
  it("keeps the latest class for a type, and further ones for versions of its promotion", () => {
    class Other extends Delegate {}
    class Special extends Delegate {}
    const register = CCollectibleFeatureDelegate.RegisterCollectibleDelegate;
    register(TYPE, Delegate);
    register(TYPE, Special, 3);
    // A version of 0 counts as none, so `Other` takes the plain key 5 from `Delegate`, while 3
    // leads to a key of its own, "5_3".
    register(TYPE, Other, 0);
    register(6, Delegate, "");
    expect(engine.global_objects.collectibles).toEqual({ 5: Other, "5_3": Special, 6: Delegate });
    // Promotion 3 has its own class. Nothing is registered for 4, which falls back to the plain
    // key, and type 7 has no class at all, so nothing starts.
    expect(features.start(TYPE, {}, "3")?.delegate.client.active).toBeInstanceOf(Special);
    expect(features.start(TYPE, {}, "4")?.delegate.client.active).toBeInstanceOf(Other);
    expect(features.start(7)).toBeNull();
  });
});

describe("a delegate", () => {
  it.each([
    ["eCFS_Running", State.downloading],
    ["eCFS_Maintenance", State.maintenance],
    ["eCFS_Finalized", State.inactive],
  ] as const)("takes over a feature with the status %s", (status, state) => {
    const { feature, delegate, behind } = start({ status: FeatureStatus[status] });
    expect([feature.GetState(), delegate.m_widgetController?.GetParent()?.IsEqual(feature)]).toEqual([state, true]);
    // `OnFeatureInitialize` sets the state only once.
    behind.status = FeatureStatus.eCFS_None;
    delegate.OnFeatureInitialize(true);
    expect(feature.GetState()).toBe(state);
  });

  it("starts when its data is up to date, with the one marketing handler that it has", () => {
    // Goes up when a handler is made and down when it is unsubscribed, so it tells how many are
    // alive.
    let handlers = 0;
    class Rewarding extends Delegate {
      isComplete = false;
      override VerifyItemsList = () => this.isComplete;
      override CreateMarketingHandler() {
        handlers++;
        return Object.assign(new ProcessingMarketing(), { Unsubscribe: () => handlers-- });
      }
    }
    const info = { items: [{ serverId: "widget" }] };
    const { behind, delegate, feature } = start<Rewarding>(info, Rewarding);
    expect([feature.GetState(), handlers]).toEqual([State.initializing, 0]);
    // The delegate is asked about its items again when the synchronization has its answer; only
    // then come the handler and the next state.
    delegate.isComplete = true;
    server.answer("POST", "collectibles/5/sync", { json: { revision: 8 } });
    feature.MakeSyncRequest();
    host.frame();
    expect([feature.GetState(), feature.GetRevision(), handlers]).toEqual([State.downloading, 8, 1]);
    delegate.CreateMarketingHandlerInternal();
    expect(handlers).toBe(1);
    behind.delegate.delete();
    expect([handlers, delegate.proxy, delegate.m_feature]).toEqual([0, null, null]);
  });

  it("waits for the marketing data before it shows its widget, if it wants to", () => {
    class Marketing extends Delegate {
      override ShouldDownloadMMDataFirst = () => true;
      /**
       * Neither item below names an id; 1 is that of the second, "data".
       */
      override GetMMDataItemId = () => 1;
    }
    const items = [
      { serverId: "widget", resourceUrl: "widget.zip" },
      { serverId: "data", resourceUrl: "data.zip" },
    ];
    const states = [];
    server.answer("GET", "widget.zip", { json: {}, delay: 1 });
    server.answer("GET", "data.zip", { json: {}, delay: 1 });
    const { feature } = start({ items }, Marketing);
    states.push(feature.GetState());
    host.advance(1.1);
    states.push(feature.GetState());
    expect(states).toEqual([State.initializing, State.downloading]);

    // A failed download ends in maintenance, and so does a feature without the item, with a
    // different line in the log.
    server.answer("GET", "data.zip", { status: 404 });
    const failing = start({ items }, Marketing).feature;
    host.frame();
    expect(failing.GetState()).toBe(State.maintenance);
    expect(host.log.at(-1)).toMatch(/Marketing : 5 : Error, fail download mm data item resource : .+ !$/);

    expect(start({}, Marketing).feature.GetState()).toBe(State.maintenance);
    expect(host.log.at(-1)).toMatch("Error, cant find mm data item by id : 1 !");
  });

  it("answers for empty lists itself, and leaves others to its hooks", () => {
    class Strict extends Delegate {
      override VerifyItemsList = () => false;
      override ShouldProcessActions = () => false;
      override ShouldSyncBeforeActions = () => false;
    }
    const { delegate, behind } = start<Strict>({}, Strict);
    const answers = (items: unknown[]) => [
      delegate.VerifyItemsListInternal(TYPE, items as never),
      delegate.ShouldProcessActionsInternal(items as never),
      delegate.ShouldSyncBeforeActionsInternal(items as never, true),
    ];
    // An empty list is accepted although every hook of `Strict` says no, so the hooks are not
    // asked. With one item the hook's `false` counts, and an empty list of actions never gets to
    // `ProcessActions`.
    expect(answers([])).toEqual([true, true, true]);
    behind.take({ items: [{ serverId: "a" }] });
    expect(delegate.VerifyItemsListInternal(TYPE, behind.items as never)).toBe(false);
    delegate.ProcessActionsInternal([], true, true);
    expect(delegate.told).toEqual([]);
  });

  it("gets server actions when it is ready for them, after the data that they build on", () => {
    const { behind, delegate } = start();
    // The entry without a payload is skipped, and the other two arrive together in one call.
    behind.receive([action(1), {}, action(2)]);
    expect(delegate.told.splice(0)).toEqual([[1, 2], true, false]);

    delegate.isReady = false;
    behind.receive([action(3, 2)]);
    expect(delegate.told).toEqual([]);
    // `isReady` is still false here: the call hands over what was held back all the same.
    delegate.ContinueActionsProcessing();
    expect(delegate.told.splice(0)).toEqual([[3], true, false]);

    delegate.isReady = true;
    server.answer("POST", "collectibles/5/sync", { json: { revision: 7 } });
    // Revision 7 is ahead of the feature, so the action waits for a synchronization, and the third
    // entry becomes true.
    behind.receive([action(4, 7)]);
    expect(delegate.told).toEqual([]);
    host.frame();
    expect(delegate.told.splice(0)).toEqual([[4], true, true]);
    // The feature has revision 7 by now, so the numbers ask for no synchronization; the hook alone
    // demands it.
    delegate.wantsSync = true;
    behind.receive([action(5, 7)]);
    host.frame();
    expect(delegate.told).toEqual([[5], true, true]);
  });

  it("gets a new face when the engine has replaced the feature", () => {
    const { behind, delegate, feature } = start();
    feature.SetState(State.active);
    // Deletion puts the old face back to `none` and detaches it. The delegate makes a new face at
    // the next `GetFeature` and then keeps it, as the last check shows.
    behind.delete();
    expect([feature.GetState(), feature.proxy, delegate.m_feature]).toEqual([State.none, null, null]);
    behind.delegate.feature = new CollectibleFeature(host.world);
    expect(delegate.GetFeature()).not.toBe(feature);
    expect(delegate.GetFeature().GetState()).toBe(State.none);
    expect(delegate.GetFeature()).toBe(delegate.GetFeature());
  });
});

describe("a feature's face", () => {
  it("tells of a new state while the old one still stands, and refuses what is no state", () => {
    const { feature } = start();
    const [first, second] = [new CNode(), new CNode()];
    const heard: unknown[] = [];
    // The second value is the state read during the call: the listener hears `active` while
    // `downloading` still stands.
    feature.AddStateChangeHandler(first, (state) => heard.push(state, feature.GetState()));
    feature.AddStateChangeHandler(second, (state) => heard.push(`second ${state}`));
    // Four calls lead to one round of events: the repeated state, `none` and `num_states` tell
    // nobody.
    for (const state of [State.active, State.active, State.none, State.num_states]) feature.SetState(state);
    expect(heard.splice(0)).toEqual([State.active, State.downloading, "second 3"]);
    expect(host.log.at(-1)).toBe("Warning, trying to set incorrect feature state : 7 for feature 5");
    feature.RemoveStateChangeHandler(first);
    second.Delete();
    feature.SetState(State.inactive);
    expect([heard, feature.GetState()]).toEqual([[], State.inactive]);
    // A listener sets another state at once.
    feature.AddStateChangeHandler(first, (state) => state === State.active && feature.SetState(State.finalized));
    // The listener sets its state from within the notification. The outer call must not write
    // `active` over it when the listeners have returned.
    feature.SetState(State.active);
    expect(feature.GetState()).toBe(State.finalized);
  });

  it("can't be made or deleted by the client", () => {
    const { feature, behind } = start();
    // The engine owns the feature, so the call is refused with a line in the error log.
    feature.Delete();
    expect([behind.isDeleted, host.errorLog.at(-1)]).toEqual([false, expect.stringContaining("feature 5")]);
    const make = () => new CCollectibleFeature(behind as never);
    expect(make).toThrow("CCollectibleFeature can be constructed only with proxy");
  });

  it("keeps one face per item and way of lookup, as long as the item lives", () => {
    const { feature, behind } = start({ items: [{ serverId: "a", id: 4 }] });
    const item = feature.GetItemById(4);
    expect(feature.GetItemById(4)).toBe(item);
    // Lookups by id and by server id have separate caches, so the same item has two faces.
    expect(feature.GetItemByServerId("a")).not.toBe(item);
    expect([feature.GetItemById(9), feature.GetItemByServerId("b", false)]).toEqual([null, null]);
    // Without `false` an unknown server id gets a face too. That one may stay in the map when "a"
    // is deleted, so the check below asks for the key and not for the size.
    expect(feature.GetItemByServerId("b")?.GetServerId()).toBe("b");
    behind.itemById(4)!.delete();
    expect([feature.GetItemById(4), feature.m_idItems.size, feature.m_serverIdItems.has("a")]).toEqual([
      null,
      0,
      false,
    ]);
  });

  it("lists an item's children that fit exactly", () => {
    const children = [{ serverId: "x" }, { serverId: "y", type: 2 }];
    const { feature } = start({ items: [{ serverId: "set", id: 7, children }] });
    const ids = (...args: Parameters<typeof feature.GetItemChildren>) =>
      feature.GetItemChildren(...args).map((item) => item.GetServerId());
    expect([ids(7), ids("set"), ids("none")]).toEqual([["x", "y"], ["x", "y"], []]);
    // Only `true` itself lets a child through: "x" gets 1, which is truthy, and is left out.
    expect(ids(7, (item) => (item.GetType() === 2 ? true : (1 as never)))).toEqual(["y"]);
    expect(feature.GetItemByServerId("none", false)).toBeNull();
    expect(() => ids(null as never)).toThrow("Wrong type for itemId parameter, should be number or string");
  });

  it("loads the resources of several items and says where each one lies", () => {
    const items = [
      { serverId: "a", id: 1, resourceUrl: "a.zip" },
      { serverId: "b", id: 2, resourceUrl: "b.zip" },
    ];
    const { feature } = start({ items });
    for (const name of ["a.zip", "b.zip"]) server.answer("GET", name, { json: {} });
    const results: unknown[] = [];
    const progress: number[] = [];
    const add = (...result: unknown[]) => results.push(result);
    feature.GetResourcesForItems(["a", "b"], (part) => progress.push(part), add);
    feature.CacheResourcesForItems([2, 9], null, add);
    feature.CacheResourcesForItems([], null, add);
    feature.GetResourcesForItems([], null, add);
    host.advance(0.1);
    expect(progress).toEqual([0.5, 1]);
    // There are two results for four calls: an empty list never gets to its callback. The keys are
    // the ids as they were asked for, and one unknown item makes the whole result false though the
    // path of the other is still given.
    expect(results).toEqual([
      [true, new Map(Object.entries({ a: "$collectibles/5/1", b: "$collectibles/5/2" }))],
      [
        false,
        new Map([
          [2, "$collectibles/5/2"],
          [9, "There is no such item"],
        ]),
      ],
    ]);
    const wrong = () => feature.GetResourcesForItems([null] as never, null, add);
    expect(wrong).toThrow("Incorrect type of element in itemIds array");
  });
});

describe("a command", () => {
  /** Sends a command, and returns the list to which its handlers add what they are called with. */
  function send(type: number | string = 8, { awaits = true, longWait = -1 } = {}) {
    const heard: unknown[] = [];
    const command = new CollectibleCommand("open", type, longWait, { pack: 1 });
    command.SetOnResponseReceivedHandler(() => heard.push("response"));
    // A command waits for an action only if this handler is set.
    if (awaits) command.SetOnActionReceivedHandler((received) => heard.push(`action ${received.GetRevision()}`));
    command.SetOnCompleteHandler((_response, received) => heard.push("end", received?.GetRevision() ?? null));
    command.SetOnLongWaitEventHandler(() => heard.push("long"));
    delegate.GetFeature().AddCommand(command);
    return heard;
  }

  let behind: CollectibleFeature;
  let delegate: Delegate;

  /** Lets the server answer after a second, and name the actions that follow. */
  const answer = (actions?: ActionInfo[], more = {}) =>
    server.answer("POST", "collectibles/5/open", { json: { actions }, delay: 1, ...more });

  beforeEach(() => {
    ({ behind, delegate } = start());
  });

  it("ends with its action, before the delegate gets that", () => {
    answer([action(8, 1)]);
    const heard = send();
    delegate.ProcessActions = () => heard.push("delegate");
    host.advance(0.9);
    expect(heard).toEqual([]);
    expect(server.calls.at(-1)?.body).toBe('{"pack":1}');
    host.advance(0.2);
    expect(heard).toEqual(["response", "action 1", "end", 1, "delegate"]);
    expect(delegate.GetFeature().GetCommandManager().GetChildren()).toEqual([]);
  });

  it("ends with its response when the actions came first, and takes the latest", () => {
    answer();
    const heard = send();
    // The server needs a second, so both actions come before the response. Each is passed on at
    // once, but the end waits for the response and gets the later one, revision 2.
    behind.receive([action(8, 1)]);
    behind.receive([action(8, 2)]);
    expect(heard.splice(0)).toEqual(["action 1", "action 2"]);
    host.advance(1.1);
    expect(heard).toEqual(["response", "end", 2]);
  });

  it("shares an action with others that wait for the same type", () => {
    answer([action(9)]);
    const first = send(9);
    // The first answer comes at 1 second and its action serves both commands. The second command
    // is sent at 0.5 and still has to wait for its own response at 1.5, with which it ends.
    host.advance(0.5);
    const second = send(9);
    host.advance(0.6);
    expect([first, second]).toEqual([["response", "action 1", "end", 1], ["action 1"]]);
    host.advance(0.5);
    expect(second).toEqual(["action 1", "response", "end", 1]);
  });

  // In each case no fitting action can come any more, so the command must not go on waiting. A
  // type of "8" as a string does not match the number 8.
  it.each([
    ["there is no connection", { failure: "no connection" }],
    ["no action was found", { json: {} }],
    ["the action has failed", { json: { actions: [{ ...action(8), error: "full" }] } }],
    ["another action was announced", { json: { actions: [{ payload: { type: "8" } }] } }],
    ["the answer is no JSON", { text: "<html>", json: undefined }],
  ] as const)("ends at once when %s", (_case, response) => {
    answer([], response);
    const heard = send();
    host.advance(1.1);
    expect(heard).toEqual(["response", "end", null]);
  });

  it("ends with its response when nobody listens for the action", () => {
    answer([action(8)]);
    // An action of type 8 is announced here too, but the command ends with null since it does not
    // wait for one.
    const heard = send(8, { awaits: false });
    host.advance(1.1);
    expect(heard).toEqual(["response", "end", null]);
  });

  it("ends once, also when its end lets held back actions through", () => {
    answer();
    let ends = 0;
    const command = new CollectibleCommand("open", 8);
    command.SetOnCompleteHandler(() => {
      ends++;
      // This lets the held action through while the command is still ending, and that must not end
      // it a second time.
      delegate.ContinueActionsProcessing();
    });
    delegate.GetFeature().AddCommand(command);
    delegate.isReady = false;
    behind.receive([action(8)]);
    host.advance(1.1);
    expect([ends, delegate.told[0], command.proxy]).toEqual([1, [8], null]);
  });

  it("ends whatever its handlers do, and leaves the action to the others", () => {
    answer([action(8)]);
    const command = new CollectibleCommand("open", 8);
    // Each of the three handlers throws, which gives three lines in the error log. The command
    // still ends, and `other` and the delegate still get the action.
    const fail = () => {
      throw "a handler of a module";
    };
    command.SetOnResponseReceivedHandler(fail);
    command.SetOnActionReceivedHandler(fail);
    command.SetOnCompleteHandler(fail);
    delegate.GetFeature().AddCommand(command);
    const other = send();
    host.advance(1.1);
    expect([command.proxy, other, delegate.told[0]]).toEqual([null, ["action 1", "response", "end", 1], [8]]);
    expect(host.errorLog.filter((line) => line.includes("a handler of a module"))).toHaveLength(3);
  });

  it("says once that it takes long, and goes on", () => {
    answer();
    // The answer comes after 1 second: 0.5 is over before that, 2 is not, and 0 sets no limit.
    // Advancing to 3 would reveal a timer that outlives its command.
    const [slow, quick, never] = [0.5, 2, 0].map((longWait) => send(8, { longWait }));
    host.advance(3);
    expect(slow).toEqual(["long", "response", "end", null]);
    expect([quick, never]).toEqual([slow!.slice(1), slow!.slice(1)]);
  });

  it("reports what became of it", () => {
    const responses: CommandResponseData[] = [];
    const ask = () => delegate.GetFeature().MakeCommandRequest("open", null, (data) => responses.push(data));
    // An action with an error counts as found but not as correct, so type 2 passes the one check
    // and not the other.
    answer([action(1), { ...action(2), error: 1 }]);
    ask();
    // The text is cut off, so there is a response but no correct JSON. The log may name its keys
    // but not their values: `ticket` is there, "abc" is not.
    answer([], { text: '{"ticket":"abc"', json: undefined });
    ask();
    host.advance(1.1);
    const [good, bad] = responses;
    expect(good).toMatchObject({ name: "open", gotResponse: true, foundActions: true, errorInActions: true });
    expect([good!.HasCorrectAction(1), good!.HasCorrectAction(2), good!.HasActionWithError(2)]).toEqual([
      true,
      false,
      true,
    ]);
    expect(bad).toMatchObject({ response: null, gotResponse: true, correctJson: false });
    expect(host.errorLog.at(-1)).toMatch(/open .*ticket/);
    expect(host.errorLog.at(-1)).not.toContain("abc");
  });

  it("goes with its feature", () => {
    answer();
    const requests = host.record("JsCollectibleFeature_MakeCommandRequest");
    const heard = send(8, { longWait: 0.5 });
    // The feature ends before the 0.5 seconds of the long wait and before the answer, so neither
    // may be reported.
    features.end(TYPE);
    host.advance(2);
    // An engine may still report the answer after the end of the feature.
    const [[, , , respond]] = requests as [(typeof requests)[0]];
    // The fourth argument of the recorded request is the engine's way back to the client, called
    // here when the feature is gone.
    respond('{"name":"open","response":"null"}');
    expect(heard).toEqual([]);
  });
});
