import { expect, it } from "vitest";
import { MockRequest } from "#Common/Requests/MockRequest";
import { AddRequest } from "#Common/Requests/RequestQueue";
import { CNode } from "#CorvelFramework/CNode";
import { Server } from "#headless/network/Server";
import { host } from "#headless/testing";

it("answers one second after it was sent: parsing, listeners, deletion", () => {
  const steps: unknown[] = [];
  const node = new CNode();
  class Command extends MockRequest {
    override ParseResponse() {
      steps.push(["parse", this.GetResponse(), this.GetStatusCode()]);
      return true;
    }
  }
  const requests = [new Command(), new Command()];
  requests[0]!.MockSetResponse({ coins: 5 });
  for (const request of requests) {
    request.SetOnDeleteHandler(node, () => steps.push("deleted"));
    request.SetResponserError(node, () => steps.push("error"));
    AddRequest(request);
    request.SetResponser(node, (answered) => steps.push(answered === request));
  }
  host.advance(0.9);
  expect(steps).toEqual([]);
  host.advance(0.2);
  expect(steps).toEqual([["parse", { coins: 5 }, 200], true, "deleted", ["parse", null, 200], true, "deleted"]);
  expect(host.get(Server).calls).toEqual([]);
});

it("goes also when a listener fails", () => {
  const request = new MockRequest();
  request.SetResponser(new CNode(), () => {
    throw new Error("listener");
  });
  AddRequest(request);
  host.advance(1.1);
  expect([request.proxy, host.takeFailures()]).toEqual([null, [new Error("listener")]]);
});

it("is not answered once it is deleted, and may be deleted by its listener", () => {
  const node = new CNode();
  const [withdrawn, short] = [new MockRequest(), new MockRequest()];
  const calls: string[] = [];
  withdrawn.SetResponser(node, () => calls.push("withdrawn"));
  short.SetResponser(node, (request) => {
    calls.push("short");
    request.Delete();
  });
  AddRequest(withdrawn);
  AddRequest(short);
  withdrawn.Delete();
  host.advance(2);
  expect(calls).toEqual(["short"]);
});
