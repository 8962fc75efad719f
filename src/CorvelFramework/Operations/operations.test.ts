/*
 * Checks how queues run, hold, stop and drop operations, and which events a pack raises on its way
 * from download to unpacking. Work happens only as `host` moves time on, so each test sets up its
 * queue, advances and then compares the shared `steps` log. Operations and handlers append to that
 * log, and `splice(0)` reads and empties it at once, so that a later check sees new entries only.
 */
import { afterEach, beforeEach, expect, it } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CFile } from "#CorvelFramework/File/CFile";
import { CFolder } from "#CorvelFramework/File/CFolder";
import { COperation } from "#CorvelFramework/Operations/COperation";
import {
  COperationLoadPack,
  COperationLoadPackCDN,
  eLoadPacksEvents,
} from "#CorvelFramework/Operations/COperationLoadPack";
import { COperationQueue } from "#CorvelFramework/Operations/COperationQueue";
import { COperationQueueLoadPacks } from "#CorvelFramework/Operations/COperationQueueLoadPacks";
import { COperationRunEvent } from "#CorvelFramework/Operations/COperationRunEvent";
import { engine } from "#engine";
import { Server } from "#headless/network/Server";
import { host } from "#headless/testing";

let steps: string[] = [];
let node: CNode;

beforeEach(() => {
  steps = [];
  node = new CNode();
});

// Marker files and server answers would otherwise reach the next test, where a pack could count as
// loaded already.
afterEach(() => {
  new CFolder("$assets").Delete();
  host.get(Server).reset();
});

/** An operation that notes its start; without `isDone` it goes on until somebody finishes it. */
function work(name: string, isDone = true) {
  const operation = new COperationRunEvent(node);
  operation.OnStart?.AddEventListener(node, () => {
    steps.push(name);
    if (isDone) operation.Finish();
  });
  // Logging the deletion next to the start shows whether an operation is gone before the next one
  // begins.
  operation.SetOnDeleteHandler(node, () => steps.push(`${name} gone`));
  return operation;
}

/**
 * Gives the operation a marker file `done` in its own folder and logs each of its events. An event
 * gets the suffix `, marked` if the marker exists at that moment, which proves that the success
 * function ran before it.
 */
function pack(operation: COperationLoadPack) {
  operation.SetCheckLoadedFunc(() => new CFile(`${operation.GetPath()}/done`).IsExist());
  operation.SetSuccessfulLoadedFunc(() => new CFile(`${operation.GetPath()}/done`).Write("1"));
  for (const name of Object.keys(eLoadPacksEvents) as (keyof typeof eLoadPacksEvents)[]) {
    operation.AddHandlerForEvent(eLoadPacksEvents[name], node, () => {
      steps.push(new CFile(`${operation.GetPath()}/done`).IsExist() ? `${name}, marked` : name);
    });
  }
  return operation;
}

it.each([
  [COperation, "COperation"],
  [COperationQueue, "COperationQueue"],
  [COperationQueueLoadPacks, "OperationQueueLoadPacks"],
])("%o wraps handles only", (Class, name) => {
  // `node` is set by `beforeEach`, so this is a real wrapper of the wrong class and not undefined.
  expect(() => new Class(node as never)).toThrow(`Cannot construct ${name} instance from not appropriate arg type`);
});

it("a queue runs one operation at a time, in their order, never inside the start, and goes when all is done", () => {
  const queue = COperationQueue.CreateOperationQueue();
  queue.SetOnDeleteHandler(node, () => steps.push("queue gone"));
  // The queue is started while empty and deletes itself when done, yet it must survive this frame:
  // the operations are added to it afterwards.
  queue.Start();
  host.frame();
  const long = work("long", false);
  for (const operation of [work("short"), long, work("last")]) queue.AddOperation(operation);
  // Adding to a running queue starts nothing inside the call; the first start needs time to pass.
  expect(steps).toEqual([]);
  host.advance(1);
  // `long` has started but not finished, so `last` must not appear yet.
  expect(steps.splice(0)).toEqual(["short", "short gone", "long"]);
  long.Finish();
  host.advance(1);
  expect(steps).toEqual(["long gone", "last", "last gone", "queue gone"]);
});

it("a kept queue waits for more, can be held, and drops what is left when it is deleted", () => {
  // With `false` the queue outlives its work, so it can still take `second` and `third`.
  const queue = COperationQueue.CreateOperationQueue(false);
  queue.AddOperation(work("first"));
  queue.Start();
  host.frame();
  // The pause holds back `second`, which is added next: a whole second passes and only the entries
  // of `first` are logged.
  queue.Pause();
  queue.AddOperation(work("second", false));
  host.advance(1);
  expect(steps.splice(0)).toEqual(["first", "first gone"]);
  queue.Resume();
  queue.AddOperation(work("third"));
  host.advance(1);
  // At this point `second` is running unfinished and `third` is waiting. Deleting the queue
  // deletes both, in that order, and `third` never logs a start.
  queue.Delete();
  host.advance(1);
  expect(steps).toEqual(["second", "second gone", "third gone"]);
});

