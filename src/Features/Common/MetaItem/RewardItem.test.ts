/*
 * Checks how a reward is drawn into a cell, how its amount counts, how it hides, and how the
 * creator picks an item and an icon template. The common art and pictures are set up once, while
 * `place` is a new cell for each test. `reward` makes a record and `show` draws it into that cell;
 * the tests then read back labels, layers, logs and recorded engine calls. Tests that need more
 * art or other server parameters set them before they draw.
 */
import { beforeEach, describe, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { PurchaseAdditionalAssetsZOrder } from "#Common/Purchases/PurchaseAdditional";
import { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { CFile } from "#CorvelFramework/File/CFile";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { MetaItemParams } from "#Features/Common/MetaItem/MetaItemParams";
import { RewardCreator } from "#Features/Common/MetaItem/RewardCreator";
import { RewardItem } from "#Features/Common/MetaItem/RewardItem";
import { ProcessingMarketing } from "#Features/Common/ProcessingMarketing";
import { rewardCellArt } from "#headless/art/rewards";
import { label, layer, player, sprite } from "#headless/compositions/art";
import type { Player } from "#headless/compositions/Player";
import { Environment } from "#headless/environment/Environment";
import { host } from "#headless/testing";

const root = CCasinoSceneManager.Get();
const { Above, Below } = PurchaseAdditionalAssetsZOrder;

host.art({ "Data/cell": rewardCellArt, "Data/icon_xae/coin": {}, "Data/gem": {} });
// An item draws an icon only if its file exists, so these are written for real; "Data/missing.png"
// is left out on purpose.
for (const path of ["Data/coin.png", "Data/above.png", "Data/below.png"]) new CFile(path).Write("picture");

/**
 * `amount` only goes into the default `skuData`. A caller that passes its own `skuData` has to put
 * the amount there too.
 */
function reward(amount: number, path = "Data/coin.png", skuData: any = { amount }): SkuAssetResolveData {
  const data = new SkuAssetResolveData(5, skuData, "5");
  data.resolution = "small";
  data.path = path;
  data.parseTemplateIconText({ template: "{amount} Coins", templateAlternative: "+{amount}" });
  return data;
}

function cell() {
  const cell = new CAEPlayer("Data/cell.xae");
  root.AddChild(cell);
  return cell;
}

let place: CAEPlayer;
beforeEach(() => {
  place = cell();
});

const text = () => place.FirstFontLabel("amount_current")!.GetText();
const isLabelActive = (name: string) => host.behind(place.FirstLayer(name)!).isActive;

function show(data = reward(5), item = new RewardItem()) {
  item.init(place, data, "cell");
  return item;
}

describe("a reward in its cell", () => {
  it("has a picture, an amount and a place to fly from", () => {
    // Moved away from the origin, because [0, 0] is also what an item without a "shooting" layer
    // returns.
    place.SetPosition([100, 100]);
    const item = show(reward(1500));
    const icon = place.FirstSprite("item_ph")!;
    expect([icon.GetName(), text(), item.amountString]).toEqual(["cell_reward", "1.5K Coins", "1.5K"]);
    expect(item.startGlobalPosition).toEqual([100, 100]);
    expect(isLabelActive("num_amount")).toBe(true);
    // The same item is drawn again with the alternative text. An amount of 0 still gets its text,
    // "+0", but both labels become inactive.
    item.init(place, reward(0), "cell", null, true);
    expect([text(), isLabelActive("amount_current"), isLabelActive("num_amount")]).toEqual(["+0", false, false]);
    // Each call makes a new record, so this compares SKU, path and amount and not the object.
    expect(item.equals(reward(0)) && !item.equals(reward(1))).toBe(true);
  });

  it("has a composition as icon, also when only its folder is named so", () => {
    const drawn = ["Data/gem.xae", "Data/icon_xae/coin.xae"].map((path) => {
      const item = show(reward(5, path));
      // Read before `clear`, which sets `_icon` to null. A composition becomes a child of the
      // placeholder, while a picture replaces the placeholder's source.
      const parent = item._icon?.GetParent()?.IsEqual(place.FirstLayer("item_ph")!);
      item.clear();
      return [parent, item.isIconExists];
    });
    expect(drawn).toEqual([
      [true, false],
      [true, false],
    ]);
  });

  it("has only its amount when the icon is missing", () => {
    const item = show(reward(5, "Data/missing.png"));
    // Without a file the item stops before the placeholder, so there is no top layer either. The
    // amount is a separate step and still appears.
    expect([item.isIconExists, item.headerLayer, text()]).toEqual([false, null, "5 Coins"]);
    expect(host.errorLog).toEqual(['RewardItem: the SKU 5 has no icon at "Data/missing.png"']);
  });

  it("is drawn into a layer, without the rest", () => {
    const item = new RewardItem();
    // Only the layer is known to the item, not the player. Labels, events and the start position
    // are looked up in the player, so they stay empty or get their fallback.
    item.initWithLayer(place.FirstLayer("item_container")!, reward(5), "cell");
    expect([item.isIconExists, text(), item.startGlobalPosition, item.getAEEvent("x")]).toEqual([
      true,
      "",
      [0, 0],
      null,
    ]);
    // Without a player `hide` returns before it sets the flag.
    item.hide();
    expect(item.isHidded).toBe(false);
  });

  it("has extra pictures above and below the icon", () => {
    const item = new RewardItem();
    const asset = (path: string, zOrder: number) => ({ path: `Data/${path}.png`, zOrder, highPriority: false });
    const assets = [asset("below", Below), asset("above", Above), asset("missing", Above), asset("below", Below)];
    const added = host.record("JsNodeAddChild");
    item.init(place, reward(5, "Data/gem.xae"), "cell", assets);
    // The picture above the icon is added after all children that were there before it.
    const orders = added.map(([, , order]) => order).filter((order) => order !== undefined);
    // The pictures below get 0 and 1, so they keep the order of the list. The final count also
    // includes the upper picture itself and the second lower one, which came later, hence the 2
    // taken off.
    expect(orders).toEqual([0, place.FirstLayer("item_ph")!.GetChildren().length - 2, 1]);
    // The missing picture is skipped with a message, and the one after it is still added: four
    // assets give three orders.
    expect(host.log.at(-1)).toBe("RewardItem: file Data/missing.png not exist");
  });

  it("shows texts of its description over the icon", () => {
    host.art({
      "Data/Graphics/SkuHandler/topIconLayerTemplate/top_layer_small": {
        parts: [label("header"), label("booster_value"), label("multiplier_value")],
      },
    });
    const data = reward(5);
    data.description = { topLayerMultiplier: "x2", topLayerHeader: "" };
    const { resource } = show(data).headerLayer!;
    const texts = ["header", "booster_value", "multiplier_value"].map((name) =>
      resource!.FirstFontLabel(name)!.GetText(),
    );
    expect(texts).toEqual(["", "", "x2"]);
    // The top layer object is made for every icon that is drawn, but it loads no art when there
    // are no texts for it.
    expect(show(reward(5)).headerLayer!.resource).toBeNull();
  });

  it("shows the state that its parameters name, if the cell has it", () => {
    const active = () => host.behind<Player>(place).composition!.activeStates;
    // The order of the rows matters, because all are drawn into one cell: "silver" is unknown to
    // it, so "gold" from the row before stays active. An empty name falls back to "regular".
    for (const [stateName, state] of [
      ["gold", "gold"],
      ["silver", "gold"],
      ["", "regular"],
    ]) {
      const data = reward(5);
      data.params = { stateName };
      show(data)._activateState();
      expect(String([...active()])).toBe(state);
    }
  });

  it("tells automated tests what it is", () => {
    host.replace("TEST_NODE", true);
    show(reward(5));
    // Flattens the tree, each node before its children, so that `findLast` can search all levels.
    const find = (nodes: any[]): any => nodes.flatMap((node) => [node, ...find(node.children ?? [])]);
    const record = find(host.testTree()).findLast((node: any) => node.states);
    // The SKU id, the amount and the text, in this order; the first two just happen to be equal
    // here.
    expect(record.states).toEqual(["5", "5", "5 Coins"]);
  });
});

describe("an amount that counts", () => {
  it("ends exactly on the new one, and the record with it", () => {
    const item = show(reward(400));
    const amounts: number[] = [];
    item.updateItemText(1000, 1, () => amounts.push(item.amount));
    host.frame();
    // The 400 comes from the number labels, whose callback runs at once, before the count has
    // moved. The 410 comes from the first frame: a sixtieth of the 600 to go.
    expect([amounts, text()]).toEqual([[400, 410], "410 Coins"]);
    host.advance(1.1);
    expect([amounts.at(-1), text(), item.data!.amount]).toEqual([1000, "1K Coins", 1000]);
    expect(place.FirstNumLabel("num_amount")!.GetNum()).toBe(1000);
  });

  it("jumps when no time is given", () => {
    const item = show(reward(400));
    let calls = 0;
    item.updateItemText(1000, 0, () => calls++);
    // One call comes from the text labels and one from the number labels.
    expect([text(), calls]).toEqual(["1K Coins", 2]);
  });

  // Both changes end the count first. The second passes the item's own record, which would
  // otherwise be drawn with a half-counted amount.
  it.each([
    ["flies", (item: RewardItem) => item.hide()],
    ["is shown anew", (item: RewardItem) => item.init(place, item.data!, "cell")],
  ])("is at its end when the reward %s", (_when, change) => {
    const item = show(reward(400));
    item.updateItemText(1000, 2);
    host.advance(0.5);
    change(item);
    expect(item.amount).toBe(1000);
    // Goes past the planned end of the count, to show that nothing changes the amount afterwards.
    host.advance(2);
    expect(item.amount).toBe(1000);
  });

  it("gives way to a newer one", () => {
    const item = show(reward(400));
    item.updateItemText(1000, 2);
    item.updateItemText(600, 0.5);
    // Longer than both counts, so a first count that still ran would have written 1000 by now.
    host.advance(3);
    expect([item.amount, text()]).toEqual([600, "600 Coins"]);
  });
});

// The cell has no "flow" animation, so nothing plays, yet the item counts as hidden and the later
// "hide" does nothing.
test.each([
  [["hide", "hide"], 1],
  [["flow", "hide"], 0],
])("hides once: %s", (names, count) => {
  const item = show();
  // Recorded only after `show`, so that moves made while drawing aren't counted.
  const moves = host.record("JsAEPlayerSetLoopPointByIndex");
  for (const name of names) item.hide(name);
  expect([moves.filter(([, , isJump]) => isJump).length, item.isHidded]).toEqual([count, true]);
});

describe("the creator of the items", () => {
  class Own extends RewardItem {}
  class Other extends RewardItem {}

  it("lets features decide, then the reward, then takes the usual item", () => {
    const creator = new RewardCreator();
    const own = new MetaItemParams(7, {}, "", 1, { rewardClassType: () => new Other() });
    expect(creator.create(own)).toBeInstanceOf(Other);
    creator.addRewardToMap(7, () => new Own());
    // Ignored, as SKU 7 already has a factory. The next line also shows that a registered factory
    // goes before the reward's own class.
    creator.addRewardToMap(7, () => new Other());
    expect(creator.create(own)).toBeInstanceOf(Own);
    // Compares the constructor, since an instance of a subclass would pass `toBeInstanceOf` as
    // well.
    expect(creator.create(reward(5)).constructor).toBe(RewardItem);
  });

  it("draws the icon of a slot game's reward from a template", () => {
    host.art({ "Data/slot": { parts: [layer("item_ph"), sprite("ph_sku"), label("header", { text: "Free" })] } });
    const data = reward(5, "Data/coin.png", { amount: 5, gameId: 77 });
    data.params = { templateType: "slot_template" };
    data.description = { topText: "Spins" };
    const games = host.record("JsGameIconLoad");
    const draw = () => {
      const item = new RewardCreator().create(data);
      item.init(place, data, "cell");
      return item._icon as CAEPlayer;
    };
    // The template has no art yet, so the item falls back to the picture at the record's path.
    expect(draw().constructor.name).toBe("RewardImageIcon");
    data.resolutionPaths.template_small = "Data/slot.xae";
    expect(draw().FirstFontLabel("header")!.GetText()).toBe("Spins");
    // Both draws are recorded, but only the one with template art asks for the game's icon.
    expect(games).toEqual([[77]]);
  });

  it.each([
    ["the first list that holds something", ["reward,empty", "packs"], ["a", "b"], "packs", 2],
    ["one of each kind, up to three", ["reward,many"], ["a", "b", "c", "d", "a"], "many", 3],
    ["nothing without a list", undefined, [], "", 0],
  ])("draws small icons of what a reward holds: %s", (_what, paths, ids, fieldName, count) => {
    // Has to be set before the creator is made, because its constructor decides whether to
    // register this template.
    host.get(Environment).parameters = { reward_icon_config: { icon_with_mini_icons_template_version: "1.0" } };
    const handler = Object.assign(new ProcessingMarketing(), {
      ProcessFeatureBundle: (skuId: any, { amount }: any) => [{ path: `Data/${skuId}.png`, amount }],
    });
    const mini = [1, 2, 3].map((at) => sprite(`item_ph_${at}`));
    const pile = player("ae_items_pile", mini, { loopPoints: ["0", "1", "2", "3"] });
    host.art({ "Data/pack": { parts: [layer("item_ph_center"), pile] } });
    // Amounts are positions counted from 1, which shows later which entry an amount came from.
    const skus = ids.map((skuId, at) => ({ skuId, data: { amount: at + 1 } }));
    const data = reward(5, "Data/coin.png", { amount: 5, reward: { empty: [], many: skus }, packs: skus });
    data.params = { templateType: "icon_with_mini_icons_template", getSecondarySkuFrom: paths };
    data.resolutionPaths.template_small = "Data/pack.xae";

    const item = new RewardCreator().create(data);
    item.init(place, data, "cell");
    const template = item.template as any;
    expect(template.fieldName).toBe(fieldName);
    // A SKU that occurs twice keeps its first place but takes the amount of its last entry: a, b,
    // c, d, a give a 5, b 2, c 3, d 4.
    expect(template.secondarySkus.map((sku: any) => [sku.skuId, sku.amount])).toEqual(
      [...new Set(ids)].map((id) => [id, (ids as string[]).lastIndexOf(id) + 1]),
    );
    // The loop point is named after the number of small icons. Four kinds still give "3", as there
    // are three placeholders.
    expect((item._icon as CAEPlayer).FirstAEPlayer("ae_items_pile")!.GetLoopPoint()!.GetName()).toBe(String(count));
    handler.Unsubscribe();

    // With the parameter gone, a new creator doesn't know the template, and the same record gets
    // an item without one.
    host.get(Environment).parameters = {};
    expect(new RewardCreator().create(data).template).toBeNull();
  });
});

it("starts with the templates that the servers allow", () => {
  // A parameter that isn't set is read as the text "null", and then only the slot template is
  // registered.
  expect(engine.JsGameCommon_GetParamByPath("reward_icon_config")).toBe("null");
  expect([...new RewardCreator().iconTemplatesMap.keys()]).toEqual(["slot_template"]);
});
