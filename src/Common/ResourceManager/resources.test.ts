import { expect, it } from "vitest";
import { CCustomResourceManager } from "#Common/ResourceManager/CCustomResourceManager";
import { CResourceBase } from "#Common/ResourceManager/CResourceBase";
import { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import { engine } from "#engine";
import { Server } from "#headless/network/Server";
import { host } from "#headless/testing";

const list = {
  resources: [
    { id: 1, url: "https://cdn/intro.mp4", revision: 3 },
    { id: "pages", url: "https://cdn/pages.json" },
    { id: 3, url: "https://cdn/missing.png" },
  ],
};

it("a store downloads what is missing, tells of it as a list, and keeps what the list needs", () => {
  const server = host.get(Server);
  server.answer("GET", "intro.mp4", { text: "film" });
  server.answer("GET", "pages.json", { json: { resources: [{ id: 4, url: "https://cdn/page.png" }] } });
  new CFile("$assets/custom/old.mp4").Write("old");
  const store = new CCustomResourceManager("$assets/custom/");
  const node = new CNode();
  const calls: unknown[] = [];
  store.SetOnReadyHandler(node, () => calls.push("ready"));
  store.Init(list);
  expect(new CFile("$assets/custom/old.mp4").IsExist()).toBe(false);

  const end = (success: boolean, resources: { m_id: unknown; m_isLoaded: boolean }[]) => {
    calls.push([success, ...resources.map((resource) => [resource.m_id, resource.m_isLoaded])]);
  };
  store.DownloadPack([1, 3], node, (part) => calls.push(part), end);
  store.DownloadOneResource("pages", node, () => {}, end);
  store.DownloadOneResource(3, node, () => {}, end, engine.eDownloadPriority.eDP_High, true);
  const gone = new CNode();
  store.DownloadOneResource(
    1,
    gone,
    () => calls.push("too late"),
    () => calls.push("too late"),
  );
  gone.Delete();
  expect(calls).toEqual([]);
  host.advance(1);
  expect(calls).toHaveLength(6);
  expect(calls).toEqual(
    expect.arrayContaining([
      "ready",
      0.5,
      1,
      [false, [1, true], [3, false]],
      [true, ["pages", true]],
      [false, [3, false]],
    ]),
  );

  expect(new CFile(store.GetPath(1)).Read()).toBe("film");
  expect(store.GetAllResourcesIdsExcept([1, 3])).toEqual(["pages"]);
  store.SetResourceAsComposite("pages");
  store.SetupCompositeResources();
  expect([store.GetResourceById(4)?.isFromComposite, store.GetResourceById(5)]).toEqual([true, null]);

  store.CheckFeatureInitData({ resources: [{ id: 1, url: "https://cdn/intro.mp4", revision: 4 }] });
  store.EnableRevisionInPath(true);
  const { isLoaded, revision, path } = store.GetResourceById(1)!;
  expect([isLoaded, revision, path]).toEqual([false, 4, "$assets/custom/4/intro.mp4"]);
});

it("reads a revision that comes as text", () => {
  const description = { m_url: "", m_id: 1, m_path: "", m_fileName: "", m_revision: "12" };
  expect(new CResourceBase({ ...description, m_isLoaded: true, m_isFromComposite: false }).revision).toBe(12);
});
