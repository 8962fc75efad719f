import { expect, it } from "vitest";
import { AsyncMessage } from "#Common/AsyncMessage";
import { CCustomOperations } from "#Common/CCustomOperations";
import { EnvelopeManager } from "#Common/EnvelopeManager";
import { JourneyManager } from "#Common/JourneyManager";
import { CMetaitemsManager, sMetaitem } from "#Common/MetaItems/CMetaitemsManager";
import { Reconnector } from "#Common/Reconnector";
import { CNode } from "#CorvelFramework/CNode";
import { CCollectibleFeatureDelegate } from "#Features/Collectibles/CCollectibleFeatureDelegate";
import { CollectibleFeatures } from "#headless/collectibles/CollectibleFeatures";
import { MetaItems } from "#headless/collectibles/MetaItems";
import { Envelopes } from "#headless/player/Envelopes";
import { Journey } from "#headless/player/Journey";
import { host } from "#headless/testing";

it("counts all envelopes, or those that can be claimed", () => {
  host.get(Envelopes).envelopes = [{ isClaimable: true }, { isClaimable: false }];
  expect([true, false].map((claimable) => EnvelopeManager.Get().GetNumEnvelopes(claimable))).toEqual([1, 2]);
});

it("starts a failing exchange again until the attempts are used up", () => {
  const table = { FAILED: { errorId: 7, severity: 3, description: "failed", domain: "Test" } };
  const reported = host.record("JsReconnector_TryReconnect");
  const succeeded = host.record("JsReconnector_SuccessConnect");
  let sent = 0;
  const reconnector = Reconnector.Create({ attempts: 2, delay: 5 }, new CNode(), () => {
    sent++;
  });
  const fail = () => reconnector.TryReconnect(table, "FAILED", "no answer");
  expect(fail()).toBe(true);
  host.advance(4);
  expect(sent).toBe(0);
  host.advance(2);
  expect([sent, fail(), fail()]).toEqual([1, true, false]);
  expect(reported[0]?.slice(1)).toEqual([7, 3, "failed", "Test", "no answer"]);
  reconnector.SuccessConnect(table, "FAILED", "back");
  expect(succeeded[0]?.slice(1)).toEqual([7, 3, "failed", "Test", "back", true]);
  expect(fail()).toBe(true);
});

it.each([
  [Reconnector, "Reconnector"],
  [AsyncMessage, "AsyncMessage"],
])("%o wraps what the engine made", (Class, name) => {
  expect(() => new Class(new CNode() as never, {})).toThrow(
    `Cannot construct ${name} instance from not appropriate arg type. No implementation!`,
  );
});

it("brings journey messages to living subscribers, who consume them", () => {
  const node = new CNode();
  const payloads: unknown[] = [];
  JourneyManager.Subscribe(node, (message) => {
    payloads.push(message.payload);
    message.Consume();
  });
  expect(host.get(Journey).deliver({ step: 1 }).isDeleted).toBe(true);
  node.Delete();
  expect(host.get(Journey).deliver({ step: 2 }).isDeleted).toBe(false);
  expect(payloads).toEqual([{ step: 1 }]);
});

it("a meta item is active when the engine knows its feature type, or when that feature runs", () => {
  host.get(MetaItems).knownFeatureTypes.add(1);
  class Running extends CCollectibleFeatureDelegate {
    override IsFeatureActiveForExternal() {
      return true;
    }
  }
  CCollectibleFeatureDelegate.RegisterCollectibleDelegate(2, Running);
  host.get(CollectibleFeatures).start(2);
  expect([1, 2, 3].map((type) => new sMetaitem(type, 0, 1).IsActive())).toEqual([true, true, false]);
  expect(CMetaitemsManager.Get().CreateItem(1, 2, 3)).toBeNull();
});

it("starts custom operations one at a time, the allowed one with the highest priority first", () => {
  const node = new CNode();
  const added = host.record("JsCustomOperations_Add");
  const starts: string[] = [];
  const start = (name: string) => () => starts.push(name);
  CCustomOperations.Add(1, "low", 1, node, start("low"));
  CCustomOperations.Add(1, "high", 5);
  CCustomOperations.Add(1, "held", 9, node);
  CCustomOperations.Add(2, "other", 0, node, start("other"));
  expect(added.map((args) => args.length)).toEqual([5, 3, 5, 5]);
  expect([CCustomOperations.HasHandler(1, "high"), CCustomOperations.HasHandler(1, "low")]).toEqual([false, true]);
  CCustomOperations.SetHandler(1, "high", node, start("high"));
  for (const name of ["low", "high"]) CCustomOperations.AllowStart(1, name);
  expect(starts).toEqual([]);
  host.frame();
  expect(starts).toEqual(["high"]);
  expect([true, false].map((inQueue) => CCustomOperations.HasOperation(1, "high", inQueue))).toEqual([false, true]);
  CCustomOperations.ForceStart(2, "other");
  CCustomOperations.Remove(1, "high");
  host.frame();
  expect(starts).toEqual(["high", "other", "low"]);
});
