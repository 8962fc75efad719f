import { beforeEach, expect, it } from "vitest";
import { CRequest } from "#Common/Requests/CRequest";
import {
  featureCommand,
  postGameServerCommand,
  queryGameServerCommand,
  showPopupForErrorCode,
  showPopupOnError,
} from "#Common/Requests/GameServerCommand";
import { AddRequest } from "#Common/Requests/RequestQueue";
import { engine } from "#engine";
import { Environment } from "#headless/environment/Environment";
import { Server } from "#headless/network/Server";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { host } from "#headless/testing";

const server = host.get(Server);

class TurnPage extends CRequest {
  constructor(page: number) {
    super(true);
    postGameServerCommand(this, "feature", featureCommand("turnpage", { pageId: page, lastVersion: 12 }));
    showPopupOnError(this);
  }
}

beforeEach(() => {
  host.frame();
  server.reset();
  host.get(Environment).parameters = { gameserver: "https://game" };
  host.get(Environment).currentGameId = 42;
  host.get(PlayerAccount).sessionToken = "s&1";
});

it("posts a command as text within text, each with an id of its own", () => {
  AddRequest(new TurnPage(3));
  AddRequest(new TurnPage(4));
  const [first, second] = server.calls;
  expect(first).toMatchObject({ method: "POST", address: "https://game/games/handler.ashx" });
  const body = JSON.parse(first!.body);
  expect(Object.keys(body)).toEqual(["id", "cmd", "params"]);
  expect(body.cmd).toBe("feature");
  expect(body.params).toBe('{"gameId":42,"cmd":"turnpage","params":[{"pageId":3,"lastVersion":12}],"session":"s&1"}');
  expect(JSON.parse(second!.body).id).not.toBe(body.id);
});

it("puts the older form into the address", () => {
  const request = new CRequest();
  queryGameServerCommand(request, featureCommand("buypack", { itemId: "a b" }));
  AddRequest(request);
  const { method, address, body } = server.calls[0]!;
  const { searchParams, pathname } = new URL(address);
  expect([method, pathname, body, searchParams.get("cmd")]).toEqual(["GET", "/games/handler.ashx", "", "feature"]);
  expect(JSON.parse(searchParams.get("params")!)).toMatchObject({ params: [{ itemId: "a b" }], session: "s&1" });
});

it("tells the player of a failure: a time-out is something else than a lost connection", () => {
  const { eET_somethingWrong, eET_connection } = engine.eErrorType;
  const popups = host.record("JsPopUpError_AddPopUp");
  const answers = [{ failure: "timeout" }, { failure: "no connection" }, { status: 500 }, { json: {} }] as const;
  let next = 0;
  server.answer("POST", "handler.ashx", () => answers[next++]);
  for (const _ of answers) {
    AddRequest(new TurnPage(1));
    host.frame();
  }
  expect(popups.map(([type, , action]) => [type, action])).toEqual(
    [eET_somethingWrong, eET_connection, eET_connection].map((type) => [type, engine.eErrorAction.eEA_returnToLoading]),
  );
});

it("some error codes mean that the connection is gone", () => {
  const popups = host.record("JsPopUpError_AddPopUp");
  expect([100, 901, 902, 903, 904, 5, 900].map(showPopupForErrorCode)).toEqual([
    ...Array(5).fill(true),
    ...Array(2).fill(false),
  ]);
  expect(popups.map(([type]) => type)).toEqual(Array(5).fill(engine.eErrorType.eET_connection));
});
