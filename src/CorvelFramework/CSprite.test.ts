/*
 * Runs sprites on the headless host and checks coordinates, argument checks, what a child inherits
 * from its parents, and the way of a touch through the scene. The touch tests put sprites under
 * the scene manager, play touches through `host` and compare what the handlers wrote into `seen`.
 */
import { expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CSprite } from "#CorvelFramework/CSprite";
import { CSpriteGray } from "#CorvelFramework/CSpriteGray";
import { host } from "#headless/testing";

it("converts coordinates through its parents and tests points", () => {
  const parent = new CSprite().SetPosition([100, 50]).SetScale([2, 2]);
  const child = new CSprite()
    .SetPosition([10, 0])
    .SetSize([20, 10])
    .SetAngle(Math.PI / 2);
  parent.AddChild(child);
  // The quarter turn makes [5, 0] into [0, 5], the child's position makes it [10, 5], and the
  // parent's scale and position give [120, 60].
  const [x, y] = child.GetGlobalFromLocalCoord([5, 0]);
  expect([x, y].map(Math.round)).toEqual([120, 60]);
  expect(child.GetLocalFromGlobalCoord([x, y]).map(Math.round)).toEqual([5, 0]);
  // In the child's own coordinates these points are [9, 0], which is inside, and [0, -9], which is
  // beyond its height of 10.
  expect([child.IsPointInSprite([120, 68]), child.IsPointInSprite([138, 50])]).toEqual([true, false]);
  expect(child.GetLocalFromGlobalCoord([])).toEqual(child.GetLocalFromGlobalCoord([0, 0]));
});

it("refuses short lists before the engine hears of them", () => {
  const sprite = new CSprite();
  // Returns what was thrown, so that `toBe` can show that it is a plain string and not an `Error`.
  const message = (call: () => unknown) => {
    try {
      return call();
    } catch (failure) {
      return failure;
    }
  };
  expect(message(() => sprite.SetPosition([5]))).toBe("array should contain at least 2 numbers");
  expect(message(() => sprite.SetColor([1, 1]))).toBe("array should contain at least 3 numbers");
  expect(sprite.SetColor([0, 0, 0]).GetColor()).toEqual([0, 0, 0, 1]);
  // An alpha of 0 must not be taken for a missing one.
  expect(sprite.SetColor([0, 0, 0, 0]).GetColor()).toEqual([0, 0, 0, 0]);
  expect(() => new CSpriteGray(5 as never)).toThrow(
    "Cannot construct CSpriteGray instance from not appropriate arg type",
  );
});

it("is seen only with its parents", () => {
  const parent = new CSprite().SetVisible(false).SetOpacity(0.5);
  const child = new CSprite().SetOpacity(0.5);
  parent.AddChild(child);
  expect([child.GetVisible(), child.GetVisible(false)]).toEqual([false, true]);
  expect([child.GetOpacity(), child.GetOpacity(true)]).toEqual([0.5, 0.25]);
});

it("leaves everyday names to the modules that extend it", () => {
  class Slider extends CSprite {
    /**
     * Fields of a subclass are set after the base constructor has run, so a base member called
     * `handle` would be overwritten here.
     */
    handle = new CSprite();
    touchHandler = (x: number, _y: number, isProcessed: boolean) => seen.push(x) > 0 || isProcessed;
  }
  const seen: number[] = [];
  const slider = new Slider();
  slider.AddChild(slider.handle).SetTouchBeginHandler(slider.touchHandler);
  CCasinoSceneManager.Get().AddChild(slider);
  host.tap([5, 5]);
  expect(seen).toEqual([5]);
  slider.Delete();
});

it("hands a touch from the front to the back, with the answer of the one before", () => {
  const root = CCasinoSceneManager.Get();
  const seen: unknown[] = [];
  const back = new CSprite();
  const front = new CSprite();
  const hidden = new CSprite().SetVisible(false);
  root.AddChild(back).AddChild(front).AddChild(hidden);
  back.SetTouchBeginHandler((_x, _y, isProcessed) => seen.push(["back", isProcessed]) > 0);
  front.SetTouchBeginHandler((x, y) => {
    seen.push(["front", x, y]);
    return true;
  });
  hidden.SetTouchBeginHandler(() => seen.push("hidden"));
  expect(host.touch("begin", [3, 4])).toBe(true);
  front.SetTouchBeginHandler(null);
  // Without a handler, `front` passes the answer on unchanged, so `back` gets false this time.
  host.touch("begin", [0, 0]);
  back.SetIsTouchesOn(false);
  host.touch("begin", [0, 0]);
  expect(seen).toEqual([
    ["front", 3, 4],
    ["back", true],
    ["back", false],
  ]);

  back.SetIsTouchesOn(true);
  // `back` is deleted while the touch is on its way to it, and must not be called any more.
  front.SetTouchBeginHandler(() => back.Delete());
  host.touch("begin", [0, 0]);
  expect(seen).toHaveLength(3);
});
