/*
 * The client's faces of items and actions are checked against the engine objects that stand behind
 * them. `declare` makes such an object; a test wraps it in its client class and then changes or
 * deletes it from behind. Downloads are answered by the headless server, which must be told its
 * answer before the resource is asked for.
 */
import { expect, it } from "vitest";
import { CSprite } from "#CorvelFramework/CSprite";
import { CFile } from "#CorvelFramework/File/CFile";
import { engine } from "#engine";
import { CCollectibleAction } from "#Features/Collectibles/CCollectibleAction";
import { CCollectibleItem } from "#Features/Collectibles/CCollectibleItem";
import { CollectibleFeatureManager } from "#Features/Collectibles/CollectibleFeatureManager";
import { CollectibleUtils } from "#Features/Collectibles/CollectibleUtils";
import { CollectibleAction, CollectibleItem } from "#headless/collectibles/CollectibleItem";
import { Server } from "#headless/network/Server";
import { host } from "#headless/testing";

const declare = (fields: Partial<CollectibleItem> = {}) => Object.assign(new CollectibleItem(host.world), fields);

it("reads static attributes once and dynamic ones as they are", () => {
  const behind = declare({ staticAttributes: { name: "old" }, dynamicAttributes: { count: 1 } });
  const item = new CCollectibleItem(behind);
  const changes: unknown[] = [];
  const listener = new CSprite();
  item.ListenForDynamicAttributeChange(listener, "count", (...values) => changes.push(values));
  expect([item.GetStaticAttribute("name"), item.GetDynamicAttribute("count")]).toEqual(["old", 1]);
  // The name has been read already, so a new object behind it changes nothing. Dynamic attributes
  // are asked for each time.
  behind.staticAttributes = { name: "new" };
  behind.change("count", 2);
  behind.change("other", 3);
  expect([item.GetStaticAttribute("name"), item.GetDynamicAttribute("count")]).toEqual(["old", 2]);
  expect(item.GetDynamicAttribute("missing")).toBeNull();
  // Deleting the listener ends its subscription, so the step from 2 to 3 is not reported.
  listener.Delete();
  behind.change("count", 3);
  expect(changes).toEqual([[1, 2]]);
});

it("lets go of an item that the engine deletes", () => {
  const behind = declare();
  const item = new CCollectibleItem(behind);
  const forgotten: unknown[] = [];
  // The callback must run while the proxy is still set; only afterwards is it cleared.
  item.__cleanUpFromCacheCb = (gone) => forgotten.push(gone, gone.proxy !== null);
  behind.delete();
  expect([forgotten, item.proxy]).toEqual([[item, true], null]);
  expect(() => new CCollectibleItem(null)).toThrow("CCollectibleItem cannot be initialized without proxy");
});

it("plays a sound out of an item's folder, and none that can't be had", () => {
  host.get(Server).answer("GET", "sounds.zip", { json: { "open.mp3": "" } });
  const sounds = host.record("JsSoundOAL");
  const parent = new CSprite();
  const play = (resourceUrl: string) => {
    CollectibleUtils.PlaySound(parent, new CCollectibleItem(declare({ id: 7, resourceUrl })), "/open.mp3", 3);
    host.advance(0.1);
  };
  // No answer is set for the first archive, so only the second one leads to a sound, with the
  // item's id 7 in its path.
  play("https://cdn/missing.zip");
  play("https://cdn/sounds.zip");
  expect(sounds).toEqual([["$collectibles/0/7/open.mp3", 3, true]]);
  // Neither a null item nor one that has lost its proxy may make the call throw.
  const gone = new CCollectibleItem(declare());
  host.behind(gone).delete();
  for (const item of [null, gone]) CollectibleUtils.PlaySound(parent, item, "/open.mp3");
});

it("removes what an item has downloaded, until it is asked for again", () => {
  host.get(Server).answer("GET", "art.zip", { json: { "art.xae": "" } });
  const item = new CCollectibleItem(declare({ id: 8, resourceUrl: "https://cdn/art.zip" }));
  const load = () => {
    item.GetResource(new CSprite(), null, () => {});
    host.frame();
    return item.GetResourcePath();
  };
  const folder = load();
  expect(new CFile(`${folder}/art.xae`).IsExist()).toBe(true);
  // The file goes, yet a new request leads to the same folder.
  item.RemoveResource();
  expect(new CFile(`${folder}/art.xae`).IsExist()).toBe(false);
  expect(load()).toBe(folder);
});

it("reads the time of a server action under both of its names", () => {
  const timeOf = (structure: object) =>
    new CCollectibleAction(Object.assign(new CollectibleAction(host.world), { structure })).GetTimeStamp();
  // `timeStamp` goes first, so 5 wins over 6. With neither, the result is 0 and a line in the log.
  expect([timeOf({ timeStamp: 5, timestamp: 6 }), timeOf({ timestamp: 6 }), timeOf({})]).toEqual([5, 6, 0]);
  expect(host.log.at(-1)).toBe("Collectible action has not timestamp parameter!");
  CollectibleFeatureManager.Get();
  // The key begins with the Cyrillic letter U+0441; a Latin "c" would not match.
  expect(Object.keys(engine.global_objects.statics ?? {})).toContain("\u0441ollectibleFeatureManager");
});
