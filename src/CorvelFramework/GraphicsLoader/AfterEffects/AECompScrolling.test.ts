/*
 * Drives scrolled lists on the headless host and checks what they report: rows coming into view,
 * scripted moves and drags, size constraints and the visibility checker. Before each test a new
 * "inbox" player goes under the shared scene root, and its row list and scrolling area are kept in
 * variables that the helpers and tests share. Callbacks write into one common log; a test changes
 * the list, lets a frame or some seconds pass, and compares the log. Row notices come while a
 * frame runs, so the log has to be read after one.
 */
import { beforeEach, describe, expect, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CFirstDrawListener } from "#CorvelFramework/CFirstDrawListener";
import { CSprite } from "#CorvelFramework/CSprite";
import { AECompitem } from "#CorvelFramework/GraphicsLoader/AfterEffects/AECompitem";
import { AECompitemScrollBar } from "#CorvelFramework/GraphicsLoader/AfterEffects/AECompitemScrollBar";
import type { AECompScrolling } from "#CorvelFramework/GraphicsLoader/AfterEffects/AECompScrolling";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CScrollItemsVisibilityChecker } from "#CorvelFramework/GraphicsLoader/AfterEffects/CScrollItemsVisibilityChecker";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CDBoxSizeConstraint } from "#CorvelFramework/GraphicsLoader/DBox/CDBoxSizeConstraint";
import { CButton } from "#CorvelFramework/GUI/CButton";
import { engine } from "#engine";
import { box, layer, scroll, sprite } from "#headless/compositions/art";
import type { ScrollArea } from "#headless/compositions/ScrollArea";
import { host } from "#headless/testing";

// The expected numbers rest on these sizes: a window 300 high shows three cells of 100, and the
// horizontal window of 300 shows one and a half denoms of 200.
host.art({
  inbox: {
    loopPoints: ["show", "hide"],
    parts: [
      scroll("scrl_items", [600, 300], [layer("cell", [], { size: [600, 100] })]),
      scroll("scrl_denoms", [300, 100], [layer("denom", [], { size: [200, 100] })], {
        box: { direction: "horizontal" },
      }),
    ],
  },
  group: {
    parts: [
      sprite("size_header", { size: [600, 50] }),
      sprite("size_group", { size: [1, 1] }),
      box("envelopes", "vertical", [layer("envelope", [], { size: [580, 80] })]),
    ],
  },
});

const root = CCasinoSceneManager.Get();
let log: string[] = [];
let inbox: CAEPlayer;
let area: AECompScrolling;
let list: AELayer;

beforeEach(() => {
  log = [];
  inbox = new CAEPlayer("inbox").SetPosition([667, 375]) as CAEPlayer;
  root.AddChild(inbox);
  area = inbox.FirstScrollLayer("scrl_items")!;
  // Both scrolling areas hold a layer of this name; the first match belongs to scrl_items, which
  // stands first among the parts.
  list = inbox.FirstLayer("SCROLL_LAYER")!;
  // Vitest runs a function returned from beforeEach as the cleanup of that test, so no player
  // stays behind under the shared root.
  return () => inbox.Delete();
});

/** Adds rows named by their numbers, which log their first draw, and each time that they come into view or leave it. */
function addRows(count: number) {
  // Item 1 is the pattern and has to outlive the copying, so it is deleted afterwards.
  const rows = Array.from({ length: count }, () => list.CreateDboxItemCopy(1)!);
  list.DeleteDboxItem(1);
  // Deleting leaves a gap in the numbers: with three rows they are 2, 3, 4 here and become 1, 2,
  // 3, which is what the names in the log count on.
  list.RearrangeDboxItems(list.GetDboxItems());
  rows.forEach((row, index) => {
    const name = index + 1;
    const listener = new CFirstDrawListener();
    listener.SetOnFirstDraw(inbox, () => log.push(`draw ${name}`));
    row.AddChild(listener);
    row.AddHandlerForEvent(engine.EVENT_ON_SHOW, inbox, () => log.push(`show ${name}`));
    row.AddHandlerForEvent(engine.EVENT_ON_HIDE, inbox, () => log.push(`hide ${name}`));
  });
  area.SetScrollAreaRelPosition([0, 1]);
  return rows;
}

function told() {
  // A frame has to run first, since it produces the notices. Emptying the log in the same step
  // makes the next call return news alone.
  host.frame();
  return log.splice(0);
}

