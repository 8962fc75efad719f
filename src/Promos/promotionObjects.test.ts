import { expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";
import { ProcessingMarketing } from "#Features/Common/ProcessingMarketing";
import { Currencies, GEMS } from "#headless/commerce/Currencies";
import { Store } from "#headless/commerce/Store";
import { button, label, layer } from "#headless/compositions/art";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { host } from "#headless/testing";
import { CMarketingArea } from "#Promos/CMarketingArea";
import { CPopUpPromo } from "#Promos/CPopUpPromo";
import { CVideoPromo } from "#Promos/CVideoPromo";

const root = CCasinoSceneManager.Get();
const offers = [
  { currencyId: 104, bundle: [{ skuId: 1 }] },
  { currencyId: GEMS, cost: 5, bundle: [{ latestSkuState: { skuId: 2 } }] },
];
host.art({
  "promo/two": {
    parts: [
      layer("offer_0", [button("btn_buy"), label("text", { text: "only [price]" })]),
      layer("offer_1", [button("btn_buy")]),
      button("btn_close"),
    ],
  },
});

it("shows its offers to the marketing handlers and sells them", () => {
  const log: unknown[] = [];
  class Area extends CMarketingArea {
    override OfferWasPurchaseStart(text: string) {
      log.push(JSON.parse(text).currencyId);
    }
  }
  const handler = new ProcessingMarketing();
  handler.HandleMarketingArea = (seen) => log.push(seen.GetOfferInfo(), seen.GetOfferInfo(1));
  const area = new Area("promo/two");
  root.AddChild(area);
  expect(area.GetOfferInfo()).toBe(null);
  area.Init(offers);
  handler.Unsubscribe();
  const second = { currencyId: GEMS, cost: 5, bundle: [{ skuId: 2, latestSkuState: { skuId: 2 } }] };
  const info = [{ kez_description: offers[0] }, { kez_description: second }];
  expect(log.splice(0)).toEqual([info, info[1]]);

  const listener = new CNode();
  for (const event of ["CONFIRM_CLICKED", "CONFIRMED", "FAILED"] as const) {
    area.AddHandlerForEvent(engine[`EVENT_MARKETING_AREA_${event}`], listener, () => log.push(event));
  }
  const buy = (offer: number) => {
    host.press(area.GetResource().FirstButton(`offer_${offer}/btn_buy`, true));
    host.advance(1);
    return log.splice(0);
  };
  host.get(Store).script.push({ outcome: "failed" });
  expect(buy(0)).toEqual(["CONFIRM_CLICKED", 104, "FAILED"]);
  expect(buy(0)).toEqual(["CONFIRM_CLICKED", 104, "CONFIRMED"]);
  expect(buy(1)).toEqual(["CONFIRM_CLICKED", GEMS, "FAILED"]);
  host.get(Currencies).setBalance(GEMS, 9);
  expect(buy(1)).toEqual(["CONFIRM_CLICKED", GEMS, "CONFIRMED"]);
});

it("puts values and the time left into its labels", () => {
  const area = new CMarketingArea("promo/two");
  const text = area.GetResource().FirstFontLabel("text")!;
  expect([area.HasValueReplacer(text, "[price]"), area.HasValueReplacer(text, "[coins]")]).toEqual([true, false]);
  area.FindValueReplacer(text, "[price]", "$ 5");
  expect(text.GetText()).toBe("only $ 5");
  const art = area.GetResource();
  area.AddTimerValueToLabelWithCloseHandler(text, 2);
  host.advance(1.1);
  expect([text.GetText(), art.proxy === null]).toEqual(["1", false]);
  host.advance(1);
  expect(art.proxy).toBe(null);
});

it("closes a promotion popup when something was bought", () => {
  host.get(PopupQueue).closeAll();
  const popup = new CPopUpPromo({ promo_trigger: 3, offers }, "promo/two");
  root.AddPopUp(popup);
  host.advance(1);
  expect([popup.GetName(), popup.proxy === null]).toEqual(["CPopUpPromo", false]);
  const area = new CMarketingArea(new CProxy(popup.GetLayerPopUp().GetChildren()[0]!.engineHandle));
  host.press(area.GetResource().FirstButton("offer_0/btn_buy", true));
  host.advance(2);
  expect(popup.proxy === null).toBe(true);
});

it("tells when a video can't be played", () => {
  let failures = 0;
  host.get(PopupQueue).closeAll();
  const popup = new CVideoPromo("https://video.example/missing.mp4");
  popup.SetOnVideoFailedPlayHandler(root, () => failures++);
  root.AddPopUp(popup);
  host.advance(30);
  expect(failures).toBe(1);
  expect(() => new CVideoPromo(5 as never)).toThrow(
    "Cannot construct CVideoPromo instance from inappropriate arg type",
  );
});
