import { beforeEach, describe, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { PromoOfferClubsBadge } from "#Common/Promo/Components/PromoOfferClubsBadge";
import { PromoOfferPurchasesCountComponent } from "#Common/Promo/Components/PromoOfferPurchasesCountComponent";
import { PromoOfferTimerComponent } from "#Common/Promo/Components/PromoOfferTimerComponent";
import { PromoData } from "#Common/Promo/PromoData";
import { PromoScene } from "#Common/Promo/Scenes/PromoScene";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { CNode } from "#CorvelFramework/CNode";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { JEvent } from "#CorvelFramework/JEvent";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import type { ClubsBadgeParams } from "#Features/FMMProtocols/ClubsProtocol";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";
import { promotionArt } from "#headless/art/promotions";
import { giveRewardIcons } from "#headless/art/rewardIcons";
import { label } from "#headless/compositions/art";
import { Configuration } from "#headless/network/Configuration";
import { host } from "#headless/testing";

const root = CCasinoSceneManager.Get();
host.art({
  ...promotionArt,
  "Data/Promo/short": { parts: [label("tlpo_timer", { text: "[mm:ss]" })] },
  "Data/Promo/free": { parts: [label("tlpo_timer", { text: "soon" })] },
});

function dataOf(offerData: object, paymentPage?: any): PromoData {
  const data = new PromoData();
  data.updateFromSPromo({ promo_id: 1, promo_trigger: 7, fileName: "", offerData, paymentPage });
  return data;
}

function open(path = "Data/Promo/offer.xae"): CAEPlayer {
  const player = new CAEPlayer(path);
  root.AddChild(player);
  return player;
}

const textOf = (player: CAEPlayer, name: string) => player.FirstFontLabel(name)!.GetText();
const now = () => CCommon.Get().GetServerTime();

test.each([
  ["Data/Promo/offer.xae", 3725, "01:02:05"],
  ["Data/Promo/offer.xae", 360_000, "100:00:00"],
  ["Data/Promo/short.xae", 3725, "02:05"],
  ["Data/Promo/free.xae", 3725, "soon"],
  ["Data/Promo/offer.xae", -5, "00:00:00"],
])("the countdown of %s shows %d seconds as %s", (path, seconds, text) => {
  const player = open(path);
  new PromoOfferTimerComponent(player, dataOf({ finishTimeAbsolut: now() + seconds })).init();
  expect(textOf(player, "tlpo_timer")).toBe(text);
});

test.each([
  [2, 5, ["3/5", "3 left", "of 5"]],
  [5, 5, ["5/5", "0 left", "of 5"]],
  [1, 0, null],
])("after %d of %d purchases, the counts are %j", (currentPurchaseCount, maxPurchaseCount, texts) => {
  const player = open();
  const component = new PromoOfferPurchasesCountComponent(player, dataOf({ currentPurchaseCount, maxPurchaseCount }));
  component.init();
  const names = [component.purchaseCurrentName, component.purchaseLeftName, component.purchaseTotalName];
  if (texts) expect(names.map((name) => textOf(player, name))).toEqual(texts);
  expect(names.map((name) => player.FirstLayer(name)!.GetActive())).toEqual(names.map(() => texts !== null));
});

describe("the badge of the player's club", () => {
  const { Coins } = eKezBundleId;
  giveRewardIcons(() => ({ text: "[amount] Coins" }));

  /** The clubs: their badge flies for two seconds. */
  class Clubs extends CNode {
    readonly badge = {
      shown: 0,
      tooltips: 0,
      targets: 0,
      shootingDuration: 2,
      onShootingStart: new JEvent(this),
      onShootingEnd: new JEvent(this),
      show: () => this.badge.shown++,
      openTooltip: () => this.badge.tooltips++,
      shoot: () => {
        this.badge.targets++;
        this.badge.onShootingStart.RunEvent();
        host.world.later(() => this.badge.onShootingEnd.RunEvent(), 2);
      },
    };
    params?: ClubsBadgeParams;

    constructor() {
      super();
      FeatureMessageManager.Subscribe("Clubs", this, ({ command, callback, params }) => {
        if (command === "IsAvailable") callback(true);
        else {
          this.params = params;
          callback(this.badge);
        }
        return true;
      });
    }
  }

  let clubs: Clubs;
  const scenes: PromoScene[] = [];
  beforeEach(() => {
    for (const node of [clubs, ...scenes.splice(0)]) SAFE_DELETE_NODE(node);
    clubs = new Clubs();
    PromoOfferClubsBadge.clearOnRelogin();
    PromoOfferClubsBadge.reloginSubscribed = false;
  });

  const page = (multiplierValue: number) => ({
    pageId: 1,
    pageTypeId: 2,
    options: [
      {
        optionId: 1,
        currencyId: 104,
        cost: 5,
        bundle: [
          {
            latestSkuState: {
              skuId: Coins,
              data: { amount: 600 },
              finalAmountBeforeMultiplierContribution: 400,
              multiplierResponse: {
                multiplierResponse: [{ multiplierName: "purchaseOfferClubMultiplier", multiplierValue }],
              },
            },
          },
        ],
      },
    ],
  });

  function show(multiplier = 1.5): PromoScene {
    const data = dataOf({ offerId: "a", templateId: 3 }, page(multiplier));
    const scene = new PromoScene("Data/Promo/offer.xae", data);
    root.AddChild(scene.SetPosition([667, 375]));
    scene.init();
    scenes.push(scene);
    return scene;
  }

  const state = ({ resource, rewards }: PromoScene) => [
    textOf(resource!, "valuelong"),
    rewards[0]!.btnBuy!.GetEnabled(),
    resource!.GetIsTouchesOn(),
  ];

  it("shoots its share at the coins the first time, while nothing can be touched", () => {
    const scene = show();
    expect(clubs.params).toMatchObject({
      percentages: 50,
      showPercentages: true,
      tooltipType: "coins_detailed",
      tooltipPosition: "bot",
      tooltipTailPosition: 0.3,
    });
    expect(state(scene)).toEqual(["400 Coins", true, true]);
    host.advance(2.1);
    expect(state(scene)).toEqual([expect.stringMatching(/^5\d\d Coins$/), false, false]);
    host.advance(1.1);
    expect(state(scene)).toEqual(["600 Coins", true, true]);
    expect(clubs.badge).toMatchObject({ shown: 1, tooltips: 1, targets: 1 });

    host.advance(3);
    const seen = [show(), show(1.7)].map((other) => state(other)[0]);
    expect(seen).toEqual(["600 Coins", "400 Coins"]);
    engine.JsNodeRunEventWithID(host.world.root, engine.EVENT_RELOGIN, false);
    expect(state(show())[0]).toBe("400 Coins");

    const listeners = host.world.root.event(engine.EVENT_RELOGIN).size;
    // As after a reload of the code.
    PromoOfferClubsBadge.reloginSubscribed = false;
    show();
    expect(host.world.root.event(engine.EVENT_RELOGIN).size).toBe(listeners);
  });

  test.each([0.5, 2.1])("gives the promotion back when the clubs go after %d seconds", (seconds) => {
    const scene = show();
    host.advance(seconds);
    clubs.Delete();
    host.advance(5);
    expect(state(scene)).toEqual(["600 Coins", true, true]);
  });

  it("leaves the options alone once something is bought", () => {
    const scene = show();
    host.press(scene.rewards[0]!.btnBuy);
    scene.currentCurrencyHandler!.onConfirmedHandler.RemoveAllListeners();
    host.advance(5);
    expect([clubs.badge.tooltips, scene.rewards[0]!.btnBuy!.GetEnabled()]).toEqual([1, false]);
  });

  it("comes only with a share, and only where there are clubs", () => {
    show(1);
    clubs.Delete();
    show();
    expect([clubs.badge.shown, host.log.at(-1)]).toEqual([0, "PromoOfferClubsBadge createBadge from js"]);
  });

  it("stands where the servers want it", () => {
    const markers = [
      { triggers: ["8"], tooltip: "_bot" },
      { triggers: [7], posX: 0.25, posY: "0.5", tooltipX: 1, tooltip: "coins", position: "abc" },
      { triggers: [-1] },
    ];
    host.get(Configuration).variations.deliver("clubs_feature", { markers });
    show();
    const { badgePlaceholder, tooltipPlaceholder, ...others } = clubs.params!;
    const places = [badgePlaceholder, tooltipPlaceholder].map((place) => host.behind(place).position);
    expect([places, others]).toEqual([
      [
        [-250, 0],
        [0, 0],
      ],
      { percentages: 50, showPercentages: false },
    ]);
  });
});
