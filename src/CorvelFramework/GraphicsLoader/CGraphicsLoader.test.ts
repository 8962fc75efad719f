/*
 * Tests players of compositions from loading and searching to playing, copying and rendering. The
 * gift art is registered once, and before each test a new popup made from it joins the scene and
 * the log is emptied. Handlers write to that log, the tests move time by hand, and then they
 * compare the log and the player's state with what the timeline should have brought. Because popup
 * and log are shared variables, handlers must be set anew in each test.
 */
import { beforeEach, describe, expect, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import { CSprite } from "#CorvelFramework/CSprite";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import {
  CAEPlayer,
  CGraphicsLoader,
  CreatePlayerFromAeLayerSource,
  IsAEPlayerValid,
} from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { XaeRender } from "#CorvelFramework/GraphicsLoader/XaeRender";
import { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { engine } from "#engine";
import { button, label, layer, num, player, sprite } from "#headless/compositions/art";
import type { Player } from "#headless/compositions/Player";
import { host } from "#headless/testing";

const GIFT = "Data/Graphics/PopUps/Gift/gift_popup";

// The timeline lasts 4 seconds: show is a moment at 0, idle spans 1 to 2, hide is a moment at 3.
// Index 3 therefore means the stretch after hide, up to 4. The names title and num_count occur
// twice, at different depths, so that searches have an order to prove.
host.art({
  [GIFT]: {
    size: [1334, 750],
    duration: 4,
    loopPoints: { show: 0, idle: [1, 2], hide: 3 },
    events: { shoot: { time: 1.5, data: { count: 5 } } },
    states: "regular,vip",
    active: "regular",
    userData: { delay: 3 },
    parts: [
      layer("deep", [layer("deeper", [label("title", { text: "inner" })])]),
      sprite("frame", { state: "vip" }),
      label("title", { text: "outer", hidden: true }),
      button("btn_ok", [player("ae_norm", [num("num_count")], { loopPoints: ["normal", "pressed"] })]),
      player("ae_coins", [num("num_count"), label("1a"), label("1b")], { loopPoints: { in: [0, 1] }, duration: 2 }),
    ],
  },
});

const root = CCasinoSceneManager.Get();
let log: string[] = [];
let popup: CAEPlayer;

// Vitest runs the returned function after the test. A test may delete the popup itself, which
// leaves its proxy null, so the cleanup checks that first.
beforeEach(() => {
  log = [];
  popup = new CAEPlayer(GIFT);
  root.AddChild(popup);
  return () => {
    if (popup.proxy) popup.Delete();
  };
});

/** Logs the ends of these loop points and the end of play. */
function hear(heard: CAEPlayer, ...loopPoints: (number | string)[]) {
  for (const point of loopPoints) heard.SetOnEndLPHandler(point, root, () => log.push(`end ${point}`));
  heard.SetOnEndPlay(heard, () => log.push("played"));
}

describe("loading", () => {
  test("finds a path with and without its extension, and gives an empty player for missing art", () => {
    const paths = [`${GIFT}.xae`, GIFT.replace("/Gift", "//Gift"), `${GIFT}.xsp`, "Data/none", ""];
    // The extension may be missing and a doubled slash does no harm, but another extension, an
    // unknown path and an empty one each give an empty player instead of an exception.
    expect(paths.map((path) => new CAEPlayer(path).IsEmpty())).toEqual([false, false, true, true, true]);
    expect([IsAEPlayerValid(null), IsAEPlayerValid(new CAEPlayer("none")), IsAEPlayerValid(popup)]).toEqual([
      false,
      false,
      true,
    ]);
    expect(CAEPlayer.CreateAutoDelete("Data/none")).toBeNull();
  });

  test("insists on a file that is there and named in full", () => {
    // The first path has no extension and the second has it in capitals, which the case-sensitive
    // check refuses. The third passes that check and fails because there is no file.
    expect([CAEPlayer.Create(GIFT), CAEPlayer.Create("a.XAE"), CAEPlayer.Create("a.xae")]).toEqual([null, null, null]);
    // Splicing takes the expected errors out of the host's log as it reads them, so they do not
    // stay behind.
    expect(host.errorLog.splice(0)).toEqual([
      `CAEPlayer::Create: incorrect file extension (expected .xae): ${GIFT}`,
      "CAEPlayer::Create: incorrect file extension (expected .xae): a.XAE",
      "CAEPlayer::Create: file not found: a.xae",
    ]);
    expect(CAEPlayer.Create(`${GIFT}.xae`)?.IsEmpty()).toBe(false);
  });

  test("survives an empty player in every operation that a screen may try on it", () => {
    const empty = new CAEPlayer("none");
    root.AddChild(empty);
    expect([empty.SetLoopPointByName("show", true), empty.NextLoopPoint(), empty.GetLoopPoint()]).toEqual([
      false,
      0,
      null,
    ]);
    expect([empty.GetCompitem(), empty.FirstLayer("a"), empty.FindButtons("a"), empty.GetJSON_UserData()]).toEqual([
      null,
      null,
      [],
      null,
    ]);
    // These calls have no expectation of their own: the test passes if none of them throws.
    empty.Replay();
    host.frame();
    empty.Delete();
  });
});

describe("searches", () => {
  const texts = (labels: CBMFontLabel[]) => labels.map((found) => found.GetText());
  const keys = (layers: AELayer[]) => layers.map((found) => found.GetKeyName());

  test("go from the outside in, into players and buttons, hidden parts too", () => {
    // The inner title comes first in the art but lies two layers down, so the order follows depth
    // and not the order of the parts.
    expect(texts(popup.FindFontLabels("title"))).toEqual(["outer", "inner"]);
    expect(popup.FindNumLabels("num_count")).toHaveLength(2);
    expect(popup.FirstNumLabel("ae_coins/num_count", true)).not.toBeNull();
    // Without the path flag the slash is just a character of the name, and no part is called that.
    expect(popup.FirstNumLabel("ae_coins/num_count")).toBeNull();
    // The layer deeper lies between the two names, so a path may leave out steps.
    expect(texts(popup.FindFontLabels("deep/title", true))).toEqual(["inner"]);
    expect(keys(popup.FindLayers("1*"))).toEqual(["1a", "1b"]);
    expect(keys(popup.FindLayers("*_co*"))).toEqual(["ae_coins", "num_count", "num_count"]);
    expect(popup.FindLayers("title*+")).toEqual([]);
  });

  test("take only parts of exactly that kind", () => {
    // A font label and a player are sprites by class, and still a search for another kind passes
    // them over. The number label is not found as a font label either.
    expect([popup.FirstSprite("title"), popup.FirstFontLabel("num_count"), popup.FirstButton("ae_coins")]).toEqual([
      null,
      null,
      null,
    ]);
    expect(popup.FirstSprite("frame")).toBeInstanceOf(CSprite);
  });

  test("go by the names of the art, and leave out what was only added", () => {
    const added = new CBMFontLabel("font").SetName("added");
    popup.AddChild(added);
    const first = popup.FirstLayer("ae_coins")!;
    first.SetName("renamed");
    // SetName changes the node's name but not the key from the art, which is what searches
    // compare. The added label has no such key.
    expect([popup.FirstLayer("renamed"), popup.FirstFontLabel("added")]).toEqual([null, null]);
    // Two searches give two wrapper objects, so toBe fails where IsEqual still recognizes the same
    // layer.
    expect(popup.FirstLayer("ae_coins")!.IsEqual(first)).toBe(true);
    expect(popup.FirstLayer("ae_coins")).not.toBe(first);
  });

  test("copy layers for whoever asks for new ones", () => {
    // A created layer has no parent, so the caller has to add it somewhere to show it.
    const made = popup.CreateLayer("ae_coins")!;
    expect([made.GetKeyName(), made.GetParent(), popup.CreateLayers("1*").length]).toEqual(["ae_coins", null, 2]);
  });
});

describe("playing", () => {
  test("plays one segment after the other to the end, and tells each end to those who wait for it", () => {
    hear(popup, "show", "idle", 2, 3);
    // Five seconds would cover the whole timeline, but the player stops at its first loop point
    // until it is told to go on.
    host.advance(5);
    expect(log).toEqual(["end show"]);
    expect(popup.NextLoopPoint()).toBe(1);
    host.advance(5);
    expect([log.pop(), popup.GetCurrentTime()]).toEqual(["end idle", 2]);
    expect(popup.SetLoopPointByIndex(3)).toBe(true);
    host.advance(5);
    // The end of idle was popped above. The handler for point 2 stays silent, because the player
    // ran past hide on its way to index 3 without having it as its goal.
    expect(log).toEqual(["end show", "end 3", "played"]);
    expect([popup.GetLoopPointIndex(), popup.GetLoopPointSize(), popup.GetLoopPoint()]).toEqual([3, 3, null]);
  });

  test("describes its loop points", () => {
    popup.SetLoopPointByName("hide", true);
    const points = [popup.GetLoopPoint()!, popup.GetLoopPoint(0)!, popup.GetLoopPointByName("idle")!];
    // A loop point given as one number lasts 0, while idle lasts 2 - 1 = 1. Waiting is true just
    // for hide, where the player stands after the jump.
    expect(points.map((point) => [point.GetIndex(), point.GetName(), point.GetDuration(), point.GetWaiting()])).toEqual(
      [
        [2, "hide", 0, true],
        [0, "show", 0, false],
        [1, "idle", 1, false],
      ],
    );
    expect([popup.GetLoopPoint(3), popup.GetLoopPointByName("none")]).toEqual([null, null]);
  });

  test("starts again without the handlers of its loop points, unless it may keep them", () => {
    hear(popup, "show");
    host.frame();
    popup.Replay(false);
    host.frame();
    popup.Replay();
    host.frame();
    // Three starts give two entries: the first start and the replay that kept the handlers. The
    // plain replay dropped them.
    expect(log).toEqual(["end show", "end show"]);
    // The handler for the end of play is not one of a loop point, so it outlives the replay.
    popup.SetLoopPointByIndex(3);
    host.advance(5);
    expect(log.pop()).toBe("played");
  });

  test("tells its events each time, with their data", () => {
    const event = popup.GetCompitem()!.GetAEEvent("shoot")!;
    expect([event.GetEventTime(), event.GetData()]).toEqual([1.5, { count: 5 }]);
    event.SetOnHandler(popup, () => log.push("shoot"));
    for (let i = 0; i < 2; i++) {
      // The jump puts the player at 1, the start of idle. It then passes the event at 1.5 and
      // stops at 2, so each round tells the event once.
      popup.SetLoopPointByName("idle", true);
      host.advance(2);
    }
    expect(log).toEqual(["shoot", "shoot"]);
    event.RemoveListeners();
    popup.SetLoopPointByName("idle", true);
    host.advance(2);
    expect(log).toHaveLength(2);
  });

  const still: [string, (player: CAEPlayer) => unknown, boolean][] = [
    ["paused", (it) => it.SetPause(true), false],
    ["inactive", (it) => it.SetActive(false), false],
    ["out of the scene", (it) => root.RemoveChild(it, false), false],
    ["only invisible", (it) => it.SetVisible(false), true],
  ];
  test.each(still)("runs or stands while it is %s", (_state, change, isRunning) => {
    change(popup);
    // Without a jump the player has to run from 0 towards 3, so any time above 0 after a second
    // shows that it was running.
    popup.SetLoopPointByName("hide");
    host.advance(1);
    expect(popup.GetCurrentTime() > 0).toBe(isRunning);
  });

  test("takes the players inside along to their ends when a screen skips", () => {
    const inner = popup.FirstAEPlayer("ae_coins")!;
    popup.FirstLayer("ae_coins")!.SetAEUpdate(false);
    // Without the second argument the popup's time changes alone, and the inner player stays at 0.
    popup.SetCurrentTime(0.5);
    expect([popup.GetCurrentTime(), inner.GetCurrentTime()]).toEqual([0.5, 0]);
    hear(inner, "in");
    hear(popup, "idle");
    popup.SetCurrentTime(popup.GetDuration(), true);
    // The inner player lands on its own end at 2, not on the popup's 4.
    expect(inner.GetCurrentTime()).toBe(2);
    expect(log).toEqual([]);
    // The notices wait for the next frame. Both players then tell their end of play, but not the
    // loop points that were jumped over.
    host.frame();
    expect(log).toEqual(["played", "played"]);
  });

  test("deletes itself at its end, unless a handler sent it elsewhere", () => {
    const once = CAEPlayer.CreateAutoDelete(GIFT)!;
    root.AddChild(once);
    // The handler is disposable. At the first end it sends the player back to idle, which saves
    // it. At the second end it is gone, so the player deletes itself.
    once.SetOnEndPlay(root, () => once.SetLoopPointByName("idle", true), true);
    once.SetLoopPointByIndex(3);
    host.advance(5);
    expect([once.IsAutoDelete(), once.GetLoopPointIndex()]).toEqual([true, 1]);
    once.SetLoopPointByIndex(3);
    host.advance(5);
    expect(once.proxy).toBeNull();
  });

  test("tells nothing more when it dies in one of its notices, or when the listener is gone", () => {
    const listener = new CNode();
    popup.SetOnEndLPHandler("show", listener, () => log.push("gone"));
    // This handler is set before those from hear, so the popup is already dead when their turn
    // would come. The listener above is deleted before time moves, which silences its handler too.
    popup.SetOnEndLPHandler("show", root, () => popup.Delete());
    hear(popup, "show");
    listener.Delete();
    host.advance(1);
    expect(log).toEqual([]);
  });

  test("hears one listener once at the end when it asks for it", () => {
    // Both handlers have the same listener, so the second replaces the first.
    for (const text of ["first", "second"]) popup.SetOnEndPlayUniqueHandler(root, () => log.push(text));
    popup.SetLoopPointByIndex(3);
    host.advance(5);
    expect(log).toEqual(["second"]);
  });

  test("can be moved by an action, tells what it passes on the way forward, and goes on from there", () => {
    popup.AddAction(CAEPlayer.ActionRewind(popup, 3.5, 2.5, 1));
    // Going from 3.5 to 2.5 in one second, the timeline is at 3 after half of it. The check allows
    // for a small difference.
    host.advance(0.5);
    expect(popup.GetCurrentTime()).toBeCloseTo(3, 1);
    hear(popup, "hide");
    // The rewind finishes at 2.5. The player then goes on by itself and reaches hide at 3.
    host.advance(2);
    expect(log.splice(0)).toEqual(["end hide"]);
    popup.GetCompitem()!.SetOnHandler("shoot", popup, () => log.push("shoot"));
    // This rewind crosses the event at 1.5 backwards, and the next one reaches it going forward.
    // One entry in the log means that the way back told nothing.
    popup.AddAction(CAEPlayer.ActionRewind(popup, 2, 1, 0.5));
    popup.AddAction(CAEPlayer.ActionRewind(popup, 1, 1.5, 1));
    host.advance(2);
    expect(log).toEqual(["shoot"]);
    expect(() => CAEPlayer.ActionRewind(popup.FirstLayer("frame") as never, 0, 1)).toThrow(
      "Incorrect parameter type - node, expected to be an CAEPlayer",
    );
  });
});

test("a copy is a player as the original stands, with handlers of its own", () => {
  hear(popup, "idle");
  popup.GetCompitem()!.SetOnHandler("shoot", popup, () => log.push("shoot"));
  popup.FirstNumLabel("ae_coins/num_count", true)!.SetNum(7);
  popup.SetLoopPointByName("idle", true);
  const copy = popup.GetCopy();
  popup.Delete();
  root.AddChild(copy);
  host.advance(0.5);
  // The copy starts at 1, where the original stood, and half a second brings it to 1.5 although
  // the original is deleted.
  expect(copy.GetCurrentTime()).toBeCloseTo(1.5);
  expect(copy.FirstNumLabel("ae_coins/num_count", true)!.GetNum()).toBe(7);
  hear(copy, "idle");
  host.advance(1);
  // The event at 1.5 has passed without an entry, and the end of idle is there once, from the
  // handler set on the copy itself.
  expect(log).toEqual(["end idle"]);
  // The same engine object in a plain loader's wrapper misses the player's override of GetCopy, so
  // the class of the copy depends on the wrapper.
  expect(new CGraphicsLoader(copy.proxy).GetCopy()).not.toBeInstanceOf(CAEPlayer);
  // The cleanup after each test knows just the popup, so the copy has to be deleted here.
  copy.Delete();
});

test("a layer's player can be made anew, and begins at its beginning", () => {
  popup.FirstAEPlayer("ae_coins")!.SetLoopPointByName("in");
  host.advance(1);
  const made = CreatePlayerFromAeLayerSource(popup.FirstLayer("ae_coins")!)!;
  // The layer's own player has moved on by now, but the new one is at 0, with the full duration of
  // 2 and no parent.
  expect([made.IsEmpty(), made.GetParent(), made.GetDuration(), made.GetCurrentTime()]).toEqual([false, null, 2, 0]);
  expect(CreatePlayerFromAeLayerSource(popup.FirstLayer("frame")!)).toBeNull();
});

test("a player switches its parts and knows its pictures and folders", () => {
  const shown = () => popup.FirstLayer("frame")!.GetActive();
  // The frame belongs to the state vip while the art starts as regular, so it is off until the
  // state changes.
  expect([popup.GetJSON_UserData(), shown()]).toEqual([{ delay: 3 }, false]);
  popup.SetActivateState("vip");
  expect(shown()).toBe(true);
  popup.SetLayersActiveState(["frame", "title"], false);
  expect([shown(), popup.FirstLayer("title")!.GetActive()]).toEqual([false, false]);
  expect([popup.FindTextureByName("frame"), popup.FindTextureByName("none")]).toEqual([expect.any(CSprite), null]);
  expect([popup.GetFolderPath(), CAEPlayer.ResourceFolderPath(`${GIFT}.xae`)]).toEqual([
    "Data/Graphics/PopUps/Gift/",
    "Data/Graphics/PopUps/Gift/",
  ]);
  popup.Desaturate();
  expect(host.behind<Player>(popup.FirstSprite("frame")!).isGray).toBe(true);
  XaeRender(popup, "$Temp/frames", 2);
  // The composition lasts 4 seconds, and with 2 as the last argument that gives 4 * 2 = 8 files.
  expect(engine.JsFolderGetFiles("$Temp/frames")).toHaveLength(8);
});
