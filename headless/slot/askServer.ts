/*
 * Runs one exchange with the game server as a step of a flow: the request is sent, the flow is
 * held until either outcome is reported, and the game then turns the text into game information.
 */
import { Action, EngineRequest } from "../network/EngineRequest";
import type { EngineGame } from "./EngineGame";
import type { Wait } from "./Flow";
import { ADDRESS, type GameInfo, type PlayRequest } from "./protocol";

/** Sends a command of the machine to the game server. Returns the game information in the answer, or null. */
export function* askServer(
  game: EngineGame,
  command: PlayRequest["command"],
  bet = 0,
): Generator<Wait, GameInfo | null> {
  const { machine, spin, world } = game;
  // A token goes along only during free spins; SlotServer refuses one that isn't its running
  // bonus's.
  const bonusToken = spin.isFreeSpin ? spin.freeSpinCode : "";
  const body: PlayRequest = { command, gameId: machine.gameId, bet, bonusToken };
  const settings = { action: Action.eRA_POST, postServer: ADDRESS, url: JSON.stringify(body) };
  const request = Object.assign(new EngineRequest(world), settings);
  let isAnswered = false;
  const answer = () => {
    isAnswered = true;
  };
  request.setResponder("success", game, answer);
  // A failed request must end the wait too, or the flow would hang here.
  request.setResponder("error", game, answer);
  request.send();
  yield () => isAnswered;
  return game.receive(request.response ?? "");
}
