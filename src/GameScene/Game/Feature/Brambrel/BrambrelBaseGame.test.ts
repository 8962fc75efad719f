/*
 * Plays spins of a small machine on the headless engine and follows the gems from the symbols to
 * the chest. `gems` builds a server result, `spin` queues it and presses the button, and `badge`,
 * `flights` and `shown` read what the player would see on the symbols, in the air and on the
 * counter. The art leaves out some flight layers and placeholders on purpose of the cases below,
 * and the times in the tests follow from `shooting_time`, which is 1 second.
 */
import { afterEach, beforeEach, expect, it } from "vitest";
import { CGame } from "#GameScene/CGame";
import { BrambrelBaseGame } from "#GameScene/Game/Feature/Brambrel/BrambrelBaseGame";
import { WatermarkElements } from "#GameScene/Game/Feature/Brambrel/GameElements/WatermarkElements";
import { controlPanelArt } from "#headless/art/controlPanel";
import { button, layer, num, player, sprite } from "#headless/compositions/art";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { SlotServer, type SpinResult } from "#headless/slot/SlotServer";
import { host } from "#headless/testing";
import type { EngineHint } from "#headless/widgets/EngineHint";
import { EngineNumberLabel } from "#headless/widgets/EngineNumberLabel";
import type { GemRecord } from "#servers/gems";

CGame.RegisterGameEngine(7, class PetGame extends BrambrelBaseGame {});

const GEMS = 1;
const game = () => CGame.Get() as BrambrelBaseGame;
const meter = () => game().m_collection!;
const shown = () => meter().m_coinsMeter!.FirstNumLabel("num_gemcount")!.GetNum();
const flights = () => meter().m_shootingLayer!.GetChildren();

/** How many gems the symbol in the middle of a reel shows; null for a symbol that never brings gems. */
function badge(reel: number) {
  // Index 1 is the middle of three rows, where `gems` puts its symbols.
  const element = game().GetRollsManager()!.GetRoll(reel).GetElement(1);
  if (!(element instanceof WatermarkElements)) return null;
  // The element keeps its count after its badge is hidden, so the badge's own state decides
  // whether 0 is returned.
  return host.behind(element.m_waterMark).isActive ? element.GetCountWaterMark() : 0;
}

function open() {
  const machine = host.get(SlotMachines).open({
    engineId: 7,
    skin: "pet_game.xsp",
    symbols: [{}, { feature: "brambrel_collect" }, {}],
    config: { common: { path: { watermark: "Feature/watermark/watermark" } }, collection: { shooting_time: 1 } },
  });
  host.advance(0.5);
  return machine;
}

/** A spin's result with gem symbols in the middle of the first reels; `counts` says how many gems each brings. */
function gems(counts: number[], record: GemRecord | null = {}, more: SpinResult = {}): SpinResult {
  // For example, [3, 0, 4, 5] gives cells for reels 0 to 3. Reel 4 has no cell and gets an
  // ordinary symbol, for which `badge` returns null.
  const dragonGems = counts.map((CollectedAmount, X) => ({ X, Y: 1, CollectedAmount }));
  return {
    wheels: Array.from({ length: 5 }, (_, reel) => [0, counts[reel] === undefined ? 0 : GEMS, 2]),
    ...(record && { AdditionalGameData: { brambrelFeature: { dragonGems, ...record } } }),
    ...more,
  };
}

function spin(...results: SpinResult[]) {
  // The result is queued first, so that it is there when the pressed button asks for it.
  host.get(SlotServer).results.push(...results);
  host.get(SlotMachines).game!.panel!.pressSpin();
}

function untilStopped() {
  const { reels } = host.get(SlotMachines).game!;
  // The reels stand still before the spin too; without this wait, the next one could end at once.
  host.until(() => reels!.rolls[4]!.isSpinning);
  host.until(() => reels!.areStopped);
}

