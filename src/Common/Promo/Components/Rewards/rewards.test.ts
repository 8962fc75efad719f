/*
 * Checks how promotions show their rewards, in art that each test describes by its parts.
 * `optionOf` makes an option from SKU ids, `art` makes a player with a layer for it, and the tests
 * then read the texts, pictures, scales and visibility back from that player. The groups go from a
 * whole option with its places and areas, over single reward items and the texts of their
 * templates, to older art, which `PromoMarketingAreaRewards` fills. What the catalogue says and
 * the state of the loyalty programme are shared, so both are set back before each test.
 */
import { beforeEach, describe, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { PromoMarketingAreaRewards } from "#Common/Promo/Components/Rewards/PromoMarketingAreaRewards";
import { PromoOfferIconWithMiniIconsTemplate } from "#Common/Promo/Components/Rewards/PromoOfferIconWithMiniIconsTemplate";
import { PromoOfferRewardItem } from "#Common/Promo/Components/Rewards/PromoOfferRewardItem";
import { PromoOfferRewards } from "#Common/Promo/Components/Rewards/PromoOfferRewards";
import { PromoTooltipRewardItem } from "#Common/Promo/Components/Rewards/PromoTooltipRewardItem";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { CFile } from "#CorvelFramework/File/CFile";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { giveRewardIcons } from "#headless/art/rewardIcons";
import { box, label, layer, type Part, type PartSettings, sprite } from "#headless/compositions/art";
import { LoyaltyProgramme } from "#headless/player/LoyaltyProgramme";
import { host } from "#headless/testing";
import { PaymentPageOptionData } from "#KEZ/PaymentPageData";

const root = CCasinoSceneManager.Get();
const programme = host.get(LoyaltyProgramme);
const { Coins } = eKezBundleId;

/** What the catalogue says of each SKU. */
const looks = new Map<number, any>();
// The entry of `looks` is spread last, so a test can replace the default text, which shows nothing
// but the amount.
giveRewardIcons((id) => ({ text: "[amount]", ...looks.get(id) }));

beforeEach(() => {
  looks.clear();
  // A programme left active by one test would add status points to the rewards of the next.
  programme.isActivated = false;
});

/**
 * The amount of each SKU is its own id, so a text such as "3" tells which SKU stands in a place.
 * `members` may replace the cost and the currency, but not the bundle, which comes after them.
 */
const optionOf = (skus: number[], members: object = {}) =>
  new PaymentPageOptionData({
    optionId: 1,
    currencyId: 104,
    cost: 4.99,
    ...members,
    bundle: skus.map((skuId) => ({ latestSkuState: { skuId, data: { amount: skuId } } })),
  });

/** Makes a player whose art has a layer for an option, with these parts. */
function art(parts: Part[]): CAEPlayer {
  // `offer_0` is the layer that the tests hand to the classes they check.
  host.art({ "Data/Promo/option": { parts: [layer("offer_0", parts)] } });
  const player = new CAEPlayer("Data/Promo/option.xae");
  root.AddChild(player);
  return player;
}

describe("the rewards of an option", () => {
  // The label holds only the placeholder, so its text is that of the reward and nothing else.
  const value = label("valuelong", { text: "{value}" });
  const place = (number: number) => layer(`SkuPlaceholder_${number}`, [value]);
  // Has the nesting that `placeInSkuArea` looks for: the outer box repeats the lines, and the box
  // `Row` in each line repeats the cells.
  const area = (name: string, comment = "") =>
    box(name, "vertical", [layer("line", [box("Row", "horizontal", [layer("cell", [value])])])], { comment });

  /** What the player sees, from the top to the bottom. */
  function shown(parts: Part[], option: PaymentPageOptionData): unknown[] {
    const player = art(parts);
    new PromoOfferRewards(player.FirstLayer("offer_0")!, option, 0).init();
    // Gives null for a hidden layer, a list of rows with their texts for a filled area, and a
    // single text for a numbered place.
    const texts = (name: string) => {
      const layer = player.FirstLayer(name)!;
      if (!layer.GetActive()) return null;
      const rows = layer.GetDboxItems();
      const labels = (at: typeof layer) =>
        at.FindByName("valuelong").map((found) => host.behind<any>(found).source.text);
      return rows.length ? rows.map(labels) : labels(layer)[0];
    };
    return parts.map(({ name }) => texts(name));
  }

  // The expected texts follow the order of the parts in the art, not the order of filling. In
  // "numbered areas" the second area is listed first, so "3" stands before "1" and "2", and the
  // fourth reward has no place left. In the first case the two places take 1 and 2, and the grid
  // of 2 by 3 takes 3, 4, 5 in one row and 6 in the next.
  test.each<[string, Part[], number[], object, unknown[]]>([
    [
      "first places, then rows",
      [place(1), place(2), area("SkuArea", '{"rows":"2","columns":3}')],
      [1, 2, 3, 4, 5, 6],
      {},
      ["1", "2", [["3", "4", "5"], ["6"]]],
    ],
    ["a place that is missing", [place(1), place(3), area("SkuArea")], [1, 2, 3, 4], {}, ["1", "3", [["2"]]]],
    ["a place that is left over", [place(1), place(2)], [1], {}, ["1", null]],
    [
      "numbered areas",
      [area("SkuArea_2"), area("SkuArea_1", '{"rows":1,"columns":2}')],
      [1, 2, 3, 4],
      {},
      [[["3"]], [["1", "2"]]],
    ],
    ["an area without its size", [area("SkuArea_1", "{}"), area("SkuArea_2")], [1], {}, [null, null]],
    [
      "the best ones first",
      [area("SkuArea", '{"rows":1,"columns":9}')],
      [1, 2, 3],
      { additionalData: { skuHighlights: [3, 9, 1] } },
      [[["3", "1", "2"]]],
    ],
  ])("fill %s", (_case, parts, skus, members, texts) => {
    // In the case without a size, `{}` is a readable comment, so the default of one cell does not
    // apply. The sizes become NaN and the slice is empty; the start for the next area is NaN from
    // then on, so that one stays hidden too.
    expect(shown(parts, optionOf(skus, members))).toEqual(texts);
  });

  it("end with the status points that a store purchase earns", () => {
    Object.assign(programme, { isActivated: true, pointsPerDollar: 100 });
    const parts = [area("SkuArea", '{"rows":1,"columns":9}')];
    // 15 dollars at 100 points each make 1500 points, shown as "+1.5K" behind the SKU.
    expect(shown(parts, optionOf([1], { cost: 15 }))).toEqual([[["1", "+1.5K"]]]);
    // The programme is still active here, but an option in this currency gets no points.
    expect(shown(parts, optionOf([1], { currencyId: 10000 }))).toEqual([[["1"]]]);
  });

  it("stand with the prices, if there are any", () => {
    const prices = [label("priceUsd", { text: "ONLY $[value]" }), label("basePriceUsd", { text: "$[value]" })];
    const of = (members: object) => {
      const player = art(prices);
      new PromoOfferRewards(player.FirstLayer("offer_0")!, optionOf([], members)).init();
      // Gives false for a hidden price and the text for a visible one.
      return prices.map(({ name }) => player.FirstLayer(name)!.GetActive() && player.FirstFontLabel(name)!.GetText());
    };
    // The second option has no `oldCost`, yet its old price is hidden as well. So the option must
    // give 0 for it: `changePrice` would not hide undefined.
    expect([of({ oldCost: 10 }), of({ cost: 0 })]).toEqual([
      ["ONLY $4.99", "$10"],
      [false, false],
    ]);
  });
});

describe("a reward", () => {
  function reward(members: Partial<SkuAssetResolveData> = {}, skuData: object = {}): SkuAssetResolveData {
    const data = new SkuAssetResolveData(5, { amount: 1500, ...skuData }, "5");
    // Starts with the small picture, so that a test sees whether the item changes to the middle
    // one.
    data.resolution = "small";
    data.resolutionPaths = { small: "Data/icon.png", middle: "Data/icon.png" };
    // An amount of 1500 gives "1.5K Coins" for the long label and "x1.5K" for the short one.
    data.parseTemplateIconText({ template: "{amount} Coins", templateAlternative: "x{amount}" });
    // Assigned last, so that a test can replace anything set above, such as the resolution.
    return Object.assign(data, members);
  }

  function show(parts: Part[], data = reward(), item = new PromoOfferRewardItem()) {
    const player = art(parts);
    item.initWithLayer(player.FirstLayer("offer_0")!, data, "promo_tlpo");
    return { item, text: (name: string) => player.FirstFontLabel(name)!.GetText(), player };
  }

  // The shorter side decides. Up to 128 the small picture is enough, and 100 by 150 gives the
  // scale 100 / 128; above that the middle one is taken, so 300 by 200 gives 200 / 256. In the
  // last case there is no middle picture to be found, so the resolution stays empty and the scale
  // is counted from 128.
  test.each([
    [[100, 150], {}, "small", 100 / 128],
    [[128, 128], {}, "small", 1],
    [[300, 200], {}, "middle", 200 / 256],
    // A marketing handler has one picture for all sizes.
    [[300, 200], { resolution: "", resolutionPaths: { "": "Data/icon.png" } }, "", 200 / 128],
  ])("in a place of %j takes the best picture", (size, members, resolution, scale) => {
    const { item } = show([layer("icon", [sprite("x")], { size } as PartSettings)], reward(members));
    expect([item.data!.resolution, item._icon!.GetScale()]).toEqual([resolution, [scale, scale]]);
  });

  it("shows its description in a label of its own, or with the value", () => {
    const description = { tlpoDescription: "For You" };
    const value = (text: string) => label("valuelong", { text });
    const upper = label("description", { text: "({description})", comment: '{"textCase":"upper"}' });
    // As the description has a label of its own, its placeholder in the value label must become
    // empty rather than stay in sight.
    const apart = show([value("{value}{description}"), upper], reward({ description }));
    expect([apart.text("valuelong"), apart.text("description")]).toEqual(["1.5K Coins", "(FOR YOU)"]);
    // The placeholder in capitals is filled too, without changing the case of the description. The
    // long label is looked for first, so the short one keeps the text of the art.
    const together = show([value("{value}, {DESCRIPTION}"), label("valueshort")], reward({ description }));
    expect([together.text("valuelong"), together.text("valueshort")]).toEqual(["1.5K Coins, For You", ""]);
    // With only the short label in the art, the item takes the alternative text.
    const short = show([label("valueshort", { text: "{value}!" })]);
    expect(short.text("valueshort")).toBe("x1.5K!");
  });

  it("counts, and has a discount", () => {
    const parts = [
      label("valuelong", { text: "{value}" }),
      layer("badge", [label("badgevalue", { text: "{value}%" })]),
    ];
    // The percentage stands in `skuData`, where `PromoOfferRewards.init` would have copied it.
    const { item, text, player } = show(parts, reward({}, { amount: 100, coinsSalePercentage: 25 }));
    expect(text("badgevalue")).toBe("25%");
    const amounts: number[] = [];
    item.updateItemText(200, 1, () => amounts.push(item.amount));
    // Slightly longer than the count of one second, so that the last step is surely reached.
    host.advance(1.1);
    // More than 30 calls show that the number runs up in steps and does not jump to 200.
    expect([text("valuelong"), amounts.at(-1), amounts.length > 30]).toEqual(["200 Coins", 200, true]);
    // Equal to its sorted copy, so the number never goes down on the way.
    expect(amounts).toEqual([...amounts].sort((one, other) => one - other));
    player.Delete();
    // This reward has no percentage, so the badge is hidden instead of showing an unfilled text.
    expect(show(parts).player.FirstLayer("badge")!.GetActive()).toBe(false);
  });

  it("stands in a tooltip, with its other text", () => {
    const player = art([
      layer("item_ph", [sprite("x")], { size: [64, 64] }),
      label("amount_current", { hidden: true }),
    ]);
    const item = new PromoTooltipRewardItem();
    // The last argument asks for the alternative text, hence "x1.5K" and not "1.5K Coins". The
    // label is hidden in the art, so the item has to show it as well.
    item.initWithLayer(player.FirstLayer("offer_0")!, reward(), "promo_tlpo", null, true);
    expect([player.FirstFontLabel("amount_current")!.GetText(), item._icon!.GetScale()]).toEqual(["x1.5K", [0.5, 0.5]]);
    expect(player.FirstLayer("amount_current")!.GetActive()).toBe(true);
  });

  // A single SKU counted by quantity gives its prefix and amount. Otherwise the texts are joined,
  // equal ones once. With no text inside, or no SKUs at all, the result is empty: the prefix does
  // not stand alone.
  test.each([
    [[{ amount: 5, params: { quantityType: "Quantity-based" } }], "Packs: 5"],
    [[{ tlpoDescription: "Gold" }, { tlpoDescription: "Gold" }, { miniIconsDescription: "Red" }], "With Gold, Red"],
    [[{}], ""],
    [[], ""],
  ])("that holds others says what is inside: %j", (inside, text) => {
    // Filled by hand and not through `init`, as `getDescription` reads only these three fields.
    const template = new PromoOfferIconWithMiniIconsTemplate();
    template.data = reward({ description: { packs_quantity: "Packs: ", packs_multiple: "With " } });
    template.fieldName = "packs";
    // The amount and the parameters belong to the SKU itself; whatever else a case names becomes
    // its description.
    template.secondarySkus = inside.map(({ amount, params = {}, ...description }: any) =>
      reward({ amount, params, description }),
    );
    expect(template.getDescription()).toBe(text);
  });
});

describe("an option in older art", () => {
  const place = (name: string, settings?: PartSettings) => layer(name, [sprite("empty")], settings);

  function show(parts: Part[], option: PaymentPageOptionData) {
    const player = art(parts);
    const rewards = new PromoMarketingAreaRewards(player, player.FirstLayer("offer_0")!, option, 0);
    rewards.init();
    const text = (name: string) => player.FirstFontLabel(name)?.GetText();
    const picture = (name: string) => host.behind<any>(player.FirstLayer(name)!).source.picture;
    return { player, rewards, text, picture };
  }

  it("has places and texts for certain SKUs", () => {
    // The art has no layer `1_ph`. As this SKU must have its placeholder, its text is left at
    // "none".
    looks.set(1, { params: { tlpoIsPlaceholderMandatory: true } });
    // Takes the layer `gift` instead of one named by its id, draws the icon there at scale 2 and
    // hides `no_gift`.
    looks.set(2, { params: { tlpoPlacheholderField: "gift", tlpoPlaceholderScale: 2, tlpoHideField: ["no_gift"] } });
    // `hint` names both the entry of the description and the label that shows it.
    looks.set(3, { params: { tlpoAdditionalText: ["hint"] }, description: { topLayerHeader: "TOP", hint: "soon" } });
    const parts = [
      label("1_text", { text: "none" }),
      place("gift"),
      label("2_text", { text: "{amount} gifts, {amount}" }),
      place("no_gift"),
      place("3_ph"),
      label("3_text", { text: "all" }),
      label("top_text"),
      label("hint", { text: "({value})" }),
    ];
    const { player, text, picture } = show(parts, optionOf([1, 2, 3]));
    expect([picture("gift"), player.FirstLayer("gift")!.GetScale()]).toEqual(["Data/icon.png", [2, 2]]);
    expect(player.FirstLayer("no_gift")!.GetActive()).toBe(false);
    const texts = ["1_text", "2_text", "3_text", "top_text", "hint"].map(text);
    // Only the first `{amount}` of a text is filled, and a text without one, such as "all", is
    // replaced as a whole.
    expect(texts).toEqual(["none", "2 gifts, {amount}", "3", "TOP", "(soon)"]);
  });

  it("may bring pictures of its own", () => {
    new CFile("Data/Promo/new_1600031_metaItemProxy_0_x.png").Write("picture");
    // The first SKU has its picture in the file written above, the second in a layer of the art;
    // each is found by the id in its name.
    const skus = [eKezBundleId.Gloomdex, 7];
    const parts = [place("1600031_ph"), place("7_ph"), sprite("7_metaItemProxy_0")];
    const { picture } = show(parts, optionOf(skus));
    expect(["1600031_ph", "7_ph"].map(picture)).toEqual([
      "Data/Promo/new_1600031_metaItemProxy_0_x.png",
      "7_metaItemProxy_0",
    ]);
  });

  it("gives SKUs of one kind a part each", () => {
    for (const id of [1, 2, 3]) looks.set(id, { params: { tlpoParentLayer: "pack", tlpoTextField: "name" } });
    const pack = layer("pack", [label("name")]);
    // Two packs and one label outside them make three parts for three SKUs. If two SKUs took the
    // same part, one of the numbers would be missing below.
    const { player } = show([pack, pack, label("name")], optionOf([1, 2, 3]));
    expect(
      player
        .FindFontLabels("name")
        .map((found) => found.GetText())
        .sort(),
    ).toEqual(["1", "2", "3"]);
  });

  it("draws rewards in games by their template, in the stead of their place", () => {
    host.art({ "Data/template": { parts: [place("item_ph"), place("ph_sku")] } });
    // The option is empty, so `init` places nothing, and the layer is still untouched when the
    // test calls `findSkuPlaceholder` itself.
    const { player, rewards } = show([layer("5_ph", [place("item_ph")])], optionOf([]));
    const data = new SkuAssetResolveData(5, { gameId: 3 }, "none");
    data.resolution = "middle";
    data.resolutionPaths = { middle: "Data/icon.png", template_middle: "Data/template.xae" };
    data.description = { topLayerHeader: "TOP" };
    // The description has a header, so the art for it is given in the same resolution as the icon.
    host.art({ "Data/Graphics/SkuHandler/topIconLayerTemplate/top_layer_middle": { parts: [label("header")] } });
    rewards.findSkuPlaceholder(rewards.offerLayer, "5_ph", data);
    const icon = host.behind<any>(player.FirstLayer("5_ph")!).source;
    expect([icon.path, icon.name]).toEqual(["Data/template.xae", "reward_marketing_area_reward"]);
  });

  it("shows coins and status points", () => {
    Object.assign(programme, { isActivated: true, pointsPerDollar: 1000 });
    looks.set(Coins, { text: "[amount] Coins", params: { tlpoTextField: "coinsTotal" } });
    const parts = [
      label("coinsTotal", { text: "NOW [value]", hidden: true }),
      label("num_coinsTotal"),
      layer("vyq_pnl_1", [label("status_points", { text: "+[value] Pts." })]),
    ];
    const option = optionOf([Coins]);
    // This and the amount of 900 below are the two values that the coins change between.
    option.bundle[0]!.finalAmountBeforeMultiplierContribution = 500;
    option.bundle[0]!.skuData = { amount: 900 };
    const { player, rewards, text } = show(parts, option);
    // The first text comes from `skuData`, not from the amount that `optionOf` gave. The points
    // are 4.99 × 1000 = 4,990.
    expect([text("coinsTotal"), text("status_points")]).toEqual(["NOW 900 Coins", "+4,990 Pts."]);
    expect(["coinsTotal", "num_coinsTotal"].map((name) => player.FirstLayer(name)!.GetActive())).toEqual([true, false]);
    // No time is given, so the new amount is there at once, without a count.
    rewards.updateCoinsAmount("finalAmountBeforeMultiplierContribution");
    expect(text("coinsTotal")).toBe("500 Coins");
    rewards.updateCoinsAmount("skuData,amount", 1);
    // Half of the second has passed on the way from 500 to 900, so the number is about 700; the
    // pattern leaves room for the exact step.
    host.advance(0.5);
    expect(text("coinsTotal")).toMatch(/^7\d\d Coins$/);
    host.advance(1);
    expect(text("coinsTotal")).toBe("900 Coins");
  });
});
