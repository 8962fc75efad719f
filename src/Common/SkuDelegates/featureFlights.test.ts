/*
 * Flies rewards and applies coupons against a headless host whose clock the tests move with
 * `host.advance`. Callbacks push words into a `told` array, so one comparison checks which of them
 * ran, how often and in what order. The feature and its widget are new for each test, but the
 * scene and the interface's queue are shared. A test that starts a flight therefore has to bring
 * it to an end, or the next one finds the queue taken.
 */
import { beforeEach, describe, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { KivUserInterface } from "#Common/CKivUserInterface";
import { CouponPPTypeDelegate } from "#Common/SkuDelegates/CouponPPTypeDelegate";
import { CouponPPTypeDelegatesRegistry } from "#Common/SkuDelegates/CouponPPTypeDelegatesRegistry";
import { FeatureShootingBaseSkuDelegate } from "#Common/SkuDelegates/FeatureShootingBaseSkuDelegate";
import { InboxGroupDelegate } from "#Common/SkuDelegates/InboxGroupDelegate";
import { InboxSkuDelegate } from "#Common/SkuDelegates/InboxSkuDelegate";
import { ItemElementType } from "#Common/SkuDelegates/inboxTypes";
import { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { AnimationQueueShootingParams } from "#Common/UserInterface/AnimationQueueShootingParams";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { JPromise } from "#CorvelFramework/JPromise";
import type { Handle } from "#engine";
import {
  ShootingMetaItemParams,
  ShootingPlayerAnimationParams,
  ShootingResourceType,
} from "#Features/Common/Shooting/ShootingMetaItemParams";
import { label, layer } from "#headless/compositions/art";
import { otherAnswers } from "#headless/otherAnswers";
import { host } from "#headless/testing";

otherAnswers["a second deletion is an error"]!(host);

const root = CCasinoSceneManager.Get();
const { Pyro, Player, BigAnimation } = ShootingResourceType;

let feature: CSprite;
let widget: CSprite;
beforeEach(() => {
  feature = new CSprite();
  widget = new CSprite().SetPosition([300, 200]);
  for (const node of [feature, widget]) root.AddChild(node);
});

/** Whether the interface's queue lets another feature fly something. */
function isQueueFree() {
  let isFree = false;
  const other = new CNode();
  root.AddChild(other);
  // The probe finishes as soon as it gets its turn, so it doesn't block the queue itself. If the
  // queue is taken, the callback has not run when `isFree` is returned.
  KivUserInterface.Get().RequestShootingForFeature(other, (item) => {
    isFree = true;
    item.Finish();
  });
  // This moves the clock for the flights under test too, so each call adds 0.1 s to the times in a
  // test.
  host.advance(0.1);
  return isFree;
}

/** Everything that flies to widgets. */
const art = () => [...host.world.root.effects.children];

describe("a reward of a feature", () => {
  const reward = new SkuAssetResolveData(5, { deliveryTypeId: 1 }, "5");
  reward.resolution = "small";
  reward.resolutionPaths = { small: "Data/small.png", large: "Data/large.png" };
  reward.iconText = "x3";

  function paramsFor(path = "Data/flying.xae") {
    // The composition lasts 3 s, but its flight runs from second 1 to second 2. Only this path
    // gets art, so any other `path` stands for a missing composition.
    host.art({
      "Data/flying": { duration: 3, events: { flyStart: 1, flyEnd: 2 }, parts: [layer("ph_icon"), label("amount")] },
    });
    const params = new ShootingMetaItemParams("magic.pyro", 2);
    // `iconSize` differs from the reward's own `resolution`, "small", so that a test can tell
    // which of the two picks the picture.
    const names = { path, placeholderName: "ph_icon", textLabelName: "amount", iconSize: "large" };
    params.playerAnimationParams = Object.assign(new ShootingPlayerAnimationParams(), names);
    return params;
  }

  function fly(type: number, params = paramsFor(), skipNode: CNode | null = null) {
    const delegate = new FeatureShootingBaseSkuDelegate(feature);
    delegate.widget = widget;
    // The caller gets this same array and sees "end" appear in it later, once the clock has moved
    // or a node is gone.
    const told: string[] = [];
    delegate.shooting(reward, params, [10, 20], type, skipNode).then(root, () => told.push("end"));
    return told;
  }

  const types: [string, number][] = [
    ["particles", Pyro],
    ["a composition", Player],
    ["a large composition", BigAnimation],
  ];

  test.each(types)("flies to its widget as %s, and gives the turn back", (_name, type) => {
    const deleted = host.record("JsNodeDelete");
    const told = fly(type);
    host.advance(1.9);
    // The clock stands at 1.9 s here and at 2.0 s after the probe. The next step takes it to 2.3
    // s, past the flight of 2 s but before the end of the 3 s composition, so the art has to go
    // when it lands.
    expect([told, art().length, isQueueFree()]).toEqual([[], 1, false]);
    host.advance(0.3);
    expect([told, art(), isQueueFree()]).toEqual([["end"], [], true]);
    // Each record starts with the deleted node, so a node that was deleted twice would make the
    // set smaller than the list.
    expect(deleted.length).toBe(new Set(deleted.map(([node]) => node)).size);
  });

  test.each(
    types.flatMap(([name, type]) =>
      ["the skip node goes", "the feature goes", "what it flies in goes", "the skip node goes before its turn"].map(
        (reason) => [name, reason, type] as const,
      ),
    ),
  )("ends as %s when %s", (_name, reason, type) => {
    const deleted = host.record("JsNodeDelete");
    const skipNode = new CNode();
    root.AddChild(skipNode);
    const told = fly(type, paramsFor(), skipNode);
    // At 1.5 s all three types are in the air. The case "before its turn" skips this step and
    // deletes the skip node with the clock still at the start.
    if (!reason.endsWith("turn")) host.advance(1.5);
    if (reason.startsWith("the skip")) skipNode.Delete();
    else if (reason === "the feature goes") feature.Delete();
    else art()[0]!.delete();
    // `art()` is evaluated before the probe moves the clock, so the art has to vanish within the
    // deletion itself.
    expect([told, art(), isQueueFree()]).toEqual([["end"], [], true]);
    // No action is left that would move deleted art.
    expect(host.world.root.effects.actions).toEqual([]);
    host.advance(2);
    expect(told).toEqual(["end"]);
    // No node was deleted twice, which some engines can't bear.
    expect(deleted.length).toBe(new Set(deleted.map(([node]) => node)).size);
  });

  it("stops no other flight when it is skipped", () => {
    const other = fly(Pyro);
    const params = paramsFor();
    params.widgetHolderParams = new AnimationQueueShootingParams(true, true);
    const skipNode = new CNode();
    root.AddChild(skipNode);
    const told = fly(Pyro, params, skipNode);
    host.advance(1);
    skipNode.Delete();
    // The clock has not moved since the deletion, so the skipped flight must settle its promise
    // right away, while the other one is still at 1 s of its 2 s.
    expect([told, other]).toEqual([["end"], []]);
    host.advance(2);
    expect(other).toEqual(["end"]);
  });

  it("says nothing of a landing when it never took off", () => {
    const told: string[] = [];
    const delegate = new FeatureShootingBaseSkuDelegate(feature);
    const tell = { onShootingStart: () => told.push("start"), onShootingEnd: () => told.push("landed") };
    delegate.shootingPlayer(reward, paramsFor(), [0, 0], tell).then(root, () => told.push("end"));
    // Deleted before the clock moves, the flight settles its promise but calls neither
    // `onShootingStart` nor `onShootingEnd`.
    feature.Delete();
    expect(told).toEqual(["end"]);
  });

  it("has no art to fly", () => {
    // Particles are left out because `path` only names the composition.
    for (const type of [Player, BigAnimation]) {
      const told = fly(type, paramsFor("Data/missing.xae"));
      host.advance(0.1);
      expect([told, isQueueFree()]).toEqual([["end"], true]);
    }
  });

  it("shows its icon and text on the way", () => {
    const pictures = host.record("JsSprite");
    fly(Player);
    host.advance(0.1);
    // The first child of the flying art is wrapped in a player of its own, so that its label and
    // placeholder can be looked up by name.
    const player = new CAEPlayer(new CProxy(art()[0]!.children[0] as unknown as Handle));
    expect(player.FirstFontLabel("amount")!.GetText()).toBe("x3");
    expect([player.FirstSprite("ph_icon"), pictures.at(-1)]).toEqual([expect.anything(), ["Data/large.png"]]);
    // Lets the flight finish, so that it doesn't hold the queue in the next test.
    host.advance(3);
  });

  it("flies as long as the widget's holder wants it to, and tells the caller", () => {
    const params = paramsFor();
    // The 1 here takes precedence over the 2 s of `paramsFor`. The flight lands between the checks
    // at 0.9 s and 1.2 s, and `finishDelay` puts the end at about 1.5 s, before the check at 1.7
    // s.
    params.widgetHolderParams = new AnimationQueueShootingParams(true, false, 1);
    params.finishDelay = 0.5;
    const told: string[] = [];
    // The delegate has no feature of its own; `featureNode` in the options below supplies it.
    const delegate = new FeatureShootingBaseSkuDelegate(null);
    const tell = (text: string) => () => told.push(text);
    delegate
      .shootingPyro(reward, params, [0, 0], {
        featureNode: feature,
        onShootingStart: tell("start"),
        onShootingEnd: tell("landed"),
      })
      .then(root, tell("end"));
    host.advance(0.9);
    expect(told).toEqual(["start"]);
    host.advance(0.3);
    expect(told).toEqual(["start", "landed"]);
    host.advance(0.5);
    expect(told).toEqual(["start", "landed", "end"]);
  });

  test.each([
    ["a reward for the inbox", new SkuAssetResolveData(5, { deliveryTypeId: 2 }, "5"), true],
    ["a reward without data", new SkuAssetResolveData(5, null, "5"), true],
    ["something that only has an amount", { amount: 5 }, false],
  ])("has a delegate that leaves alone what is not for it: %s", (_kind, data, isLeft) => {
    const delegate = new FeatureShootingBaseSkuDelegate(feature);
    // The state is read straight after the call: "fulfilled" means that nothing was started,
    // "pending" that a flight is under way or waiting. Only the last case leaves a flight, which
    // the final `advance` lets run out.
    expect(delegate.shooting(data, paramsFor(), [0, 0]).state).toBe(isLeft ? "fulfilled" : "pending");
    expect(new FeatureShootingBaseSkuDelegate(null).shooting(data, null, [0, 0]).state).toBe("fulfilled");
    host.advance(5);
  });
});

describe("a reward that is claimed in the inbox", () => {
  const inbox = { Close() {}, RecreateFBO() {}, SetOnCloseHandler() {}, GetScale: () => [1, 1] as [number, number] };
  const item = {
    // Only the middle icon gives an x of 70; a start at any other part of the card would show up
    // as 0.
    GetElementPosition: (part: number) => [part === ItemElementType.MIDDLE_ICON ? 70 : 0, 5] as [number, number],
  };
  const group = { GetShootingPosition: () => [90, 5] as [number, number], GetSkuData() {}, GetSkuDatasCount: () => 1 };

  test.each([
    ["its card", () => new InboxSkuDelegate(), [70, 5]],
    ["the button of its group", () => new InboxGroupDelegate(), [90, 5]],
  ])("flies from %s to the feature's widget", (_place, create, start) => {
    const starts = host.record("JsPyroSetPosEmitter");
    const delegate = create();
    const told: string[] = [];
    // Both `item` and `group` are passed to both delegates, so the start position proves which of
    // them the delegate's flight uses.
    delegate
      .RunFeatureShooting({
        inbox,
        item,
        group,
        widgetView: widget,
        featureNode: feature,
        onEmitterStartedMove: () => told.push("start"),
        onEmitterFinishedMove: () => told.push("arrived"),
      })
      .then(root, () => told.push("end"));
    host.advance(0.4);
    // `slice(1)` drops the node from the recorded call and leaves the coordinates. At 0.4 s the
    // particles are still on their 0.5 s way, so the widget takes no touches.
    expect([told, widget.GetIsTouchesOn(), starts[0]!.slice(1)]).toEqual([["start"], false, start]);
    host.advance(0.3);
    // The particles have arrived, but the delay of 1 s after that still holds the queue.
    expect([told, widget.GetIsTouchesOn(), isQueueFree()]).toEqual([["start", "arrived"], true, false]);
    host.advance(1);
    expect([told, isQueueFree()]).toEqual([["start", "arrived", "end"], true]);
    expect([delegate.GetChildren(), art()]).toEqual([[], []]);
  });

  test.each([
    ["what it flies in goes", () => art()[0]!.delete()],
    [
      "what it flies in goes and hears of that first",
      () => {
        const [flight] = art();
        // Runs the deletion hook of the objects while the container still exists, and deletes the
        // container afterwards. The promise must still settle just once.
        for (const object of flight!.client.all()) (object as CNode).OnDeleteNodeInternal();
        flight!.delete();
      },
    ],
    ["its widget goes", () => widget.Delete()],
  ])("ends when %s, and gives the touches back", (_reason, cut) => {
    const told: string[] = [];
    const params = { inbox, item, widgetView: widget, featureNode: feature };
    // `finally` accepts a promise that resolves as well as one that rejects; what counts is that
    // it settles.
    new InboxSkuDelegate().RunFeatureShooting(params).finally(root, () => told.push("end"));
    host.advance(0.4);
    cut();
    host.advance(2);
    expect([told, isQueueFree()]).toEqual([["end"], true]);
    if (widget.proxy) expect(widget.GetIsTouchesOn()).toBe(true);
  });

  it("needs a feature that is there", () => {
    const run = (change: object) =>
      new InboxSkuDelegate().RunFeatureShooting({ inbox, item, widgetView: widget, featureNode: feature, ...change })
        .state;
    expect([run({ inbox: null }), run({ widgetView: null }), run({ featureNode: null })]).toEqual(
      Array(3).fill("fulfilled"),
    );
    // Keeps the state from before the feature is deleted. The deletion then has to free the queue
    // without the flight having run its course.
    const waiting = run({});
    feature.Delete();
    expect([waiting, isQueueFree()]).toEqual(["pending", true]);
  });
});

test.each([
  ["the delegate of its payment page", 201, "resolve", ["closing", "coupon"]],
  ["the coin shop when that delegate has nothing to show", 201, "reject", ["closing", "coupon", "kez_coupon"]],
  ["the SKU's own delegate for other pages", 7, "resolve", ["own"]],
  ["the SKU's own delegate without a page", undefined, "resolve", ["own"]],
])("brings a coupon to %s", (_who, pageTypeId, outcome, expected) => {
  const told: unknown[] = [];
  class Coupon extends CouponPPTypeDelegate {
    override couponApplied() {
      told.push("coupon");
      // A rejected promise stands for a delegate with nothing to show, which makes the SKU's
      // delegate open the coin shop.
      return outcome === "resolve" ? JPromise.resolve(this) : JPromise.reject(this);
    }
  }
  class Own extends InboxSkuDelegate {
    override OnCouponApplied() {
      told.push("own");
      return JPromise.resolve(this);
    }
  }
  host.replace("JsCasinoSceneManagerAddPopUpBuyCoins", (_manager, origin) => told.push(origin));
  const owner = new CNode();
  CouponPPTypeDelegatesRegistry.Get().Register(201, new Coupon(), owner);
  let close = () => {};
  const inbox = {
    Close() {
      told.push("closing");
      // Calls the handler that was stored by then. If the inbox were closed before
      // `SetOnCloseHandler`, the empty default would run and "coupon" would be missing from
      // `told`.
      close();
    },
    RecreateFBO() {},
    SetOnCloseHandler(_node: CNode, callback: () => void) {
      close = callback;
    },
    GetScale: () => [1, 1] as [number, number],
  };
  // Only 201 has a delegate in the registry. For 7 and for undefined, `OnCouponApplied` runs
  // instead and the inbox is not closed, hence no "closing" in those cases.
  new Own().OnCustomCouponApplied(inbox, { body: { pageTypeId } });
  expect(told).toEqual(expected);
  owner.Delete();
});
