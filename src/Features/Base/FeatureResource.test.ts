/*
 * Checks how a feature finds, downloads, caches and removes its resources, using the headless
 * server and file system. Requests run while the host's clock advances; what is already loaded is
 * answered at once. Success and failure callbacks are both `note`, so `notes` returns every answer
 * since it was last called, in order. Each test starts with a new feature that has no resources,
 * and each served file contains its own name, which shows what was really downloaded.
 */
import { beforeEach, expect, it } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { Feature } from "#Features/Base/Feature";
import { FeatureResource } from "#Features/Base/FeatureResource";
import { Features } from "#headless/features/Features";
import { Files } from "#headless/files/Files";
import { Server } from "#headless/network/Server";
import { host } from "#headless/testing";

// Has to come before `beforeEach` starts feature 1, as the engine can't create a feature without a
// class.
Feature.RegisterFeature(1, Feature);
const features = host.get(Features);
const files = host.get(Files);
const log: unknown[] = [];
let feature: Feature;

const note = (answer: unknown) => log.push(answer);
const notes = () => log.splice(0);
/**
 * These helpers read `feature` when they are called, so they follow the new one that each test
 * gets.
 */
const pathOf = (id: number | string) => feature.FindResourceById(id)?.GetPath();
const isLoaded = (id: number | string) => feature.FindResourceById(id)?.IsLoaded();
const get = (id: number) => feature.GetResourceById(feature, id, 1, note, note);

beforeEach(() => {
  features.delete(1);
  features.start(1);
  feature = features.running.get(1)!.client.active as Feature;
  log.length = 0;
  for (const name of ["a", "b", "c"]) host.get(Server).answer("GET", `cdn/${name}.png`, { text: name });
});

it("downloads a resource once, and again in a newer version", () => {
  const requests = host.record("JsFeature_GetResource");
  feature.SetResourcesFolderName("wheel");
  feature.SetResourceData(1, "cdn/a.png", undefined, 2);
  get(1);
  expect(notes()).toEqual([]);
  host.advance(1);
  const [path] = notes() as string[];
  expect([files.read(path!), isLoaded(1)]).toEqual(["a", true]);
  get(1);
  // The second request is answered from the loaded file: same path, and still one call to the
  // engine.
  expect([notes(), requests.length]).toEqual([[path], 1]);

  feature.SetResourceData(1, "cdn/a.png", undefined, 3);
  get(1);
  host.advance(1);
  // A newer version counts as not loaded and is stored under another path, so the old file isn't
  // taken for it.
  expect([notes()[0] === path, requests.length]).toEqual([false, 2]);
  // The engine receives the resource as JSON with these members, so renaming a field of
  // `FeatureResource` changes what is sent.
  expect(Object.keys(JSON.parse(requests[1]![2]))).toEqual([
    ...["m_id", "m_urlHd", "m_urlSd", "m_path", "m_folderName", "m_version", "m_subVersion", "m_loaded"],
  ]);
});

it("says what can't be had", () => {
  feature.SetResourceData(1, "cdn/missing.png");
  get(1);
  get(7);
  // A list with unknown ids fails at once and as a whole: the first one, 8, is reported, 9 isn't,
  // and nothing comes later for 1. The single note after a minute is the failed download of
  // `get(1)`.
  feature.GetResourcesById(feature, [1, 8, 9], 1, note, note);
  expect(notes()).toEqual(["didnt find resource with id 7", "didnt find resource with id 8"]);
  host.advance(60);
  expect([notes().length, isLoaded(1)]).toEqual([1, false]);
});

it("downloads several resources together", () => {
  const requests = host.record("JsFeature_GetResources");
  // Gives 1 the address `cdn/a.png` and 2 the address `cdn/b.png`.
  feature.SetResourcesData(new Map([1, 2].map((id) => [id, [`cdn/${"ab"[id - 1]}.png`]])));
  get(1);
  host.advance(1);
  notes();
  feature.GetResourcesById(feature, [1, 2], 1, note, note);
  host.advance(1);
  const paths = new Map([1, 2].map((id) => [id, pathOf(id)]));
  expect([notes(), isLoaded(2)]).toEqual([[paths], true]);
  feature.GetResourcesById(feature, [2, 1], 1, note, note);
  // Everything is loaded, so the answer comes without advancing the clock. By ids it is a map; by
  // addresses, below, it is a list in the order asked for.
  expect(notes()).toEqual([paths]);
  feature.GetResourcesByUrl(feature, [["cdn/b.png"], ["cdn/a.png"]], 1, note, note);
  expect(notes()).toEqual([[pathOf(2), pathOf(1)]]);

  feature.GetResourcesByUrl(feature, [["cdn/c.png"], ["cdn/a.png"]], 1, note, note);
  host.advance(1);
  // An address that no resource has yet becomes a resource with the address as its id. Of the four
  // requests for several resources, two reached the engine: those where something was still to be
  // loaded.
  expect([notes(), requests.length]).toEqual([[[pathOf("cdn/c.png"), pathOf(1)]], 2]);

  host.get(Server).answer("GET", "cdn/small/a.png", { text: "small a" });
  // Has the same file name as `cdn/a.png`, which is loaded already, but must get its own file.
  feature.GetResourceByUrl(feature, "cdn/small/a.png", "", 1, note, note);
  host.advance(1);
  expect(files.read(notes()[0] as string)).toBe("small a");
});

