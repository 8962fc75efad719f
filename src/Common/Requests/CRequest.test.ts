import { beforeEach, describe, expect, it } from "vitest";
import { CUser } from "#Common/CUser";
import { CRequest } from "#Common/Requests/CRequest";
import { CRequestV3 } from "#Common/Requests/CRequestV3";
import { AddRequest, RemoveRequest } from "#Common/Requests/RequestQueue";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";
import { type Answer, Server } from "#headless/network/Server";
import { host } from "#headless/testing";

const server = host.get(Server);
const ADDRESS = "https://service/page";
let events: unknown[];

beforeEach(() => {
  server.reset();
  events = [];
});

class Page extends CRequest {
  constructor(readonly verdict?: boolean) {
    super();
    this.SetName("Page");
    this.SetURL(ADDRESS);
    this.SetResponser(this, () => events.push("success")).SetResponserError(this, () => events.push("error"));
  }

  override ParseResponse() {
    events.push(this.GetResponse());
    return this.verdict ?? this.GetStatusCode() === 200;
  }
}

const send = <T extends CRequest>(request: T): T => {
  AddRequest(request);
  return request;
};

it.each<[string, Answer | undefined, boolean, unknown[]]>([
  ["an answer", { json: { a: 1 } }, false, [{ a: 1 }, "success"]],
  ["an answer that the request refuses", { json: 5, status: 204 }, false, [5, "error"]],
  ["an HTTP error", { text: "oops", status: 500 }, false, ["error"]],
  ["an HTTP error that the request reads itself", { json: { code: 7 }, status: 400 }, true, [{ code: 7 }, "error"]],
  ["a time-out", { failure: "timeout" }, true, ["error"]],
  ["a server that nobody reaches", undefined, true, ["error"]],
])("%s is parsed and then ends in one responder", (_name, answer, anyStatus, expected) => {
  if (answer) server.answer("GET", ADDRESS, answer);
  const request = new Page();
  request.SetParseResponseWithAnyStatusCode(anyStatus);
  send(request);
  expect(events).toEqual([]);
  host.frame();
  expect(events).toEqual(expected);
  expect(request.proxy).toBeNull();
});

it("tells how it ended, and stays as long as it is kept", () => {
  const { eRFT_gotResponse, eRFT_connectionTimeout, eRFT_noConnection } = engine.eRequestFinishType;
  const failures = [{ text: "error" }, { failure: "timeout" }, {}] satisfies Answer[];
  server.answer("GET", ADDRESS, () => failures.shift());
  const ends = [eRFT_gotResponse, eRFT_connectionTimeout, eRFT_gotResponse, eRFT_noConnection].map((_, index) => {
    if (index === 3) server.reset();
    const request = new Page();
    request.SetAutoDeleteOnDone(false);
    send(request);
    host.frame();
    const end = [request.GetFinalState(), request.GetResponse()];
    RemoveRequest(request);
    expect(request.proxy).toBeNull();
    RemoveRequest(request);
    return end;
  });
  expect(ends).toEqual([
    [eRFT_gotResponse, null],
    [eRFT_connectionTimeout, null],
    [eRFT_gotResponse, null],
    [eRFT_noConnection, null],
  ]);
  expect(host.log).toEqual([]);
});

describe("responders", () => {
  it("run for a listener that lives, once per request; the last one set counts", () => {
    server.answer("GET", ADDRESS, { json: 1 });
    const listener = new CNode();
    send(new Page()).SetResponser(listener, () => events.push("never"));
    listener.Delete();
    const request = send(new Page(false));
    request.SetResponserError(request, () => events.push("last"));
    host.frame();
    expect(events).toEqual([1, 1, "last"]);
  });

  it("stay silent for a request that was withdrawn on its way", () => {
    server.answer("GET", ADDRESS, { json: 1, delay: 2 });
    const request = send(new Page());
    request.SetOnDeleteHandler(new CNode(), () => events.push("deleted"));
    host.advance(1);
    RemoveRequest(request);
    host.advance(2);
    expect(events).toEqual(["deleted"]);
  });
});

