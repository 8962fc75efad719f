import { afterEach, beforeEach, expect, it } from "vitest";
import { eEventEntityAction, UIComponentID } from "#Common/Requests/ReportEvents";
import { CFile } from "#CorvelFramework/File/CFile";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";
import { leaveAlbumGame, openAlbumGame, prepareAlbumGame } from "#headless/album/albumGame";
import { type Art, button, label, player } from "#headless/compositions/art";
import { Environment } from "#headless/environment/Environment";
import { Server } from "#headless/network/Server";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { host } from "#headless/testing";
import { Clock } from "#headless/utilities/Clock";
import { CPopUpPromo } from "#Promos/CPopUpPromo";
import type { PearlAlbum } from "../../../../../../../examples/PearlAlbum/PearlAlbum";
import "../../../../../../../examples/PearlAlbum";

const FOLDER = "$assets/gloomdex/promo";
const servers = host.get(Server);
const { parameters } = host.get(Environment);
const album = () => (CGame.Get() as PearlAlbum).m_album!;
const promo = () => album().m_promo;
const now = () => host.get(Clock).seconds;

const art: Record<string, Art> = {
  "ribbon.xae": { parts: [player("ae_ribbon", [], { loopPoints: ["off", "on"] })] },
  "deals.xae": {
    parts: [
      button("btn_card_deals"),
      player("ae_card_deals", [label("timer")], { loopPoints: ["normal", "pressed", "hover"] }),
    ],
  },
  "tooltip_deals.xae": {
    loopPoints: { shown: 0.1, gone: 0.4 },
    duration: 0.5,
    parts: [button("btn_buy_packs"), button("btn_exit")],
  },
};

const archive = Object.fromEntries(Object.entries(art).map(([file, content]) => [file, JSON.stringify(content)]));

/** Opens a machine whose player gets this offer. */
function open(offer: object, coins = 0) {
  const result = {
    errorCode: 0,
    triggerId: 77,
    assets: "offers/one.zip",
    startDate: 0,
    endDate: now() + 60,
    offers: [{}, {}],
  };
  servers.answer("GET", "/gloomdexpo/offers", { json: { result: { ...result, ...offer } } });
  servers.answer("GET", /offers\/\w+\.zip/, { json: archive });
  openAlbumGame(host, {}, coins);
  host.advance(0.5);
}

const downloads = () => servers.calls.filter(({ address }) => address.endsWith(".zip")).length;

beforeEach(() => {
  prepareAlbumGame(host);
  parameters.gloomdex = { promo_min_version: "0.1" };
});
afterEach(() => {
  engine.JsFolderDelete(FOLDER);
  leaveAlbumGame(host);
});

it("decorates album and store while it lasts, and leads to its popup", () => {
  const reports = host.record("JsSendEventEntity");
  open({});
  album().Show(1);
  host.advance(0.6);
  expect(promo().m_ribbon!.GetParent()!.IsEqual(album().m_source!)).toBe(true);

  album().ShowStore();
  const store = album().m_store!;
  host.advance(0.7);
  const deals = promo().m_cardDeals!;
  expect([deals.GetActive(), deals.m_timerLabel!.GetText()]).toEqual([true, expect.stringMatching(/5\ds/)]);
  const tooltip = promo().m_promoTooltip!;
  expect(store.m_res!.GetIsTouchesOn()).toBe(false);
  host.press(tooltip.FirstButton("btn_buy_packs"));
  host.advance(1);
  expect([promo().m_promoTooltip, store.m_res!.GetIsTouchesOn()]).toEqual([null, true]);
  const popup = host.get(PopupQueue).top!;
  expect(popup.client.active).toBeInstanceOf(CPopUpPromo);
  popup.dismiss();
  host.advance(1);
  host.press(deals.m_res.FirstButton("btn_card_deals"));
  const { eEEA_Tapped } = eEventEntityAction;
  const { eID_GloomdexPO_DisabledCards_button, eID_GloomdexPO_BuyPacks_button, eID_GloomdexPO_CardDeals_button } =
    UIComponentID;
  expect(reports.map(([, action, data]) => [action, JSON.parse(data)])).toEqual([
    [eEEA_Tapped, eID_GloomdexPO_DisabledCards_button],
    [eEEA_Tapped, { extra: { componentId: eID_GloomdexPO_BuyPacks_button } }],
    [eEEA_Tapped, { extra: { componentId: eID_GloomdexPO_CardDeals_button } }],
  ]);
  host.get(PopupQueue).closeAll();

  host.advance(60);
  expect([deals.GetActive(), promo().IsPromoActive()]).toEqual([false, false]);
  album().m_store!.Hide();
  host.advance(1);
  album().Hide();
  host.advance(1);
  expect([promo().m_ribbon, promo().m_cardDeals]).toEqual([null, null]);
});

it("lets its tooltip play out, however often the player presses", () => {
  open({});
  album().ShowCardStoreWithoutAlbum();
  host.advance(1);
  const tooltip = promo().m_promoTooltip!;
  for (const _ of [1, 2]) host.press(tooltip.FirstButton("btn_exit"));
  expect(promo().m_promoTooltip).toBe(tooltip);
  host.advance(1);
  expect(promo().m_promoTooltip).toBeNull();
});

it("keeps the art of an offer until another one comes", () => {
  open({});
  openAlbumGame(host);
  host.advance(0.5);
  expect([downloads(), new CFile(`${FOLDER}/done`).Read(), promo().m_path]).toEqual([
    1,
    "offers/one.zip\n",
    `${FOLDER}/`,
  ]);
  open({ assets: "offers/two.zip" });
  expect([downloads(), new CFile(`${FOLDER}/done`).Read()]).toEqual([2, "offers/two.zip\n"]);
  open({ offers: [] });
  expect([promo().IsPromoActive(), downloads(), new CFile(`${FOLDER}/done`).IsExist()]).toEqual([false, 2, true]);
  open({ errorCode: 4 });
  expect(promo().m_promo).toBeNull();
});

it.each([
  ["has just begun", () => ({ startDate: now() + 1 }), false],
  ["ends this moment", () => ({ endDate: now() + 1 }), true],
])("an offer that %s counts as the server sees it", (_case, times, isActive) => {
  open(times());
  const at = Object.values(times())[0]!;
  promo().m_promo!.triggerData = {
    startDate: 0,
    endDate: 1e12,
    ...times(),
    ...(isActive ? { endDate: at } : { startDate: at }),
  };
  while (now() < at) host.frame();
  expect(promo().IsAvailableByTime()).toBe(isActive);
});

it("reports a pack that does not come, and shows nothing", () => {
  const reports = host.record("JsSendYwtError");
  servers.answer("GET", "/gloomdexpo/offers", {
    json: { result: { errorCode: 0, triggerId: 1, assets: "lost.zip", startDate: 0, endDate: now() + 9, offers: [1] } },
  });
  openAlbumGame(host);
  host.advance(5);
  expect(reports.map(([id, message]) => [id, message])).toEqual([
    [5324, expect.stringContaining(`||Unpack: ${FOLDER}`)],
  ]);
  album().ShowCardStoreWithoutAlbum();
  host.advance(1);
  const tooltip = () => album().m_store!.m_res!.FirstAEPlayer("ae_tooltip")!.GetLoopPointIndex();
  expect([promo().m_cardDeals, promo().m_promoTooltip, tooltip()]).toEqual([null, null, 0]);
});

it("is not offered to clients that are too old for it", () => {
  parameters.gloomdex = { promo_min_version: "99.0" };
  open({});
  expect(servers.calls.filter(({ address }) => address.includes("gloomdexpo"))).toEqual([]);
});