it("doesn't take the old file for the new one when its address changes on the way", () => {
  feature.SetResourcesData(new Map([1, 2].map((id) => [id, [`cdn/${"ab"[id - 1]}.png`]])));
  get(1);
  feature.GetResourcesById(feature, [1, 2], 1, note, note);
  // Both requests are under way. They are still answered with the old file, but resource 1 isn't
  // marked as loaded, so the next `get` downloads `c.png`.
  feature.SetResourceData(1, "cdn/c.png");
  host.advance(1);
  const old = expect.stringContaining("a.png");
  expect([isLoaded(1), isLoaded(2), notes()]).toEqual([
    false,
    true,
    [
      old,
      new Map([
        [1, old],
        [2, pathOf(2)],
      ]),
    ],
  ]);
  get(1);
  host.advance(1);
  expect(files.read(notes()[0] as string)).toBe("c");
});

it("answers those who still wait, also when the feature is gone", () => {
  const [waiting, leaving] = [new CNode(), new CNode()];
  feature.SetResourceData(1, "cdn/a.png");
  for (const node of [waiting, leaving]) feature.GetResourcesById(node, [1], 1, note, note);
  // An answer depends on the node that asked, not on the feature: `leaving` gets none, while
  // `waiting` gets its own after the feature is deleted.
  leaving.Delete();
  feature.Delete();
  host.advance(1);
  expect(notes()).toEqual([new Map([[1, expect.stringContaining("a.png")]])]);
});

it("takes its resources from configurations and records", () => {
  const list = {
    folderName: "wheel",
    baseUrl: "cdn/",
    resources: [null as never, { id: 3, version: null as never }, { id: 1, urlHd: "a.png", version: 2 }, { urlHd: "" }],
  };
  feature.SetResourcesData(list);
  feature.FindResourceById(1)!.SetPath("there");
  // Changes just what it names: the HD address, the version and the loaded state stay. The base
  // address of the first call still applies, which makes `b.png` into `cdn/b.png`.
  feature.SetResourcesData([{ id: 1, urlSd: "b.png" }]);
  const { m_urlHd, m_urlSd, m_version, m_loaded } = feature.FindResourceById(1)!;
  expect([m_urlHd, m_urlSd, m_version, m_loaded]).toEqual(["cdn/a.png", "cdn/b.png", "2", true]);
  // The list had four entries, but the null one and others that can't be used leave no resource:
  // two remain.
  expect(feature.m_resources?.size).toBe(2);

  const record = new FeatureResource(2, "cdn/b.png", "", 1);
  feature.SetResourcesDataObjects([record, new FeatureResource(1, "cdn/c.png")]);
  // Records are taken over as they are, not merged: resource 1 is replaced and has to be loaded
  // again.
  expect([feature.FindResourceById(2), isLoaded(1)]).toEqual([record, false]);
  expect(feature.FindResourceByUrl("cdn/b.png")).toBe(record);

  expect(() => feature.SetResourcesData(new Map([[5, []]]))).toThrow("Cant set resources data without url for id 5");
  expect(() => feature.SetResourcesData({ baseUrl: "x/" })).toThrow(TypeError);
  expect(() => record.SetVersion(null as never)).toThrow("FeatureResource : Incorrect version argument type");
});

it("removes a file and keeps the resource, without its address", () => {
  feature.SetResourceData(1, "cdn/a.png", "", 1, 1, "icons");
  get(1);
  host.advance(1);
  const path = pathOf(1)!;
  feature.RemoveResource(1);
  expect([files.exists(path), isLoaded(1)]).toEqual([false, false]);
  // The path stays although the file is gone, so `IsLoaded` has to be asked, not the path.
  expect(feature.FindResourceById(1)).toMatchObject({ m_urlHd: "", m_version: "", m_folderName: "", m_path: path });
});

it("takes files off the device and brings them back, for all resources that share them", () => {
  feature.SetResourceData(1, "cdn/a.png");
  // A resource that isn't loaded has no file to store.
  expect(feature.StoreResource(1, () => {}, note)).toBe(false);
  get(1);
  host.advance(1);
  const path = pathOf(1)!;
  feature.SetResourceData(2, "cdn/a.png");
  // Makes both resources point to one file, and marks the second as loaded without a download.
  feature.FindResourceById(2)!.SetPath(path);
  const state = () => [isLoaded(1), isLoaded(2), files.exists(path)];

  expect(feature.StoreResource(1, () => note("stored"), note)).toBe(true);
  host.frame();
  // The first note is the path from the download, so it is skipped. Storing removes the shared
  // file, and with it the loaded state of both resources.
  expect([notes().slice(1), feature.HasOffloadedResource(1), ...state()]).toEqual([
    ["stored"],
    true,
    false,
    false,
    false,
  ]);
  const file = feature.PullOffloadedResource(1, note, note);
  host.frame();
  expect([notes(), ...state()]).toEqual([[path], true, true, true]);
  // Deleting through the returned file also updates both resources.
  file?.Delete();
  expect(state()).toEqual([false, false, false]);

  host.replace("JsFeature_StoreResource", undefined);
  host.replace("JsFeature_HasOffloadedResource", undefined);
  // Where the engine lacks these functions, both calls answer false instead of throwing.
  expect([feature.StoreResource(1, () => {}, note), feature.HasOffloadedResource(1)]).toEqual([false, false]);
  feature.Delete();
  expect(feature.PullOffloadedResource(1, note, note)).toBe(null);
});
