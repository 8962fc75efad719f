/*
 * Builds the client once and starts it in a headless host, as the engine would. Each test loads
 * the code files first, because the entry point is looked up in the engine's `global_objects` at
 * the moment of the call. The tests watch the managers through their keys in that object, whose
 * insertion order shows the order in which they were made. They cover a repeated start, the
 * loading of the chat, and a start that breaks off.
 */
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { expect, it } from "vitest";
import { engine } from "#engine";
import { Environment } from "#headless/environment/Environment";
import { Files } from "#headless/files/Files";
import { loadCodeFiles } from "#headless/loadCodeFiles";
import { Server } from "#headless/network/Server";
import { host } from "#headless/testing";
import { buildForTest } from "../scripts/buildForTest";
import { startCodeFiles } from "../scripts/codeFiles";

declare const corvelModule: (path: string) => Record<string, { Start(): void }>;

const folder = await buildForTest();
const load = () => loadCodeFiles(folder, startCodeFiles);
/** Starts the client as the engine does. */
const start = () => engine.global_objects.exports!.JsEntryPoint!.Initialize();

/** The keys of some managers that the start makes, in their order. */
const keys = [
  "marketingHandlers",
  "inAppManager",
  "ribbonManager",
  "location",
  "paymentPageManager",
  "offerService",
  "featureMessageManager",
  "vipChatManager",
  "tooltipQueueManager",
];

/** The managers that are there, in the order in which they were made. */
const managers = () => Object.entries(engine.global_objects).filter(([key]) => keys.includes(key));

// Compares the managers by identity, since a second start or a reload must find the instances that
// were kept, not make equal ones.
it("starts the managers in their order, and none of them twice, also after a reload", () => {
  load();
  start();
  expect(host.log).toContain("JsEntryPoint initialize");
  const made = managers();
  expect(made.map(([key]) => key)).toEqual(keys);
  start();
  load();
  start();
  for (const [index, [, manager]] of managers().entries()) expect(manager).toBe(made[index]![1]);

  // Drops the calls made so far, so that the count below covers only the event. A second ribbon
  // manager would listen too, and send a second request.
  const server = host.get(Server);
  server.reset();
  engine.JsNodeRunEventWithID(host.world.root, engine.EVENT_RIBBON_MANAGER_SYNC_START, false);
  host.frame();
  expect(server.calls.filter(({ address }) => address.endsWith("/ribbon"))).toHaveLength(1);
});

it("lets the engine load the in-app chat, which then finds the client", () => {
  load();
  // The build holds this file, but the engine reads it from the host's own files, so it is copied
  // there first.
  const file = "Data/js_engine/murmel_sdk.js";
  host.get(Files).write(file, readFileSync(join(folder, file), "utf8"));
  corvelModule("Common/Murmel/MurmelInitializer").MurmelInitializer!.Start();
  host.get(Environment).receiveParameters({ murmel: { min_ver: "1.0.0" } });
  host.frame();
  expect([host.errorLog, engine.global_objects.statics]).toEqual([
    [],
    expect.objectContaining({ murmelSdkInstance: expect.anything() }),
  ]);
});

it("ends at the step that fails", () => {
  // Starts from an empty object, as managers kept by an earlier test would otherwise still be
  // listed.
  host.replace("global_objects", {});
  host.replace("JsCurrencyManagerAddFeatureItem", () => {
    throw new Error("no currencies");
  });
  load();
  // Loading alone makes none of these managers; the start does.
  expect(managers()).toEqual([]);
  expect(start).toThrow("no currencies");
  // The error comes after `Location`, the fourth step. The payment pages, eighth in the steps, are
  // no longer reached.
  expect(managers().map(([key]) => key)).toEqual(keys.slice(0, 4));
});
