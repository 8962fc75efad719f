/*
 * Checks the wrappers of a symbol's looks against headless engine layers. `layer` makes a layer of
 * a given kind without a symbol or a game; the tests then cast it, load and unload its animation,
 * and copy it.
 */
import { expect, it } from "vitest";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import type { Handle } from "#engine";
import { CParseLayer } from "#GameScene/Game/RollsManager/GameElement/ParseLayer/CParseLayer";
import { СParseLayerAfterEffect } from "#GameScene/Game/RollsManager/GameElement/ParseLayer/CParseLayerAfterEffect";
import { CastToParseLayerFlip } from "#GameScene/Game/RollsManager/GameElement/ParseLayer/ParseLayerFlip";
import { ParseLayer, ParseLayerKind } from "#headless/reels/ParseLayer";
import { host } from "#headless/testing";

function layer(kind: number, path: string) {
  // The kind and path are set directly on the engine object, which then serves as the handle of
  // the wrapper.
  const handle: Handle = Object.assign(new ParseLayer(host.world), { kind, path });
  return new CParseLayer(new CProxy(handle));
}

it("a symbol's look is a frame animation or a composition", () => {
  const frames = layer(ParseLayerKind.frames, "cherry");
  const composition = layer(ParseLayerKind.composition, "Games/Slot/cherry.xae");
  expect([frames.IsAnimAE(), composition.IsAnimAE()]).toEqual([false, true]);
  // The cast makes another wrapper for the same engine layer, not a copy of the layer.
  expect(CastToParseLayerFlip(frames)?.engineHandle).toBe(frames.engineHandle);
  expect([CastToParseLayerFlip(composition), CastToParseLayerFlip(new CSprite())]).toEqual([null, null]);
  expect(СParseLayerAfterEffect.DynamicCast(frames)).toBeNull();
  expect(СParseLayerAfterEffect.name.codePointAt(0)).toBe(0x421);

  // `looks` and `composition` share one engine layer, so what one loads or unloads shows through
  // the other. The source is null until `LoadAnim` and again after `UnloadAeAnim`.
  const looks = СParseLayerAfterEffect.DynamicCast(composition);
  expect(looks?.GetSource()).toBeNull();
  composition.LoadAnim();
  expect(looks?.GetSource()?.constructor.name).toBe("CAEPlayer");
  looks?.UnloadAeAnim();
  expect(looks?.GetSource()).toBeNull();

  frames.StartAnimation(true);
  expect(CastToParseLayerFlip(frames)?.GetSource().GetFrameNum()).toBe(0);
});

it("a copy keeps its place in the order of drawing and hangs nowhere", () => {
  const original = layer(ParseLayerKind.frames, "cherry");
  // Gives the original a parent, so that the null parent of the copy means something.
  new CSprite().AddChild(original);
  original.SetLayerDrawAfter("above");
  original.SetIndexDraw(3);
  const copy = original.GetCopy();
  expect([copy.GetLayerNameDrawAfter(), copy.GetIndexDraw(), copy.GetParent()]).toEqual(["above", 3, null]);
});
