import { expect, it } from "vitest";
import { CLoader } from "#CLoader";
import { CNode } from "#CorvelFramework/CNode";
import { Files } from "#headless/files/Files";
import { Preloaders } from "#headless/scene/loaders";
import { host } from "#headless/testing";
import { CPreloader } from "#Preloader";
import { CPreloaderManager } from "#PreloaderManager";

it("passes the milestones each time that they are crossed", () => {
  const preloader = new CPreloader("loading.xae");
  const milestones: string[] = [];
  preloader.HalfProgressFinished = () => milestones.push("half");
  preloader.CoinsAnimationFinished = () => milestones.push("end");
  const after = (progress: number) => {
    preloader.SetProgressCustom(progress);
    return milestones.splice(0);
  };
  expect([0.4, 0.6, 1, 1].map(after)).toEqual([[], ["half"], ["end"], []]);
  expect([0.2, 1].map(after)).toEqual([[], ["half", "end"]]);
  preloader.SetProgress(0.7);
  expect(after(1)).toEqual(["end"]);
});

it("exists only where there is art for it", () => {
  expect(CPreloader.Create("loading.xae")).toBeNull();
  host.get(Files).write("loading.xae", "{}");
  expect(CPreloader.Create("loading.xae")!.GetAEPlayer()!.IsEmpty()).toBe(false);
});

it("registers the screens of features, and refuses those without art", () => {
  const { registered } = host.get(Preloaders);
  expect(CPreloaderManager.AddPreloaderWeb("https://a/b.png", "", 1, 2, 100)).toBe(false);
  expect(CPreloaderManager.AddPreloader("", 1, 2, 100)).toBe(false);
  expect(host.errorLog).toEqual([
    "CPreloaderManager.AddPreloaderWeb wrong url",
    "CPreloaderManager.AddPreloader wrong path",
  ]);
  expect(registered.size).toBe(0);
  expect(CPreloaderManager.AddPreloader("a.xae", 1, 2, 100)).toBe(true);
  expect(registered.get(100)?.description).toBe('{"path_to_xae":"a.xae","url":"","url_bg":""}');
  CPreloaderManager.RemovePreloader(100);
  expect(registered.size).toBe(0);
});

it("loads a game's files in the background", () => {
  const loader = new CLoader(10);
  let ends = 0;
  loader.SetLoad("Data/Games/Pirates");
  loader.GetLoader()!.SetOnEndLoadHandler(new CNode(), () => ends++);
  loader.StartLoadingCommonThread();
  expect(ends).toBe(0);
  host.frame();
  expect(ends).toBe(1);
});
