/*
 * Runs slot machines on the headless host and checks the scene, its popups and its bonus games
 * through the public wrappers. A machine is opened before each test and closed after it, and a
 * test moves time on with advance or frame. The server's side is scripted first: SlotServer gives
 * the results of spins, and the answer at CHOICE_ADDRESS decides how a bonus game goes on. The
 * registered Game then makes a Chests, which a test drives through SendRequest before it compares
 * levels, wins and balance.
 */
import { afterEach, beforeEach, expect, it } from "vitest";
import { CNode } from "#CorvelFramework/CNode";
import { CSoundOAL } from "#CorvelFramework/CSoundOAL";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";
import { CGameScene } from "#GameScene/CGameScene";
import { CBonusGame } from "#GameScene/Game/Bonus/CBonusGame";
import { Server } from "#headless/network/Server";
import { PlayerAccount } from "#headless/player/PlayerAccount";
import { PopupQueue } from "#headless/popups/PopupQueue";
import { CHOICE_ADDRESS, type ChoiceAnswer } from "#headless/slot/protocol";
import { SlotMachines } from "#headless/slot/SlotMachines";
import { SlotServer } from "#headless/slot/SlotServer";
import { host } from "#headless/testing";
import { CPopUp } from "#PopUp/CPopUp";

/** A chest in each level; the player opens them one after another. */
class Chests extends CBonusGame {
  levels: number[] = [];

  override Init(level: number) {
    super.Init(level);
    // Recorded after the base class has set the level up, so the list shows the order in which
    // levels were started.
    this.levels.push(level);
  }
}

class Game extends CGame {
  chests: Chests | null = null;

  override CreatePopUpStartBonus() {
    const popup = super.CreatePopUpStartBonus();
    // Closes the start popup by itself after a delay of 1, so that the bonus game begins without
    // any input from the test.
    host.world.later(() => popup.OnClose(), 1);
    return popup;
  }
  override CreateBonusGame() {
    this.chests = new Chests();
    return this.chests;
  }
}
// Has to run before the first machine is opened, since tests cast CGame.Get() to Game and read its
// chests.
CGame.RegisterGameEngine(1, Game);

const machines = host.get(SlotMachines);
const player = host.get(PlayerAccount);

beforeEach(() => {
  machines.open();
  host.advance(0.5);
});
afterEach(() => machines.close());

it("is there while a machine is open", () => {
  const scene = CGameScene.Get();
  expect(scene).not.toBeNull();
  expect(CGameScene.Get()).toBe(scene);
  let during: unknown;
  // The variable starts as undefined, so the null expected below also proves that the handler ran,
  // with Get already empty at that moment.
  scene!.SetOnDeleteHandler(new CNode(), () => {
    during = CGameScene.Get();
  });
  machines.close();
  expect([during, CGameScene.Get(), scene!.proxy]).toEqual([null, null, null]);
  machines.open();
  expect(CGameScene.Get()).not.toBe(scene);
});

it("shows popups over the paused machine, and takes them along when it goes", () => {
  const popup = new CPopUp();
  CGameScene.AddPopUpGame(popup);
  host.advance(0.5);
  expect([host.get(PopupQueue).top, CGame.Get()!.GetPause()]).toEqual([host.behind(popup), true]);
  machines.close();
  expect(popup.proxy).toBeNull();
});

