/*
 * Gives the client a handle on the engine's closing popup of a free spin round. The constructor
 * either has the engine make the popup or wraps the proxy of one that exists. From then on the
 * methods forward to the engine, and the object keeps no state of its own.
 */
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { CAEPlayer, CGraphicsLoader } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { FreeSpinEndPopupCalls } from "#engine/client";
import { CFacebookShareOptionPopup } from "#PopUp/GamePlayPopUp/CFacebookShareOptionPopup";

/** Shows at the end of the free spins what they have won. */
export class CPopUpEndFreespin extends CFacebookShareOptionPopup implements FreeSpinEndPopupCalls {
  /**
   * When a proxy is given, the two flags go unused, because the popup behind it has already been
   * made.
   */
  constructor(TypeShowAnim: number | CProxy, isFadeInWindow = true, startFreeSpinAfterClose = false) {
    super(
      isInstance(TypeShowAnim, CProxy)
        ? TypeShowAnim
        : new OwnProxy(engine.JsPopUpEndFreespin(TypeShowAnim, isFadeInWindow, startFreeSpinAfterClose)),
    );
  }

  override OnClose() {
    engine.JsPopUpEndFreespinOnClose(this.engineHandle);
  }

  /** Whether the engine adds the check box for sharing. */
  ShouldAddShareCheckbox(): boolean {
    return engine.JsPopUpEndFreespinShouldAddShareCheckbox(this.engineHandle);
  }

  /** Does the same as the collect button. */
  EndPressed() {
    engine.JsPopUpEndFreespinEndPressed(this.engineHandle);
  }

  override LoadResource(path: string): CGraphicsLoader {
    return new CGraphicsLoader(new CProxy(engine.JsPopUpEndFreespinLoadResource(this.engineHandle, path)));
  }

  /**
   * Makes the same engine call as `LoadResource`, but wraps the result as a player and also stores
   * it in `m_res`, which `LoadResource` here leaves alone.
   */
  override LoadResourceAE(path: string): CAEPlayer {
    const player = new CAEPlayer(new CProxy(engine.JsPopUpEndFreespinLoadResource(this.engineHandle, path)));
    this.m_res = player;
    return player;
  }
}
