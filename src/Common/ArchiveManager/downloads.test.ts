import { afterEach, expect, it } from "vitest";
import { DisposableAssetManager } from "#Common/ArchiveManager/DisposableAssetManager";
import { CDownloadManager } from "#Common/ArchiveManager/Downloader";
import { CLoadGame } from "#Common/ArchiveManager/LoadGame";
import { HttpDownloadManager } from "#Common/HttpDownloadManager/HttpDownloadManager";
import { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import { engine } from "#engine";
import { GamePackages } from "#headless/downloads/GamePackages";
import { Server } from "#headless/network/Server";
import { host } from "#headless/testing";

afterEach(() => host.get(Server).reset());

it("a package is downloaded, then unzipped, and tells of its end", () => {
  const packages = host.get(GamePackages);
  packages.declare(255, { config: { description: "Deep Sea" } });
  const manager = CDownloadManager.Get();
  const game = manager.GetGame(255)!;
  const node = new CNode();
  const calls: string[] = [];
  game.SetFinishUnzipCallback(node, () => calls.push("once more"));
  game.SetFinishUnzipCallback(node, () => calls.push("unzipped"));

  packages.takesOrders = false;
  manager.DownloadGame(255, true, true);
  host.advance(1);
  expect([manager.CanReceiveMessages(), game.GetCommonPercent()]).toEqual([false, 0]);
  packages.takesOrders = true;
  manager.DownloadGame(255);
  host.advance(1.5);
  expect([game.GetIsLoaded(), game.GetIsUnzipped(), game.ReadyToPlay(), calls]).toEqual([true, false, false, []]);
  expect(game.GetCommonPercent()).toBeGreaterThan(50);
  host.advance(1);
  expect([game.GetCommonPercent(), game.ReadyToPlay(), calls]).toEqual([100, true, ["unzipped"]]);
  expect(game.Getconfig().description).toBe("Deep Sea");
  expect(manager.GetGame(1)).toBeNull();
  expect(() => new CLoadGame(node as never)).toThrow(
    "Cannot construct CLoadGame instance from not appropriate arg type. No implementation!",
  );
});

it("a package that keeps failing can be started again from nothing", () => {
  host.get(GamePackages).declare(256, { failures: 3 });
  const game = CDownloadManager.Get().GetGame(256)!;
  CDownloadManager.Get().ChooseGameToDownload();
  host.advance(10);
  expect(game.GetIsLoaded()).toBe(false);
  game.StopLoad();
  game.ResetNumTriesDownload();
  game.DeleteGame();
  CDownloadManager.Get().AddGameToLoadWithID(256);
  host.advance(3);
  expect(game.ReadyToPlay()).toBe(true);
  game.SetIsRemoved(true);
  expect(game.ReadyToPlay()).toBe(false);
});

it("answers one address with its result, and a list with all of them", () => {
  host.get(Server).answer("GET", "coin.png", { text: "picture" });
  const owner = new CNode();
  const manager = DisposableAssetManager.Get();
  const answers: unknown[] = [];
  manager.RequestAssets(owner, "https://cdn/icons/coin.png", undefined, (success, path) => {
    answers.push([success, new CFile(`${path}coin.png`).Read()]);
  });
  manager.RequestAssets(owner, ["https://cdn/missing.png"], undefined, (results) => answers.push(results));
  manager.RequestAssets(owner, [], undefined, (results) => answers.push(results));
  const gone = new CNode();
  manager.RequestAssets(gone, "https://cdn/icons/coin.png", undefined, () => answers.push("too late"));
  gone.Delete();
  expect(answers).toEqual([]);
  host.advance(1);
  expect(answers).toHaveLength(3);
  expect(answers).toEqual(
    expect.arrayContaining([[true, "picture"], [{ url: "https://cdn/missing.png", success: false, path: "" }], []]),
  );
});

it("probes an address for its size", () => {
  const { eHDR_Success, eHDR_StatusCode } = engine.eHttpDownloadResult;
  host.get(Server).answer("GET", "index.html", { text: "page" });
  host.get(Server).answer("GET", "moved.html", { status: 302, text: "" });
  const manager = HttpDownloadManager.Get()!;
  const answers = new Map<string, number[]>();
  for (const name of ["index.html", "moved.html", "unreachable.html"]) {
    const download = manager.CreateDownloaderInstance(`https://chat/${name}`, "$Temp/probe")!;
    download.SetCompleteHandler(new CNode(), () => {
      answers.set(name, [download.GetDownloadResult(), download.GetResponseCode(), download.GetFileSize()]);
      manager.DeleteDownloaderInstance(download);
    });
    manager.RunDetectFileSize(download);
  }
  manager.RunDetectFileSize(null);
  manager.DeleteDownloaderInstance(null);
  host.advance(1);
  expect(Object.fromEntries(answers)).toEqual({
    "index.html": [eHDR_Success, 200, 4],
    "moved.html": [eHDR_StatusCode, 302, 0],
    "unreachable.html": [0, 0, 0],
  });
  host.replace("JsHttpDownloadManager_Get", () => null);
  expect(HttpDownloadManager.Get()).toBeNull();
});
