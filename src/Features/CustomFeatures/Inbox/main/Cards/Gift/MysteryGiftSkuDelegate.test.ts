import { expect, it } from "vitest";
import { PlayerBalance } from "#Common/PlayerBalance";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { CProxy } from "#CorvelFramework/CProxy";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { InboxItemsFactory } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemsFactory";
import { layer, num } from "#headless/compositions/art";
import { MainScreen } from "#headless/lobby/MainScreen";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { host } from "#headless/testing";

const art = "Data/Graphics/PopUps/Gifts/Inbox/MisteryGift/Big_box";
host.art({ [art]: { duration: 3, parts: [layer("coins_layer"), num("num_gift")] } });
const account = host.get(PlayerAccount);
const sku = { id: eKezBundleId.MysteryGift };
const card = { GetElementPosition: () => [0, 0] as [number, number] };
const inbox = { Close() {}, RecreateFBO() {}, SetOnCloseHandler() {}, GetScale: () => [0.5, 0.5] as [number, number] };
InboxItemsFactory.Get();
const delegate = InboxSkuDelegatesRegistry.Get().GetDelegate(eKezBundleId.MysteryGift)!;

it("opens a box, and pays the coins when the first of them arrives", () => {
  expect(["GIFT", "OFFER"].map((type) => delegate.Supports(type))).toEqual([true, false]);
  host.get(MainScreen).buildTopPanel();
  const boxes = host.record("JsNodeAddChild");
  const before = account.balance;
  const claim = (answer?: object) => delegate.OnClaimed(sku, { ...sku, ...answer }, card, inbox);

  const promise = claim({ data: { amount: 500 } });
  const box = new CAEPlayer(new CProxy(boxes[0]![1]));
  expect([box.GetScale(), box.FirstNumLabel("num_gift")!.GetNum()]).toEqual([[0.5, 0.5], 500]);
  host.advance(0.9);
  expect([account.balance, PlayerBalance.isAwaitingCoins]).toEqual([before, true]);
  host.get(MainScreen).buildTopPanel();
  host.advance(0.2);
  expect([account.balance - before, promise.state]).toEqual([500, "pending"]);
  host.advance(2);
  expect([account.balance - before, promise.state, box.proxy]).toEqual([500, "fulfilled", null]);

  claim();
  host.advance(4);
  expect(account.balance - before).toBe(500);
});

it("fetches the balance where there is no top panel to fly to", () => {
  const updates = host.record("JsCasinoSceneManagerUpdateUserInfo");
  delegate.OnClaimed(sku, { ...sku, rewardObject: { amount: 500 } }, card, inbox);
  host.advance(4);
  expect(updates.length).toBe(1);
});
