import { beforeEach, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { AddRequest } from "#Common/Requests/RequestQueue";
import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import { Store } from "#headless/commerce/Store";
import { Storefront } from "#headless/commerce/Storefront";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import { Environment } from "#headless/environment/Environment";
import { Files } from "#headless/files/Files";
import { Server } from "#headless/network/Server";
import { host } from "#headless/testing";
import { KezActiveOffersCache } from "#KEZ/KezActiveOffersCache";
import { KezAssetsManager } from "#KEZ/KezAssetsManager";
import { KezManager } from "#KEZ/KezManager";
import { KezRequestAssetsV3Info } from "#KEZ/KezRequestAssetsV3Info";
import { KezRequestTriggerOffer } from "#KEZ/KezRequestTriggerOffer";

const server = host.get(Server);
const shop = host.get(StorefrontServer);
const storefront = host.get(Storefront);
const owner = new CNode();
let answers: unknown[][] = [];
const answer = (...args: unknown[]) => answers.push(args);

beforeEach(() => {
  server.reset();
  shop.reset();
  storefront.answersAtOnce = false;
  answers = [];
});

it("loads pages by id and by type, later or at once", () => {
  const page = { pageId: 4, pageTypeId: 201, options: [] };
  shop.pages = [page];
  KezManager.LoadPageForID(4, owner, answer);
  KezManager.LoadPageForTypeID(201, owner, answer);
  expect(answers).toEqual([]);
  host.frame();
  expect(answers).toEqual([
    [page, 0, ""],
    [page, 0, ""],
  ]);
  storefront.answersAtOnce = true;
  KezManager.LoadPageForID(4, owner, answer);
  expect(answers).toHaveLength(3);
});

test.each([
  ["an unknown page", {}, "NotFound", "There is no such payment page"],
  ["a lost connection", { failure: "no connection" as const }, "Error", "The payment pages can't be reached"],
  ["a broken text", { text: "{oops" }, "Error", "Failed to parse page from string. page_str = {oops; error = Synt"],
] as const)("tells of %s", (_what, reply, result, message) => {
  server.answer("GET", "pageIds=9", reply);
  KezManager.LoadPageForID(9, owner, answer);
  host.frame();
  expect(answers).toEqual([[null, engine.eKezPaymentPageResult[result], expect.stringContaining(message)]]);
});

it.each([undefined, null])("calls back, and complains, when the engine hands over no text: %s", (text) => {
  host.replace("JsKezManager_LoadPageForID", (_id, _owner, callback) => callback(text!, 0, ""));
  KezManager.LoadPageForID(9, owner, answer);
  const complaint = `Failed to parse page from string. page_str = ${text}; error = SyntaxError: `;
  expect(answers).toEqual([[null, engine.eKezPaymentPageResult.Error, expect.stringContaining(complaint)]]);
  expect(host.errorLog).toEqual([answers[0]![2]]);
});

it("tells nothing when the owner is gone", () => {
  const screen = new CNode();
  KezManager.LoadPageForID(9, screen, answer);
  KezAssetsManager.GetAssetById("Offers_1", screen, { successCb: answer, failCb: answer });
  screen.Delete();
  host.frame();
  expect(answers).toEqual([]);
});

test.each([
  [{ skuMetadata: { appliedBenefits: [{ type: "DISCOUNT" }, { type: "COUPON" }] } }, true],
  [{ skuMetadata: { appliedBenefits: [{ type: "DISCOUNT" }] } }, false],
  [{ skuMetadata: {} }, false],
  [{}, false],
  [null, false],
])("finds a coupon among the benefits of %j: %s", (sku, isApplied) => {
  expect(KezManager.IsCouponBenefitApplied(sku as never)).toBe(isApplied);
});

it("downloads a pack and keeps it until it is dropped", () => {
  const { Resource } = engine.eKezAssetType;
  const items = [
    { name: "ui_assets", type: Resource, content: { link: "cdn/ui.zip" } },
    { name: "additionalData", content: { json: '{"a":1}' } },
  ];
  shop.packs.set("PaymentPage_4", items);
  server.answer("GET", "cdn/ui.zip", { json: { "general_config.json": "{}" } });
  const load = (isReloading: boolean) =>
    KezAssetsManager.GetAssetById(
      "PaymentPage_4",
      owner,
      {
        successCb: (pack) => answer("success", pack),
        failCb: (message) => answer("fail", message),
        infoCb: (info) => answer("info", info?.items?.length),
        loadingCb: (progress) => answer("loading", progress),
      },
      undefined,
      isReloading,
    );
  load(true);
  host.advance(1);
  const pack = KezAssetsManager.GetCachedAsset("PaymentPage_4");
  expect(answers).toEqual([
    ["info", 2],
    ["loading", "1 of 1"],
    ["success", pack],
  ]);
  expect(host.get(Files).read(`${pack!.items![0]!.path}/general_config.json`)).toBe("{}");

  load(false);
  expect(answers.at(-1)).toEqual(["success", pack]);
  KezAssetsManager.RemoveAssetByID("PaymentPage_4");
  expect(KezAssetsManager.GetCachedAsset("PaymentPage_4")).toBe(null);
  server.answer("GET", "cdn/ui.zip", { status: 404 });
  load(true);
  host.advance(1);
  expect(answers.at(-1)).toEqual(["fail", "Cannot download cdn/ui.zip"]);
});

it("counts a pack that can't be read as failed", () => {
  host.replace("JsKezAssetsManager_GetAssetById", (_id, _owner, succeed) => succeed("{oops"));
  KezAssetsManager.GetAssetById("Offers_1", owner, { successCb: () => answer("success"), failCb: answer });
  expect(answers).toEqual([[expect.stringContaining("Failed to parse asset Offers_1")]]);
});

test.each([
  ["packs", ["a", "b"], undefined, true, { aspectRatio: 2, assets: [{ key: "a" }, { key: "b" }] }],
  ["packs in one resolution", ["a"], 3, false, { aspectRatio: 1, assets: [{ key: "a" }], resolution: 3 }],
])("asks the assets service to describe %s", (_what, keys, resolution, isHD, body) => {
  host.get(Environment).isHD = isHD;
  shop.packs.set("a", []);
  const request = new KezRequestAssetsV3Info(keys, resolution);
  request.SetResponser(owner, () => answer(request.GetResponse()));
  AddRequest(request);
  host.frame();
  expect(server.calls[0]!.address).toBe("https://assets.local/public/v3/assets");
  expect(JSON.parse(server.calls[0]!.body)).toEqual({ platformId: 1, ...body });
  expect(answers).toEqual([[[{ key: "a", items: [] }]]]);
});

test.each([
  ["an error", { json: { error: "x" } }, '{"error":"x"}'],
  ["nothing", { text: "" }, "unknown error"],
])("refuses %s of the assets service", (_what, reply, error) => {
  const sent = host.record("JsSendYwtErrorExtended");
  server.answer("POST", "/assets", reply);
  AddRequest(new KezRequestAssetsV3Info(["a"]).SetResponserError(owner, () => answer()));
  host.frame();
  const message = `KEZ Asset Service 'assets_service/public/v3/assets' request error: ${error}`;
  expect([answers.length, sent[0]?.[0], sent[0]?.[4]]).toEqual([1, 6240, message]);
});

it("knows the active offers as of the last refresh", () => {
  shop.offer({ offerId: "a", triggerId: 61 });
  expect(KezActiveOffersCache.GetOffer(61)).toBeUndefined();
  KezActiveOffersCache.RefreshCache(owner, answer);
  host.frame();
  expect([answers, KezActiveOffersCache.GetOffer(61)?.offerId, KezActiveOffersCache.GetOffer(62)]).toEqual([
    [[]],
    "a",
    undefined,
  ]);
  const request = new KezRequestTriggerOffer(61);
  request.SetResponser(owner, () => answer(request.GetResponse()));
  AddRequest(request);
  host.frame();
  expect(answers.at(-1)).toEqual([[expect.objectContaining({ offerId: "a" })]]);
});

it("restores what was paid for without the client", () => {
  const root = CCasinoSceneManager.Get();
  root.AddDisposableHandlerForEvent(engine.EVENT_PURCHASE_RESTORED, owner, () => answer("restored"));
  host.get(Store).unclaimed.push({ offer: { currencyId: 104, bundle: [] } });
  KezManager.PerformPurchasesRestore(owner, owner, () => answer("done"));
  expect(answers).toEqual([]);
  host.frame();
  expect(answers).toEqual([["restored"], ["done"]]);
});
