/*
 * Runs `Feature` against the headless engine through its whole life: registration, construction,
 * initialisation, events and deletion. Subclasses and callbacks write to one shared `log`, whose
 * order shows when the engine calls which hook. `start` registers a class and has the engine
 * create it, and `beforeEach` deletes what an earlier test left running. Engine functions are
 * replaced where a test needs a failure or another platform.
 */
import { beforeEach, expect, it } from "vitest";
import { engine } from "#engine";
import { Feature } from "#Features/Base/Feature";
import { FeatureManager } from "#Features/Base/FeatureManager";
import { featuresList } from "#Features/Base/featuresList";
import { FeaturesMMTools } from "#Features/Common/FeaturesMMTools";
import { ProcessingMarketing } from "#Features/Common/ProcessingMarketing";
import { Features } from "#headless/features/Features";
import { Files } from "#headless/files/Files";
import { host } from "#headless/testing";

const features = host.get(Features);
/**
 * A reference to the live list, not a copy: its length shows at any moment how many handlers are
 * subscribed.
 */
const handlers = FeaturesMMTools.Get().m_processingMarketing;
const log: unknown[] = [];
const ID = featuresList.eJF_testFeature;

class TestFeature extends Feature {
  /**
   * Set right after the base constructor returns, so it holds the handler that was created during
   * construction.
   */
  handlerAtStart = this.m_marketingHandler;

  /**
   * First runs inside the base constructor, before this class's fields exist and while
   * `m_featureId` is still 0. It may therefore use only what the base or the module provides, such
   * as `log`.
   */
  override CreateMarketingHandler(): ProcessingMarketing | null {
    log.push(`handler for ${this.m_featureId}`);
    return new ProcessingMarketing();
  }

  override GetVersionQA() {
    return "test 1.2";
  }

  override Init() {
    log.push(`init ${this.m_featureId} with ${JSON.stringify(this.m_localStorage)}`);
  }

  override OnDelete() {
    // `OnDelete` comes last in the deletion, so the handler is already unsubscribed and `proxy` is
    // null.
    log.push(`deleted, ${handlers.length} handlers, node ${this.proxy}`);
  }
}

/** Has the engine start a feature, and returns the client's object for it. */
function start<T extends Feature>(Class: new (feature: any) => T, id = 99): T {
  // Registering replaces an earlier class with the same id, so tests can reuse 99 with different
  // classes.
  Feature.RegisterFeature(id, Class);
  features.start(id);
  return features.running.get(id)!.client.active as T;
}

beforeEach(() => {
  // The ids are copied first because deleting changes the map. The log is emptied afterwards,
  // since `OnDelete` may write to it.
  for (const id of [...features.running.keys()]) features.delete(id);
  log.length = 0;
});

it("is created, initialised and deleted by the engine", () => {
  // With no class registered for the id, `CreateFeature` returns null and the engine reports
  // false.
  expect(FeatureManager.InitFeature(ID)).toBe(false);
  Feature.RegisterFeature(ID, Feature);
  Feature.RegisterFeature(ID, TestFeature);
  expect(FeatureManager.InitFeature(ID)).toBe(true);
  const feature = features.running.get(ID)!.client.active as TestFeature;
  expect([feature.handlerAtStart, feature.__version_qa]).toEqual([handlers[0], "test 1.2"]);
  feature.CreateMarketingHandlerInternal();
  // Creating a handler again unsubscribes the former one first, so the list still holds one entry
  // and not two.
  expect(handlers).toEqual([feature.m_marketingHandler]);
  feature.Delete();
  expect(log).toEqual(["handler for 0", "init 0 with {}", "handler for 0", "deleted, 0 handlers, node null"]);
  expect([feature.m_resources, feature.m_localStorage, features.running.size]).toEqual([null, null, 0]);
});

it("creates its marketing handler later when it wants to", () => {
  let create = () => {};
  class Late extends TestFeature {
    override ShouldCreateMarketingHandler(creation: () => void) {
      // Called during base construction. Returning false leaves the handler null until the stored
      // function is called.
      create = creation;
      return false;
    }
  }
  const feature = start(Late);
  expect(feature.m_marketingHandler).toBe(null);
  create();
  expect(feature.m_marketingHandler).toBe(handlers[0]);
  feature.Delete();
  // The creation function may outlive the feature. It then finds no `proxy` and creates nothing,
  // so no handler is left that nobody would remove.
  create();
  expect(handlers).toEqual([]);
});