it("runs a bonus game between two spins, level by level, and pays what it has won", () => {
  // Each request takes the next answer: 100 ends level 0, 0 leaves level 1 open, and 50 ends the
  // game, which makes 150.
  const answers: ChoiceAnswer[] = [{ win: 100, end: "level" }, { win: 0 }, { win: 50, end: "game" }];
  host.get(Server).answer("POST", CHOICE_ADDRESS, () => ({ json: answers.shift() }));
  host.get(SlotServer).results.push({ bonus: { id: 7, bonusToken: "chests", bet: 500, init: { spinsAmount: 0 } } });
  const game = CGame.Get() as Game;
  const isPlayed: boolean[] = [];
  for (const event of [
    engine.EVENT_GAME_POPUP_OPEN,
    engine.EVENT_GAME_POPUP_CLOSED,
    engine.EVENT_GAME_END_BONUS_GAME,
  ]) {
    game.AddHandlerForEvent(event, game, () => isPlayed.push(game.GetIsAnyBonusGame()));
  }
  game.SpinStart();
  host.advance(4);
  const { chests } = game;
  expect(CGameScene.Get()!.GetBonusGame()).toBe(chests!.engineHandle);
  expect([game.GetIsAnyBonusGame(), game.GetSpin().GetSpinCompleted()]).toEqual([true, false]);

  // Read after the spin has started and its cost is settled, so the difference below is the bonus
  // win alone.
  const balance = player.balance;
  chests!.SendRequest(3);
  host.frame();
  expect([chests!.levels, chests!.m_currentWin, chests!.m_win]).toEqual([[0, 1], 100, 100]);
  for (const item of [1, 2]) {
    chests!.SendRequest(item);
    host.frame();
  }
  expect([player.balance - balance, chests!.proxy, CBonusGame.Get()]).toEqual([150, null, null]);
  host.advance(0.5);
  expect([game.GetSpin().GetSpinCompleted(), game.GetSpin().GetSpinData().bonusId]).toEqual([true, -1]);
  // One entry for each event in the order of firing: no bonus game when the start popup opens, one
  // once it has closed, none at the end.
  expect(isPlayed).toEqual([false, true, false]);
});

it("goes back to the free spins in whose midst a bonus game was won", () => {
  host.get(Server).answer("POST", CHOICE_ADDRESS, { json: { win: 50, end: "game" } });
  const bonus = { id: 7, bonusToken: "chests", bet: 500, init: { spinsAmount: 0 } };
  // The first spin wins two free spins, and the first of those also wins the bonus game; 10 + 50 +
  // 20 gives the 80 expected below.
  host.get(SlotServer).results.push({ freeSpins: 2 }, { win: 10, bonus }, { win: 20 });
  const game = CGame.Get() as Game;
  const { balance } = player;
  game.SpinStart();
  host.advance(10);
  expect([game.GetIsFreeSpin(), game.GetBonusCode()]).toEqual([true, "chests"]);
  game.chests!.SendRequest(1);
  host.advance(15);
  host.get(PopupQueue).closeAll();
  host.advance(1);
  expect([game.GetIsFreeSpin(), game.GetSpin().GetSpinCompleted()]).toEqual([false, true]);
  expect([player.balance, player.serverBalance]).toEqual(Array(2).fill(balance - 1500 + 80));
});

it("goes on with a bonus game that was left, before the reels can be spun", () => {
  host.get(Server).answer("POST", CHOICE_ADDRESS, { json: { win: 50, end: "game" } });
  // Level 1 was already finished with 100 won, so Init runs with 0 first and then with 2.
  const answer: ChoiceAnswer = { win: 100, end: "level", level: 1 };
  const bonus = { id: 7, bonusToken: "chests", bet: 500, init: { spinsAmount: 0 }, answer };
  host.get(SlotServer).opening = { bonusGameRestore: bonus };
  const machine = machines.open();
  host.advance(0.5);
  host.get(SlotServer).opening = {};
  const { chests } = CGame.Get() as Game;
  expect([chests!.levels, chests!.m_win, machine.panel!.pressSpin()]).toEqual([[0, 2], 100, false]);
  chests!.SendRequest(1);
  host.advance(0.5);
  expect([CGameScene.Get()!.GetBonusGame(), machine.panel!.isLocked]).toEqual([null, false]);
});

it("has background music once a bonus game brings some", () => {
  const bonusGame = new CBonusGame();
  expect(bonusGame.m_sndBack).toBeNull();
  bonusGame.m_sndBack = new CSoundOAL("chests.mp3");
  expect(bonusGame.m_sndBack?.engineHandle).toBeDefined();
});
