import { expect, it } from "vitest";
import { CVipChatManager } from "#Common/CVipChatManager";
import { VipChatManager } from "#Common/VipChat/VipChatManager";
import { CNode } from "#CorvelFramework/CNode";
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
  expect(shown).toEqual([[facade.engineHandle]]);

  const page = VipChatManager.Get();
  page.isEnabled = true;
  facade.SetOnChangeUnreadMessagesHandler(listener, (count) => calls.push(`page ${count}`));
  facade.ShowPopup();
  page.webViewManager.OnMessageReceived('{"event":"vipchat_unread_messages","messageValue":8}');
  chat.receive(3);
  expect(facade.GetUnreadMessedgesCount()).toBe(8);
  expect([calls, shown.length]).toEqual([["page 8", "engine 3"], 1]);
  page.Delete();
});

it("answers for the engine's chat, or for none, also when it was made for the web page", () => {
  const chat = host.get(EngineChat);
  Object.assign(chat, { isEnabled: true, unread: 3 });
  const facade = new CVipChatManager();
  const answers = () => [facade.IsEnabled(), facade.GetUnreadMessedgesCount()];
  expect(answers()).toEqual([true, 3]);
  chat.isBuiltIn = false;
  facade.ShowPopup();
  facade.SetOnChangeUnreadMessagesHandler(facade, () => {});
  expect(answers()).toEqual([false, 0]);
});
