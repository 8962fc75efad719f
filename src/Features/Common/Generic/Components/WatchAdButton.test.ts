/*
 * Tests a generic button and the one that pays for a watched ad. `create` places an ad button in
 * the art of the screen and writes its outcomes into `events`, with a payment also noting whether
 * the button was enabled at that moment. The ad service is simulated: a test switches its faults
 * on, and `host.advance` lets an ad run to its end. The main rule checked is that a button is paid
 * once for an ad that it started itself, and only while the same player is signed in.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CAdsManager } from "#Common/Ads/CAdsManager";
import { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { createWatchAdButton } from "#Features/Common/Generic/Components/createWatchAdButton";
import { GenericButton } from "#Features/Common/Generic/Components/GenericButton";
import { AdButtonCustomizeParams } from "#Features/Common/Generic/GenericRewardConstants";
import { button, layer, sprite } from "#headless/compositions/art";
import type { Layer } from "#headless/compositions/Layer";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { Ads } from "#headless/promotions/Ads";
import { host } from "#headless/testing";
import type { EngineButton } from "#headless/widgets/EngineButton";

/**
 * Shared by the tests, so a test that changes one of its flags sets it back.
 */
const ads = host.get(Ads);
const look = (name: string) => layer(name, [layer("ph_state", [sprite("own")])]);
host.art({
  screen: { parts: [layer("ph_ad")] },
  ad: {
    loopPoints: ["normal", "pressed", "hover"],
    parts: [look("normal"), look("pressed"), look("hover"), button("btn_cta_watch")],
  },
});

let screen: CAEPlayer;
let events: string[];

beforeEach(() => {
  events = [];
  screen = new CAEPlayer("screen");
  CCasinoSceneManager.Get().AddChild(screen);
});

/**
 * Both listeners belong to `owner` and go with it. The result is null, in spite of its type, when
 * no button can be made.
 */
function create(params: Partial<AdButtonCustomizeParams> = {}, owner = new CNode()) {
  const all = Object.assign(new AdButtonCustomizeParams(), { buttonPath: "ad.xae" }, params);
  const made = createWatchAdButton(owner, screen.FirstLayer("ph_ad")!, all);
  made?.onAdSuccess.AddEventListener(owner, () => events.push(`paid, enabled ${made.isEnable}`));
  made?.onAdFailed.AddEventListener(owner, () => events.push("failed"));
  return made!;
}

describe("a button", () => {
  it("looks as it is touched and tells of presses", () => {
    const player = new CAEPlayer("ad");
    screen.AddChild(player);
    const onPressCallback = () => events.push("callback");
    const made = new GenericButton(player, { button: "btn_cta_watch", player, onPressCallback });
    made.onPress.AddEventListener(player, () => events.push("event"));
    const touched = host.behind<EngineButton>(made.button!);
    // The loop points lie at 0 for `normal`, 1 for `pressed` and 2 for `hover`. Holding gives 1,
    // releasing returns to 0, and hovering leaves the player at 0 here.
    const times = [() => touched.hold(), () => touched.release(), () => touched.hover(true)].map((step) => {
      step();
      return player.GetCurrentTime();
    });
    // `splice(0)` also empties the list, so the last check sees just what comes after
    // `removeEventHandlers`.
    expect([times, events.splice(0)]).toEqual([
      [1, 0, 0],
      ["event", "callback"],
    ]);
    made.removeEventHandlers();
    host.press(made.button);
    expect(events).toEqual([]);
  });

  it("hears nothing without a player for its looks, but can be disabled", () => {
    const player = new CAEPlayer("ad");
    screen.AddChild(player);
    const made = new GenericButton(player, { button: "btn_cta_watch", isDisabled: true });
    expect([made.isEnable, made.button!.GetEnabled()]).toEqual([false, false]);
    made.setEnable(true);
    made.onPress.AddEventListener(player, () => events.push("event"));
    // The press reaches the engine's button, but with no `player` in the parameters `onPress`
    // isn't raised.
    expect([host.press(made.button), events]).toEqual([true, []]);
    // The art has no button of this name; the object is made all the same and counts as enabled.
    expect(new GenericButton(player, { button: "btn_nobody" }).isEnable).toBe(true);
  });
});

