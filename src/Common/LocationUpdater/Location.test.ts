/*
 * Plays through the ways in which the player comes to and leaves each location, and checks what an
 * updater knows and what it reports. The two differ in time: `updater.data` changes at once, while
 * the listeners are called only after `host.advance`. The root, the tracker, the screen and the
 * machines are shared by the tests, so each group puts its own state back before every test.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { Location } from "#Common/LocationUpdater/Location";
import { LocationSimple } from "#Common/LocationUpdater/Location/LocationSimple";
import type { LocationData } from "#Common/LocationUpdater/LocationData";
import { LocationId } from "#Common/LocationUpdater/LocationIds";
import { CNode } from "#CorvelFramework/CNode";
import { engine, type Handle } from "#engine";
import { CGame } from "#GameScene/CGame";
import { MainScreen } from "#headless/lobby/MainScreen";
import { PromoSequence } from "#headless/promotions/PromoSequence";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { host } from "#headless/testing";

const { Lobby, Game, BonusGame, TournamentGame, Inbox } = LocationId;
const root = CCasinoSceneManager.Get();
const tracker = Location.Get();
const screen = host.get(MainScreen);
const machines = host.get(SlotMachines);

/** Makes a node that tracks locations, and records what its updater reports. An earlier listener always fails. */
function follower(...ids: number[]) {
  const owner = new CNode();
  root.AddChild(owner);
  const updater = tracker.getOrMakeLocationUpdater(owner);
  const told: [now: number[], came: number[], went: number[]][] = [];
  // Registered first, so that each entry in `told` also shows that a listener that throws doesn't
  // keep the event from the next one.
  updater.onEventChanged.AddEventListener(owner, () => {
    throw new Error("broken");
  });
  // Copies the lists, so that later changes to the data can't alter what was recorded.
  updater.onEventChanged.AddEventListener(owner, ({ locationIds, in: came, out }: LocationData) =>
    told.push([[...locationIds], [...came.locationIds], [...out.locationIds]]),
  );
  updater.track(ids);
  return { owner, updater, told };
}

describe("a location that is switched from outside", () => {
  const manager = tracker.getLocationManager();
  const inbox = () => manager.getLocation(Inbox)!;

  beforeEach(() => {
    // The old location has to go first, because `addLocation` refuses an id that is taken. The new
    // one starts with the status `Out`.
    manager.removeLocation(Inbox);
    manager.addLocation(root, new LocationSimple(Inbox));
  });

  it("is reported a little later, with all that came before the first delivery", () => {
    const { told } = follower(Inbox);
    Location.In(root, Inbox);
    Location.In(root, Inbox);
    Location.Out(root, Inbox);
    expect(told).toEqual([]);
    host.advance(1);
    // Three changes lead to two deliveries. The first has the coming and the going together, with
    // the inbox once in each list though `In` was called twice; the second has nothing left to
    // tell.
    expect(told).toEqual([
      [[], [Inbox], [Inbox]],
      [[], [], []],
    ]);
  });

  it("is taken over silently by who begins to track it, and stays with who stops", () => {
    Location.In(root, Inbox);
    // The inbox is given twice but tracked once.
    const { updater, told } = follower(Game, Inbox, Inbox);
    expect([updater.data.locationIds, updater.locationsTracking]).toEqual([[Inbox], [Game, Inbox]]);
    updater.unTrack([Game, Inbox]);
    // The updater no longer tracks the inbox and misses this change, so its data below still has
    // the old state.
    Location.Out(root, Inbox);
    host.advance(1);
    expect([updater.data.is(Inbox), updater.isTracked(Game), told]).toEqual([true, false, []]);
    // `any` returns the first id that matches, or `Undefined`, and not a boolean.
    expect([updater.data.any([Lobby, Inbox]), updater.data.any([Lobby])]).toEqual([Inbox, LocationId.Undefined]);
    // Tracking again asks the location for its state, which drops the outdated inbox.
    updater.track([Inbox]);
    expect(updater.data.is(Inbox)).toBe(false);
  });

  it("is told to the nodes that are still there", () => {
    const gone = follower(Inbox);
    const { told } = follower(Inbox);
    expect(tracker.getOrMakeLocationUpdater(gone.owner)).toBe(gone.updater);
    const deleted = host.record("JsNodeDelete");
    gone.owner.Delete();
    expect(deleted).toHaveLength(1);
    Location.In(root, Inbox);
    host.advance(1);
    // The root never asked for an updater, and `getIfExistLocationUpdater` doesn't make one.
    expect([gone.told, told.length, tracker.getIfExistLocationUpdater(root)]).toEqual([[], 1, null]);
  });

  it("keeps its id until it is deleted", () => {
    const second = new LocationSimple(Inbox);
    expect([manager.addLocation(root, second), second.proxy]).toEqual([false, null]);
    // Deletes the node directly, without `removeLocation`; the id must become free this way too.
    inbox().Delete();
    expect(manager.getLocation(Inbox)).toBeNull();
    // No location has the id now, so this call does nothing and must not throw.
    Location.In(root, Inbox);
    expect(manager.addLocation(root, new LocationSimple(Inbox))).toBe(true);
  });
});

