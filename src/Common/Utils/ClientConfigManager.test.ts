/*
 * Checks how remote configuration reaches its listeners, in the newer form of variations and the
 * older one of namespaces and init parameters. The tests play the server by delivering values or
 * raw text, and collect in `seen` what the handlers receive. They cover listeners that come late
 * or are deleted, text that can't be parsed, and handlers that throw. The log of the host is
 * shared, so it is emptied as it is read.
 */
import { expect, it } from "vitest";
import { ClientConfigManager } from "#Common/Utils/ClientConfigManager";
import { ClientConfigManagerV2 } from "#Common/Utils/ClientConfigManagerV2";
import { eInitParamCondition } from "#Common/Utils/eInitParamCondition";
import { CNode } from "#CorvelFramework/CNode";
import { Configuration } from "#headless/network/Configuration";
import { otherAnswers } from "#headless/otherAnswers";
import { host } from "#headless/testing";

// The owners below are never added to the scene. An action given to one of them would not run,
// which is why the root has to run the one that passes on earlier deliveries.
otherAnswers["actions rest outside of the scene"]!(host);
const { variations, namespaces, initParams } = host.get(Configuration);

it("hands every delivery of a variation to those who live, and the last one to latecomers", () => {
  const seen: unknown[] = [];
  const [owner, latecomer] = [new CNode(), new CNode()];
  ClientConfigManagerV2.AddSimpleVariation("cashier", owner, (value) => seen.push(value));
  expect([seen, ClientConfigManagerV2.GetVariationData("cashier")]).toEqual([[], null]);
  variations.deliver("cashier", { on: 1 });
  variations.deliver("cashier", { on: 2 });
  owner.Delete();
  ClientConfigManagerV2.AddSimpleVariation("cashier", latecomer, ({ on }) => seen.push(`late ${on}`));
  // The latecomer has been told nothing yet: the earlier delivery reaches it only with the next
  // frame.
  expect(seen).toEqual([{ on: 1 }, { on: 2 }]);
  host.frame();
  variations.deliver("cashier", { on: 3 });
  // "late 2" appears once, although both the engine and the root's action could have passed it on.
  // The deleted owner gets no third delivery.
  expect(seen.slice(2)).toEqual(["late 2", "late 3"]);
  expect(ClientConfigManagerV2.GetVariationData("cashier")).toEqual({ on: 3 });
});

it("hands the last delivery also to latecomers of an engine that tells only new ones", () => {
  variations.deliver("news", 1);
  // With the engine's registration silenced, only the action that reads the stored value can reach
  // the handler. The name "unknown" has no stored value, so its handler isn't called.
  host.replace("JsClientConfigManagerV2_AddSimpleVariation", () => {});
  const seen: unknown[] = [];
  const owner = new CNode();
  for (const name of ["news", "unknown"])
    ClientConfigManagerV2.AddSimpleVariation(name, owner, (value) => seen.push(value));
  host.advance(1);
  expect(seen).toEqual([1]);
});

it("a delivery that can't be used leaves one line in the log, and the next one counts again", () => {
  const seen: unknown[] = [];
  const owner = new CNode();
  ClientConfigManagerV2.AddSimpleVariation("support", owner, (value) => seen.push(value.link));
  ClientConfigManager.AddNamespace("old", owner, (value) => seen.push(value.link));
  // The text "null" is valid JSON, so this one fails in the handler, on reading `link` of null.
  // The next two already fail in parsing.
  variations.deliver("support", null);
  variations.deliverText("support", "<html>");
  namespaces.deliverText("old", "");
  expect(host.log.splice(0)).toEqual([
    expect.stringMatching(/^Error parsing in ClientConfigManagerV2.AddSimpleVariation: TypeError: .*link/),
    expect.stringMatching(/^Error parsing in ClientConfigManagerV2.AddSimpleVariation: SyntaxError/),
    expect.stringMatching(/^Error parsing in ClientConfigManager.AddNamespace: SyntaxError/),
  ]);
  // The unusable "<html>" is still the stored text, so reading it gives null and adds one line to
  // the log.
  expect(ClientConfigManagerV2.GetVariationData("support")).toBeNull();
  expect(host.log.splice(0)).toHaveLength(1);
  // The earlier failures haven't removed the listener.
  variations.deliver("support", { link: "a" });
  expect(seen).toEqual(["a"]);
});

it("reads init parameters; of a list one value is enough unless told otherwise", () => {
  initParams.deliver("clubs", [true, false]);
  expect(ClientConfigManager.GetInitParam("clubs")).toEqual([true, false]);
  expect(ClientConfigManager.GetInitParam("unknown")).toBeNull();
  expect(ClientConfigManager.GetInitParamAsBool("clubs")).toBe(true);
  expect(ClientConfigManager.GetInitParamAsBool("clubs", eInitParamCondition.AND)).toBe(false);
});
