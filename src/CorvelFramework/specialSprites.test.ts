/*
 * Checks the sprites and helpers that have rules of their own: first-draw listeners, render
 * targets, the file loader, frame animations and the web header. Each test builds its objects
 * afresh and steps the host by frames where an effect is due at the next frame. Calls to the
 * engine are recorded where their arguments or their number matter.
 */
import { expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CAnimation } from "#CorvelFramework/CAnimation";
import { CFirstDrawListener } from "#CorvelFramework/CFirstDrawListener";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CSpriteLoader } from "#CorvelFramework/CSpriteLoader";
import { CWebHeader } from "#CorvelFramework/CWebHeader";
import { CSpriteFBO } from "#CorvelFramework/Graphics/FBO/CSpriteFBO";
import type { Handle } from "#engine";
import { Files } from "#headless/files/Files";
import { FrameAnimation } from "#headless/scene/FrameAnimation";
import { host } from "#headless/testing";

it("a first draw is told once, when the listener can be seen", () => {
  const screen = new CSprite().SetVisible(false);
  const listener = new CFirstDrawListener("ignored" as never);
  const owner = new CNode();
  let draws = 0;
  listener.SetOnFirstDraw(owner, () => draws++);
  screen.AddChild(listener);
  // Two frames pass without a draw being told: in the first, `screen` isn't in the scene yet, and
  // in the second it is there but invisible.
  host.frame();
  CCasinoSceneManager.Get().AddChild(screen);
  host.frame();
  expect(draws).toBe(0);
  screen.SetVisible(true);
  host.frame();
  host.frame();
  expect(draws).toBe(1);

  const late = new CFirstDrawListener();
  late.SetOnFirstDraw(owner, () => draws++);
  screen.AddChild(late);
  // The handler belongs to `owner`, so it isn't called once `owner` is deleted, although the
  // listener itself is visible.
  owner.Delete();
  host.frame();
  expect(draws).toBe(1);
});

it("a render target is as large as it is told, or as what it shows", () => {
  const created = host.record("JsSpriteFBO");
  const container = new CSprite();
  const picture = new CSpriteFBO(container, [300, 200]);
  // Without a size of its own the target passes [0, 0] to the engine and reports the size of what
  // it shows, 300 by 200. Given [30, 20] below, it reports that instead.
  expect(created).toEqual([[container.engineHandle, [300, 200], [0, 0], 0, false, false]]);
  expect(picture.GetSize()).toEqual([300, 200]);
  picture.RecreateFBO(container, [300, 200], [30, 20]);
  expect(picture.GetSize()).toEqual([30, 20]);
});

it("a sprite loader takes files and folders and reports its end", () => {
  const files = host.get(Files);
  for (const path of ["art/a.png", "art/deep/b.png", "other/c.png"]) files.write(path, "x");
  const owner = new CNode();
  const loader = new CSpriteLoader("art" as never);
  // The constructor's argument adds nothing to the list.
  expect(loader.GetLoadList()).toEqual([]);
  loader.SetLoad("art");
  loader.SetLoad("other/c.png");
  loader.AddLoadList(CSpriteLoader.AddDirToLoadList("art", false));
  // `art/a.png` is there twice because `SetLoad` and `AddLoadList` both bring it: the list keeps
  // duplicates. It is sorted here so that the order of loading doesn't matter to the test.
  expect(loader.GetLoadList().sort()).toEqual(["art/a.png", "art/a.png", "art/deep/b.png", "other/c.png"]);
  let ends = 0;
  loader.SetOnEndLoadHandler(owner, () => ends++);
  loader.SetAutoDelete();
  loader.Start();
  // Stopping before the next frame means that no end is reported and the loader isn't deleted, so
  // it can be started again.
  loader.Stop();
  host.frame();
  expect(ends).toBe(0);
  loader.Start();
  host.frame();
  expect([ends, loader.proxy]).toEqual([1, null]);
});

it("frame animations only wrap, and tell when a frame begins", () => {
  expect(() => new CAnimation("coin.anim" as never)).toThrow(new Error("Please provide proxy argument."));
  const animation = new CAnimation(new CProxy(new FrameAnimation(host.world) as Handle));
  const frames: number[] = [];
  animation.SetFrameStartHandler(2, new CNode(), () => frames.push(animation.GetFrameNum()));
  // The handler is bound to frame 2, so passing frame 1 adds nothing. By the time it runs,
  // `GetFrameNum` already gives the new frame.
  animation.SetFrame(1).SetFrame(2);
  animation.ClearFrameEvents();
  animation.SetFrame(2);
  expect(frames).toEqual([2]);
});

it("there is one web header", () => {
  // Recording has to begin before the first `Get`, as the second one is answered without asking
  // the engine.
  const asked = host.record("JsWebHeaderGet");
  expect(CWebHeader.Get()).toBe(CWebHeader.Get());
  expect(asked).toHaveLength(1);
});
