/*
 * Checks how a box numbers, copies, orders, measures and lays out its items, at once and animated.
 * Before each test a new "rewards" player is put under the shared scene root, and the tests work
 * on its horizontal "row" or its vertical "column". They change items by number or name and then
 * read back numbers, positions and activity. Animated changes need host time to pass before their
 * results and finish notices can be compared.
 */
import { beforeEach, describe, expect, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CSprite } from "#CorvelFramework/CSprite";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { DboxAnimParams } from "#CorvelFramework/GraphicsLoader/DBox/DboxAnimParams";
import { box, label, layer, sprite } from "#headless/compositions/art";
import { host } from "#headless/testing";

/**
 * The cast keeps the pair a tuple; a plain array literal would widen to number[].
 */
const size = (width: number, height: number) => ({ size: [width, height] as [number, number] });

// The row is 100 + 60 + 20 = 180 wide. "back" has number 0, which keeps it out of the item list
// and the layout. "balance" is 200 by 200 itself, but its size parts say 80 by 40 or 50 by 30,
// depending on the state.
host.art({
  rewards: {
    parts: [
      box("row", "horizontal", [
        layer("coins", [label("amount")], size(100, 40)),
        layer("gems", [label("amount")], size(60, 50)),
        layer("vip", [label("amount")], size(20, 20)),
        sprite("back", { number: 0, position: [7, 7] }),
      ]),
      box("column", "vertical", [
        box("line", "horizontal", [sprite("a", size(30, 10)), sprite("b", size(30, 10))], { box: { interval: 10 } }),
        layer(
          "balance",
          [
            sprite("size_coins", { ...size(80, 40), isSize: true, state: "coins" }),
            sprite("size_gems", { ...size(50, 30), isSize: true, state: "gems" }),
          ],
          { ...size(200, 200), states: "coins,gems", active: "coins" },
        ),
      ]),
    ],
  },
});

const root = CCasinoSceneManager.Get();
let rewards: CAEPlayer;
let row: AELayer;

beforeEach(() => {
  rewards = new CAEPlayer("rewards");
  root.AddChild(rewards);
  row = rewards.FirstLayer("row")!;
  return () => rewards.Delete();
});

const numberOf = (item: AELayer) => item.GetSettings().DBOX_element?.Number;
const numbers = () => row.GetDboxItems().map(numberOf);
const places = (items: AELayer[]) => items.map((item) => item.GetPosition());