describe("a watch-ad button", () => {
  it("pays once for each ad that it started", () => {
    const made = create();
    for (let ad = 0; ad < 2; ad++) {
      host.press(made.getButton());
      // The button is disabled while its ad runs, so a second press can't start another one.
      expect(host.press(made.getButton())).toBe(false);
      host.advance(10);
    }
    // An ad that was started elsewhere pays nothing here. The recorded `enabled false` shows that
    // a payment is told before the button is enabled again.
    CAdsManager.Show();
    host.advance(10);
    expect([events, made.isEnable]).toEqual([["paid, enabled false", "paid, enabled false"], true]);
  });

  it("doesn't pay another player who has signed in meanwhile", () => {
    host.press(create().getButton());
    // The player changes between the start of the ad and its end, which turns the payment into a
    // failure.
    host.get(PlayerAccount).uid = "next";
    host.advance(10);
    expect(events).toEqual(["failed"]);
  });

  it("can be pressed again when there was no ad, or it could not be shown", () => {
    const made = create();
    ads.isInitialized = false;
    // With the service not initialized the failure is told at once and the button is enabled
    // again, so the next press counts.
    host.press(made.getButton());
    ads.isInitialized = true;
    ads.isFailing = true;
    host.press(made.getButton());
    // There is one failure so far: the second ad has been asked for, and its failure is told only
    // after the clock moves on.
    expect([events, made.isEnable]).toEqual([["failed"], false]);
    host.advance(1);
    ads.isFailing = false;
    expect([events, made.isEnable]).toEqual([["failed", "failed"], true]);
  });

  it("still pays who listens when its screen has closed meanwhile, and its owner has gone", () => {
    const owner = new CNode();
    const made = create({}, owner);
    // This listener hangs on the scene manager and so outlives both screen and owner. The
    // listeners from `create` go with the owner, which is why no other event is expected.
    made.onAdSuccess.AddEventListener(CCasinoSceneManager.Get(), () => events.push("paid the feature"));
    host.press(made.getButton());
    screen.Delete();
    owner.Delete();
    host.advance(10);
    expect(events).toEqual(["paid the feature"]);
  });

  it("doesn't pay for an ad that was left, of which an engine may tell nothing, when another one has been watched", () => {
    const left = create();
    // This replacement never answers, so the first button is left waiting for its ad.
    host.replace("JsAdsManager_Show", () => {});
    host.press(left.getButton());
    host.replace("JsAdsManager_Show", () => ads.show());
    // Starting another ad ends that wait: the first button is told `failed` and enabled again, and
    // the payment goes to the second one.
    host.press(create().getButton());
    host.advance(10);
    expect([events, left.isEnable]).toEqual([["failed", "paid, enabled false"], true]);
  });

  it("is dressed with the pictures of a folder, and can be left to its owner", () => {
    // Only the normal picture exists. `hover` falls back to it, while `pressed` gets none.
    new CFile("art/ad/normal.png").Write("picture");
    const made = create({ assetsRootPath: "art", stateImagesFolder: "ad", skipPressHandler: true });
    const pictures = ["normal", "pressed", "hover"].map((name) => {
      const place = made.getResource().FirstLayer(name)!.FirstLayer("ph_state")!;
      return host.behind<Layer>(place).sourceOf(engine.ETtype.ET_Sprite)?.picture;
    });
    expect(pictures).toEqual(["art/ad/normal.png", undefined, "art/ad/normal.png"]);
    // With `skipPressHandler` the press is left to the owner, so neither outcome is told even
    // after ten seconds.
    host.press(made.getButton());
    host.advance(10);
    // A path that leads to no composition gives null instead of a button.
    expect([events, create({ buttonPath: "nothing.xae" }), create({ buttonPath: "" })]).toEqual([[], null, null]);
  });
});