describe("the player", () => {
  beforeEach(() => {
    machines.close();
    screen.lobby?.delete();
    // Lets the reports that still wait run out before the next test begins.
    host.advance(1);
  });

  it("is in the lobby after the popups of the start-up, until he chooses a game", () => {
    const { told } = follower(Lobby);
    const sequence = host.get(PromoSequence);
    // No lobby exists yet, so the end of the sequence must not count as coming to it.
    sequence.raise(engine.EVENT_PROMO_SEQUENCE_FINISHED);
    host.advance(1);
    expect(told).toEqual([]);

    const lobby = screen.buildLobby();
    host.frame();
    // A new follower gets the lobby from `isActive` as soon as it is loaded, while the first one
    // is told only when the sequence ends.
    expect(follower(Lobby).updater.data.locationIds).toEqual([Lobby]);
    sequence.raise(engine.EVENT_PROMO_SEQUENCE_FINISHED);
    // Has no effect: the lobby follows its own events and ignores `change`.
    Location.Out(root, Lobby);
    host.advance(1);
    expect(told).toEqual([[[Lobby], [Lobby], []]]);
    const { handlerCount } = lobby;
    sequence.raise(engine.EVENT_PROMO_SEQUENCE_FINISHED);
    // The same lobby must not get the handlers a second time when another sequence ends.
    expect(lobby.handlerCount).toBe(handlerCount);
    lobby.openGame();
    lobby.delete();
    host.advance(1);
    // Choosing a game and deleting the lobby both mean `Out`, but the player leaves only once.
    expect(told.slice(1)).toEqual([[[], [], [Lobby]]]);
  });

  it("has left the lobby when he chooses a game before its popups are over", () => {
    const lobby = screen.buildLobby();
    host.frame();
    const { updater } = follower(Lobby);
    expect(updater.data.is(Lobby)).toBe(true);
    lobby.openGame();
    expect(updater.data.is(Lobby)).toBe(false);
    host.advance(1);
    // The sequence ends while a game runs, which must not bring the player back to the lobby.
    host.get(PromoSequence).raise(engine.EVENT_PROMO_SEQUENCE_FINISHED);
    expect(updater.data.is(Lobby)).toBe(false);
  });

  it.each([
    ["a game", false, [Game]],
    ["a tournament", true, [Game, TournamentGame]],
  ])("is in %s from its start to its end", (_kind, isTournament, places) => {
    const { updater, told } = follower(Game, TournamentGame, BonusGame);
    machines.open({ isTournament });
    host.advance(1);
    expect(updater.data.locationIds).toEqual(places);
    expect(follower(Game, TournamentGame).updater.data.locationIds).toEqual(places);
    machines.close();
    host.advance(1);
    // Joins the lists of all deliveries, so it doesn't matter whether the places are left in one
    // report or in several.
    expect([updater.data.locationIds, told.flatMap(([, , went]) => went)]).toEqual([[], places]);
  });

  it("stays in the game that runs when the one before goes late", () => {
    const { updater } = follower(Game);
    machines.open();
    host.advance(1);
    const before = CGame.Get()!;
    const scene = machines.scene!;
    machines.scene = null;
    machines.open();
    host.advance(1);
    expect([CGame.Get()?.IsEqual(before), updater.data.is(Game)]).toEqual([false, true]);
    // The first game is deleted after the second has started. `onEndOfPlayAt` then finds another
    // active game and holds the `Out` back.
    scene.delete();
    expect(updater.data.is(Game)).toBe(true);
  });

  it("is in a bonus game whenever one runs, whatever event tells of it", () => {
    const { updater, told } = follower(BonusGame);
    const game = machines.open();
    host.advance(1);
    let isBonus = true;
    // Reads the variable at each call, so the test starts or ends the bonus by an assignment.
    host.replace("JsGameGetIsAnyBonusGame", () => isBonus);
    game.raise(engine.EVENT_GAME_POPUP_CLOSED);
    game.raise(engine.EVENT_GAME_START_FREE_SPINS);
    host.advance(1);
    // Both events find the bonus running, but the player has come only once.
    expect(told).toEqual([[[BonusGame], [BonusGame], []]]);
    isBonus = false;
    game.raise(engine.EVENT_GAME_FREE_SPIN_END_POPUP_CLOSED);
    expect(updater.data.locationIds).toEqual([]);
    isBonus = true;
    // The event sounds like an end, yet the state says that a bonus runs, and the state decides.
    game.raise(engine.EVENT_GAME_JACKPOT_COMPLETED);
    expect(updater.data.is(BonusGame)).toBe(true);
    // An engine may still return the game that is being deleted.
    host.replace("JsGame_Get", () => game as unknown as Handle);
    machines.close();
    // The updater from before hears `Out` because the current game is still the deleted one; the
    // new follower relies on the `IsDelete` check in `isActive`.
    expect([updater, follower(BonusGame).updater].map(({ data }) => data.is(BonusGame))).toEqual([false, false]);
  });

  it("is nowhere when the ready event comes without a game", () => {
    const { told } = follower(Game, TournamentGame, BonusGame);
    // `CGame.Get` finds no game here, so the handlers of all three locations must return early.
    root.RunEventWithID(engine.EVENT_ON_GAME_READY);
    host.advance(1);
    expect(told).toEqual([]);
  });
});