it("a stopped queue starts nothing more, also when it is stopped from within", () => {
  const queue = COperationQueue.CreateOperationQueue();
  const last = new COperationRunEvent(node);
  last.OnStart?.AddEventListener(node, () => {
    // The stop must come before the finish: when the operation ends, the queue is already stopped
    // and may not go on to `next`.
    queue.Stop();
    last.Finish();
  });
  queue.AddOperation(last);
  queue.AddOperation(work("next"));
  queue.Start();
  host.advance(1);
  // `last` writes nothing to the log itself, so an empty log means that `next` hasn't started.
  expect(steps).toEqual([]);
  // A stopped queue keeps its remaining operations, and a second start takes up `next`.
  queue.Start();
  host.advance(1);
  expect(steps).toEqual(["next", "next gone"]);
});

it("an operation whose listener is gone holds the queue; cancelling it lets the others go on", () => {
  const listener = new CNode();
  const orphan = new COperationRunEvent(node);
  orphan.OnStart?.AddEventListener(listener, () => orphan.Finish());
  // The start handler goes with its node, so nobody calls `Finish` and the queue stays at this
  // operation.
  listener.Delete();
  const queue = COperationQueue.CreateOperationQueue();
  queue.AddOperation(orphan);
  queue.AddOperation(work("next"));
  queue.Start();
  host.advance(1);
  expect(steps).toEqual([]);
  // A second wrapper around the same handle is enough to cancel, because the operation lives in
  // the engine and not in the wrapper.
  new COperationRunEvent(new CProxy(orphan.engineHandle)).Cancel();
  host.frame();
  expect(steps).toEqual(["next", "next gone"]);
});

it("downloads a pack once: marked before its events of success, found there the next time", () => {
  host.get(Server).answer("GET", "packs/icons.zip", { json: { "coin.png": "picture" } });
  // Each call makes a new operation and a new queue, so only the marker file on disk links the
  // first load to the second.
  const load = () => {
    const { eDP_High } = engine.eDownloadPriority;
    const operation = pack(new COperationLoadPackCDN("packs/icons.zip", "$assets/icons/", eDP_High));
    const queue = COperationQueue.CreateOperationQueue();
    queue.AddOperation(operation);
    queue.Start();
    host.advance(1);
    return steps.splice(0);
  };
  expect(load()).toEqual(["eLP_updateProgress", "eLP_completeDownload, marked", "eLP_completeUnpack, marked"]);
  expect(new CFile("$assets/icons/coin.png").Read()).toBe("picture");
  // The check function finds the marker this time: there is no progress event, and the server
  // still counts one call.
  expect(load()).toEqual(["eLP_completeDownload, marked", "eLP_completeUnpack, marked"]);
  expect(host.get(Server).calls).toHaveLength(1);
});

it("tells a failed download from a failed unpacking, and goes on with the next pack", () => {
  host.get(Server).answer("GET", "/broken.zip", { text: "no archive" });
  const packs = ["https://cdn/missing.zip", "https://cdn/broken.zip"].map((url) =>
    pack(new COperationLoadPack(url, "$assets/icons", engine.eDownloadPriority.eDP_High)),
  );
  COperationQueueLoadPacks.CreateOperationQueueLoadPacks(packs).Start();
  host.advance(1);
  // The first address has no answer and fails to download. The second delivers text that is no
  // archive, so it makes progress and fails only at unpacking. No entry is marked, as the success
  // function ran for neither.
  expect(steps).toEqual(["eLP_failDownload", "eLP_updateProgress", "eLP_failUnpack"]);
});

it("a handler of the completion may delete the queue", () => {
  host.get(Server).answer("GET", "a.zip", { json: {} });
  const queue = COperationQueue.CreateOperationQueue();
  const operation = pack(new COperationLoadPack("a.zip", "$assets/a", 0));
  // Added after the logging handler from `pack`, so the event itself is logged before the queue
  // goes.
  operation.AddHandlerForEvent(eLoadPacksEvents.eLP_completeDownload, node, () => {
    queue.Delete();
    steps.push("deleted");
  });
  queue.AddOperation(operation);
  queue.AddOperation(work("never"));
  queue.Start();
  host.advance(1);
  // `never gone` comes before `deleted`, so `Delete` drops the waiting operation inside the call.
  // The unpack event doesn't follow any more.
  expect(steps).toEqual(["eLP_updateProgress", "eLP_completeDownload, marked", "never gone", "deleted"]);
});