describe("a scrolled list", () => {
  test("tells the rows that come into view, each after its first draw, and those that go", () => {
    addRows(6);
    inbox.SetPause(true);
    expect(log).toEqual([]);
    // Six rows make 600 against a window of 300, so rows 1 to 3 are seen. The draws of all three
    // come before the first show, though the player is paused.
    expect(told()).toEqual(["draw 1", "draw 2", "draw 3", "show 1", "show 2", "show 3"]);
    expect(told()).toEqual([]);
    area.SetScrollAreaRelPosition([0, 0]);
    // Within one frame the arrivals are told before the departures.
    expect(told()).toEqual(["draw 4", "draw 5", "draw 6", "show 4", "show 5", "show 6", "hide 1", "hide 2", "hide 3"]);
    area.SetScrollAreaRelPosition([0, 1]);
    // Rows 1 to 3 were drawn before, so their return brings a show without a draw.
    expect(told()).toEqual(["show 1", "show 2", "show 3", "hide 4", "hide 5", "hide 6"]);
  });

  test("counts a row as gone when the screen is hidden, and makes room when a row is", () => {
    addRows(4);
    told();
    list.SetVisibleDboxItem(1, false);
    list.DboxAlignment();
    // Without row 1 the layer shrinks from 400 to 300, exactly the window, so rows 2 to 4 fill it
    // and row 4 is drawn for the first time.
    area.CheckOverdragging();
    expect(told()).toEqual(["draw 4", "show 4", "hide 1"]);
    inbox.SetVisible(false);
    expect(told()).toEqual(["hide 2", "hide 3", "hide 4"]);
  });

  test("shows nothing of a list inside a row that is out of view", () => {
    host.art({
      lines: { parts: [scroll("scrl_line", [600, 100], [layer("cell", [], { size: [600, 100] })])] },
    });
    for (const row of addRows(4)) {
      const line = new CAEPlayer("lines");
      row.AddChild(line);
      const name = row.GetSettings().DBOX_element!.Number;
      line.FirstLayer("cell")!.AddHandlerForEvent(engine.EVENT_ON_SHOW, inbox, () => log.push(`cell ${name}`));
    }
    // Each inner cell fills its own window of 600 by 100, so the cell in row 4 is held back by the
    // outer window alone.
    expect(told().filter((text) => text.startsWith("cell"))).toEqual(["cell 1", "cell 2", "cell 3"]);
    area.SetScrollAreaRelPosition([0, 0]);
    expect(told()).toContain("cell 4");
  });

  test("catches no touches out of its window", () => {
    const pressed: number[] = [];
    for (const [index, row] of addRows(4).entries()) {
      const button = new CButton().SetSize([600, 100]);
      row.AddChild(button.SetOnPressHandler(inbox, () => pressed.push(index + 1)));
    }
    // At the top, row 1 covers 150 to 50 above the window's centre and row 2 covers 50 to -50, so
    // the centre hits row 2. The second tap, 200 lower, lands on the button of row 4, which lies
    // beyond the window's edge at -150.
    host.tap([667, 375]);
    host.tap([667, 375 - 200]);
    expect(pressed).toEqual([2]);
  });

  test("lets rows go by the numbers that were noted when their removals began", () => {
    const rows = addRows(5);
    told();
    // Places count from 0 and numbers from 1: row 4 goes after 0.2 seconds and row 2 after 0.5.
    for (const [place, seconds] of [
      [1, 0.5],
      [3, 0.2],
    ] as const) {
      const number = rows[place]!.GetSettings().DBOX_element!.Number!;
      rows[place]!.SetOnDeleteHandler(root, () => log.push(`gone ${place + 1}`));
      host.world.later(() => {
        list.DeleteDboxItem(number);
        list.DboxAlignment();
        area.CheckOverdragging();
      }, seconds);
    }
    host.advance(1);
    // When row 4 goes, rows 1 to 3 still fill the window, so nothing new appears. When row 2 goes,
    // row 5 moves into third place and is drawn; three rows of 100 remain.
    expect(log).toEqual(["gone 4", "gone 2", "draw 5", "show 5"]);
    expect(area.GetScrollLayerSize()).toEqual([600, 300]);
  });

  test("knows its place by the offset of its centre and by its share of the way", () => {
    addRows(5);
    const places = () => [area.GetScrollAreaAbsPosition(), area.GetScrollAreaRelPosition()[1]];
    // Five rows make 500 against 300, so the centre can lie up to 100 from the middle: -100 is the
    // top and 100 the bottom.
    expect([places(), area.IsScrollLayerFits()]).toEqual([[[0, -100], 1], false]);
    area.SetScrollAreaAbsPosition([0, 50]);
    // From 100 at the bottom to -100 at the top, 50 is a quarter of the way: (100 - 50) / 200. The
    // window's centre then lies 50 below the centre of the layer.
    expect(places()).toEqual([[0, 50], 0.25]);
    expect(area.GetLocalCoord([667, 375])).toEqual([0, -50]);
    area.SetScrollAreaAbsPosition([0, 400]);
    area.CheckOverdragging();
    // The setter takes a position beyond the end; the check afterwards brings 400 back to 100.
    expect(places()).toEqual([[0, 100], 0]);
    area.SetScrollAreaSize([600, 700]);
    area.CheckOverdragging();
    // A layer that fits sits at the top of the window: (700 - 500) / 2 gives 100, and the relative
    // position reads 1.
    expect([places(), area.IsScrollLayerFits(), area.GetVisibleAreaSize()]).toEqual([[[0, 100], 1], true, [600, 700]]);
  });

  test("keeps what is in view where it is when the offset goes back by half the growth", () => {
    const rows = addRows(5);
    const top = () => rows[0]!.GetPositionScreen()[1] + rows[0]!.GetSize()[1] / 2;
    const [before, [, offset]] = [top(), area.GetScrollAreaAbsPosition()];
    rows[2]!.SetSize([600, 160]);
    list.DboxAlignment();
    // The layer grows from 500 to 560 about its centre, which lifts its top by 30. Moving the
    // offset from -100 to -130 cancels that: -100 + 250 and -130 + 280 are both 150.
    area.SetScrollAreaAbsPosition([0, offset - 60 / 2]);
    expect(top()).toBe(before);
    area.ChangeScrollLayerSize([0, 100], [0.5, 1], false);
    // An anchor of 1 holds the top still, so 100 more height moves the centre down by 50, from
    // -130 to -180.
    expect([area.GetScrollLayerSize(), area.GetScrollAreaAbsPosition()]).toEqual([
      [600, 660],
      [0, -180],
    ]);
  });
});

