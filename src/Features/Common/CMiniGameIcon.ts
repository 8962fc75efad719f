import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** The small icon of a slot game, which the engine builds inside a node: it downloads the game and starts it. */
export class CMiniGameIcon extends CSprite {
  constructor(arg: CNode) {
    super(new CProxy(engine.JsMiniGameIcon(arg.handle)));
  }

  Setup() {
    engine.JsMiniGameIcon_Setup(this.handle);
  }

  /** The engine says what belongs into the record. */
  SetParams(params: object) {
    engine.JsMiniGameIcon_SetParams(this.handle, JSON.stringify(params));
  }

  GetParams(): any {
    return JSON.parse(engine.JsMiniGameIcon_GetParams(this.handle));
  }

  // Parts of a screen that serve the icon

  SetSneakpeekPlayer(player: CAEPlayer | null) {
    if (player) engine.JsMiniGameIcon_SetSneakpeekPlayer(this.handle, player.handle);
  }

  SetDownloadPlayer(player: CAEPlayer | null) {
    if (player) engine.JsMiniGameIcon_SetDownloadPlayer(this.handle, player.handle);
  }

  SetExternalPlayButton(btn: CButton | null) {
    if (btn) engine.JsMiniGameIcon_SetExternalPlayButton(this.handle, btn.handle);
  }

  GetResources(): CAEPlayer | null {
    return wrap(CAEPlayer, engine.JsMiniGameIcon_GetResources(this.handle));
  }

  IsIconDownloaded(): boolean {
    return engine.JsMiniGameIcon_IsIconDownloaded(this.handle);
  }

  /** Shows the game's picture as it is now. */
  ChangeGameImage() {
    engine.JsMiniGameIcon_ChangeGameImage(this.handle);
  }

  HideSneakPeek() {
    engine.JsMiniGameIcon_HideSneakPeek(this.handle);
  }

  GoToGame() {
    engine.JsMiniGameIcon_GoToGame(this.handle);
  }

  PlayGame() {
    engine.JsMiniGameIcon_PlayGame(this.handle);
  }

  SetOnGameIsReadyHandler(obj: CNode, callback: () => void) {
    engine.JsMiniGameIcon_OnGameIsReadyHandler(this.handle, obj.handle, callback);
  }

  SetOnIconLoadedHandler(obj: CNode, callback: () => void) {
    engine.JsMiniGameIcon_OnIconLoadedHandler(this.handle, obj.handle, callback);
  }
}
