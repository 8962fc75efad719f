import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { CNode } from "#CorvelFramework/CNode";
import { OwnProxy } from "#CorvelFramework/CProxy";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";
import type { MicroWidgetCalls } from "#engine/client";

/** A small widget of the engine's, which shows one composition of a feature. Features derive from it. */
export class CMicroWidget extends CNode implements MicroWidgetCalls {
  constructor() {
    super(new OwnProxy(engine.JsMicroWidget()));
  }

  LoadView(_playerPath: string, _replaceExsit = false) {
    engine.JsMicroWidget_LoadView(this.engineHandle, _playerPath, _replaceExsit);
  }

  UnloadView(): unknown {
    return engine.JsMicroWidget_UnloadView(this.engineHandle);
  }

  /** Called by the engine. */
  UnloadViewInternal(): unknown {
    return this.UnloadView();
  }

  GetView(): CAEPlayer | null {
    return wrap(CAEPlayer, engine.JsMicroWidget_GetView(this.engineHandle));
  }

  Show() {
    engine.JsMicroWidget_Show(this.engineHandle);
  }

  Hide() {
    engine.JsMicroWidget_Hide(this.engineHandle);
  }

  /** Whether the screen is upright; always false on the web, except with the interface of phones. */
  IsInVerticalGame(): boolean {
    if (engine.OS === engine.OS_EMSCRIPTEN && !CCommon.UseMobileUi()) return false;
    const scenes = CCasinoSceneManager.Get();
    return Boolean(scenes.proxy?.Get()) && !scenes.IsLandscapeOrientation();
  }

  // Called by the engine. Overrides return how many seconds their animation takes.

  AnimationShow(): number {
    return 0;
  }

  AnimationHide(): number {
    return 0;
  }
}