describe("the items of a box", () => {
  // The last column is the index where the copy is expected. At the taken number 2 the copy gets
  // 2, while gems goes to 3 and vip to 4.
  test.each([
    ["behind the last one", -1, [1, 2, 3, 4], 3],
    ["at a free number", 100, [1, 2, 3, 100], 3],
    ["at a taken number, which moves up", 2, [1, 2, 3, 4], 1],
  ])("get a copy %s", (_place, insertAt, expected, place) => {
    const copy = row.CreateDboxItemCopy("coins", insertAt)!;
    expect(numbers()).toEqual(expected);
    expect([row.GetDboxItems()[place]!.IsEqual(copy), copy.GetKeyName()]).toEqual([true, "coins"]);
  });

  test("move up only as far as they are in the way", () => {
    row.CreateDboxItemCopy(1, 100);
    const copy = row.CreateDboxItemCopy(1, 2)!;
    // Gems and vip move from 2 and 3 to 3 and 4. Number 4 was free, so the shift ends there and
    // 100 stays.
    expect([numbers(), numberOf(copy)]).toEqual([[1, 2, 3, 4, 100], 2]);
    // No item has number 50, so there is nothing to copy and the result is null.
    expect(row.CreateDboxItemCopy(50)).toBeNull();
  });

  test("are copied as they are now: hidden, and with texts of their own", () => {
    const text = (item: AELayer) => AELayerSource.GetBMFontLabel(item.FirstLayer("amount")!)!;
    text(row.GetDboxItems()[0]!).SetText("5");
    row.SetVisibleDboxItem(1, false);
    const copy = row.CreateDboxItemCopy(1)!;
    text(copy).SetText("6");
    // The text set on the copy leaves the original at "5", and the copy of a hidden item is hidden
    // as well.
    expect([text(row.GetDboxItems()[0]!).GetText(), copy.GetActive()]).toEqual(["5", false]);
    row.SetVisibleDboxItem(1, true);
    expect(row.CreateDboxItemCopy(1)!.GetActive()).toBe(true);
  });

  test("keep their numbers while others go, until they are numbered anew", () => {
    const gone: string[] = [];
    const items = row.GetDboxItems();
    for (const item of items) item.SetOnDeleteHandler(root, () => gone.push(item.GetKeyName()));
    const [first, second] = items.map(numberOf);
    row.DeleteDboxItem(first!);
    row.DeleteDboxItem(second!);
    // Number 2 is already gone, so this does nothing. Were the numbers closed up after a removal,
    // it would hit vip.
    row.DeleteDboxItem(second!);
    expect([gone, numbers(), items[0]!.proxy]).toEqual([["coins", "gems"], [3], null]);
    row.CreateDboxItemCopy("vip");
    // Renumbering follows the order of the given list, so the two that are left become 1 and 2.
    row.RearrangeDboxItems(row.GetDboxItems().reverse());
    expect(numbers()).toEqual([1, 2]);
  });

  test("stand in a row around the middle; hidden ones take no room", () => {
    // The row runs from -90 to 90: coins takes -90 to 10, gems 10 to 70 and vip 70 to 90, and the
    // positions are their middles.
    expect(places(row.GetDboxItems())).toEqual([
      [-40, 0],
      [40, 0],
      [80, 0],
    ]);
    row.SetVisibleDboxItem(2, false);
    row.ChangeDboxSettings({ interval: 20 });
    row.DboxAlignment();
    const [coins, , vip] = row.GetDboxItems();
    // Without gems the width is 100 + 20 + 20 = 140, from -70 to 70, which puts coins at -20 and
    // vip at 60.
    expect([coins!.GetPosition(), vip!.GetPosition()]).toEqual([
      [-20, 0],
      [60, 0],
    ]);
    expect(rewards.FirstLayer("back")!.GetPosition()).toEqual([7, 7]);
    // Items missing from the list follow behind in their old order. The call also lays the row
    // out: vip now covers -70 to -50.
    row.RearrangeDboxItems([vip!]);
    expect([vip!.GetPosition(), row.GetDboxItems().map((item) => item.GetKeyName())]).toEqual([
      [-60, 0],
      ["vip", "coins", "gems"],
    ]);
  });

  test("are as large as their size part, or as a box inside, or only as themselves", () => {
    const column = rewards.FirstLayer("column")!;
    const inside = AELayerSource.GetAECompitem(column)!;
    const sizeSprite = new CSprite();
    inside.SetDboxSizeSprite(sizeSprite);
    const [line, balance] = column.GetDboxItems();
    // The sprite takes its new size from the alignment, so each measurement changes, aligns and
    // then reads. The changes add up from one measurement to the next.
    const measure = (change: () => void) => {
      change();
      inside.DboxAlignment();
      return sizeSprite.GetSize();
    };
    // The line is 30 + 10 + 30 wide and 10 high, the balance 80 by 40: the widest counts across,
    // and the heights add up to 50.
    expect(measure(() => {})).toEqual([80, 50]);
    expect(balance!.GetPosition(), "below the line").toEqual([0, -5]);
    expect(measure(() => balance!.ActivateState("gems"))).toEqual([70, 40]);
    // A box layer has no size of its own here, so the line counts as nothing and the 50 by 30 of
    // the balance is left.
    expect(measure(() => line!.SetIgnoreChildrenSizeForDBOX(true))).toEqual([50, 30]);
    expect(measure(() => balance!.SetIgnoreChildrenSizeForDBOX(true))).toEqual([200, 200]);
    expect(measure(() => inside.DeleteDboxItem(2))).toEqual([0, 0]);
  });

  test("cannot be laid out by settings that are no text", () => {
    const settings: Record<string, unknown> = {};
    // A record that contains itself has no JSON form; the call catches the TypeError and logs it
    // instead of throwing.
    settings.self = settings;
    row.ChangeDboxSettings(settings);
    expect(host.log.pop()).toMatch(/^ChangeDboxSettings error caught : TypeError/);
  });
});

