import { expect, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { box, button, label, layer, num, player, sprite } from "#headless/compositions/art";
import { host } from "#headless/testing";

host.art({
  "Data/Graphics/PopUps/Gift/gift_popup": {
    size: [1334, 750],
    duration: 3,
    loopPoints: ["show", "idle", "hide"],
    events: { start_shoot: 2.5 },
    parts: [
      sprite("frame"),
      num("num_coins"),
      button("btn_ok", [player("ae_norm", { loopPoints: ["normal", "pressed"] })]),
      box("rewards", "horizontal", [layer("cell", [player("ae_item", [label("amount")])], { size: [120, 120] })]),
    ],
  },
});

test("a popup opens, fills a row of rewards, and closes when the player takes them", () => {
  const root = CCasinoSceneManager.Get();
  const rewards = [500, 20, 3];
  const log: string[] = [];

  const popup = new CAEPlayer("Data/Graphics/PopUps/Gift/gift_popup.xae");
  root.AddChild(popup);

  const row = popup.FirstLayer("rewards")!;
  while (row.GetDboxItems().length < rewards.length) row.CreateDboxItemCopy(1);
  row.DboxAlignment();
  const amounts = popup.FindFontLabels("rewards/amount", true);
  for (const [index, amount] of amounts.entries()) amount.SetText(`x${rewards[index]}`);

  const coins = popup.FirstNumLabel("num_coins")!.SetShowPoints(true);
  coins.SetOnSwitchEndHandler(popup, () => log.push(`counted ${coins.GetText()}`));
  const ok = popup.FirstButton("btn_ok")!;
  ok.SetEnable(false);

  const play = (name: string) => {
    popup.SetLoopPointByName(name, true);
    return popup.NextLoopPoint();
  };
  popup.SetOnEndLPHandler(play("show"), popup, () => {
    log.push("open");
    ok.SetEnable(true);
    coins.SwitchToNum(1500, 0.5);
  });
  popup
    .GetCompitem()!
    .GetAEEvent("start_shoot")!
    .SetOnHandler(popup, () => log.push("flight"));
  popup.SetOnEndPlay(root, () => {
    log.push("closed");
    popup.Delete();
  });
  ok.SetOnPressHandler(popup, () => play("hide"));

  expect(row.GetDboxItems().map((cell) => cell.GetPosition()[0])).toEqual([-120, 0, 120]);
  expect(popup.FindFontLabels("amount").map((amount) => amount.GetText())).toEqual(["x500", "x20", "x3"]);

  expect(host.press(ok), "not before it is open").toBe(false);
  host.advance(5);
  expect(log.splice(0)).toEqual(["open", "counted 1,500"]);
  expect(popup.GetLoopPoint()!.GetName()).toBe("idle");

  expect(host.press(popup.FirstButton("btn_ok"))).toBe(true);
  host.advance(0.6);
  expect(log).toEqual(["flight"]);
  host.advance(1);
  expect(log).toEqual(["flight", "closed"]);
  expect([popup.proxy, row.proxy, ok.proxy]).toEqual([null, null, null]);
});
