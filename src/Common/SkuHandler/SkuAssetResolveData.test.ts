import { expect, it } from "vitest";
import { SkuAssetMacros } from "#Common/SkuHandler/SkuAssetMacros";
import { type IconTextTemplate, SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { GamePackages } from "#headless/downloads/GamePackages";
import { host } from "#headless/testing";

host.get(GamePackages).declare(255, { config: { description: "7 Seas" } });

/** An item with a text on its icon. */
function item(skuData: object | null, iconText: string | IconTextTemplate, amount = 1) {
  const resolve = new SkuAssetResolveData(7, skuData, "7");
  resolve.amount = amount;
  resolve.parseTemplateIconText(typeof iconText === "string" ? { template: iconText } : iconText);
  return resolve;
}

const guarantees = [
  { cardAmount: 2, rarity: 3 },
  { cardAmount: 0, rarity: 1 },
  { cardAmount: 1, rarity: 2 },
];

it.each([
  // template, data, text, amount, prefix, suffix
  ["{amount} Coins", { amount: 1500 }, "1.5K Coins", 1500, "", " Coins"],
  ["x{multiplier}", { multiplier: 2 }, "x2", 2, "x", ""],
  ["{amount}", { amount: 0 }, "0", 0, "", ""],
  ["{minGuaranteeCardAmount}", {}, "", 0, "", ""],
  ["{minGuaranteeCardRarity}", { minGuarantee: guarantees }, "2", 2, "", ""],
  ["{bonusAmount|amount}", { amount: 5 }, "5", 5, "", ""],
  ["{bonusAmount|amount}", { bonusAmount: 3, amount: 5 }, "3", 5, "", ""],
  ["{duration}h", {}, "h", 1, "", "h"],
  ["BONUS", {}, "BONUS", 1, "", ""],
  ["x1", {}, "x1", 1, "x", ""],
  ["{skuMetadata,amount} Coins", { skuMetadata: { amount: 1500 } }, "1.5K Coins", 1500, "", " Coins"],
  ["{percent&bonus}%", { bonus: 0.25 }, "25%", 25, "", "%"],
  ["{timeWithSuffx&duration}", { duration: 30 }, "30m", 30, "", "m"],
  ["{timeWithSuffx&duration}", { duration: 90 }, "1h 30m", 90, "", ""],
  ["{rounding&floor#hours}", { hours: 2.5 }, "", 2, "", ""],
  [
    "{text} {flag} {blank}{no}",
    { text: "$& Wonders", flag: false, blank: " " },
    "$& Wonders false ",
    1,
    "",
    " {flag} {blank}{no}",
  ],
  ["{title}", { title: "7 Wonders" }, "7 Wonders", 1, "", ""],
  ["{amount} of\n{\namount}", { amount: 2 }, "2 of\n{\namount}", 2, "", " of\n{\namount}"],
  ["{amount}", null, "", 1, "", ""],
])("renders %j of %j as %j", (template, skuData, text, amount, prefix, suffix) => {
  const resolve = item(skuData, template);
  expect([resolve.iconText, resolve.amount, resolve.prefix, resolve.suffix]).toEqual([text, amount, prefix, suffix]);
});

it("reads long texts at once", () => {
  const start = performance.now();
  expect(item({}, "{".repeat(200_000)).iconText).toHaveLength(200_000);
  expect(performance.now() - start).toBeLessThan(2000);
});

it("splits a text without references where it names the amount", () => {
  expect(item({}, "3 Picks", 3)).toMatchObject({ prefix: "", suffix: " Picks" });
  expect(item({}, "3 Picks", 2)).toMatchObject({ prefix: "", suffix: "" });
});

it.each([
  ["{amount} Coins", { amount: 1500 }, 2000, "2K Coins"],
  ["{amount} Coins", { amount: "400" }, 1000, "1K Coins"],
  ["{skuMetadata,amount} Coins", { skuMetadata: { amount: 1500 } }, 2000, "2000 Coins"],
  ["{missing} Coins for {days} days", { days: 3 }, 20, "20 Coins for 3 days"],
  // The amount that a macro shows is in another unit than the field that it reads.
  ["{percent&bonus}%", { bonus: 0.25 }, 50, "50%"],
  ["{timeForBoosterFromHours&duration}", { duration: 0.5 }, 60, "1h"],
  ["{timeForBoosterFromHours&ceil#duration}", { duration: 0.5 }, 90, "1.5h"],
  ["{getHourByMinutes&duration} h", { duration: 90 }, 3, "3 h"],
  ["{timeWithSuffx&duration}", { duration: 30 }, 60, "1h"],
  ["{multiplierToPercents&extra}%", { extra: 1.5 }, 100, "100%"],
  // A new amount doesn't change names.
  ["{title}", { title: "Lucky" }, 2, "Lucky"],
  ["{gameName&gameId}", { gameId: 255 }, 2, "7 Seas"],
])("renders %j of %j again for the amount %d", (template, skuData, amount, text) => {
  const before = structuredClone(skuData);
  const resolve = item(skuData, template);
  resolve.amount = amount;
  resolve.changeIconTextByTemplate();
  resolve.changeIconTextByTemplate();
  expect(resolve.iconText).toBe(text);
  expect(skuData).toEqual(before);
  if ("gameId" in skuData) expect(resolve.skuData).toEqual(before);
});

it("takes in other rewards, with another text for several", () => {
  const spins = { template: "{amount} Spin", templateMulti: "{amount} Spins", templateAlternative: "{amount}x" };
  const resolve = item({ amount: 1 }, spins);
  expect([resolve.iconText, resolve.iconTextAlternative]).toEqual(["1 Spin", "1x"]);
  resolve.addData(item({ amount: 1 }, spins));
  expect([resolve.iconText, resolve.iconTextAlternative]).toEqual(["2 Spins", "2x"]);
  expect(item({ amount: 3 }, spins).iconText).toBe("3 Spins");

  const picks = { template: "1 Pick", templateMulti: "{amount} Picks" };
  expect(item({ amount: 1 }, picks, 1)).toMatchObject({ iconText: "1 Pick", suffix: " Pick" });
  for (const data of [{ amount: 3 }, {}, null]) {
    const several = item(data, picks, 3);
    expect(several).toMatchObject({ iconText: "3 Picks", suffix: " Picks" });
    several.amount = 1;
    expect(several.iconText).toBe("1 Pick");
  }

  const coins = item({ amount: "400" }, "{amount} Coins");
  coins.addData(item({ amount: "400" }, "{amount} Coins"));
  expect(coins).toMatchObject({ iconText: "800 Coins", amount: 800 });

  const plain = item({}, { template: "BONUS", templateMulti: "BONUSES", templateAlternative: "B" });
  expect(plain.iconTextAlternative).toBe("");
  plain.addData(item({}, "BONUS"));
  expect(plain.iconText).toBe("BONUSES");
  plain.parseTemplateIconText({ template: "x" });
  expect(plain.iconTextAlternative).toBe("x");
});

it("chooses descriptions by the amount and by values, and leaves the catalogue's sets whole", () => {
  const describe = (skuData: object, set: object, template = "{amount}") => {
    const resolve = item(skuData, template);
    resolve.parseDescription(set);
    return resolve.description;
  };
  const byAmount = { single: { title: "One spin" }, multiple: { title: "{amount} spins" } };
  expect([describe({ amount: 1 }, byAmount), describe({ amount: 5 }, byAmount)]).toEqual([
    { title: "One spin" },
    { title: "5 spins" },
  ]);
  const cards = { dynamic: { "{type}_1": { dynamic: { "{rarity}_3": { title: "Rare" } }, title: "Card" } } };
  expect(describe({ type: 1, rarity: 2 }, cards)).toEqual({ title: "Card" });
  expect(describe({ type: 1, rarity: 3 }, cards)).toEqual({ title: "Rare" });
  expect(describe({ type: 2 }, cards)).toEqual({});
});

it("crosses to the engine as a plain record", () => {
  const resolve = new SkuAssetResolveData(7, { a: 1 }, "7");
  const fresh = { iconText: "", amount: 1, templatePath: "", path: "" };
  expect(resolve.toJson()).toEqual({ skuId: 7, skuData: { a: 1 }, alias: "7", params: {}, description: {}, ...fresh });
  resolve.resolution = "small";
  resolve.path = "icon.webp";
  resolve.resolutionPaths.template_small = "template.xae";
  expect(resolve.toJson()).toMatchObject({ path: "icon.webp", templatePath: "template.xae" });
});

const timeText = (iconText: string, amount: number) => ({ iconText, amount, dynamicSuffix: true });

it.each([
  ["getHourByMinutes", [90, 100, 1, 120], [1.5, 1.67, 0.02, 2]],
  ["percent", [0.25, 0.125, 0.005, "0.5 more"], [25, 13, 1, 50]],
  [
    "roundUpToPercent",
    [1, 50, 51, 120, 999, 1000, 1001, 1050, 1101, 0],
    [50, 50, 100, 150, 1000, 1000, 1100, 1100, 1200, 0],
  ],
  ["multiplierToPercents", [1.5, 2, 1.25, 1.1, 1.3, 1, 0.5, "1.5x", "x"], [50, 100, 25, 11, 31, null, null, 50, null]],
  ["stringWithDotsInt", ["1500"], [{ iconText: "1,500", amount: 1500 }]],
  [
    "stringToField",
    [2.5, -2.5, 123.4],
    [2.5, -2.5, 123.4].map((amount, at) => ({ iconText: ["3", "-3", "123"][at], amount })),
  ],
  ["timeWithSuffx", [1, 1439, 1441, 10080, 10081, 0], ["1m", "23h 59m", "1d 1m", "7d", "7 days", ""]],
  ["timeWithSuffxFromHours", [1.5, 36, 169, 0.5], ["1h", "1d 12h", "7 days", ""]],
  ["timeWithSuffxFromSeconds", [30, 3661], ["30s", "1h 1m"]],
  ["timeForBoosterFromHours", [0.25, 1.5, 0.999], [timeText("15m", 15), timeText("1.5h", 90), timeText("60m", 59.94)]],
  ["timeForBoosterFromMinute", [12.5, 60, 100, 125, 1440], ["12.5m", "1h", "1.67h", "2.08h", "24h"]],
  ["gameName", [255, 1], ["7 Seas", ""]],
] as const)("the macro %s of %j gives %j", (name, values, expected) => {
  const results = values.map((value) => SkuAssetMacros[name]({ field: value }, "field"));
  for (const [at, want] of expected.entries()) {
    const result = results[at];
    const isText = typeof want === "string" && typeof result === "object";
    expect(isText ? result?.iconText : result).toEqual(want);
  }
  expect([SkuAssetMacros[name]({}, "field"), SkuAssetMacros[name](null), SkuAssetMacros[name]({})]).toEqual(
    Array(3).fill(null),
  );
});

it("rounds what a macro is told to round", () => {
  const data = { hours: 1.2, short: 0.999 };
  const { rounding, timeForBoosterFromHours } = SkuAssetMacros;
  const ceil = { amount: 2, originNumber: 1.2, roundWord: "ceil", paramWord: "hours" };
  expect(rounding(data, "ceil#hours")).toEqual(ceil);
  expect(rounding(data, "hours")).toEqual({ ...ceil, amount: 1.2, roundWord: null });
  expect(rounding(data, "floor")).toBeNull();
  expect(timeForBoosterFromHours(data, "short#round")).toEqual(timeText("0.999h", 60));
  expect(SkuAssetMacros.minGuaranteeCardAmount({ minGuarantee: guarantees })).toBe(1);
});
