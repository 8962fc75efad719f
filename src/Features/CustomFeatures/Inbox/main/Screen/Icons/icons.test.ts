/*
 * Runs the inbox in a headless game and checks its header icons through the art they change and
 * the popups, events and badge calls they cause. The setup at the top happens once; beforeEach
 * then resets the player and removes the feature, and a test changes what it needs before it calls
 * open, because the icons read their data while the screen is built. After open, the shared screen
 * variable holds the current inbox, which press and the expectations use.
 */
import { beforeEach, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CFeatureSharedStorage } from "#Common/CFeatureSharedStorage";
import { MarketingHandlers } from "#Common/MarketingHandlers/MarketingHandlers";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { CNode } from "#CorvelFramework/CNode";

import { engine } from "#engine";
import { featuresList } from "#Features/Base/featuresList";
import type { InboxFeature } from "#Features/CustomFeatures/Inbox/main/InboxFeature";
import type { InboxVyqIcon } from "#Features/CustomFeatures/Inbox/main/Screen/Icons/InboxVyqIcon";
import type { InboxMainScreen } from "#Features/CustomFeatures/Inbox/main/Screen/InboxMainScreen";
import type { ClubsBadgeParams } from "#Features/FMMProtocols/ClubsProtocol";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";
import { inboxArt } from "#headless/art/inbox";
import { StorefrontServer } from "#headless/commerce/StorefrontServer";
import { Environment } from "#headless/environment/Environment";
import { Features } from "#headless/features/Features";
import { InboxServer } from "#headless/inbox/InboxServer";
import { MainScreen } from "#headless/lobby/MainScreen";
import { LoyaltyProgramme } from "#headless/player/LoyaltyProgramme";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { SignIn } from "#headless/player/SignIn";
import { Dialogs } from "#headless/popups/dialogs";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";
import { eEVENT } from "#JEventsIds";
import { CFriendPopup } from "#PopUp/Friends/CFriendPopup";
import "#Features/CustomFeatures/Inbox/main/InboxFeature";

const { eJF_Inbox } = featuresList;
const root = CCasinoSceneManager.Get();
const features = host.get(Features);
const programme = host.get(LoyaltyProgramme);
const popups = host.get(PopupQueue);
const dialogs = host.get(Dialogs);
const account = host.get(PlayerAccount);
const screens = host.get(MainScreen);

host.art(inboxArt);
MarketingHandlers.Init();
host.get(InboxServer).put();

let screen: InboxMainScreen;
const open = () => {
  // A second open within a test keeps the running feature and makes just a new screen, so what the
  // feature remembers carries over.
  if (!features.running.has(eJF_Inbox)) features.start(eJF_Inbox);
  host.advance(2);
  screen = (features.running.get(eJF_Inbox)!.client.active as unknown as InboxFeature).implementation.OpenInbox();
  host.advance(1);
};
const press = (name: string) => host.press(screen.m_resource!.FirstButton(name));

beforeEach(() => {
  popups.closeAll();
  host.advance(3);
  // With the feature gone, the next open has to start a new one, which has not yet marked the
  // clubs tooltip as shown.
  features.delete(eJF_Inbox);
  // Level 1 without boosts is the base that the rows below change; a row that names no level
  // relies on it.
  Object.assign(programme, { isActivated: true, status: "Bronze", level: 1, boosts: [], offerMultipliers: [] });
  account.socialLogins = [];
  host.get(SignIn).facebookPermissions.clear();
  dialogs.friends?.delete();
  screens.buildLobby();
});

test.each([
  ["shows the status", {}, true],
  ["is off without the programme", { isActivated: false }, false],
  ["is off for a status without art", { level: 3 }, false],
])("the loyalty status %s", (_what, state, isShown) => {
  Object.assign(programme, state);
  open();
  expect(screen.m_resource!.FirstLayer("profile_status")!.GetActive()).toBe(isShown);
  // The bronze layer under the placeholder shows that the source was really replaced, which the
  // active flag alone would not tell.
  expect(screen.m_resource!.FirstLayer("vyq_icon_ph/bronze", true) !== null).toBe(isShown);
});

