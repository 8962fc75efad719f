/*
 * Checks the two controls that a platform would supply, a web view and a text field, against their
 * headless engine objects. The web view tests share `opened`, which registers every callback
 * before creating the view, and then play the page's part by posting messages. The text field test
 * types as a player would and watches the keyboard.
 */
import { describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CTextField } from "#CorvelFramework/GUI/CTextField";
import { CWebView } from "#CorvelFramework/GUI/CWebView";
import { host } from "#headless/testing";
import { type EngineWebView, Web } from "#headless/web/EngineWebView";
import type { EngineTextField } from "#headless/widgets/EngineTextField";

describe("a web view", () => {
  function opened() {
    const view = new CWebView();
    const calls: string[] = [];
    view.SetPostMessageModeEnabled(true);
    view.AddJsErrorCallback((error) => calls.push(error));
    view.SetOnEndLoadUrl(view, () => calls.push("loaded"));
    view.SetOnErrorLoadUrl(view, () => calls.push("not loaded"));
    view.SetOnCreateFailedHandler(view, () => calls.push("not created"));
    view.SetMessageHandler((message) => calls.push(message), "chatApp");
    view.Create("https://chat.example/index.html");
    return { view, calls, page: host.behind<EngineWebView>(view) };
  }

  it("loads a page, runs scripts in it and receives what it posts", () => {
    const { view, calls, page } = opened();
    // Nothing is reported during `Create`; the load result needs time to pass.
    expect(calls).toEqual([]);
    host.advance(1);
    view.PerformJSCode("loadApp('https://gw.example', 'token')");
    view.PerformJSCode("chatApp.openChat(null, new Map([['additionalStyles', 'x']]))");
    expect(page.calls).toEqual([
      ["loadApp", "https://gw.example", "token"],
      ["openChat", null, new Map([["additionalStyles", "x"]])],
    ]);
    // An object reaches the handler as JSON text. The next message goes to a name without a
    // handler and is dropped.
    page.post({ event: "vipchat_close_event" });
    page.post("for somebody else", "other");
    // A script that throws doesn't throw here; its error arrives at the error callback as text.
    view.PerformJSCode("missing()");
    view.SetPostMessageModeEnabled(false);
    page.post("too late");
    expect(calls).toEqual(["loaded", '{"event":"vipchat_close_event"}', "ReferenceError: missing is not defined"]);
  });

  it.each([
    ["fails to load", ["not loaded"]],
    ["can't be shown", ["not created"]],
    ["never answers", []],
  ] as const)("tells when the page %s", (outcome, expected) => {
    // The outcome is set first because `opened` already creates the view.
    host.get(Web).outcome = outcome;
    const { calls } = opened();
    // A page that never answers causes no callback, even after 20 seconds.
    host.advance(20);
    expect(calls).toEqual(expected);
  });
});

it("a text field hands on what the player types, and its keyboard", () => {
  const field = new CTextField();
  field.Create("name");
  field.SetMaxLength(5);
  const calls: string[] = [];
  field.SetOnChangeText(field, () => calls.push(field.GetText()));
  field.SetOnUnSelectHandler(field, () => calls.push("left"));
  CCasinoSceneManager.Get().SetKeyboardShowHandler(field, () => calls.push("keyboard"));
  field.Focus();
  // Typing stops at the maximum length of 5, so the change handler sees "Someb".
  host.behind<EngineTextField>(field).type("Somebody");
  expect(field.KeyboardShowed()).toBe(true);
  field.Hide();
  expect([calls, field.KeyboardShowed()]).toEqual([["keyboard", "Someb", "left"], false]);

  field.SetTextColor([1, 0, 0]);
  // Three numbers are enough: the alpha is filled in as 1.
  expect(host.behind<EngineTextField>(field).textColour).toEqual([1, 0, 0, 1]);
  expect(() => field.SetTextColor([1, 0])).toThrow("array should contain at least 3 numbers");
});
