/*
 * Sends deep links through the manager and compares what the handlers recorded. The tests cover
 * the three states, a link kept for later, a handler that throws and deletes a neighbour, and an
 * action with and without a handler.
 */
import { expect, it } from "vitest";
import { CDeepLinkManager, type DeepLink } from "#Common/CDeepLinkManager";
import { CDeeplinkController, eDeeplinkControllerState } from "#Features/Common/CDeeplinkController";
import { Environment } from "#headless/environment/Environment";
import { host } from "#headless/testing";

const { disabled, delayed, enabled } = eDeeplinkControllerState;
const run = (ac: string, dt?: Record<string, unknown>) => {
  CDeepLinkManager.Get().SetJson({ ac, dt });
  host.frame();
};

it("keeps a deep link until the feature is ready for it", () => {
  const opened: DeepLink[] = [];
  const controller = new CDeeplinkController();
  controller.AddLink("shop");
  run("shop", { tab: 1 });
  controller.SetState(delayed);
  run("shop", { tab: 2 });
  run("album");
  // Enabling another controller launches the kept link while this one is still delayed, so this
  // one must keep it again instead of losing it.
  const other = new CDeeplinkController();
  other.SetState(enabled);
  host.frame();
  expect([opened, controller.m_data]).toEqual([[], { ac: "shop", dt: { tab: 2 } }]);

  controller.AddHandler("shop", (deeplink) => opened.push(deeplink));
  // `AddLink` must leave an existing handler alone; if it reset it to null, nothing would open
  // below.
  controller.AddLink("shop");
  controller.SetState(enabled);
  host.frame();
  expect([opened.splice(0), controller.m_data]).toEqual([[{ ac: "shop", dt: { tab: 2 } }], null]);
  // The link has been consumed, so enabling again must not run it a second time.
  controller.SetState(disabled);
  controller.SetState(enabled);
  host.frame();
  expect(opened).toEqual([]);

  run("shop");
  expect(opened).toHaveLength(1);
  controller.Delete();
  run("shop");
  expect(opened).toHaveLength(1);
});

it("runs in all controllers that have the action, also after a failure, but not in one that another has deleted", () => {
  const opened: number[] = [];
  const controllers = [0, 1, 2].map((index) => {
    const controller = new CDeeplinkController();
    controller.AddHandler("wheel", () => {
      opened.push(index);
      if (index > 0) return;
      // Controller 1 loses its proxy while the same link is being handed out, so it skips the
      // link; controller 2 must still run although this handler throws.
      controllers[1]!.Delete();
      throw new Error("broken");
    });
    controller.SetState(enabled);
    return controller;
  });
  // This text isn't JSON, and must add nothing to the recorded 0 and 2.
  host.call("FeaturesMMTools", "Internal_DoDeepLink", "<html>");
  run("wheel");
  expect(opened).toEqual([0, 2]);
});

it("takes a deep link from the engine, with a handler or without", () => {
  const reports = host.record("JsSendYwtErrorExtended");
  const controller = new CDeeplinkController();
  const { opened } = host.get(Environment);
  controller.SetState(enabled);
  run("url", { lnk: "https://one.example" });
  controller.AddDeeplinkHandler("url", () => opened.push("by the feature"));
  run("url", { lnk: "https://two.example" });
  // The action stays known with a null handler, so the controller consumes the third link: it is
  // reported once and not opened.
  controller.RemoveDeeplinkHandler("url");
  run("url", { lnk: "https://three.example" });
  expect(opened).toEqual(["https://one.example", "by the feature"]);
  expect(reports.map(([id, , , domain, text]) => [id, domain, text])).toEqual([
    [1700, "DeepLink", "CDeeplinkController > doesn't have handler for deeplink: url"],
  ]);
});
