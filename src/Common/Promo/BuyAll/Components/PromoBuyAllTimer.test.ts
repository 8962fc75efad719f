/*
 * Checks the text of the timer and the states it passes through, on a small made-up scene with the
 * labels and players the timer looks up by name. The clock of the test host is advanced by hand,
 * so what `restart` shows at once can be told apart from what comes with time.
 */
import { expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { PromoBuyAllTimer } from "#Common/Promo/BuyAll/Components/PromoBuyAllTimer";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { label, player } from "#headless/compositions/art";
import { host } from "#headless/testing";

host.art({
  "Data/timer": {
    parts: [
      label("tlpo_timer_regular"),
      player("ae_red_timer", { loopPoints: ["0", "1", "2"], duration: 9 }),
      player("ae_timer_state", { loopPoints: ["regular", "red", "ended"] }),
    ],
  },
});

const DAY = 86_400;
const now = () => CCommon.Get().GetServerTime();

function open() {
  const resource = new CAEPlayer("Data/timer.xae");
  CCasinoSceneManager.Get().AddChild(resource);
  const timer = new PromoBuyAllTimer(resource);
  let ends = 0;
  timer.onTimesUpHandler.AddEventListener(resource, () => ends++);
  const state = () => resource.FirstAEPlayer("ae_timer_state")!.GetLoopPoint()!.GetName();
  // `ends` is handed out as a function, since a plain number would stay at the 0 it had when
  // `open` returned.
  return { timer, resource, state, ends: () => ends };
}

test.each([
  [90_061, "25h 1m"],
  [3600, "1h 0m"],
  [3599, "59m 59s"],
  [59.7, "0m 59s"],
  [-5, "0m 0s"],
])("%d seconds are %s", (seconds, text) => {
  const { timer } = open();
  timer.updateText(seconds);
  expect(timer.timerRegular.GetText()).toBe(text);
});

it("shows the state of the new cycle at once, and turns red as the last day begins", () => {
  const { timer, state, resource, ends } = open();
  // A finish time in the past completes inside `restart`, so no time has to pass before the state
  // and the event are checked.
  timer.restart(now() - 1);
  expect([state(), ends()]).toEqual(["ended", 1]);
  timer.restart(0);
  expect([state(), timer.isRunning]).toEqual(["ended", false]);
  timer.restart(now() + 100);
  expect(state()).toBe("red");
  timer.restart(now() + DAY + 3);
  expect(state()).toBe("regular");
  host.advance(5.5);
  expect([state(), resource.FirstAEPlayer("ae_red_timer")!.GetLoopPointIndex()]).toEqual(["red", 0]);
  host.advance(2);
  expect(resource.FirstAEPlayer("ae_red_timer")!.GetLoopPointIndex()).toBe(1);
  timer.restart(now() + 2);
  // The end comes after 2 seconds; the rest gives the state player time to move from red to ended.
  host.advance(4.5);
  expect([state(), ends()]).toEqual(["ended", 2]);
});
