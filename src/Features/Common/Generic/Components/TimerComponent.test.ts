/*
 * Tests the countdown by moving the clock of the host instead of waiting. `start` makes a timer
 * that ends a given number of seconds from the present server time and counts its end events in
 * `ends`. Looks are checked through the times of players: the loop points `regular`, `red` and
 * `ended` lie at 0, 1 and 2. Some checks count the subscribers of the shared `GlobalTimer`, which
 * has to drop the timer when it completes or its art is deleted.
 */
import { afterEach, beforeEach, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { GlobalTimer } from "#Common/Utils/GlobalTimer";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { TimerComponent } from "#Features/Common/Generic/Components/TimerComponent";
import { label, layer, player } from "#headless/compositions/art";
import { host } from "#headless/testing";

const DAY = 86400;
const HOUR = 3600;
const steps = Array.from({ length: 9 }, (_, index) => `${index}`);
host.art({
  bare: {},
  timer: {
    loopPoints: ["show", "hide"],
    parts: [
      label("timer_regular"),
      label("timer_red"),
      player("ae_red_timer", { loopPoints: steps }),
      player("ae_timer_state", { loopPoints: ["regular", "red", "ended"] }),
      layer("shooting_target", [], { position: [30, 40] }),
    ],
  },
});

let art: CAEPlayer;
let ends: number;

beforeEach(() => {
  art = new CAEPlayer("timer");
  CCasinoSceneManager.Get().AddChild(art);
  ends = 0;
});

// The shared timer outlives a test, so the art is deleted to end its subscription; otherwise later
// counts of subscribers would include old timers.
afterEach(() => SAFE_DELETE_NODE(art));

/** Starts a timer with that many seconds left. */
function start(seconds: number): TimerComponent {
  const timer = new TimerComponent(art, CCommon.Get().GetServerTime() + seconds);
  timer.onTimesUpHandler.AddEventListener(art, () => ends++);
  timer.start();
  return timer;
}

// Whole days are written from exactly seven days up. One second less, 604799, is cut and not
// rounded to `6d 23h`, and an end that has passed reads `00s`.
it.each([
  [8 * DAY, "8 Days"],
  [7 * DAY, "7 Days"],
  [7 * DAY - 1, "6d 23h"],
  [HOUR, "1h 00m"],
  [59, "59s"],
  [0.4, "00s"],
  [-5, "00s"],
])("writes %d seconds as %s", (seconds, text) => {
  // The text is there before any tick, because `start` makes the first update itself.
  const timer = start(seconds);
  expect([timer.timerRegular.GetText(), timer.timerRed.GetText()]).toEqual([text, text]);
});

it("turns red on the last day, moves every five seconds, and tells once that the time is up", () => {
  // Half a second more than a day, so the update in `start` returns before the last-day part and a
  // later tick crosses the limit.
  const timer = start(DAY + 0.5);
  const state = art.FirstAEPlayer("ae_timer_state")!;
  expect(timer.lastDayRotationTime).toBe(-1);
  timer.start();
  expect(GlobalTimer.Get().subscribers.size).toBe(1);
  host.advance(2.1);
  expect([state.GetCurrentTime(), timer.redTimerPlayer.GetCurrentTime()]).toEqual([1, 0]);
  // About 13 seconds have now passed, which has room for two steps of five seconds but not for
  // three.
  host.advance(11);
  expect(timer.redTimerPlayer.GetCurrentTime()).toBe(2);
  timer.stop();
  // `endDate` is read when `start` subscribes, so it has to change before the new start.
  timer.endDate = CCommon.Get().GetServerTime() + 2;
  timer.start();
  host.advance(3.2);
  // The countdown is over, but the stretch from `red` to `ended` is still playing and the event
  // waits for its end.
  expect([ends, state.GetCurrentTime()]).toEqual([0, expect.closeTo(1.2, 0)]);
  host.advance(5);
  expect([ends, state.GetCurrentTime(), GlobalTimer.Get().subscribers.size]).toEqual([1, 2, 0]);
});

it("tells that the time is up also when its art has nothing to show it with", () => {
  art.Delete();
  art = new CAEPlayer("bare");
  CCasinoSceneManager.Get().AddChild(art);
  // With no labels the text is skipped, and with no state player `onTimerComplete` calls `onEnded`
  // at once.
  start(2);
  host.advance(3);
  expect(ends).toBe(1);
});

it("counts the five seconds from its own last step", () => {
  const timer = start(HOUR);
  const last = timer.lastDayRotationTime;
  // A direct call, free of ticks. 4.6 seconds are less than 5 - 0.2 = 4.8, so nothing moves; 4.99
  // are enough, and the next five seconds count from there.
  timer.lastDayRotation(last - 4.6);
  expect(timer.lastDayRotationTime).toBe(last);
  timer.lastDayRotation(last - 4.99);
  expect(timer.lastDayRotationTime).toBe(last - 4.99);
});

it("stops with its art, and knows where flights to it end", () => {
  const timer = start(HOUR);
  expect(timer.shootingPosition).toEqual(art.FirstLayer("shooting_target")!.GetGlobalFromLocalCoord([30, 40]));
  art.Delete();
  expect(GlobalTimer.Get().subscribers.size).toBe(0);
});
