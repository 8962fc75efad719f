import { engine } from "#engine";

/** What features ask about the running slot game. */
export const GameUtils = {
  GameIsTournament: (): boolean => engine.JsGameUtils_GameIsTournament(),
  /** Whether the game is laid out for a portrait screen. */
  GameIsVertical: (): boolean => engine.JsGameUtils_GameIsVertical(),
  GameGetIsAnyBonusGame: (): boolean => engine.JsGameUtils_GameGetIsAnyBonusGame(),
  IsGame: (): boolean => engine.JsGameUtils_IsGame(),
};
