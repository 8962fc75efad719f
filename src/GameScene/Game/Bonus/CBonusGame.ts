import { CAudioPlayer } from "#CorvelFramework/CAudioPlayer";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Handle } from "#engine";
import type { BonusGameCalls } from "#engine/client";

/**
 * The base of bonus games that come with a slot machine: a game in levels, in which each choice of the player goes to
 * the server and the engine reads the answer. The machine's `CreateBonusGame` makes it.
 */
export class CBonusGame extends CSprite implements BonusGameCalls {
  constructor(value: unknown = true) {
    super(isInstance(value, CProxy) ? value : new CProxy(engine.JsBonusGame(value)));
    this.SetJsObject();
  }

  /** A bare handle: callers only ask whether there is a bonus game. */
  static Get(): Handle | null {
    return engine.JsBonusGameGet();
  }

  Init(level: number) {
    engine.JsBonusGameInit(this.engineHandle, level);
  }

  LoadLevel() {
    engine.JsBonusGameLoadLevel(this.engineHandle);
  }

  LoadSounds() {
    engine.JsBonusGameLoadSounds(this.engineHandle);
  }

  /** Sends the item that the player has chosen. */
  SendRequest(itemId: number) {
    engine.JsBonusGameSendRequest(this.engineHandle, itemId);
  }

  ParseJsonResponse(response: string) {
    engine.JsBonusGameParseJsonResponse(this.engineHandle, response);
  }

  EndOfBonusLevel() {
    engine.JsBonusGameEndOfBonusLevel(this.engineHandle);
  }

  /** What the whole bonus game has won so far, in coins; `m_currentWin` is what the last choice has won. */
  get m_win(): number {
    return engine.JsBonusGameGet_m_win(this.engineHandle);
  }

  set m_win(win: number) {
    engine.JsBonusGameSet_m_win(this.engineHandle, win);
  }

  get m_currentWin(): number {
    return engine.JsBonusGameGet_m_currentWin(this.engineHandle);
  }

  set m_currentWin(win: number) {
    engine.JsBonusGameSet_m_currentWin(this.engineHandle, win);
  }

  get m_sndBack(): CAudioPlayer | null {
    return wrap(CAudioPlayer, engine.JsBonusGameGet_m_sndBack(this.engineHandle));
  }

  set m_sndBack(sound: CAudioPlayer) {
    engine.JsBonusGameSet_m_sndBack(this.engineHandle, handleOf(sound));
  }
}
