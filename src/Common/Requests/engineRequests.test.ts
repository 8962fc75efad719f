import { expect, it } from "vitest";
import { CUser } from "#Common/CUser";
import { CRequestStatusHourlyBonus } from "#Common/Requests/Boosters/CRequestStatusHourlyBonus";
import { CRequestManager } from "#Common/Requests/CRequestManager";
import { CRequestBonus } from "#Common/Requests/Game/CRequestBonus";
import { CRequestLoadImage } from "#Common/Requests/Init/CRequestLoadImage";
import { CRequestLoginDialog } from "#Common/Requests/Init/CRequestLoginDialog";
import { CreateRequestGetUserInfo } from "#Common/Requests/Init/CreateRequestGetUserInfo";
import { AddRequest } from "#Common/Requests/RequestQueue";
import { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import { Server } from "#headless/network/Server";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { host } from "#headless/testing";

const server = host.get(Server);

it("an image is there before the success responder runs", () => {
  server.answer("GET", "https://images/a.png", { text: "picture" });
  const request = new CRequestLoadImage("https://images/a.png", "$envelope/a.png", 0);
  let found: unknown;
  request.SetResponser(request, () => {
    found = new CFile(request.GetFilePath()).Read();
  });
  AddRequest(request);
  host.frame();
  expect(found).toBe("picture");
});

it("a bonus step needs a code; the engine judges its answer", () => {
  const created = host.record("JsRequestBonus");
  expect(() => new CRequestBonus(12)).toThrow("Can't create CRequestBonus with incompatible arguments");
  expect(created).toEqual([]);
  const answers = [{ json: { result: {} } }, { text: "error" }];
  server.answer("POST", "/games/handler.ashx", () => answers.shift());
  const events: string[] = [];
  for (const name of ["first", "second"]) {
    const step = new CRequestBonus("code", 3);
    step.SetResponser(step, () => events.push(`${name} success`));
    step.SetResponserError(step, () => events.push(`${name} error`));
    AddRequest(step);
  }
  host.frame();
  expect(events).toEqual(["first success", "second error"]);
});

it("a login that came to nothing has no answer; the other one lasts until the logout", () => {
  const answers = [{ text: null }, { json: { id: 5 } }];
  server.answer("GET", "/login-dialog", () => answers.shift());
  const ends: unknown[] = [];
  for (const _ of [1, 2]) {
    const request = new CRequestLoginDialog();
    request.SetResponser(request, () => ends.push([request.GetResponse(), CUser.Get().GetIsFacebook()]));
    AddRequest(request);
    host.frame();
  }
  expect(ends).toEqual([
    [null, false],
    [{ id: 5 }, true],
  ]);
  CRequestManager.Get()!.LogoutFacebook();
  host.frame();
  expect(CUser.Get().GetIsFacebook()).toBe(false);
});

it("passes flags on, not the client's object", () => {
  const created = host.record("JsRequestStatusHourlyBonus");
  const request = new CRequestStatusHourlyBonus(true);
  expect(created).toEqual([[true, false]]);
  expect(request.IsValid()).toBe(false);
});

it("the engine keeps what it learns of the player", () => {
  const player = host.get(PlayerAccount);
  player.serverBalance = 77;
  server.answer("GET", "/user-info", { json: {} });
  server.answer("GET", "/hourly-bonus", { json: { extraPercent: 5 } });
  AddRequest(new CRequestStatusHourlyBonus(true));
  CreateRequestGetUserInfo(new CNode(), () => {});
  host.frame();
  const user = CUser.Get();
  expect([user.GetBalance(), user.GetStatusHourlyBonus()]).toEqual([77, { extraPercent: 5 }]);
});

it("calls back when the player's data or the logout is done, as long as the listener lives", () => {
  const [listener, deleted] = [new CNode(), new CNode()];
  const events: string[] = [];
  const manager = CRequestManager.Get()!;
  for (const node of [listener, deleted]) {
    CreateRequestGetUserInfo(node, () => events.push("user info"));
    manager.LogoutFacebook(node, () => events.push("logout"));
  }
  manager.LogoutFacebook();
  deleted.Delete();
  expect(events).toEqual([]);
  host.frame();
  expect(events).toEqual(["user info", "logout"]);
  expect(manager.IsEqual(CRequestManager.Get()!)).toBe(true);
});
