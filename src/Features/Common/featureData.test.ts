import { beforeEach, describe, expect, it } from "vitest";
import { CCommon } from "#Common/CGameCommon";
import { AddRequest } from "#Common/Requests/RequestQueue";
import { CNode } from "#CorvelFramework/CNode";
import { engine } from "#engine";
import { DataUtils } from "#Features/Common/DataUtils";
import { FeatureActionsManager } from "#Features/Common/FeatureActionsManager";
import { GameUtils } from "#Features/Common/GameUtils";
import { InitFsRequest } from "#Features/Common/InitFsRequest";
import { ParsingUtils } from "#Features/Common/ParsingUtils";
import { Environment } from "#headless/environment/Environment";
import { FeatureActions } from "#headless/features/FeatureActions";
import { Server } from "#headless/network/Server";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";

describe("the start of a feature's game", () => {
  const server = host.get(Server);

  beforeEach(() => {
    host.frame();
    server.reset();
    host.get(Environment).parameters = { gameserver: "https://game" };
    host.get(PlayerAccount).sessionToken = "s1";
  });

  it("sends the game and the session, each time with a number of its own", () => {
    AddRequest(new InitFsRequest(42));
    AddRequest(new InitFsRequest(42));
    const [first, second] = server.calls.map(({ body }) => JSON.parse(body));
    expect(first).toEqual({ id: first.id, cmd: "init", params: '{"gameId":42,"session":"s1"}' });
    expect(second.id).not.toBe(first.id);
  });

  it.each([
    [{ json: { result: { a: 1 } } }, "success", { a: 1 }, 0],
    [{ json: { result: 0 } }, "success", undefined, 0],
    [{ json: { error: { code: 5, message: "no" } } }, "error", undefined, 1],
    [{ text: "error" }, "error", undefined, 1],
    [{ text: "<html>" }, "error", undefined, 1],
  ])("takes %j as a %s", (answer, outcome, value, popups) => {
    const errors = host.record("JsPopUpError_AddPopUp");
    server.answer("POST", "handler.ashx", () => answer);
    const node = new CNode();
    const heard: unknown[] = [];
    for (const isPopupShown of [true, false]) {
      const request = new InitFsRequest(1, isPopupShown);
      request.SetResponser(node, () => heard.push("success", request.m_responseValue));
      if (!isPopupShown) request.SetResponserError(node, () => heard.push("error", request.m_responseValue));
      AddRequest(request);
      host.frame();
    }
    expect(heard.slice(-2)).toEqual([outcome, value]);
    expect(errors).toHaveLength(popups);
  });
});

it("hands a server's answer to the engine", () => {
  const request = new InitFsRequest(1);
  FeatureActionsManager.Get().ParseServerResponse({ actions: [1] }, "claim", request);
  expect(host.get(FeatureActions).received).toEqual([
    { data: { actions: [1] }, action: "claim", request: request.proxy!.Get() },
  ]);
  expect(engine.global_objects.statics!.featureActionsManager).toBe(FeatureActionsManager.Get());
});

it("knows the running game", () => {
  const machines = host.get(SlotMachines);
  const answers = () => [GameUtils.IsGame(), GameUtils.GameIsTournament(), GameUtils.GameGetIsAnyBonusGame()];
  expect(answers()).toEqual([false, false, false]);
  machines.open({ isTournament: true });
  expect(answers()).toEqual([true, true, false]);
  machines.close();
});

describe("values out of parsed data", () => {
  it.each([
    [1_700_000_000_000, 1_700_000_000],
    [1_700_000_000_001, 1_700_000_001],
    [1_609_459_200, 1_609_459_200],
    [32_500_915_200, 32_500_915_200],
  ])("the time %d is %d", (time, seconds) => {
    expect(DataUtils.GetTypeTime(time)).toEqual({ value: seconds, isValid: true });
  });

  it("small times count from now", () => {
    const now = CCommon.Get().GetServerTime();
    expect([DataUtils.GetTypeTime(3600).value, DataUtils.GetTypeTime(-5).value]).toEqual([now + 3600, now - 5]);
    expect(DataUtils.GetTypeTime("3600")).toEqual({ value: 0, isValid: false });
  });

  it.each([
    ["badge,percent", "number", { value: 5, isValid: true }, null],
    ["badge,text", "string", { value: "x", isValid: true }, null],
    ["badge,isOn", "boolean", { value: false, isValid: true }, null],
    ["badge,text", "boolean", { value: "x", isValid: false }, "Error in key badge,text, expected type=boolean"],
    ["badge,text", "number", { value: 0, isValid: false }, "Error in key badge,text, expected type=number"],
    ["none,percent", "number", { value: 0, isValid: false }, "Error in key none,percent, expected type=number"],
    ["none", "string", { value: "", isValid: false }, "Error in key none, expected type=string"],
    ["badge,percent", "integer", { value: null, isValid: false }, "Error in key badge,percent, expected type=integer"],
    ["badge,price", "number", { value: null, isValid: false }, "Not found, key=badge,price"],
  ])("%s as a %s", (key, type, result, complaint) => {
    const json = { badge: { percent: 5, text: "x", isOn: false }, none: null };
    for (const { GetTypeValue } of [DataUtils, ParsingUtils]) {
      const complaints: string[] = [];
      expect(GetTypeValue(json, key, type, (message) => complaints.push(message))).toEqual(result);
      expect(complaints).toEqual(complaint ? [complaint] : []);
      expect(GetTypeValue(json, key, type)).toEqual(result);
    }
  });

  it("only one of the two readers knows times", () => {
    const json = { start: 1_700_000_000 };
    expect(DataUtils.GetTypeValue(json, "start", "time")).toEqual({ value: 1_700_000_000, isValid: true });
    expect(ParsingUtils.GetTypeValue(json, "start", "time")).toEqual({ value: null, isValid: false });
  });

  it("the first name of a value counts", () => {
    const kinds = { none: 0, one: 1, first: 1 };
    expect([DataUtils.GetEnumKey(kinds, 1), DataUtils.GetEnumKey(kinds, "1")]).toEqual(["one", null]);
  });
});