describe("moves", () => {
  let strip: AECompScrolling;

  beforeEach(() => {
    strip = inbox.FirstScrollLayer("scrl_denoms")!;
    // The path is needed because the bare name would find the layer of the other area.
    const denoms = inbox.FirstLayer("scrl_denoms/SCROLL_LAYER", true)!;
    for (let i = 0; i < 2; i++) denoms.CreateDboxItemCopy(1);
    denoms.DboxAlignment();
    strip.SetScrollAreaRelPosition([0, 1]);
    // The callbacks are set after the jump to the left end, so that jump cannot put anything in
    // the log.
    strip.SetOnBeginScroll(inbox, () => log.push("begin"));
    strip.SetOnEndScroll(inbox, () => log.push(`end ${strip.GetScrollAreaAbsPosition()[0]}`));
    strip.SetOnScrolledToEnd(inbox, () => log.push("last"));
  });

  test("take their time, tell the way and end exactly there", () => {
    let steps = 0;
    strip.SetOnMoveScroll(inbox, () => steps++);
    strip.SetOnAutoMoveScroll(inbox, () => steps++);
    strip.MoveScrollAreaToAbsPosition([0, 0], 0.5);
    host.advance(0.25);
    expect(strip.GetScrollAreaAbsPosition()[0]).toBeCloseTo(75);
    // Three denoms make 600 in a window of 300, so the offset runs from 150 at the left to -150 at
    // the right; 75 is half of the way to 0. A scripted move logs no begin.
    expect([steps, log]).toEqual([30, []]);
    strip.MoveScrollAreaToRelPosition([1, 1], 0.5);
    host.advance(1);
    // The second move replaces the first, whose end at 0 is therefore not told.
    expect(log).toEqual(["end -150", "last"]);
  });

  test("follow a finger as far as there is something to see, and only when they may", () => {
    const drag = (x: number) => host.behind<ScrollArea>(strip).drag([x, 0]);
    expect([drag(-100), drag(-1000)]).toEqual([true, true]);
    strip.EnableScrolling(false);
    expect(drag(100)).toBe(false);
    // The first drag goes from 150 to 50. The second would reach -950 but stops at -150, the right
    // end. The refused drag leaves no notice.
    expect(log).toEqual(["begin", "end 50", "begin", "end -150", "last"]);
  });

  test("need two numbers", () => {
    // The plural message belongs to the method that checks two arrays together.
    const [one, many] = ["array should contain at least 2 numbers", "arrays should contain at least 2 numbers"];
    expect(() => strip.MoveScrollAreaToAbsPosition([1], 1)).toThrow(one);
    expect(() => strip.MoveScrollAreaToRelPosition([], 1)).toThrow(one);
    expect(() => strip.GetLocalCoord([1])).toThrow(one);
    expect(() => strip.ChangeScrollLayerSize([1, 1], [1], false)).toThrow(many);
  });
});

