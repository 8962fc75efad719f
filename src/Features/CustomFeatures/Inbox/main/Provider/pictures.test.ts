import { beforeEach, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { MarketingHandlers } from "#Common/MarketingHandlers/MarketingHandlers";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { CFile } from "#CorvelFramework/File/CFile";
import { Md5Hash } from "#CorvelFramework/Utils/Md5Hash";
import { engine } from "#engine";
import { InboxItemsFactory } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemsFactory";
import { envelopeOf } from "#Features/CustomFeatures/Inbox/main/Envelopes/envelopeKinds";
import { InboxItemType } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { GetEnvelopeImgLocalPath } from "#Features/CustomFeatures/Inbox/main/Provider/GetEnvelopeImgLocalPath";
import { InboxItemsProvider } from "#Features/CustomFeatures/Inbox/main/Provider/InboxItemsProvider";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import { Environment } from "#headless/environment/Environment";
import { Files } from "#headless/files/Files";
import { InboxServer } from "#headless/inbox/InboxServer";
import { MainScreen } from "#headless/lobby/MainScreen";
import { Configuration } from "#headless/network/Configuration";
import { Server } from "#headless/network/Server";
import { host } from "#headless/testing";
import { Clock } from "#headless/utilities/Clock";
import type { EnvelopeRecord, GroupRecord } from "#servers/inbox";

const root = CCasinoSceneManager.Get();
const server = host.get(Server);
const files = host.get(Files);
const inbox = host.get(InboxServer);
const shop = host.get(StorefrontServer);
const { parameters } = host.get(Environment);
const basePaths = {
  envelopeIcons: "https://cdn/icons/",
  envelopeButtons: "https://cdn/buttons/",
  envelopeBackgrounds: "https://cdn/backs/",
  envelopeMiddleIcons: "https://cdn/middle/",
};
const configure = (paths: object) => host.get(Configuration).variations.deliver("base_paths", paths);
const message = (envelopeId: string, more: Partial<EnvelopeRecord> = {}): EnvelopeRecord => ({
  envelopeId,
  type: InboxItemType.MESSAGE,
  ...more,
});
const now = () => host.get(Clock).seconds;

let provider: InboxItemsProvider;
const start = (...groups: GroupRecord[]) => {
  inbox.put(...groups);
  provider = new InboxItemsProvider(InboxItemsFactory.Get());
  root.AddChild(provider);
  host.advance(1);
};
const shown = () => provider.GetInboxItems().flatMap(({ envelopes }) => envelopes.map((each) => each.GetId()));
const downloads = () => server.calls.map(({ address }) => address).filter((address) => address.includes("cdn"));

MarketingHandlers.Init();
host.get(MainScreen).buildLobby();
host.get(MainScreen).buildTopPanel();
beforeEach(() => {
  if (provider?.proxy) provider.Delete();
  server.reset();
  shop.reset();
  files.deleteFolder("$envelope");
  parameters.envelopes = { dnld_wait_tout: 5 };
  configure(basePaths);
  host.advance(1);
});

const cache = "$envelope/kezgift/";
files.write("Data/pack/back.png", "picture");
test.each([
  ["", ""],
  ["https://cdn/a/b.png?v=3", `${cache}${Md5Hash("/cdn/a/b.png?v=3")}/b.png`],
  ["http://cdn/a/b.png.bak", `${cache}${Md5Hash("/cdn/a/b.png.bak")}/b.png`],
  ["https://cdn/b.jpeg", `${cache}${Md5Hash("/cdn/b.jpeg")}/b.jpeg`],
  ["https://cdn/pic", `${cache}${Md5Hash("/cdn/pic")}/${Md5Hash("pic")}.png`],
  ["https://cdn/..\\pic.png", ""],
  ["Data/pack/back.png", "Data/pack/back.png"],
  ["backs/bg.png", `${cache}1/backs/bg.png`],
  ["../../$assets/pack.png", ""],
  ["/spring/bg.png", `${cache}1//spring/bg.png`],
])("keeps the picture %s in its place", (name, path) => {
  files.write(`${cache}${Md5Hash("/cdn/pic")}/${Md5Hash("pic")}.png`, "picture");
  expect(GetEnvelopeImgLocalPath(name, envelopeOf({ envelopeId: "a", type: InboxItemType.GIFT }))).toBe(path);
});

it("reports a picture that belongs to no envelope", () => {
  const errors = host.record("JsSendYwtError");
  expect(GetEnvelopeImgLocalPath("bg.png")).toBe(`${cache}UNKNOWN_TYPE/bg.png`);
  expect(errors).toEqual([[8311, '{"name":"bg.png"}', engine.eErrorSeverity.eErrS_error, false]]);
});

it("shows a card when its pictures are there, or when that takes too long", () => {
  server.answer("GET", "cdn", { text: "picture" });
  server.answer("GET", "slow", { text: "picture", delay: 20 });
  server.answer("GET", "lost", { status: 404, delay: 2 });
  const mail = (id: string, backgroundURL: string, leftIconURL = "") =>
    message(id, { assets: { backgroundURL, leftIconURL } });
  configure({ ...basePaths, envelopeIcons: "" });
  start({
    id: "a",
    envelopes: [
      mail("one", "bg.png"),
      mail("same", "bg.png"),
      mail("slow", "https://cdn/slow.png"),
      mail("lost", "bg.png", "lost.png"),
      mail("unsafe", "../../secret.png"),
    ],
  });
  expect([downloads(), shown()]).toEqual([[], ["one", "same", "slow", "lost", "unsafe"]]);

  configure(basePaths);
  expect(shown()).toEqual(["unsafe"]);
  host.advance(1);
  expect(shown()).toEqual(["one", "same", "unsafe"]);
  host.advance(1.5);
  expect(shown()).toEqual(["one", "same", "lost", "unsafe"]);
  host.advance(3);
  expect(shown()).toEqual(["one", "same", "slow", "lost", "unsafe"]);
  expect(downloads()).toEqual(["https://cdn/backs/bg.png", "https://cdn/slow.png", "https://cdn/icons/lost.png"]);
  expect(Number(files.read(`${cache}2/bg.png.time`))).toBeLessThan(now());

  // The next login finds the picture, and notes that it is still in use.
  root.SendEventNotification(engine.EVENT_RELOGIN);
  host.advance(1);
  expect(downloads().filter((address) => address.endsWith("bg.png")).length).toBe(1);
  expect(now() - Number(files.read(`${cache}2/bg.png.time`))).toBeLessThan(2);
});

it("waits for the art packs of an envelope, and does without what can't be had", () => {
  const { Image } = engine.eKezAssetType as Record<string, number>;
  const item = { name: "BackgroundImage", type: Image, content: { link: "cdn/pack.png" } };
  shop.packs.set("Pack1", [item]);
  shop.packs.set("Broken", [{ ...item, content: { link: "cdn/lost.png" } }]);
  server.answer("GET", "cdn/pack", { text: "picture", delay: 2 });
  const body = { assetKeys: { statsAssetKey: "Pack1" } };
  const broken = { assetKeys: { main: "Broken" } };
  start({
    id: "a",
    envelopes: [
      message("packed", { body }),
      message("both", { body: broken, assets: { leftIconURL: "icon.png" } }),
      message("broken", { body: broken }),
    ],
  });
  expect(shown()).toEqual(["both", "broken"]);
  host.advance(2);
  expect(shown()).toEqual(["packed", "both", "broken"]);
  const { background } = provider.GetEnvelope("packed")!;
  expect([GetEnvelopeImgLocalPath(background), new CFile(background).IsExist()]).toEqual([background, true]);
});

it("clears pictures away that nobody has used for three weeks", () => {
  const old = { fresh: now() - 1_814_000, old: now() - 1_814_410, future: now() + 3600, odd: "yesterday" };
  for (const [name, time] of Object.entries(old)) {
    files.write(`${cache}1/${name}.png`, "picture");
    files.write(`${cache}1/${name}.png.time`, String(time));
  }
  start();
  expect(files.list(`${cache}1`).map((path) => path.slice(path.lastIndexOf("/") + 1))).toEqual([
    "fresh.png",
    "fresh.png.time",
    "odd.png",
    "odd.png.time",
  ]);
});

it("shows a group with a head of its own when that has its name and its icon", () => {
  const pack = [
    { name: "name", content: { text: "Gifts" } },
    { name: "left_icon", content: { link: "https://cdn/left.png" } },
    { name: "button_icon", content: { link: "https://cdn/lost.png" } },
    { name: "button_icon", content: { link: 7 } as object },
    { name: "description", content: { json: '{"exclusive":true}' } },
  ];
  server.answer("GET", "cdn/left", { text: "picture", delay: 2 });
  shop.packs.set("Head", pack);
  shop.packs.set("Bare", [{ name: "description", content: { json: "{" } }]);
  const head = (assetKey: string) => ({ assetKey, visible: true, supportedCollectAll: true });
  const groups = [
    { id: "a", header: head("Head"), envelopes: [message("a1")] },
    { id: "b", header: head("Bare"), envelopes: [message("b1")] },
    { id: "c", envelopes: [message("c1")] },
  ];
  start(...groups);
  expect(shown()).toEqual(["c1"]);
  host.advance(2);
  expect(shown()).toEqual(["a1", "c1"]);
  const header = provider.GetHeader("a")!;
  expect(header).toMatchObject({ name: "Gifts", isExclusive: true, buttonIconPath: "", supportedCollectAll: true });
  expect(new CFile(header.leftIconPath).IsExist()).toBe(true);
  expect(host.errorLog.at(-1)).toMatch(/JSON/);

  // The pack of a known group is not asked for again.
  const requests = () => server.calls.filter(({ address }) => address.includes("/v3/assets")).length;
  expect(requests()).toBe(1);
  inbox.put(groups[0]!);
  provider.RefreshEnvelopes();
  host.advance(1);
  expect(requests()).toBe(1);
  shop.packs.set("New", [{ name: "name", content: { text: "More gifts" } }]);
  inbox.put({ ...groups[0]!, header: head("New") });
  provider.RefreshEnvelopes();
  host.advance(1);
  expect([requests(), header.name]).toEqual([2, "More gifts"]);

  // What was lost on its way is asked for again, although the envelopes are the same: the pack, and then its icon.
  shop.packs.set("Head", [pack[0]!, { name: "left_icon", content: { link: "https://cdn/other.png" } }]);
  server.answer("POST", "/v3/assets", { failure: "no connection" });
  inbox.put({ ...groups[0]!, id: "d" });
  provider.RefreshEnvelopes();
  host.advance(1);
  server.reset();
  host.advance(61);
  expect(shown()).toEqual([]);
  server.answer("GET", "cdn/other", { text: "picture" });
  host.advance(61);
  expect(shown()).toEqual(["a1"]);
});

it("tells of new mail once, by its weight, when nothing is in the way", () => {
  const told: unknown[] = [];
  const notices = host.record("JsTopPanel_ShowMailAnimation");
  const news = () => {
    told.push(...notices.splice(0).map(([, text]) => JSON.parse(text)));
    return told.splice(0);
  };
  const noticed = (envelopeId: string, notification: object, more: Partial<EnvelopeRecord> = {}) =>
    message(envelopeId, { notification, ...more });
  server.answer("GET", "back.png", { text: "picture", delay: 2 });
  const skuList: [] = [];
  const errors = host.record("JsSendYwtError");
  start({
    id: "a",
    envelopes: [
      noticed("first", { message: "one" }),
      noticed("hidden", { message: "hidden" }, { type: InboxItemType.GIFT, body: { skuList } }),
      noticed("last", { message: "Hello", backgroundURL: "https://cdn/back.png", leftIconURL: "https://cdn/lost.png" }),
    ],
  });
  expect([news(), errors.map(([id]) => id)]).toEqual([[], [1381]]);
  host.advance(2);
  const background = `${cache}${Md5Hash("/cdn/back.png")}/back.png`;
  expect(news()).toEqual([{ leftIcon: "", background, message: "HELLO" }]);

  root.SendEventNotification(engine.EVENT_RELOGIN);
  host.advance(1);
  expect(news()).toEqual([]);

  // While the inbox is open the notice waits, and so it does while the player picks a game in the lobby.
  const { lobby } = host.get(MainScreen);
  lobby!.iconsPanel.isChoosingFreeSpinGame = true;
  inbox.put({ id: "a", envelopes: [noticed("new", {}), message("plain")] });
  provider.RefreshEnvelopes();
  host.advance(1);
  lobby!.iconsPanel.isChoosingFreeSpinGame = false;
  root.SendEventNotification(engine.EVENT_INBOX_ABOUT_TO_BE_OPENED);
  root.SendEventNotification(engine.EVENT_APP_ENTER_FOREGROUND);
  expect(news()).toEqual([]);
  const coins = { type: InboxItemType.GIFT, body: { skuList: [{ id: eKezBundleId.Coins }] } };
  const envelopes = [noticed("new", {}), noticed("gift", {}, coins), noticed("newest", { message: "less" })];
  inbox.put({ id: "a", envelopes });
  root.SendEventNotification(engine.EVENT_INBOX_DELETED);
  host.advance(1);
  expect(news()).toEqual([{ leftIcon: "", background: "", message: "NEW MAIL FROM KIV!" }]);
});
