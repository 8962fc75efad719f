/*
 * Drives the ribbon manager with engine events against a scripted server, and checks the list as
 * JSON text, the completion events and the error reports. The manager and the listener are shared
 * by all tests, so the counter and the server are reset before each one.
 */
import { beforeEach, expect, it, test } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { engine } from "#engine";
import { MainScreen } from "#headless/lobby/MainScreen";
import { Server } from "#headless/network/Server";
import { host } from "#headless/testing";
import { CRibbonManager } from "#Lobby/Ribbon/CRibbonManager";

const root = CCasinoSceneManager.Get();
const server = host.get(Server);
const manager = CRibbonManager.Get();
let announced = 0;
root.AddHandlerForEvent(engine.EVENT_RIBBON_MANAGER_SYNC_COMPLETE, root, () => announced++);

beforeEach(() => {
  server.reset();
  announced = 0;
});

const sync = () => {
  root.RunEventWithID(engine.EVENT_RIBBON_MANAGER_SYNC_START);
  host.advance(1);
};

it("fetches the ribbons when the engine asks, and has none until the next answer", () => {
  expect(engine.global_objects.exports?.ribbonManager?.GetRibbons()).toBe("[]");
  server.answer("GET", "/ribbon", { json: [{ gameId: 5 }] });
  sync();
  expect([announced, CRibbonManager.GetRibbons()]).toEqual([1, '[{"gameId":5}]']);
  // Starting again drops the old list at once. The server still has its answer, so advancing the
  // time completes a second sync and brings the count to 2.
  root.RunEventWithID(engine.EVENT_RIBBON_MANAGER_SYNC_START);
  expect(CRibbonManager.GetRibbons()).toBe("[]");
  host.advance(1);
  expect(announced).toBe(2);
});

it("puts the ribbons on the icons of a new lobby", () => {
  server.answer("GET", "/ribbon", { json: [{ gameId: 5 }] });
  // No sync is started by hand: building the lobby is enough for the ribbons to arrive.
  const lobby = host.get(MainScreen).buildLobby();
  host.advance(1);
  expect(lobby.iconsPanel.ribbons).toEqual([{ gameId: 5 }]);
  lobby.delete();
});

// The last two columns are the completion count and the error ids. The list ends as "[]" in every
// case, so only these columns tell an empty list from a failure.
test.each([
  ["an empty list is an answer", { json: [] }, 1, []],
  ["an empty answer is none", { text: "" }, 0, [11302]],
  ["the text of a failure is none", { text: "error" }, 0, [11302]],
  ["0 is none", { json: 0 }, 0, [11302]],
  ["a request that fails is not reported", { failure: "timeout" as const }, 0, []],
])("%s", (_what, answer, announcements, errors) => {
  const sent = host.record("JsSendYwtErrorExtended");
  server.answer("GET", "/ribbon", answer);
  sync();
  expect([announced, CRibbonManager.GetRibbons()]).toEqual([announcements, "[]"]);
  expect(sent.map(([id]) => id)).toEqual(errors);
});

it("reports a request that is not valid", () => {
  const sent = host.record("JsSendYwtErrorExtended");
  // Calling the handler directly with null yields 11301, unlike the 11302 of unusable answers.
  manager.OnSyncComplete(null);
  const description = "Ribbon Manager sync request not complete";
  expect(sent).toEqual([[11301, 4, `${description}.`, "Ribbon Manager", description]]);
});