beforeEach(() => {
  // Layer names count from 1, so `ae_shoot_1_2` belongs to reel 0 and row 1.
  const flight = (reel: number, parts = [layer("placeholder")]) => layer(`ae_shoot_${reel}_2`, [player("gem", parts)]);
  host.art({
    ...controlPanelArt,
    "pet_game.xsp": { size: [1136, 640], parts: [sprite("GR_SKIN"), sprite("shooting_layer"), sprite("METER")] },
    "Feature/watermark/shooting": {
      loopPoints: { rest: 0, gone: 1.9 },
      duration: 2,
      parts: [flight(1), flight(2), flight(3, [])],
    },
    "Feature/watermark/watermark": { parts: [num("num_gem_")] },
    "Feature/collection/chest": { parts: [layer("placeholder_meter")] },
    "Feature/collection/coin_meter": { parts: [num("num_gemcount"), button("btn_get_runes")] },
    "Feature/collection/tooltip": { parts: [layer("text")] },
  });
});
// Without this, an opening with 90 collected gems would carry over to the next test.
afterEach(() => {
  host.get(SlotMachines).close();
  host.get(PopupQueue).closeAll();
  host.get(SlotServer).reset();
  host.get(SlotServer).opening = {};
});

it("lets the gems of the symbols fly into the chest", () => {
  // Without `collected` in the server's record, the chest doesn't count these 7 gems of an earlier spin.
  host.get(SlotServer).opening = gems([7]);
  open();
  spin(gems([3, 0, 4, 5]));
  untilStopped();
  expect([0, 1, 2, 3, 4].map(badge)).toEqual([3, 0, 4, 5, null]);
  host.until(() => flights().length);
  const riding = [...host.behind(flights()[0]!).descendants()].filter((node) => node instanceof EngineNumberLabel);
  // All badges are hidden, even that of reel 3, which has no flight layer. Only "3" rides along:
  // reel 1 brings 0 gems, and the flight of reel 2 has no placeholder for a badge.
  expect([[0, 1, 2, 3].map(badge), riding.map(({ text }) => text), shown()]).toEqual([[0, 0, 0, 0], ["3"], 0]);
  // The flights take 1 second and the counter runs for 0.2, so 3 + 0 + 4 + 5 = 12 is reached by
  // now.
  host.advance(1.3);
  expect(shown()).toBe(12);
  // That makes 2.3 seconds in all, past the 2 seconds of the animation, after which the flights
  // are deleted.
  host.advance(1);
  expect(flights()).toEqual([]);

  // Without a record, the cells keep the gems of the spin before.
  spin(gems([1], null));
  untilStopped();
  expect([badge(0), meter().GetWaterMark(0, 0)]).toEqual([3, 0]);
});

it("fills up to its limit, and no further", () => {
  host.get(SlotServer).opening = { AdditionalGameData: { brambrelFeature: { collected: 90, dragonGems: [null] } } };
  open();
  expect(shown()).toBe(90);
  // 99 is below the limit of 100, so these gems fly as usual.
  spin(gems([5], { limit: 100, collected: 99 }));
  host.until(() => flights().length);
  host.advance(3);
  // No limit is sent, so 100 still holds. The step from 99 to 104 fills the chest, and the gems
  // fly one last time.
  spin(gems([5], { collected: 104 }));
  host.until(() => flights().length);
  host.advance(3);
  // The total stays at 104 in a full chest, so nothing flies and the symbol keeps its 5.
  spin(gems([5], { collected: 104 }));
  host.advance(4);
  expect([shown(), badge(0), meter().PlayShooting()]).toEqual([104, 5, false]);
  // Null for the limit keeps 100, and null for the gems adds nothing to 104.
  meter().Parse({ limit: null, dragonGems: null });
  expect([meter().m_collectCount, meter().m_limitCollectCount]).toEqual([104, 100]);
});

it.each([
  ["a bonus", { freeSpins: 2 }, true],
  ["an ordinary spin", {}, false],
])("has %s wait for the gems or not", (_case, result, waits) => {
  open();
  const steps = host.record("JsGameStartShowPopups");
  spin(gems([5], {}, result));
  host.until(() => flights().length);
  // The gems have just taken off: a bonus holds the popups back for 1 second, while an ordinary
  // spin has started them already.
  expect(steps.length).toBe(waits ? 0 : 1);
  host.advance(1.1);
  expect(steps.length).toBe(1);
});

it("has a tooltip for games that want one", () => {
  open();
  const hint = host.behind<EngineHint>(meter().InitTooltips("Feature/collection/tooltip"));
  host.advance(4.9);
  expect(hint.isShown).toBe(true);
  // 5.2 seconds have passed, more than the 5 that the tooltip stays.
  host.advance(0.3);
  expect([hint.isDeleted, meter().m_entryTooltip]).toEqual([true, null]);
  // Hiding a tooltip that is gone must do no harm.
  meter().HideEntryTooltip();
});
