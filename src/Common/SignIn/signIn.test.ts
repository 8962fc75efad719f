/*
 * Checks the sign-in wrappers against a headless host, whose settings play the player's answers.
 * Callbacks are given time to arrive through `host.advance` before anything is compared.
 */
import { expect, it } from "vitest";
import { AchievementsManager } from "#Common/SignIn/AchievementsManager";
import { CGooglePlayGamesManager, GooglePlayAchievement } from "#Common/SignIn/CGooglePlayGamesManager";
import { CLumbrixManager } from "#Common/SignIn/CLumbrixManager";
import { Achievements } from "#headless/player/Achievements";
import { SignIn } from "#headless/player/SignIn";
import { host } from "#headless/testing";

it("calls back when the Lumbrix popup has closed, signed in or not", () => {
  const ends: unknown[] = [];
  // The closed popup comes first, while the player is still signed out; after reason 0 they are
  // connected.
  for (const reason of [1, 0]) {
    host.get(SignIn).lumbrixCloseReason = reason;
    CLumbrixManager.LogIn(() => ends.push([CLumbrixManager.GetPopupCloseReason(), CLumbrixManager.IsConnected()]));
    host.advance(2);
  }
  expect(ends).toEqual([
    [1, false],
    [0, true],
  ]);
});

it("asks for the permission to send notifications", () => {
  const manager = AchievementsManager.Get()!;
  const answers: string[] = [];
  const ask = () => {
    manager.OnClaimPressed(
      () => answers.push("allowed"),
      () => answers.push("refused"),
    );
    host.advance(2);
  };
  // The flag is false until the first request and stays true even after a refusal.
  expect(manager.GetRemoteNotificationsRequested()).toBe(false);
  ask();
  host.get(Achievements).isAllowed = false;
  ask();
  expect(answers).toEqual(["allowed", "refused"]);
  expect(manager.GetRemoteNotificationsRequested()).toBe(true);
});

it("reports achievements only where the platform has them", () => {
  const steps = host.record("JsGooglePlayGamesManager_IncrementAchievement");
  CGooglePlayGamesManager.IncrementAchievement(GooglePlayAchievement.BIG_WIN_TIME);
  // Stands for a platform without the function: the second report must neither throw nor be
  // recorded, so `steps` keeps one entry, with the default step of 1.
  host.replace("JsGooglePlayGamesManager_IncrementAchievement", undefined);
  CGooglePlayGamesManager.IncrementAchievement(GooglePlayAchievement.BIG_WIN_TIME);
  expect(steps).toEqual([["big_win_time", 1]]);
});