describe("a size constraint", () => {
  test("gives a row the size of its art at once, and holds it while it idles", () => {
    const [row] = addRows(2);
    const [holder, total] = [new CSprite(), new CSprite().SetSize([600, 130])];
    const constraint = new CDBoxSizeConstraint([row!, holder]);
    constraint.AddConstraintChangeEventHandler(inbox, () => log.push("changed"));
    constraint.Idle(false);
    constraint.AddConstraint(total);
    inbox.AddChild(constraint);
    constraint.Idle(true);
    // No frame has run yet: the size has already reached both targets, and one change was told.
    expect([row!.GetSize(), holder.GetSize(), log.splice(0)]).toEqual([[600, 130], [600, 130], ["changed"]]);
    total.SetSize([600, 20]);
    told();
    expect(row!.GetSize()).toEqual([600, 130]);
    constraint.Idle(false);
    // The new height, ignored during the idle frame, is applied in the first frame after it; the
    // second frame finds nothing to change.
    expect([told(), row!.GetSize(), told()]).toEqual([["changed"], [600, 20], []]);
    constraint.RemoveConstraintChangeEventHandler(inbox);
    constraint.SetSizeThreshold(10, 10);
    // A difference of 5 each way stays under the threshold of 10, so the row keeps its size.
    total.SetSize([605, 25]);
    host.frame();
    expect(row!.GetSize()).toEqual([600, 20]);
  });

  test("keeps a group as tall as its header and its opening list", () => {
    const [row] = addRows(1);
    const group = new CAEPlayer("group");
    row!.AddChild(group);
    const envelopes = group.FirstLayer("envelopes")!;
    const sizeSprite = new CSprite();
    AELayerSource.GetAECompitem(envelopes)!.SetDboxSizeSprite(sizeSprite);
    const constraint = new CDBoxSizeConstraint([row!]);
    constraint.AddConstraint(group.FirstLayer("size_header")!);
    // The scale of size_group weighs the list's height: the row is 50 + 80 * scale high, thus 50,
    // 90 at half, and 50 + 160 with two envelopes fully open.
    constraint.AddConstraint(sizeSprite, group.FirstLayer("size_group")!.SetScale([1, 0]));
    group.AddChild(constraint);
    const height = () => {
      host.frame();
      return row!.GetSize()[1];
    };
    expect(height()).toBe(50);
    group.FirstLayer("size_group")!.SetScale([1, 0.5]);
    expect(height()).toBe(90);
    group.FirstLayer("size_group")!.SetScale([1, 1]);
    envelopes.CreateDboxItemCopy(1);
    envelopes.DboxAlignment();
    expect(height()).toBe(210);
  });
});

test("the items of a box inside a row are watched through a sprite, unless the checker idles", () => {
  const group = new CAEPlayer("group");
  inbox.AddChild(group);
  const envelopes = group.FirstLayer("envelopes")!;
  for (let i = 0; i < 4; i++) envelopes.CreateDboxItemCopy(1);
  envelopes.DboxAlignment();
  envelopes.GetDboxItems().forEach((item, index) => {
    item.AddHandlerForEvent(engine.EVENT_ON_SHOW, group, () => log.push(`show ${index + 1}`));
    item.AddHandlerForEvent(engine.EVENT_ON_HIDE, group, () => log.push(`hide ${index + 1}`));
  });
  const viewport = new CSprite().SetSize([600, 150]);
  inbox.AddChild(viewport);
  const checker = new CScrollItemsVisibilityChecker(viewport, AELayerSource.GetAECompitem(envelopes)!);
  group.AddChild(checker);

  checker.SetIsIdle(true);
  expect(told()).toEqual([]);
  checker.SetIsIdle(false);
  // Five items of 80 span 200 to -200 and the viewport 75 to -75. Items 2 to 4 overlap it, and
  // item 2, from 120 to 40, counts though it is partly cut off.
  expect(told()).toEqual(["show 2", "show 3", "show 4"]);
  viewport.SetPosition([0, 160]);
  // The viewport now covers 235 to 85: item 1 comes in, item 2 stays, and items 3 and 4 leave.
  expect(told()).toEqual(["show 1", "hide 3", "hide 4"]);
  checker.SetIsIdle(true);
  envelopes.SetActive(false);
  expect(told()).toEqual([]);
  checker.SetIsIdle(false);
  // What changed while the checker idled is told once it works again.
  expect(told()).toEqual(["hide 1", "hide 2"]);
});

test("composition items refuse what is no engine object, each by its own name", () => {
  expect(() => new AECompitem(1 as never)).toThrow(
    new TypeError("Cannot construct AECompitem instance from not appropriate arg type"),
  );
  // The scroll bar is an AECompitem too, so this also shows that its own check runs before the
  // inherited one.
  expect(() => new AECompitemScrollBar(1 as never)).toThrow(
    new TypeError("Cannot construct AECompitemScrollBar instance from not appropriate arg type"),
  );
});
