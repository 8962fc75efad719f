/*
 * Runs `DenomScroll` on small made-up strips, moving the clock by hand, and checks which part can
 * be seen and which sides are reported. Each test builds its strip with `show`, which keeps it in
 * `art` for `drag` and for the clean-up. Five options of 200 in a window of 400 leave 300 on
 * either side of the middle, so the visible range lies between [-500, -100] and [100, 500].
 */
import { afterEach, beforeEach, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CashierScreen } from "#Features/CustomFeatures/Cashier/CashierScreen";
import { DenomScroll } from "#Features/CustomFeatures/Cashier/Denominations/DenomScroll";
import { button, layer, player, scroll } from "#headless/compositions/art";
import type { ScrollArea } from "#headless/compositions/ScrollArea";
import { host } from "#headless/testing";

const shadow = (side: string) =>
  layer(`scroll_shadow_${side}`, [
    player("ae_shadow", [player("ae_arrow_scroll", { loopPoints: ["hidden", "show"] }), button("btn_arrowScroll")]),
  ]);
const strip = (count: number) => {
  const options = Array.from({ length: count }, (_, place) => layer(`option_${place}`, { size: [200, 100] }));
  const area = scroll("strip", [400, 100], options, { box: { direction: "horizontal" } });
  return { parts: [layer("area", [area, shadow("left"), shadow("right")])] };
};
host.art({ long: strip(5), short: strip(2) });

/**
 * The sound of an arrow is all that `DenomScroll` asks of the screen.
 */
const screen = Object.assign(new CNode(), { feature: { PlaySound() {} } }) as unknown as CashierScreen;
let sides: string[];
let art: CAEPlayer;

afterEach(() => art.Delete());
beforeEach(() => {
  sides = [];
  host.replace("JsReportCustomEvent", (_topic, body) => sides.push(JSON.parse(body).scroll_side));
});

/** Shows a strip of `count` options that starts at the option `place`, counted from 0. */
function show(path: string, count: number, place = 0): DenomScroll {
  art = new CAEPlayer(path);
  CCasinoSceneManager.Get().AddChild(art);
  const area = art.FirstScrollLayer("strip")!;
  art.FirstLayer("SCROLL_LAYER")!.DboxAlignment();
  // This has to come before `DenomScroll` is made, which takes its scroll length from here: 2 *
  // 300 = 600 for the long strip.
  area.SetScrollAreaRelPosition([1, 0]);
  const made = new DenomScroll(screen, area, art.FirstLayer("area"), (count - 1 - place) * 200, count * 200, 201);
  art.AddChild(made);
  return made;
}
const drag = (way: number) => host.behind<ScrollArea>(art.FirstScrollLayer("strip")!).drag([way, 0]);

// Option 0 gives 300 - 800 + 30 = -470, held at the left end, -300. Option 2 gives 300 - 400 + 30
// = -70, and 200 to either side of that is [-270, 130].
it("starts at its first option, or at a later one as far as there is room", () => {
  const first = show("long", 5);
  expect(first.getVisibleAreaXRange()).toEqual([100, 500]);
  host.advance(1.1);
  expect(first.getVisibleAreaXRange()).toEqual([-500, -100]);
  // The next `show` overwrites `art`, so `afterEach` would miss this strip.
  art.Delete();
  const third = show("long", 5, 2);
  host.advance(1.1);
  expect(third.getVisibleAreaXRange()).toEqual([-270, 130]);
});

it("reports scrolling to each side once a second, and a turn at once", () => {
  show("long", 5);
  drag(600); // The strip is still moving to its start.
  host.advance(1.1);
  expect(sides).toEqual([]);
  // A drag of 30 is within the threshold of 35 and doesn't count; the two of 50 share one report.
  drag(-30);
  drag(-50);
  drag(-50);
  expect(sides).toEqual([]);
  host.advance(1);
  expect(sides).toEqual(["right"]);
  drag(-50);
  // The turn sends the waiting `right` at once, while `left` waits out its second.
  drag(50);
  expect(sides).toEqual(["right", "right"]);
  host.advance(1);
  expect(sides).toEqual(["right", "right", "left"]);
});

it("moves to its ends by the arrows, the last one that was pressed", () => {
  const strip = show("long", 5);
  host.advance(1.1);
  const [left, right] = art.FindButtons("btn_arrowScroll");
  host.press(right!);
  // The whole way of 600 takes 0.5 seconds at a speed of 1200.
  host.advance(0.6);
  expect(strip.getVisibleAreaXRange()).toEqual([100, 500]);
  host.press(left!);
  host.advance(0.2);
  host.press(right!);
  host.press(left!);
  host.advance(1);
  expect(strip.getVisibleAreaXRange()).toEqual([-500, -100]);
});

it("leaves its way to an end when something else moves it", () => {
  const strip = show("long", 5);
  host.advance(1.1);
  const right = art.FindButtons("btn_arrowScroll")[1]!;
  host.press(right);
  host.advance(0.2);
  // The drag cancels the arrow's last step, which would otherwise put the strip at its right end.
  drag(-50);
  const place = strip.getVisibleAreaXRange();
  host.advance(1);
  expect(strip.getVisibleAreaXRange()).toEqual(place);
  host.press(right);
  strip.scroll!.SetScrollAreaRelPosition([1, 0]);
  strip.setScrollToStartPosition();
  host.advance(1.1);
  expect(strip.getVisibleAreaXRange()).toEqual([-500, -100]);
});

it("stands still when there is room for everything", () => {
  // Two options fill the 400 exactly, and scrolling is enabled only for more than that.
  const strip = show("short", 2);
  host.advance(2);
  expect([strip.getVisibleAreaXRange(), drag(-100), sides]).toEqual([[-200, 200], false, []]);
  expect(art.FindButtons("btn_arrowScroll").map((arrow) => host.press(arrow))).toEqual([false, false]);
});