describe("animated changes", () => {
  const active = () => row.GetDboxItems().map((item) => item.GetActive());

  test("happen inside the call when they take no time, and tell so in a frame", () => {
    const log: string[] = [];
    row.CreateDboxItemCopy(1, 100);
    const how = new DboxAnimParams(root, () => log.push("done"));
    how.animTime = 0;
    row.HideDboxItemAnimated(100, how);
    // Item 100 is hidden before the call returns, but the finish notice waits for the next frame.
    expect([active(), log]).toEqual([[true, true, true, false], []]);
    host.frame();
    expect(log).toEqual(["done"]);
  });

  test("take the time of the box, and leave the room to what goes until then", () => {
    const first = row.GetDboxItems()[0]!;
    row.HideDboxItemAnimated(2);
    host.advance(0.15);
    // During the transition the item stays active and keeps its room. Once it is hidden, 100 + 20
    // is laid out from -60 to 60 and coins moves to -10.
    expect([active(), first.GetPosition()]).toEqual([
      [true, true, true],
      [-40, 0],
    ]);
    host.advance(0.1);
    expect([active(), first.GetPosition()]).toEqual([
      [true, false, true],
      [-10, 0],
    ]);
    row.ChangeDboxSettings({ transition_time: 0.5 });
    row.DeleteDboxItemAnimated("coins");
    host.advance(0.4);
    // At 0.4 of the 0.5 seconds coins still has its number; a hidden item such as gems keeps its
    // number too.
    expect(numbers()).toEqual([1, 2, 3]);
    host.advance(0.2);
    expect(numbers()).toEqual([2, 3]);
  });

  test("give way to a later one for the same item", () => {
    row.HideDboxItemAnimated(1);
    host.advance(0.1);
    row.ShowDboxItemAnimated(1);
    host.advance(1);
    // The hide still pending from the first call must not take effect after the later show.
    expect(active()).toEqual([true, true, true]);
  });

  test("hand over each layer, switch states and number the items", () => {
    const log: string[] = [];
    const how = new DboxAnimParams();
    how.SetCustomShowAnimForLayer((item) => log.push(`show ${item.GetKeyName()}`));
    how.SetCustomHideAnimForLayer((item) => log.push(`hide ${item.GetKeyName()}`));
    how.SetAnimFinishHandler(rewards, () => log.push("done"));
    how.recalculateIndexes = true;
    row.AddDboxItemsCopyAnimated(["coins", 2], 2, how);
    // The 2 in the list still means gems, although a copy of coins holds that number after the
    // call.
    expect(row.GetDboxItems().map((item) => item.GetKeyName())).toEqual(["coins", "coins", "gems", "gems", "vip"]);
    host.advance(1);
    row.DeleteDboxItemsAnimated([1, 4], how);
    host.advance(1);
    // The layer callbacks run per item, but the finish notice comes once for the whole call.
    expect(log).toEqual(["show coins", "show gems", "done", "hide coins", "hide gems", "done"]);
    expect(numbers()).toEqual([1, 2, 3]);
  });

  test("keep to what they were given, also when the record serves for the next one", () => {
    const log: string[] = [];
    const how = new DboxAnimParams();
    for (const [index, name] of ["first", "second"].entries()) {
      how.SetAnimFinishHandler(root, () => log.push(name));
      // The same record gets a new handler while the first animation is still running, so each
      // animation has to hold on to the handler it started with.
      row.HideDboxItemAnimated(index + 1, how);
    }
    host.advance(1);
    expect(log).toEqual(["first", "second"]);
  });

  test("end with their box and their listener", () => {
    const log: string[] = [];
    const listener = new CSprite();
    row.DboxAlignmentAnimated(new DboxAnimParams(listener, () => log.push("listener")));
    rewards.FirstLayer("column")!.DboxAlignmentAnimated(new DboxAnimParams(root, () => log.push("box")));
    // A finish notice needs both its listener and its box: the first animation loses the listener
    // here, the second its box on the next line, while root lives on.
    listener.Delete();
    rewards.FirstLayer("column")!.Delete();
    host.advance(1);
    expect(log).toEqual([]);
  });

  test("refuse an item that is neither a number nor a name", () => {
    expect(() => row.AddDboxItemCopyAnimated([1] as never, 2)).toThrow(
      "Incorrect type for index in AddDboxItemCopyAnimated, should be string or number",
    );
    expect(() => row.DeleteDboxItemAnimated(null as never)).toThrow(
      "Incorrect type for index in DeleteDboxItemAnimated, should be string or number",
    );
  });
});

test("a box switches the states of its items or its own, and lays itself out", () => {
  const column = rewards.FirstLayer("column")!;
  const [line, balance] = column.GetDboxItems();
  balance!.SetAEUpdate(false);
  // Recording starts after the setup, so the counts cover the calls below alone.
  const states = host.record("JsAELayer_ActivateState");
  const alignments = host.record("JsAELayer_DboxAlignment");

  column.ActivateDboxItemsState("gems", []);
  column.ActivateDboxItemsState("gems", ["balance", "none", "balance"]);
  // The two calls together switch states twice and lay the box out once. The switch also turns the
  // updates of the balance on again.
  expect([states.length, alignments.length, balance!.GetAEUpdate()]).toEqual([2, 1, true]);
  // With gems the column is 10 + 30 = 40 high, so the line covers 20 to 10. With coins it is 50
  // high and the line's middle rises to 20.
  expect(line!.GetPosition()).toEqual([0, 15]);

  column.ActivateDboxItemsState("coins", [balance!]);
  // Layers are accepted as well as names, and this call adds one switch and one layout.
  expect([states.length, alignments.length, line!.GetPosition()]).toEqual([3, 2, [0, 20]]);
  balance!.ActivateDboxCompositionState("gems");
  expect(balance!.FirstLayer("size_gems")!.GetActive()).toBe(true);
});
