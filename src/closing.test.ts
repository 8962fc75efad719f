import { beforeAll, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { engine } from "#engine";
import "#Features/CustomFeatures/Cashier/CashierFeature";
import "#Features/CustomFeatures/Inbox/main/InboxFeature";
import "#Features/CustomFeatures/SecondCurrency/SecondCurrencyFeature";
import { TouchTooltip } from "#Features/Common/TouchTooltip";
import { WidgetViewBase } from "#Features/Common/Widget/WidgetViewBase";
import type { SecondCurrencyFeature } from "#Features/CustomFeatures/SecondCurrency/SecondCurrencyFeature";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";
import { CGame } from "#GameScene/CGame";
import { openAlbumGame, prepareAlbumGame } from "#headless/album/albumGame";
import { cashierArt } from "#headless/art/cashier";
import { gemBalanceArt } from "#headless/art/gemBalance";
import { inboxArt } from "#headless/art/inbox";
import { topPanelArt } from "#headless/art/topPanel";
import { stockStore } from "#headless/commerce/stockStore";
import { button } from "#headless/compositions/art";
import { Features } from "#headless/features/Features";
import { openInbox } from "#headless/inbox/openInbox";
import { MainScreen } from "#headless/lobby/MainScreen";
import { otherAnswers } from "#headless/otherAnswers";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { host } from "#headless/testing";
import type { PearlAlbum } from "../examples/PearlAlbum/PearlAlbum";
import "../examples/PearlAlbum";

const root = CCasinoSceneManager.Get();
const popups = host.get(PopupQueue);
const features = host.get(Features);
const widget = new WidgetViewBase("widget");
let tooltip: TouchTooltip;
const gems = () => features.running.get(16)!.client.active as SecondCurrencyFeature;
const album = () => (CGame.Get() as PearlAlbum).m_album!;

function openAlbum() {
  openAlbumGame(host);
  album().Show(1);
  host.advance(1);
  return album();
}

beforeAll(() => {
  otherAnswers["art ends with a mark"]!(host);
  const widgetArt = { loopPoints: ["show", "shown", "hide"], parts: [button("btn_widget")] };
  host.art({ ...cashierArt(), ...inboxArt, ...topPanelArt, ...gemBalanceArt, widget: widgetArt });
  tooltip = new TouchTooltip(root, "widget");
  stockStore(host, {});
  host.get(MainScreen).buildTopPanel();
  features.start(21);
  features.start(16);
  prepareAlbumGame(host);
  host.advance(1);
});

it.each<[string, () => unknown, () => unknown, () => unknown]>([
  ["store", () => root.RunEventWithID(engine.EVENT_OPEN_CASHIER), () => popups.top, () => popups.pressBack()],
  [
    "widget",
    () => {
      root.AddChild(widget);
      widget.init();
      widget.onHideEvent.AddEventListener(root, () => widget.Delete());
    },
    () => widget.proxy,
    () => widget.hide(),
  ],
  ["tooltip", () => tooltip.show(), () => tooltip.resource!.GetCurrentTime(), () => host.tap([0, 0])],
  [
    "balance of gems",
    () => FeatureMessageManager.SendMessage("secondCurrency", { command: 4 }, "Album"),
    () => gems()._overflowBalanceLayers.size,
    () => FeatureMessageManager.SendMessage("secondCurrency", { command: 5 }, "Album"),
  ],
  ["inbox", () => openInbox(host), () => popups.top, () => popups.pressBack()],
  ["album", openAlbum, () => album().IsOpen(), () => album().Hide()],
  ["tutorial", () => openAlbum().OnInfoButton(), () => album().m_tutorial, () => album().ClosePopups()],
  ["card", () => openAlbum().ShowCardInfo("0"), () => album().m_cardInfo, () => album().ClosePopups()],
  ["card store", () => openAlbum().ShowStore(), () => album().m_store, () => album().ClosePopups()],
])("the %s closes also when its art has a mark shortly before its end", (_, open, isOpen, close) => {
  open();
  host.advance(4);
  expect(isOpen()).toBeTruthy();
  close();
  host.advance(4);
  expect(isOpen()).toBeFalsy();
});
