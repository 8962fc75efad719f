import { expect, it } from "vitest";
import { CEpochTimer } from "#Common/CEpochTimer";
import { CFeatureSharedStorage } from "#Common/CFeatureSharedStorage";
import { CCommon } from "#Common/CGameCommon";
import { CKns } from "#Common/CKns";
import { CKivSubscriptionService } from "#Common/KivSubscription/CKivSubscriptionService";
import { SkuDataListener } from "#Common/SkuDataListener";
import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import { Notifications } from "#headless/features/Notifications";
import { SkuData } from "#headless/features/SkuData";
import { Subscription } from "#headless/player/Subscription";
import { host } from "#headless/testing";

it("shares one record of each kind between features", () => {
  const storage = CFeatureSharedStorage.GetInstance();
  const { eFT_Subscription, eFT_NewCashier } = engine.eSharedStorageFeatureType;
  storage.Add(eFT_Subscription, { isSubscribed: true });
  expect(storage.GetData(eFT_Subscription)).toEqual({ isSubscribed: true });
  expect(storage.GetData(eFT_NewCashier)).toBeNull();
  storage.Remove(eFT_Subscription);
  expect(storage.GetData(eFT_Subscription)).toBeNull();
});

it("calls at a moment of server time, unless it was stopped", () => {
  const now = CCommon.Get().GetServerTime();
  const [timer, stopped, late] = [new CEpochTimer(), new CEpochTimer(), new CEpochTimer()];
  const calls: unknown[] = [];
  for (const [name, each] of Object.entries({ timer, stopped, late })) {
    each.SetOnTime(new CNode(), () => calls.push([name, CCommon.Get().GetServerTime() - now]));
  }
  timer.StartTimer(now + 3);
  stopped.StartTimer(now + 3);
  late.StartTimer(now - 50);
  stopped.StopTimer();
  expect(calls).toEqual([]);
  host.advance(5);
  expect(calls).toEqual([
    ["late", 0],
    ["timer", 3],
  ]);
});

it("follows the data of one SKU", () => {
  const data: string[] = [];
  const listener = new CNode();
  SkuDataListener.Get()!.AddListener(listener, 7, (text) => data.push(text));
  host.get(SkuData).receive(7, { count: 1 });
  host.get(SkuData).receive(8, { count: 2 });
  SkuDataListener.Get()!.RemoveListener(listener, 7);
  host.get(SkuData).receive(7, { count: 3 });
  expect(data).toEqual(['{"count":1}']);
});

it("keeps a notification until a feature takes it", () => {
  const text = JSON.stringify({ message: { payload: { type: 4 } } });
  const notifications = host.get(Notifications);
  const heard: unknown[] = [];
  const taking = (answer: boolean) => (notification: unknown) => {
    heard.push([notification, answer]);
    return answer;
  };
  CKns.Get()!.ListenForNotification(new CNode(), taking(false), "Wheel");
  notifications.deliver("notification", text);
  expect(heard.splice(0)).toEqual([[JSON.parse(text), false]]);
  CKns.Get()!.ListenForNotification(new CNode(), taking(true), "Album");
  CKns.Get()!.CheckUnprocessedNotifications();
  CKns.Get()!.CheckUnprocessedNotifications();
  expect(heard.map(([, answer]: any) => answer)).toEqual([false, true]);
});

it("forgets the notification system when the engine deletes it", () => {
  expect(CKns.Get()).toBe(CKns.Get());
  host.get(Notifications).delete();
  expect(CKns.Get()).toBeNull();
});

it("tells of the subscription with the purchase that changed it", () => {
  const messages: unknown[] = [];
  const node = new CNode();
  CKivSubscriptionService.Subscribe(node, (message) => messages.push({ ...message }));
  CKivSubscriptionService.StartPurchase(node, "buy-1");
  host.advance(2);
  host.replace("JsKivSubscriptionService_GetMessage", () => '{"status":"paused","requestID":"other"}');
  CKivSubscriptionService.ClearRequestId();
  host.get(Subscription).change({});
  const upgrade = { state: "", endAtTsMs: 0, targetStore: "" };
  expect(messages).toEqual([
    expect.objectContaining({ isSubscribed: true, requestID: "buy-1", upgrade }),
    expect.objectContaining({ isSubscribed: false, requestID: "", status: "paused", upgrade }),
  ]);
});
