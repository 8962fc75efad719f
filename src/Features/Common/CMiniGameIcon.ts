import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** The small icon of a slot game, which the engine builds inside a node: it downloads the game and starts it. */
export class CMiniGameIcon extends CSprite {
  constructor(arg: CNode) {
    super(new CProxy(engine.JsMiniGameIcon(handleOf(arg))));
  }

  Setup() {
    engine.JsMiniGameIcon_Setup(this.engineHandle);
  }

  /** The engine says what belongs into the record. */
  SetParams(params: object) {
    engine.JsMiniGameIcon_SetParams(this.engineHandle, JSON.stringify(params));
  }

  GetParams(): any {
    return JSON.parse(engine.JsMiniGameIcon_GetParams(this.engineHandle));
  }

  // Parts of a screen that serve the icon

  SetSneakpeekPlayer(player: CAEPlayer | null) {
    if (player) engine.JsMiniGameIcon_SetSneakpeekPlayer(this.engineHandle, handleOf(player));
  }

  SetDownloadPlayer(player: CAEPlayer | null) {
    if (player) engine.JsMiniGameIcon_SetDownloadPlayer(this.engineHandle, handleOf(player));
  }

  SetExternalPlayButton(btn: CButton | null) {
    if (btn) engine.JsMiniGameIcon_SetExternalPlayButton(this.engineHandle, handleOf(btn));
  }

  GetResources(): CAEPlayer | null {
    return wrap(CAEPlayer, engine.JsMiniGameIcon_GetResources(this.engineHandle));
  }

  IsIconDownloaded(): boolean {
    return engine.JsMiniGameIcon_IsIconDownloaded(this.engineHandle);
  }

  /** Shows the game's picture as it is now. */
  ChangeGameImage() {
    engine.JsMiniGameIcon_ChangeGameImage(this.engineHandle);
  }

  HideSneakPeek() {
    engine.JsMiniGameIcon_HideSneakPeek(this.engineHandle);
  }

  GoToGame() {
    engine.JsMiniGameIcon_GoToGame(this.engineHandle);
  }

  PlayGame() {
    engine.JsMiniGameIcon_PlayGame(this.engineHandle);
  }

  SetOnGameIsReadyHandler(obj: CNode, callback: () => void) {
    engine.JsMiniGameIcon_OnGameIsReadyHandler(this.engineHandle, handleOf(obj), callback);
  }

  SetOnIconLoadedHandler(obj: CNode, callback: () => void) {
    engine.JsMiniGameIcon_OnIconLoadedHandler(this.engineHandle, handleOf(obj), callback);
  }
}
