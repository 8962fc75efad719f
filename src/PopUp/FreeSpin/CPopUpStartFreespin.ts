/*
 * Controls the engine's popup that stands between winning free spins and playing them. The
 * constructor makes that popup or wraps an existing one, and the accessors read and write the
 * engine's own values on each use, so nothing is cached here that could go stale.
 */
import { CAction } from "#CorvelFramework/Actions/CAction";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { CAEPlayer, CGraphicsLoader } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CFacebookShareOptionPopup } from "#PopUp/GamePlayPopUp/CFacebookShareOptionPopup";

/** Announces free spins and starts them. */
export class CPopUpStartFreespin extends CFacebookShareOptionPopup {
  /**
   * `startFreeSpinAfterClose` is true by default here, but false in `CPopUpEndFreespin`. With a
   * proxy, both flags are ignored.
   */
  constructor(TypeShowAnim: number | CProxy, isFadeInWindow = true, startFreeSpinAfterClose = true) {
    super(
      isInstance(TypeShowAnim, CProxy)
        ? TypeShowAnim
        : new OwnProxy(engine.JsPopUpStartFreespin(TypeShowAnim, isFadeInWindow, startFreeSpinAfterClose)),
    );
  }

  /** Does the same as the start button. */
  StartPressed() {
    engine.JsPopUpStartFreespinStartPressed(this.engineHandle);
  }

  override LoadResource(path: string): CGraphicsLoader {
    return new CGraphicsLoader(new CProxy(engine.JsPopUpStartFreespinLoadResource(this.engineHandle, path)));
  }

  /**
   * Differs from `LoadResource` in the wrapper and in setting `m_res`; the engine call is the
   * same.
   */
  override LoadResourceAE(path: string): CAEPlayer {
    const player = new CAEPlayer(new CProxy(engine.JsPopUpStartFreespinLoadResource(this.engineHandle, path)));
    this.m_res = player;
    return player;
  }

  /** Whether the popup closes by itself during auto-spin. */
  get m_autoSpinsActiveClose(): boolean {
    return engine.JsPopUpStartFreespinGet_autoSpinsActiveClose(this.engineHandle);
  }

  /**
   * Set this before the popup is queued: when it is true, the wait already exists shortly after
   * the popup is shown.
   */
  set m_autoSpinsActiveClose(value: boolean) {
    engine.JsPopUpStartFreespinSet_autoSpinsActiveClose(this.engineHandle, value);
  }

  get m_startFreeSpinAfterClose(): boolean {
    return engine.JsPopUpStartFreespinGet_startFreeSpinAfterClose(this.engineHandle);
  }

  set m_startFreeSpinAfterClose(value: boolean) {
    engine.JsPopUpStartFreespinSet_startFreeSpinAfterClose(this.engineHandle, value);
  }

  /** The wait before the popup closes by itself. */
  get m_timeToCloseAction(): CAction | null {
    // Null as long as no wait is set, for instance on a popup that has not been shown.
    return wrap(CAction, engine.JsPopUpStartFreespinGet_timeToCloseAction(this.engineHandle));
  }

  set m_timeToCloseAction(action: CAction | null) {
    engine.JsPopUpStartFreespinSet_timeToCloseAction(this.engineHandle, handleOrNull(action));
  }
}
