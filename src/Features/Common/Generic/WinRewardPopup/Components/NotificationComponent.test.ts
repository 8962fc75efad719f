/*
 * Runs the notification on made-up art and a clock that the tests move by hand. `show` creates and
 * initializes one, and the tests then look at its player and at what is left after it has gone.
 */
import { expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { NotificationComponent } from "#Features/Common/Generic/WinRewardPopup/Components/NotificationComponent";
import { layer } from "#headless/compositions/art";
import { host } from "#headless/testing";

host.art({
  "Data/toaster": { loopPoints: { hold: 0.5, gone: 0.9 }, duration: 1, parts: [layer("ph_icon")] },
  "Data/icon": {},
});

function show(notificationPath: string) {
  const params = { waitingTime: 2, notificationPath, iconPlaceholderName: "ph_icon", iconPath: "Data/icon.xae" };
  const notice = new NotificationComponent(params, [0.5, 0.5]);
  notice.init();
  return notice;
}

it("stands in the corner of the screen, then leaves by itself", () => {
  const { resource } = show("Data/toaster.xae");
  const screen = CCasinoSceneManager.Get().GetScreenSize();
  expect([resource!.GetPosition(), resource!.GetScale(), resource!.FindAEPlayers("*").length]).toEqual([
    screen,
    [0.5, 0.5],
    1,
  ]);
  // At 1.9 seconds the wait of 2 isn't over, so the art still rests at 0.5. At 2.6 the remaining
  // half second of it has played, too.
  host.advance(1.9);
  expect(resource!.GetCurrentTime()).toBe(0.5);
  host.advance(0.7);
  expect(resource!.proxy).toBeNull();
});

it("shows nothing without its art, and goes when it is told to", () => {
  expect([show("").resource, show("Data/missing.xae").resource]).toEqual([null, null]);
  const notice = show("Data/toaster.xae");
  const { resource } = notice;
  notice.delete();
  // The second call checks that deleting twice does no harm.
  notice.delete();
  expect([notice.resource, resource!.proxy]).toEqual([null, null]);
});