it.each([
  ['{"name":"Ann", "sessionToken":"s3cret","id":1', '{"name":"Ann", "sessionToken":***'],
  [String.raw`{"params":"{\"session\" : \"s3cret\"`, String.raw`{"params":"{\"session\" :***`],
  ["No page /a?sid=s3cret&id=1", "No page /a?sid=***"],
  ["No page /a?session_id=s3cret&id=1", "No page /a?session_id=***"],
  ["No page /a?params=%7B%5C%22session%5C%22%3A%5C%22s3cret", "No page /a?params=%7B%5C%22session%5C%22%3A***"],
  ["No page /a?next=https%3A%2F%2Fb%3Fsid%3Ds3cret", "No page /a?next=https%3A%2F%2Fb%3Fsid%3D***"],
  ["No page /a?next=%252Fb%253Ftoken%253Ds3cret", "No page /a?next=%252Fb%253Ftoken%253D***"],
  ["No page /a?user[token]=s3cret", "No page /a?user[token]=***"],
  ["Authorization: Bearer s3cret", "Authorization:***"],
  ["<token>s3cret</token>", "<token>***"],
  ["sent as /a?x=session of the games&id=1", "sent as /a?x=***&id=1"],
  ["sent as /a?x=session%20of%20the%20games&id=1", "sent as /a?x=***&id=1"],
  ['{"tokens":50, "bypass":true', '{"tokens":50, "bypass":true'],
  ["No page /a?token=&id=1", "No page /a?token=&id=1"],
  ["token=&quot;s3cret&quot;", "token=***"],
  ['{"token":"", "sid":"s3cret"', '{"token":"", "sid":***'],
  ["No access to the page", "No access to the page"],
])("leaves text that is no JSON in the log, without its secrets: %s", (text, logged) => {
  server.answer("GET", ADDRESS, { text });
  send(new Page());
  host.frame();
  expect(events).toEqual([null, "success"]);
  expect(host.log.splice(0)).toEqual([`CRequest Page GetResponse error! response : ${logged}`]);
});

it("tries again by its own policy", () => {
  let tries = 0;
  server.answer("GET", ADDRESS, () => (++tries < 3 ? { failure: "timeout" } : { json: tries }));
  const request = new Page();
  request.ConfigureCustomRetry(5, 3, 45);
  send(request);
  host.advance(5.9);
  expect(events).toEqual([]);
  host.advance(0.5);
  expect(events).toEqual([3, "success"]);

  tries = -100;
  const hasty = new Page();
  hasty.ConfigureCustomRetry(5, 3, 4);
  send(hasty);
  host.advance(4);
  expect([tries, events.at(-1)]).toEqual([-98, "error"]);
});

it("posts its text to the post address", () => {
  const request = new CRequest(true);
  request.m_action = engine.eRequestAction.eRA_POST;
  request.SetPostServer("https://game/handler");
  request.SetURL("body");
  send(request);
  expect(server.calls).toEqual([{ method: "POST", address: "https://game/handler", body: "body" }]);
});

it("leaves the engine's own requests to the engine", () => {
  class Wrapper extends CRequest {
    override ParseResponse() {
      events.push("never");
      return false;
    }
  }
  const request = send(new Wrapper(new CProxy(engine.JsRequest(false))));
  request.SetURL(ADDRESS);
  host.frame();
  expect(events).toEqual([]);
});

describe("gateway requests", () => {
  class Offer extends CRequestV3 {
    constructor(service: string) {
      super();
      this.SetService(service);
    }

    override ValidateResponse(response: { pageId?: number } | null) {
      events.push(response);
      return Boolean(response?.pageId);
    }

    override ParseResponse() {
      events.push("parsed");
      return true;
    }
  }

  it.each<[Answer, unknown[]]>([
    [{ json: { pageId: 3 } }, [{ pageId: 3 }, "parsed", "success true"]],
    [{ json: {} }, [{}, "error false"]],
    [{ text: "<html>" }, [null, "error false"]],
    [{ failure: "timeout" }, ["error false"]],
  ])("%o: the answer is looked at before it is parsed", (answer, expected) => {
    server.answer("GET", "/offer", answer);
    const request = new Offer("/offer");
    request.SetResponser(request, () => events.push(`success ${request.IsValid()}`));
    request.SetResponserError(request, () => events.push(`error ${request.IsValid()}`));
    send(request);
    host.frame();
    expect(events).toEqual(expected);
  });

  it("reach the gateway by any spelling of the service, with parameters, body and tokens", () => {
    send(new Offer("ribbon"));
    const request = new Offer("/public/v3/assets");
    request.SetServiceApiV3("https://assets/");
    request.m_action = engine.eRequestAction.eRA_POST;
    request.AddAdditionalParam("cost", "5 $");
    request.SetBodyJson({ limit: 1 });
    request.SetSendSID();
    request.SetSendKezSessionToken(true);
    send(request);
    expect(server.calls).toEqual([
      { method: "GET", address: expect.stringMatching(/^https:\/\/[^/]+\/ribbon$/), body: "" },
      {
        method: "POST",
        address: "https://assets/public/v3/assets?cost=5+%24",
        body: '{"limit":1}',
        tokens: [CUser.Get().GetSessionToken(), CUser.Get().GetKezSessionToken()],
      },
    ]);
  });
});
