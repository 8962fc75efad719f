import { beforeEach, expect, it } from "vitest";
import { SinkableFileHandle, SinkableFileManager } from "#Common/ArchiveManager/SinkableFileManager";
import { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import { statics } from "#CorvelFramework/Utils/kept";
import { host } from "#headless/testing";

const file = new CFile("$assets/album/page.pack");
let owner: CNode;
let calls: string[];
const note = (name: string) => (path: string) => calls.push(`${name} ${path}`);

beforeEach(() => {
  owner = new CNode();
  calls = [];
  statics().sinkableFileManager = undefined;
});

it("stores a file for a week, and brings it back as long as its handle lives", () => {
  const manager = SinkableFileManager.Get();
  expect(SinkableFileManager.Get()).toBe(manager);
  const stored = host.record("JsSinkableFileManager_Store");
  file.Write("art");
  expect(manager.Store(owner, file.path, note("stored"), note("failed"))).toBe(true);
  host.frame();
  expect([stored[0]?.[3], manager.IsStored(file.path), file.IsExist()]).toEqual([7, true, false]);

  const pulled = manager.Pull(owner, file.path, note("ready"), note("failed"))!;
  host.frame();
  expect([pulled.GetPath(), file.Read()]).toEqual([file.path, "art"]);
  pulled.Delete();
  expect([pulled.GetPath(), pulled.IsAlive(), file.IsExist()]).toEqual(["", false, false]);

  manager.Remove(file.path);
  expect(manager.Pull(owner, file.path, note("ready"), note("failed"))).toBeNull();
  host.frame();
  expect(calls).toEqual([`stored ${file.path}`, `ready ${file.path}`, `failed ${file.path}`]);
});

it("keeps callbacks from a deleted owner, and takes no orders from one", () => {
  const manager = SinkableFileManager.Get();
  file.Write("art");
  manager.Store(owner, file.path, note("stored"), note("failed"));
  owner.Delete();
  host.frame();
  expect(manager.Store(owner, file.path, note("stored"), note("failed"))).toBe(false);
  expect(manager.Pull(owner, file.path, note("ready"), note("failed"))).toBeNull();
  host.frame();
  expect(calls).toEqual([]);
  expect(host.errorLog.splice(0)).toEqual([
    `SinkableFileManager::Store dropped, dead owner. path=${file.path}`,
    `SinkableFileManager::Pull dropped, dead owner. path=${file.path}`,
  ]);
});

it("stores nothing where the engine has no file store", () => {
  host.replace("JsSinkableFileManager_Get", undefined);
  const manager = SinkableFileManager.Get();
  owner.Delete();
  manager.Remove(file.path);
  expect([
    manager.IsEnabled(),
    manager.IsStored(file.path),
    manager.Store(owner, file.path, note("stored"), note("failed")),
    manager.Pull(owner, file.path, note("ready"), note("failed")),
    host.errorLog,
  ]).toEqual([false, false, false, null, []]);
});

it("releases a handle once, also when the hook fails", () => {
  const deleted = host.record("JsSinkableFileHandle_Delete");
  const handle = new SinkableFileHandle(new CNode().proxy, () => {
    calls.push(handle.IsAlive() ? "alive" : "dead");
    throw new Error("hook");
  });
  expect(() => handle.Delete()).toThrow("hook");
  handle.Delete();
  expect([calls, deleted.length]).toEqual([["dead"], 1]);
});
