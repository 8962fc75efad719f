import { expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";
import { host } from "#headless/testing";
import {
  XPBoosterQueueTimeUpTooltip,
  XPBoosterQueueTooltip,
  XPBoosterTimeUpTooltip,
} from "#PopUp/Special/XPBoosterTooltips";

it("makes one engine tooltip, of the kind of the class that is built", () => {
  const made = [
    host.record("JsXPBoosterTimeUpTooltip"),
    host.record("JsXPBoosterQueueTooltip"),
    host.record("JsXPBoosterQueueTimeUpTooltip"),
  ];
  const { eMiddle } = engine.CursorPosition;
  const tooltips = [new XPBoosterTimeUpTooltip(), new XPBoosterQueueTooltip(), new XPBoosterQueueTimeUpTooltip()];
  expect(made).toEqual([[[eMiddle, 2]], [[eMiddle, engine.TooltipSize.eBig, 3]], [[eMiddle]]]);
  const names = ["XPBoosterTimeUpTooltip", "XPBoosterQueueTooltip", "XPBoosterQueueTimeUpTooltip"];
  expect(tooltips.map((tooltip) => tooltip.GetName())).toEqual(names);
  expect(tooltips.map((tooltip) => host.behind(tooltip).client.active)).toEqual(tooltips);

  const wrapper = new XPBoosterQueueTimeUpTooltip(new CProxy(tooltips[2]!.engineHandle));
  expect([made.flat().length, host.behind(wrapper).client.active]).toEqual([3, tooltips[2]]);
});

it("shows for its time, hides and goes", () => {
  const root = CCasinoSceneManager.Get();
  const shown = host.record("JsXPBoosterTimeUpTooltipShow");
  const tooltip = new XPBoosterQueueTimeUpTooltip();
  const handle = tooltip.engineHandle;
  const log: string[] = [];
  tooltip.SetOnHideHandler(root, () => log.push("hidden"));
  tooltip.OnDeleteHandler(root, () => log.push("deleted"));
  tooltip.Show();
  expect(shown).toEqual([[handle]]);
  host.advance(2);
  expect(log).toEqual([]);
  tooltip.Hide();
  host.advance(1);
  expect([log, tooltip.proxy]).toEqual([["hidden", "deleted"], null]);
});
