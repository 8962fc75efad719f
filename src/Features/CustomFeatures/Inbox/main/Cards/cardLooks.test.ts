import { beforeEach, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { SkuAssetData } from "#Common/SkuHandler/SkuAssetData";
import { SkuHandler } from "#Common/SkuHandler/SkuHandler";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { FormatTime } from "#Features/CustomFeatures/Inbox/main/Cards/FormatTime";
import type { InboxItem } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItem";
import { InboxItemsFactory } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemsFactory";
import { InboxItemTimerCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemTimerCapability";
import { SplitTextByLines } from "#Features/CustomFeatures/Inbox/main/Cards/SplitTextByLines";
import { envelopeOf } from "#Features/CustomFeatures/Inbox/main/Envelopes/envelopeKinds";
import { InboxItemType } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { inboxCardArt } from "#headless/art/inboxCards";
import { box, layer } from "#headless/compositions/art";
import type { Player } from "#headless/compositions/Player";
import { Environment } from "#headless/environment/Environment";
import { Files } from "#headless/files/Files";
import { host } from "#headless/testing";
import { Clock } from "#headless/utilities/Clock";
import type { EnvelopeRecord } from "#servers/inbox";

host.art({ ...inboxCardArt, "Test/list": { parts: [box("list", "vertical", [layer("cell")])] } });
const types = InboxItemType;
const { Coins } = eKezBundleId;
const now = () => host.get(Clock).seconds;

let list: CAEPlayer;
beforeEach(() => {
  if (list?.proxy) list.Delete();
  list = new CAEPlayer("Test/list");
  CCasinoSceneManager.Get().AddChild(list);
});
const show = (type: number, more: Partial<EnvelopeRecord> = {}): InboxItem => {
  const envelope = envelopeOf({ envelopeId: "a", type, ...more })!;
  envelope.Init();
  const card = InboxItemsFactory.Get().CreateInboxItemByEnvelope(envelope)!;
  card.View = list.FirstLayer("list")!.CreateDboxItemCopy(1);
  card.LazyInit();
  card.View!.AddChild(card.resource);
  card.Init();
  return card;
};
const has = (card: InboxItem, part: string) => card.resource!.FirstLayer(part) !== null;
test.each([
  [172_800, "2 days"],
  [172_799, "1 day"],
  [86_400, "1 day"],
  [86_399, "23h 59m"],
  [3600, "1h 00m"],
  [3599, "59m 59s"],
  [65, "1m 05s"],
  [59.9, "0m 59s"],
  [-5, "0m 00s"],
])("writes %s seconds as %s", (seconds, text) => {
  expect(FormatTime(seconds)).toBe(text);
});

const font = { GetWordWidth: (text: string) => text.length };
test.each<[string, number, number, string[]]>([
  ["", 10, 3, []],
  ["one two three", 9, 3, ["one two", "three"]],
  ["one two three four", 9, 2, ["one two", "three..."]],
  ["one\ntwo\nthree", 20, 2, ["one", "two..."]],
  ["one unbelievable", 9, 3, ["one", "unbeli..."]],
  ["unbelievable one\ntwo", 9, 3, ["unbelievable", "two"]],
])("breaks %j into lines", (text, limit, count, lines) => {
  expect(SplitTextByLines(font, text, limit, count)).toEqual(lines);
});

it("shows messages in up to three lines, of which the first may be a title", () => {
  const words = "Here is a very long message for you that needs some lines to be told";
  const lines = (card: InboxItem, name: string) =>
    card.resource!.FindFontLabels(`${name}/reg`, true).map((label) => label.GetText());
  expect(lines(show(types.GIFT), "msg")).toEqual(["Enjoy your Reward!"]);
  expect(lines(show(types.GIFT, { message: words }), "msg")).toEqual([
    "Here is a very long message",
    "for you that needs some lines",
    "to be told",
  ]);
  const card = show(types.MESSAGE, { message: words, retentionMessage: "Welcome back" });
  expect([has(card, "msg"), has(card, "ph_reward")]).toEqual([false, false]);
  expect(lines(card, "msg_1")).toEqual(["Here is a very long message for you", "that needs some lines to be told"]);
  expect(card.resource!.FirstFontLabel("msg_1/title", true)!.GetText()).toBe("Welcome back");
});

const picture = (path: string) => {
  host.get(Files).write(path, JSON.stringify({ size: [400, 100] }));
  return path;
};
const assets = (name: string) => ({ [`${name}URL`]: picture(`Test/${name}.png`) });

it("shows the pictures of the envelope, else the art of its kind", () => {
  const own = {
    assets: { ...assets("background"), ...assets("leftIcon"), ...assets("middleIcon"), ...assets("button") },
  };
  const looks = (card: InboxItem) =>
    ["ph_bg", "ph_icon", "ph_reward", "ph_button/ph_button"].map((place) => {
      const layer = card.resource!.FirstLayer(place, true);
      const sprite = layer && AELayerSource.GetSprite(layer);
      if (sprite) return [host.behind(sprite).picture, ...sprite.GetScale()];
      const player = layer && AELayerSource.GetAEPlayer(layer);
      return player && host.behind<Player>(player).path.split("/").at(-1);
    });
  const connect = types.FB_CONNECT;
  expect(looks(show(connect))).toEqual(["bg_default.xae", "icon_default.xae", "reward_fb.xae", "butn_fb.xae"]);
  expect(looks(show(connect, own))).toEqual([
    ["Test/background.png", 2.5, 2],
    ["Test/leftIcon.png", 1, 1],
    ["Test/middleIcon.png", 0.5, 0.5],
    ["Test/button.png", 1, 1],
  ]);
  expect(looks(show(types.STORE_COUPON))).toEqual([
    "bg_cash.xae",
    "icon_cash.xae",
    "reward_cash.xae",
    "butn_coupon.xae",
  ]);

  const friend = show(types.FB_REQUEST, own).resource!;
  const face = AELayerSource.GetSprite(friend.FirstLayer("ph_icon/ph_avatar", true)!)!;
  expect([host.behind(face).picture, face.GetScale()]).toEqual(["Test/leftIcon.png", [0.25, 0.25]]);

  host.get(Environment).webPlatformId = 19;
  expect([looks(show(connect))[0], looks(show(types.SNEAK_PEEK))[0]]).toEqual(["bg_yorv_1.xae", "bg_sneak_peak.xae"]);
  host.get(Environment).webPlatformId = 0;
});

it("shows what is in a gift, with its amount and how many times the player gets it", () => {
  const asset = new SkuAssetData(Coins, String(Coins), "coins");
  asset._iconText = [{ template: "{amount}", target: "default" }];
  picture("Data/Graphics/SkuHandler/coins/small.webp");
  SkuHandler.assets.set(String(Coins), asset);
  const gift = (value: number) => {
    const multiplierResponse = { multiplierResponse: [{ multiplier: "lumbrixServiceHouseGiftMultiplier", value }] };
    const data = { amount: 500 };
    const { resource } = show(types.GIFT, { body: { skuList: [{ id: Coins, data, multiplierResponse }] } });
    const icon = AELayerSource.GetSprite(resource!.FirstLayer("meta_mult/ph_meta_128", true)!)!;
    return [
      resource!.FirstFontLabel("meta_mult/amount", true)!.GetText(),
      resource!.FirstNumLabel("meta_mult/num_promo_mult", true)!.GetText(),
      icon.GetScale()[0],
    ];
  };
  expect([gift(3), gift(0)]).toEqual([
    ["500", "x3", 0.32],
    ["500", "", 0.32],
  ]);
  SkuHandler.assets.clear();
});

test.each<[number, Partial<EnvelopeRecord>, string]>([
  [types.GIFT, { body: { skuList: [{ id: Coins }] } }, `item_gift_${Coins}`],
  [types.GIFT, {}, "item_gift_-1"],
  [types.FB_GIFT, { body: { bodyType: "FACEBOOK_GIFT", sku: { id: 5 } } }, "item_facebook_gift_5"],
  [types.SNEAK_PEEK, { body: { gameId: 80 } }, "item_sneak_peek_80"],
  [types.STORE_COUPON, { body: {} }, "item_coupon_kiv_cash"],
  [types.STORE_COUPON, { body: { skuId: 5 } }, "item_coupon_5"],
  [types.LUMBRIX, {}, "item_lumbrix"],
])("names the card of a kind %i for automated tests", (type, record, name) => {
  expect(show(type, record).resource!.GetName()).toBe(name);
});

it("counts down while it can be seen, and waits for the end of a claim", () => {
  const expired: number[] = [];
  const end = now() + 62;
  const card = show(types.MESSAGE, { expiresAt: end, expirationLabel: "Ends in {timer}" });
  card.getCapability(InboxItemTimerCapability)!.OnExpired.Subscribe(() => expired.push(now() - end));
  const label = card.resource!.FirstFontLabel("timer")!;
  card.OnShow();
  expect(label.GetText()).toBe("1m 02s");
  host.advance(3);
  expect(label.GetText()).toBe("0m 59s");
  card.OnHide();
  host.advance(3);
  expect(label.GetText()).toBe("0m 59s");
  card.OnShow();
  card.envelope.isLocked = true;
  host.advance(60);
  expect(expired).toEqual([]);
  card.envelope.isLocked = false;
  card.envelope.isLocked = false;
  host.advance(3);
  expect(expired).toEqual([4]);
  expect(has(show(types.MESSAGE, { expiresAt: now() + 60, expirationLabel: "Soon" }), "ph_timer")).toBe(false);
});