// `[3]` is valid JSON but not a record, and `{visits` can't be parsed. In both cases the feature
// keeps its empty record and can still save over the stored value.
it.each([
  { build: "device", stored: '{"visits":3}', loaded: { visits: 3 } },
  { build: "device", stored: "[3]", loaded: {} },
  { build: "device", stored: "{visits", loaded: {} },
  { build: "web", stored: '{"visits":3}', loaded: { visits: 3 } },
  { build: "web", stored: "{visits", loaded: {} },
])("keeps small values on the $build: $stored", ({ build, stored, loaded }) => {
  // The feature looks at `engine.OS` on each read and write: on the web it uses the configuration,
  // elsewhere a file.
  if (build === "web") host.replace("OS", engine.OS_EMSCRIPTEN);
  const [file, key] = ["$js_features/local_storage/99", "Feature_99_localStorage"];
  const read = () =>
    build === "web" ? engine.JsConfigGetValue(key, engine.eConfigType.eCT_object) : host.get(Files).read(file);
  // The value must be stored before the feature starts, because it is loaded once, just before
  // `Init`.
  if (build === "web") engine.JsConfigSetObject(key, stored);
  else host.get(Files).write(file, stored);

  const feature = start(TestFeature);
  expect(log.at(-1)).toBe(`init 99 with ${JSON.stringify(loaded)}`);
  feature.SetStorageParam("level", [1]);
  expect([feature.GetStorageParam("level"), feature.GetStorageParam("none")]).toEqual([[1], undefined]);
  // The whole record is written at each change, so earlier values stay: `{"visits":3}` becomes
  // `{"visits":3,"level":[1]}`.
  expect(read()).toBe(JSON.stringify({ ...loaded, level: [1] }));
});

it("answers false when its values can't be written", () => {
  const feature = start(Feature);
  host.replace("JsFile_Write", () => false);
  expect(feature.SaveLocalStorageInternal()).toBe(false);
});

// Unlike stored values, data from the servers may be an array. Nothing sent, or text that can't be
// parsed, gives an empty record.
it.each([
  { sent: { level: 2 }, data: { level: 2 } },
  { sent: [1], data: [1] },
  { sent: undefined, data: {} },
])("gets its data from the servers: $sent", ({ sent, data }) => {
  features.initData.set(99, sent);
  expect(start(Feature).GetInitData()).toEqual(data);
  host.replace("JsFeature_GetInitData", () => "{level");
  expect(start(Feature).GetInitData()).toEqual({});
});

it("hears events, and holds the engine up with some until it has finished", () => {
  const feature = start(Feature);
  const other = start(Feature, 98);
  const finishes: (() => void)[] = [];
  feature.SubscribeOnDataEvent(5, (data) => log.push(data));
  feature.SubscribeOnDependentDataEvent(6, (data, finish) => {
    log.push(data);
    finishes.push(finish);
  });
  other.SubscribeOnDependentEvent(6, (finish) => finishes.push(finish));
  features.send(5, { level: 3 });
  // Event 6 has two subscribers, so each sending adds two entries to `finishes`: 0 and 1 for the
  // first, 2 and 3 for the second. The second sending has no data, and the callback gets
  // undefined.
  features.sendDependent(6, () => log.push("first end"), { level: 4 });
  features.sendDependent(6, () => log.push("second end"));
  expect(log.splice(0)).toEqual([{ level: 3 }, { level: 4 }, undefined]);
  for (const finish of finishes.slice(0, 2)) finish();
  expect(log.splice(0)).toEqual(["first end"]);
  feature.Delete();
  // Entries 0 and 1 do nothing when called again, and entry 2 belongs to the deleted feature and
  // no longer reaches the engine. Entry 3 alone brings the second end: a deleted feature isn't
  // waited for.
  for (const finish of finishes) finish();
  expect(log).toEqual(["second end"]);

  const last = start(Feature, 97);
  other.SubscribeOnDependentEvent(7, (finish) => {
    // `last` is deleted while the event is being handed out. It must neither be called any more
    // nor hold up the end.
    last.Delete();
    finish();
  });
  last.SubscribeOnDependentEvent(7, () => expect.unreachable());
  features.sendDependent(7, () => log.push("third end"));
  expect(log.at(-1)).toBe("third end");

  other.SubscribeOnDependentEvent(8, () => {
    throw new Error("broken");
  });
  // The callback throws before it can finish, so the feature finishes in its place. The error
  // isn't lost: the host counts one failure.
  features.sendDependent(8, () => log.push("fourth end"));
  expect([log.at(-1), host.takeFailures().length]).toEqual(["fourth end", 1]);

  // Calls back at once with a text instead of a number, so the TypeError comes straight out of the
  // subscription.
  host.replace("JsFeature_SubscribeOnDependentEvent", (_feature, _id, callback) => callback("7" as never));
  expect(() => other.SubscribeOnDependentEvent(6, () => {})).toThrow(
    "SubscribeOnDependentEvent : Incorrect format of finishCallbackId = string",
  );
});

it("can be looked up when it has made itself known", () => {
  expect(Feature.GetProfileFeature()).toBe(null);
  const profile = start(Feature);
  Feature.AddInstantedFeature(featuresList.eJF_Profiler, start(Feature, 98));
  // Adding under the same id replaces the earlier feature. Starting a feature alone doesn't make
  // it known, as the null above shows.
  Feature.AddInstantedFeature(featuresList.eJF_Profiler, profile);
  expect(Feature.GetProfileFeature()).toBe(profile);
  Feature.RemoveInstantedFeatureById(featuresList.eJF_Profiler);
  expect(Feature.GetProfileFeature()).toBe(null);
});

it("is told when other features come and go", () => {
  class Watching extends Feature {
    override FeatureManagerUpdated() {
      log.push("updated");
    }
  }
  start(Watching);
  // Lets the notice of the feature's own creation pass before the log is emptied. The two that
  // follow belong to feature 98, one for its creation and one for its deletion.
  host.frame();
  log.length = 0;
  start(Feature, 98).Delete();
  host.frame();
  expect(log).toEqual(["updated", "updated"]);
});
