import { CSprite } from "#CorvelFramework/CSprite";
import { wrap } from "#CorvelFramework/Utils/handles";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";
import { CBottomPanel } from "#Lobby/CBottomPanel";
import { CIconsPanel } from "#Lobby/CIconsPanel";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    lobby?: CLobby | null;
  }
}

/** The screen of game icons. It may stay below an open game: then `GetIsRunningGame` returns true. */
export class CLobby extends CSprite {
  m_bottomPanel: CBottomPanel | null = null;
  m_iconsPanel: CIconsPanel | null = null;

  /** Returns null while the engine has no lobby, and a new wrapper after the lobby has been rebuilt. */
  static Get(): CLobby | null {
    return keptUntilDeleted("lobby", CLobby, () => wrap(CLobby, engine.JsLobby_Get()), engine.global_objects);
  }

  IsLoaded(): boolean {
    return engine.JsLobby_IsLoaded(this.engineHandle);
  }

  /** Whether a game is open over the lobby. */
  GetIsRunningGame(): boolean {
    return engine.JsLobby_GetIsRunningGame(this.engineHandle);
  }

  GetBottomPanel(): CBottomPanel | null {
    this.m_bottomPanel ??= wrap(CBottomPanel, engine.JsLobby_GetBottomPanel(this.engineHandle));
    return this.m_bottomPanel;
  }

  GetIconsPanel(): CIconsPanel | null {
    this.m_iconsPanel ??= wrap(CIconsPanel, engine.JsLobby_GetIconsPanel(this.engineHandle));
    return this.m_iconsPanel;
  }

  /** Draws the lobby into a picture, without the top panel. */
  AddToFBOExceptTopPanel() {
    engine.JsLobby_AddToFBOExceptTopPanel(this.engineHandle);
  }

  RemoveFBO() {
    engine.JsLobby_RemoveFBO(this.engineHandle);
  }
}