// The level stays 1, so a boost of 2 looks for tier 3. In the second row only tier 1 has a value,
// which gives x1. In the third, the text "2" is passed over although its tier matches, and the
// number 3 is taken. In the last there is no list at all, so the multiplier falls back to 1.
test.each([
  ["Gold", [], [{ tierId: 1, value: 1.5 }], "Gold", "x1.5"],
  ["Gold", [2], [{ tierId: 1, value: 1.5 }], "Diamond", "x1"],
  [
    "Gold",
    [2],
    [
      { tierId: 3, value: "2" },
      { tierId: 3, value: 3 },
    ],
    "Diamond",
    "x3",
  ],
  ["Tresslan Diamond", [2], null, "Tresslan Diamond", "x1"],
])(
  "the tooltip says what the status %s with boosts of %j brings",
  (status, boosts, offerMultipliers, name, multiplier) => {
    Object.assign(programme, { status, boosts, offerMultipliers });
    open();
    press("btn_player_status");
    // The index depends on the order in which the screen makes its icons; the cast does not check
    // it.
    const { resource } = (screen.m_icons[1] as InboxVyqIcon).m_tooltip!;
    expect([
      resource!.FirstFontLabel("status_name")!.GetText(),
      resource!.FirstNumLabel("num_multiplier")!.GetText(),
    ]).toEqual([name, multiplier]);
    expect(host.press(resource!.FirstButton("btn_info"))).toBe(true);
    expect(host.get(Environment).opened.splice(0)).toEqual(["loyalty programme"]);
  },
);

// The second row has a subscribed player, yet no badge: isMMActive decides first.
test.each([
  [null, false, ""],
  [{ isMMActive: false, isSubscribed: true }, false, ""],
  [{ isMMActive: true, isSubscribed: false }, true, "locked"],
  [{ isMMActive: true, isSubscribed: true }, true, "unlocked"],
])("the subscription %j has a badge: %s %s", (record, isShown, look) => {
  const { eFT_Subscription } = engine.eSharedStorageFeatureType;
  // The storage is shared and beforeEach does not clear it, so the row without a record has to
  // remove it here.
  if (record) CFeatureSharedStorage.GetInstance().Add(eFT_Subscription, record);
  else CFeatureSharedStorage.GetInstance().Remove(eFT_Subscription);
  open();
  const badge = screen.m_resource!.FirstAEPlayer("ae_vesprit_badge")!;
  expect([badge.GetActive(), badge.GetOpacity()]).toEqual([isShown, isShown ? 1 : 0]);
  // A hidden badge gets neither a loop point nor a button handler, so there is nothing more to
  // check.
  if (!isShown) return;
  expect(badge.GetLoopPoint()!.GetName()).toBe(look);
  const asked: number[] = [];
  root.GetEventsNode().AddHandlerForJEvent(eEVENT.EVENT_CASHIER_INIT, screen, ({ triggerId }) => asked.push(triggerId));
  press("btn_vesprit");
  expect(asked).toEqual([engine.eBuyTrigger.eBT_default]);
});

it("leads from the lobby to the gifts for friends, when the inbox has gone", () => {
  for (const button of ["btn_send_gift", "btn_send"]) {
    open();
    host.advance(5);
    expect(press(button)).toBe(true);
    // Right after the press the inbox is still the top popup; the gifts take its place while time
    // advances.
    expect(popups.top).toBe(host.behind(screen));
    host.advance(2);
    expect([dialogs.friends, dialogs.friends!.type]).toEqual([popups.top, engine.EFriendsPopupType.eGifts]);
    popups.closeAll();
    host.advance(1);
  }
});

it("asks in a game for the permission to see friends, and stays until it is there", () => {
  // Without the lobby and with a slot machine open, the press happens inside a game. The next
  // beforeEach builds the lobby again.
  screens.lobby!.delete();
  host.get(SlotMachines).open();
  const popup = new CFriendPopup();
  account.socialLogins = ["eFacebook"];
  account.isLimitedLogin = true;
  open();
  press("btn_send_gift");
  host.advance(1);
  // Under a limited login the press must not close the inbox, as the later presses use the same
  // screen.
  expect([popups.onScreen.length, Boolean(screen.proxy)]).toEqual([2, true]);
  popups.top!.dismiss();
  host.advance(1);

  account.isLimitedLogin = false;
  const questions = host.record("JsCasinoSceneManagerAddFriendsPermissionPopup");
  press("btn_send_gift");
  for (let refusals = 0; refusals < 5; refusals++) host.world.root.onFriendsPermission.run();
  // One question comes from the press and one more after each of the five runs without the
  // permission: 1 + 5 = 6.
  expect(questions).toHaveLength(6);
  press("btn_send_gift");
  expect(Boolean(screen.proxy)).toBe(true);
  // Until now no answer has closed the inbox. Once the permission is there, the inbox goes and the
  // friends popup made at the start is on top.
  host.get(SignIn).facebookPermissions.add("user_friends");
  host.advance(3);
  expect([Boolean(screen.proxy), popups.onScreen.length, popups.top === host.behind(popup)]).toEqual([false, 1, true]);
  host.get(SlotMachines).close();
});

