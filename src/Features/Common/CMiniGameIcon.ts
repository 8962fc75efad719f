import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** The small icon of a slot game, which the engine builds inside a node. The icon downloads the game and starts it. */
export class CMiniGameIcon extends CSprite {
  constructor(arg: CNode) {
    super(new CProxy(engine.JsMiniGameIcon(handleOf(arg))));
  }

  Setup() {
    engine.JsMiniGameIcon_Setup(this.engineHandle);
  }

  /** Hands the engine a record that describes the game, such as `{ gameId: 7 }`. */
  SetParams(params: object) {
    engine.JsMiniGameIcon_SetParams(this.engineHandle, JSON.stringify(params));
  }

  GetParams(): any {
    return JSON.parse(engine.JsMiniGameIcon_GetParams(this.engineHandle));
  }

  /** Each of these three lets the icon use a part of the screen. */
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

  /** Loads the picture of the game again. */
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
