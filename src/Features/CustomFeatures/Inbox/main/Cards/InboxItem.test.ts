import { beforeEach, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { OfferData } from "#Common/OfferService/OfferData";
import { OfferService } from "#Common/OfferService/OfferService";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { InboxItemFBRequest, InboxItemGift } from "#Features/CustomFeatures/Inbox/main/Cards/envelopeCards";
import type { InboxItem } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItem";
import { InboxItemActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemActionButtonCapability";
import { InboxItemBase } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemBase";
import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import { InboxItemLockCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemLockCapability";
import { InboxItemOffer } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemOffer";
import { InboxItemsFactory } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemsFactory";
import { InboxItemTimerCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemTimerCapability";
import { envelopeOf } from "#Features/CustomFeatures/Inbox/main/Envelopes/envelopeKinds";
import { JEnvelopeOffer } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelopeOffer";
import { ScaleSpriteToFit, ScaleSpriteToFitProportionally } from "#Features/CustomFeatures/Inbox/main/fitSprites";
import { InboxItemType } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { box, layer, player, sprite } from "#headless/compositions/art";
import { Environment } from "#headless/environment/Environment";
import { host } from "#headless/testing";

const folder = "Data/Graphics/PopUps/Inbox/InboxItem";
const places = [
  sprite("ph_icon", { position: [10, 5] }),
  sprite("ph_reward", { position: [20, 5] }),
  sprite("size_total", { size: [100, 40] }),
];
host.art({
  [`${folder}/envelope`]: { parts: [sprite("thumbnail"), player("ae_envelope"), ...places] },
  [`${folder}/envelope_group_element`]: { parts: [sprite("ph_bg"), ...places] },
  [`${folder}/offer`]: { parts: places },
  [`${folder}/assets/bg_group_yorv`]: { parts: [sprite("gold")] },
  "Test/list": { parts: [box("list", "vertical", [layer("item", [sprite("thumbnail"), layer("ph_group_element")])])] },
});

const list = new CAEPlayer("Test/list");
CCasinoSceneManager.Get().AddChild(list);
const gift = () => envelopeOf({ envelopeId: "a", type: InboxItemType.GIFT })!;
const place = (card: InboxItem) => {
  card.View = list.FirstLayer("item");
  return card;
};

let calls: string[];
beforeEach(() => {
  calls = [];
});
/** Writes each call into `calls`. */
class Noting extends InboxItemCapability {
  override LazyInit = () => this.note("LazyInit");
  override Init = () => this.note("Init");
  override OnShow = () => void this.note("OnShow");
  override OnHide = () => void this.note("OnHide");
  override Delete = () => void this.note("Delete");

  protected note(step: string): boolean {
    calls.push(`${this.constructor.name} ${step}`);
    return true;
  }
}
class Failing extends Noting {
  protected override note(step: string): boolean {
    super.note(step);
    return false;
  }
}

it("leads each capability through the life of the card, also after one that failed", () => {
  const card = place(new InboxItemGift(gift()));
  expect([Failing, Noting, Failing].map((each) => card.registerCapability(each))).toEqual([true, true, false]);
  const steps = () => calls.splice(0).map((call) => call.replace("Failing", "1").replace("Noting", "2"));

  expect([card.LazyInit(), card.Init(), card.Init()]).toEqual([false, false, true]);
  expect(steps()).toEqual(["1 LazyInit", "2 LazyInit", "1 Init", "2 Init"]);
  expect(card.GetElementPosition(1)).toEqual(card.resource!.FirstLayer("ph_reward")!.GetGlobalFromLocalCoord([0, 0]));
  expect(card.GetElementPosition(9)).toEqual(card.resource!.GetGlobalFromLocalCoord([0, 0]));

  const looks = () => [card.resource, card.thumbnailLayer, card.envelopeLayer].map((part) => part!.GetActive());
  card.OnShow();
  expect([looks(), card.isHidden]).toEqual([[true, false, true], false]);
  card.OnHide();
  expect([looks(), card.isHidden]).toEqual([[false, true, false], true]);
  card.OnShow();
  card.OnPreDelete();
  card.OnHide();
  expect(looks()).toEqual([true, true, false]);
  card.OnDelete();
  expect(steps().slice(-2)).toEqual(["1 Delete", "2 Delete"]);
});

it("finds a capability by its class and by the bases of that", () => {
  class Button extends InboxItemActionButtonCapability {}
  class RequestButton extends Button {}
  const card = new InboxItemFBRequest(gift());
  card.registerCapability(RequestButton);
  const found = [RequestButton, Button, InboxItemActionButtonCapability].map((each) => card.getCapability(each));
  expect(new Set(found).size).toBe(1);
  expect(found[0]).toBeInstanceOf(RequestButton);
  expect([card.getCapability(InboxItemTimerCapability), card.hasCapability(Button)]).toEqual([null, true]);
});

it("puts a card into its group, on VIP platforms with a background of its own", () => {
  const environment = host.get(Environment);
  const backgroundOf = (webPlatformId: number) => {
    environment.webPlatformId = webPlatformId;
    const card = place(new InboxItemGift(gift()));
    card.group = new InboxItemBase();
    card.LazyInit();
    expect(card.resource).toBe(null);
    card.Init();
    card.OnShow();
    expect(card.View!.FirstLayer("thumbnail")!.GetActive()).toBe(false);
    return card.resource!.FirstLayer("ph_bg/gold", true) !== null;
  };
  expect([backgroundOf(0), backgroundOf(19)]).toEqual([false, true]);
  environment.webPlatformId = 0;
});

it("frees the envelope of a card that goes in the middle of a claim", () => {
  const envelope = gift();
  const card = place(InboxItemsFactory.Get().CreateInboxItemByEnvelope(envelope)!);
  const lock = card.getCapability(InboxItemLockCapability)!;
  lock.Init();
  lock.OnLock.Invoke();
  expect(envelope.isLocked).toBe(true);
  lock.OnUnlock.Invoke();
  expect(envelope.isLocked).toBe(false);
  lock.OnLock.Invoke();
  card.OnDelete();
  expect(envelope.isLocked).toBe(false);
});

it("tells the servers once whether the player sees an offer", () => {
  const reports = host.record("JsReportCustomEvent");
  const offer = new OfferData({ offerId: "o", offerTypeId: engine.eKezActiveOfferTypeId.InboxOffer });
  OfferService.Get()._offers.set("o", offer);
  const show = (capability: typeof Noting) => {
    const card = place(new InboxItemOffer(new JEnvelopeOffer(offer)));
    card.registerCapability(capability);
    card.LazyInit();
    card.Init();
    card.Init();
    return card;
  };
  const card = show(Noting);
  show(Failing);
  const told = reports.map(([topic, text]) => [topic, JSON.parse(text)]);
  expect(told.map(([topic]) => topic)).toEqual(["kez-inbox-offer", "EventEntityImpression", "EventEntityImpression"]);
  expect(told[1]![1]).toMatchObject({ envelope_id: "o", render_type: 1, extra: { offers: [{ offerId: "o" }] } });
  expect(told[1]![1].action_id).not.toBe(told[2]![1].action_id);

  let updates = 0;
  card.OnEnvelopeUpdated.Subscribe(() => updates++);
  offer.onOfferUpdated.RunEvent();
  expect(updates).toBe(1);
});

it("fits pictures into their places", () => {
  const picture = new CSprite();
  picture.SetSize([100, 50]);
  ScaleSpriteToFit(picture, [200, 200]);
  expect(picture.GetScale()).toEqual([2, 4]);
  ScaleSpriteToFitProportionally(picture, [50, 50]);
  expect(picture.GetScale()).toEqual([0.5, 0.5]);
});
