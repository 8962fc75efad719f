import { beforeEach, expect, it } from "vitest";
import { KivUserInterface } from "#Common/CKivUserInterface";
import { AnimationQueueShootingParams } from "#Common/UserInterface/AnimationQueueShootingParams";
import { DefaultAnimationQueueItemParams } from "#Common/UserInterface/DefaultAnimationQueueItemParams";
import type { QueueItem } from "#Common/UserInterface/QueueItem";
import { CNode } from "#CorvelFramework/CNode";
import { CSprite } from "#CorvelFramework/CSprite";
import { engine } from "#engine";
import { MainScreen } from "#headless/lobby/MainScreen";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";

const ui = KivUserInterface.Get();
let items: Record<string, QueueItem>;
const take = (name: string) => (item: QueueItem) => {
  items[name] = item;
};
const taken = () => Object.keys(items);

beforeEach(() => {
  items = {};
});

it("gives turns one at a time, to those who are still there; the impatient don't wait", () => {
  const [feature, listener] = [new CNode(), new CNode()];
  const widget = new CSprite().SetPosition([30, 40]);
  ui.RequestShootingForFeature(feature, take("flight"), null, null, widget);
  ui.RequestDefaultAnimationQueueItem(feature, null, take("gone"), listener);
  ui.RequestDefaultAnimationQueueItem(feature, new DefaultAnimationQueueItemParams(true), take("animation"));
  ui.RequestBalanceAnimation(feature, take("balance"));
  ui.RequestShootingForFeature(feature, take("impatient"), null, new AnimationQueueShootingParams(true, true));
  listener.Delete();
  expect(taken()).toEqual([]);
  host.advance(1);
  expect(taken()).toEqual(["flight", "impatient"]);
  expect(items.flight).toMatchObject({ _pos: [30, 40] });

  items.impatient!.Finish();
  host.advance(1);
  expect(taken()).toHaveLength(2);
  items.flight!.Finish();
  items.flight!.Finish();
  expect(items.flight!._container.IsDelete()).toBe(false);
  host.advance(1);
  expect(taken()).toEqual(["flight", "impatient", "animation"]);
  items.flight!.Finish();
  items.animation!.Finish();
  host.advance(1);
  expect(taken().at(-1)).toBe("balance");
  items.balance!.Finish();
});

it.each(["feature", "listener", "widget"])("goes on when the %s of a turn goes", (goes) => {
  const nodes = { feature: new CNode(), listener: new CNode(), widget: new CSprite() };
  ui.RequestShootingForFeature(nodes.feature, take("flight"), nodes.listener, null, nodes.widget);
  ui.RequestBalanceAnimation(ui, take("balance"));
  host.advance(1);
  nodes[goes as keyof typeof nodes].Delete();
  host.advance(1);
  expect(taken()).toEqual(["flight", "balance"]);
  items.balance!.Finish();
});

it("goes on when somebody fails in his turn", () => {
  ui.RequestBalanceAnimation(ui, () => {
    throw new Error("no art");
  });
  ui.RequestBalanceAnimation(ui, take("next"));
  host.advance(1);
  expect([taken(), host.takeFailures().length]).toEqual([["next"], 1]);
  items.next!.Finish();
});

it("refuses a turn to a feature that is missing or deleted, and reports it", () => {
  class SecondCurrency extends CNode {
    m_featureId = 16;
    __version_qa = "SecondCurrency : 5";
  }
  const sent = host.record("JsSendYwtErrorExtended");
  const feature = new SecondCurrency();
  feature.Delete();
  ui.RequestShootingForFeature(feature, take("never"));
  ui.RequestDefaultAnimationQueueItem(null, null, take("never"));
  host.frame();
  expect(sent.map(([id, , , , message]) => [id, message])).toEqual([
    [10031, "TrackBadFeatureRequest -> feature name: SecondCurrency : 5 n2:  id:16, class_name: SecondCurrency"],
    [10031, "TrackBadFeatureRequest -> feature name: unknown n2: "],
  ]);
  expect(host.errorLog.splice(0)).toEqual(Array(2).fill("RequestShootingForFeature -> feature is null"));
  expect(taken()).toEqual([]);
});

it("tells when widgets can come, and each widget when it has its place", () => {
  const { eLobbyReadyForWidget, eGameReadyForWidget } = engine.eInterfaceEvents;
  const events: unknown[] = [];
  class Widget extends CNode {
    OnWidgetUIEvent(event: number) {
      events.push(event);
    }
  }
  const feature = new CNode();
  const widget = new Widget();
  widget.SetJsObject();
  ui.SetKivEventHandler(eLobbyReadyForWidget, feature, () => events.push("lobby"), false);
  ui.SetKivEventHandler(eGameReadyForWidget, feature, () => events.push("game"), true);
  const screens = [
    () => host.get(MainScreen).buildLobby(),
    () => host.get(SlotMachines).open(),
    () => host.get(SlotMachines).open(),
    () => host.get(MainScreen).buildLobby(),
  ];
  for (const show of screens) {
    show();
    host.advance(1);
  }
  ui.RemoveKivEventHandler(feature);
  host.get(MainScreen).buildLobby();
  host.advance(1);
  const place = ui.AddWidget(widget, feature);
  host.frame();
  expect(events).toEqual(["lobby", "game", "lobby", engine.eWidgetEvent.eShownInHolder]);
  expect(ui.AddWidgetPlacement(new CNode(), feature, place).idd).toBe(place.idd);
});
