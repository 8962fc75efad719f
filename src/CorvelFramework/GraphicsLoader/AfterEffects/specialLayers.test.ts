/*
 * Checks the wrappers for counters, skeletons and videos against the headless engine. The art is
 * registered first, then a single player made from it joins the scene and serves the tests that
 * need one. Time moves when a test calls host.advance, and host.behind gives the engine's object
 * behind a wrapper, to see what arrived there.
 */
import { expect, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { AERotationCounter } from "#CorvelFramework/GraphicsLoader/AfterEffects/AERotationCounter";
import { AESpine } from "#CorvelFramework/GraphicsLoader/AfterEffects/AESpine";
import { AEVideo, eVideoScalingType } from "#CorvelFramework/GraphicsLoader/AfterEffects/AEVideo";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { counter, spine, video } from "#headless/compositions/art";
import type { RotationCounter } from "#headless/compositions/RotationCounter";
import type { Skeleton, Video } from "#headless/compositions/specialLayers";
import { host } from "#headless/testing";

host.art({ jackpots: { parts: [counter("rc_grand"), spine("dragon"), video("trailer")] } });

const jackpots = new CAEPlayer("jackpots");
CCasinoSceneManager.Get().AddChild(jackpots);

test("a counter rolls from the lowered number up to the value, and tells when it is there", () => {
  const grand = jackpots.FirstAERotationCounter("rc_grand")!;
  const ends: number[] = [];
  grand.SetOnEndRotateHandler(jackpots, () => ends.push(grand.GetValue()));
  grand.SetValue(900, true);
  grand.SwitchTo(1000);
  // The roll covers 100, from 900 to 1000. Half a second brings 900 + 50 = 950, so it takes one
  // second in full.
  host.advance(0.5);
  expect([grand.GetValue(), grand.IsComplete()]).toEqual([950, false]);
  const copy = jackpots.GetCopy().FirstAERotationCounter("rc_grand")!;
  expect([copy.GetValue(), copy.IsComplete()], "a copy shows the number of now").toEqual([950, true]);
  // Five seconds are far more than the half second that is left, so the empty list proves that a
  // pause holds back both the roll and its notice.
  grand.SetRotationPause(true);
  host.advance(5);
  expect(ends).toEqual([]);
  grand.SetRotationPause(false);
  host.advance(1);
  expect([ends, grand.IsComplete()]).toEqual([[1000], true]);
  grand.SetFormatText("#", null);
  expect(host.behind<RotationCounter>(grand).format).toEqual({ text: "#", placeholder: "" });
});

test("skeletons and videos take what they are to show", () => {
  const dragon = jackpots.FirstSpine("dragon")!;
  dragon.SetAnimation("fly", true);
  expect(host.behind<Skeleton>(dragon).animation).toEqual({ name: "fly", isLooping: true, mixDuration: 0 });
  const trailer = jackpots.FirstAEVideo("trailer")!;
  // Both settings must be made before the copy, since the copy is what gets checked for them.
  trailer.SetURL("https://cdn.test/trailer.mp4");
  trailer.SetScaleType(eVideoScalingType.eET_Offer);
  const copy = trailer.GetCopy();
  expect(copy).toBeInstanceOf(AEVideo);
  expect(host.behind<Video>(copy)).toMatchObject({ url: "https://cdn.test/trailer.mp4", scaleType: 2 });
});

test.each([
  ["AECompitem", AERotationCounter],
  ["AESpine", AESpine],
  ["AEVideo", AEVideo],
])("%s names itself when it cannot be made", (name, Class) => {
  // The cast lets a string past the type checker, to reach the check at run time. The counter
  // reports the name AECompitem, so the table gives names apart from the classes.
  expect(() => new Class("text" as never)).toThrow(
    new TypeError(`Cannot construct ${name} instance from not appropriate arg type`),
  );
});