/** Puts an offer into the inbox whose coins the player's club multiplies by `multiplier`. */
const sell = (multiplier: number | null, before: number | null = null) => {
  // A null multiplier yields null instead of a response, so the icon finds nothing there and turns
  // to the initial state.
  const response = (multiplierValue: number | null) =>
    multiplierValue && { multiplierResponse: [{ multiplierName: "purchaseOfferClubMultiplier", multiplierValue }] };
  const state = { skuId: eKezBundleId.Coins, data: { amount: 100 }, multiplierResponse: response(multiplier) };
  const skuMetadata = { initialSkuState: { multiplierResponse: response(before) } };
  const { InboxOffer } = engine.eKezActiveOfferTypeId;
  const shop = host.get(StorefrontServer);
  // Offers of an earlier row would otherwise still be in the shop.
  shop.reset();
  const bundle = [{ latestSkuState: state, skuMetadata }] as never;
  shop.pages = [{ pageId: 1, pageTypeId: 1, options: [{ optionId: 1, currencyId: 104, cost: 5, bundle }] }];
  shop.offer({
    offerId: "o",
    paymentPageId: 1,
    offerTypeId: InboxOffer,
    triggerId: InboxOffer,
    templateId: 1,
    timeToFinishInSec: 3600,
  });
  // Sent last, when the page and the offer that refers to it are both in the shop.
  root.SendEventNotification(engine.EVENT_RELOGIN);
};

/** The clubs, which send their badge when a test calls `answer`. */
class Clubs extends CNode {
  asked: ClubsBadgeParams[] = [];
  calls: string[] = [];
  /**
   * Does nothing until a badge has been asked for.
   */
  answer = () => {};

  constructor(isAvailable = true) {
    super();
    const badge = { show: () => this.calls.push("show"), openTooltip: () => this.calls.push("tooltip") };
    FeatureMessageManager.Subscribe("Clubs", this, ({ command, callback, params }) => {
      // Availability is answered at once, but the badge is held back, so that a test can close the
      // screen in between.
      if (command === "IsAvailable") return callback(isAvailable);
      this.asked.push(params);
      this.answer = () => callback(badge);
    });
  }
}

// The percentage is the gain over 1: 1.25 adds 25. Without a current multiplier the one from
// before counts, so 1.5 adds 50. A multiplier of 1, or none, asks for no badge, and neither do
// clubs that are unavailable.
it.each([
  [1.25, null, true, 25],
  [null, 1.5, true, 50],
  [1, null, true, null],
  [null, null, true, null],
  [1.25, null, false, null],
])(
  "a club that multiplies by %s (before: %s, available: %s) adds %s percent",
  (now, before, isAvailable, percentages) => {
    const clubs = new Clubs(isAvailable);
    sell(now, before);
    open();
    const badge = {
      percentages,
      showPercentages: true,
      tooltipType: "coins_detailed",
      tooltipPosition: "top",
      tooltipTailPosition: 0.5,
    };
    expect(clubs.asked).toMatchObject(percentages ? [badge] : []);
    clubs.Delete();
  },
);

it("opens the tooltip of the clubs once, and ignores what they answer later than that", () => {
  const clubs = new Clubs();
  sell(1.25);
  open();
  clubs.answer();
  // The splice empties the list, so that each expectation sees just the calls since the last one.
  expect(clubs.calls.splice(0)).toEqual(["show"]);
  // Just past the delay of 0.5 after which the icon opens the tooltip.
  host.advance(0.6);
  expect(clubs.calls.splice(0)).toEqual(["tooltip"]);
  screen.Delete();
  // The feature is still the same one and has marked the tooltip as shown, so this badge appears
  // without it, however long the test waits.
  open();
  clubs.answer();
  host.advance(1);
  expect(clubs.calls.splice(0)).toEqual(["show"]);
  screen.Delete();
  // This repeats the answer to a screen that is deleted by now, and the badge must not be touched.
  clubs.answer();
  expect(clubs.calls).toEqual([]);
});
