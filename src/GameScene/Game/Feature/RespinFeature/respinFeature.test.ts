/*
 * Checks the respin wrappers against the headless engine: what handlers receive, how payout
 * symbols travel there and back, and which engine popup a constructor argument leads to.
 * `host.behind` gives the engine's side of a client object, and `host.record` lists the calls of
 * an engine function.
 */
import { expect, it } from "vitest";
import { CProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";
import { CRespinBaseSound } from "#GameScene/Game/Feature/RespinFeature/CRespinBaseSound";
import { CRespinFeatureEndPopup } from "#GameScene/Game/Feature/RespinFeature/CRespinFeatureEndPopup";
import { CRespinFeatureGame } from "#GameScene/Game/Feature/RespinFeature/CRespinFeatureGame";
import { CRespinStartPopup } from "#GameScene/Game/Feature/RespinFeature/CRespinStartPopup";
import { CRespinSymbol } from "#GameScene/Game/Feature/RespinFeature/CRespinSymbol";
import { BonusEndPopup, GamePopup } from "#headless/popups/GamePopup";
import type { RespinFeature, RespinMoment } from "#headless/slot/RespinFeature";
import { host } from "#headless/testing";

it("tells of its popups and of the server's answers in the client's terms", () => {
  const feature = new CRespinFeatureGame();
  // All handlers write to one list, so its order also shows that each moment reached its own
  // handler.
  const heard: unknown[] = [];
  feature.SetRespinStartPopupHandler((popup) => heard.push(popup));
  feature.SetCloseEndPopUpHandler((popup) => heard.push(popup));
  feature.SetFullReelHandler((popup) => heard.push(popup));
  feature.SetOnParseSpinHandler((response) => heard.push(response));
  feature.SetRefillHandler((...args) => heard.push(args));

  const { world } = host;
  // Each entry is the name of a moment, followed by the arguments that `tell` spreads. The null
  // entries stand for a moment without a popup.
  const moments: [RespinMoment, ...unknown[]][] = [
    ["startPopup", new GamePopup(world)],
    ["startPopup", null],
    ["endPopup", new BonusEndPopup(world)],
    ["fullReels", null],
    ["parse", '{"wheels":[[1]]}'],
    ["refill", 3, true],
  ];
  for (const moment of moments) host.behind<RespinFeature>(feature).tell(...moment);
  expect(heard).toEqual([
    expect.any(CRespinStartPopup),
    null,
    expect.any(CRespinFeatureEndPopup),
    null,
    { wheels: [[1]] },
    [3, true],
  ]);
  // The second name differs from the class name `CRespinFeatureEndPopup`: the constructor sets it,
  // also when it only wraps an engine popup.
  expect([heard[0], heard[2]].map((popup) => (popup as CRespinStartPopup).GetName())).toEqual([
    "CRespinStartPopup",
    "CRespinEndPopup",
  ]);
});

it("pays its symbols in the order in which they are given", () => {
  const feature = new CRespinFeatureGame();
  // The plain object is no proxy, so each symbol is created in the engine and tied to the feature
  // at once.
  const symbols = [1, 2, 3].map((id) => new CRespinSymbol({ attrs: { id } }, null, feature));
  feature.SetPayoutSymbols(symbols);
  const paid = feature.GetPayoutSymbols();
  // Handles are compared, not objects, since the getter wraps what the engine returns.
  expect(paid.map((symbol) => symbol.engineHandle)).toEqual(symbols.map((symbol) => symbol.engineHandle));
  expect(paid[0]).toBeInstanceOf(CRespinSymbol);
  expect([feature.GetLayerFixedElements(), feature.GetRespinPanel(), feature.GetRespinSound()]).toEqual([
    null,
    null,
    null,
  ]);
});

it("has an end popup of its own, and plain ones with a show animation", () => {
  // Both lists keep growing during the test, so the counts below depend on the order of the
  // statements.
  const own = host.record("JsRespinEndPopup");
  const plain = host.record("JsFacebookShareOptionPopup");
  const { eScaleAnim } = engine.TypeShowAnim;
  const popup = new CRespinFeatureEndPopup();
  expect([own.length, plain.length, host.behind(popup).client.active]).toEqual([1, 0, popup]);
  const { eSFT_winFreeSpins } = engine.eShareFeedType;
  // A number takes the place of the feature's popup: `own` stays at 1, and the plain call gets the
  // defaults for the other two arguments.
  new CRespinFeatureEndPopup(eScaleAnim);
  expect([own.length, plain]).toEqual([1, [[eScaleAnim, true, eSFT_winFreeSpins]]]);
  class Treasure extends CRespinFeatureEndPopup {}
  // Only the class itself gets the fixed name; the subclass keeps its own.
  expect([popup, new Treasure(eScaleAnim)].map((each) => each.GetName())).toEqual(["CRespinEndPopup", "Treasure"]);
  // Wrapping an existing handle creates nothing in the engine, and the first popup remains the
  // active client object.
  const wrapper = new CRespinFeatureEndPopup(new CProxy(popup.engineHandle));
  expect([own.length, host.behind(wrapper).client.active]).toEqual([1, popup]);
  expect(new CRespinBaseSound().GetBackgroundSound()).toBeNull();
});
