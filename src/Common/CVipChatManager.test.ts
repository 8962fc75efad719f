import { expect, it } from "vitest";
import { CVipChatManager } from "#Common/CVipChatManager";
import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import type { Exports } from "#engine/globalObjects";
import { EngineChat } from "#headless/chat/EngineChat";
import { host } from "#headless/testing";

it("asks the web page first, on every call, and the engine's chat otherwise", () => {
  const chat = host.get(EngineChat);
  chat.isBuiltIn = false;
  expect(CVipChatManager.Get()).toBeNull();
  chat.isBuiltIn = true;
  const facade = CVipChatManager.Get()!;
  expect([facade.IsEnabled(), CVipChatManager.IsV2Enabled()]).toEqual([false, false]);
  chat.isEnabled = true;
  expect(facade.IsEnabled()).toBe(true);

  const calls: unknown[] = [];
  const listener = new CNode();
  facade.SetOnChangeUnreadMessagesHandler(listener, (count) => calls.push(`engine ${count}`));
  const shown = host.record("JsVipChatManager_ShowPopup");
  facade.ShowPopup(5);
  expect(shown).toEqual([[facade.handle]]);

  const page = {
    GetUnreadMessedgesCount: () => 8,
    SetOnChangeUnreadMessagesHandler: (_listener: CNode, callback: (count: number) => void) => callback(9),
  };
  const VipChatManager = { IsEnabled: () => true, ShowPopup: (id: number) => calls.push(id), Get: () => page };
  host.replace("global_objects", { ...engine.global_objects, exports: { VipChatManager } as Exports });
  facade.ShowPopup(5);
  facade.ShowPopup();
  facade.SetOnChangeUnreadMessagesHandler(listener, (count) => calls.push(`page ${count}`));
  chat.receive(3);
  expect(facade.GetUnreadMessedgesCount()).toBe(8);
  expect(calls).toEqual([5, 0, "page 9", "engine 3"]);
});

it("answers for no chat when only the web page was there", () => {
  const facade = new CVipChatManager();
  facade.ShowPopup();
  facade.SetOnChangeUnreadMessagesHandler(facade, () => {});
  expect([facade.IsEnabled(), facade.GetUnreadMessedgesCount()]).toEqual([false, 0]);
});
