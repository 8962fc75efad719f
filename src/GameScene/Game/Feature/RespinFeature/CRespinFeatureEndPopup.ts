import { type CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { engine } from "#engine";
import { CFacebookShareOptionPopup } from "#PopUp/GamePlayPopUp/CFacebookShareOptionPopup";

/** Shows what the engine's respin feature has won. */
export class CRespinFeatureEndPopup extends CFacebookShareOptionPopup {
  /** `arg` is null for a new popup of the feature, the proxy of a popup, or the animation type of a plain popup. */
  constructor(
    arg: CProxy | number | null = null,
    isFadeInWindow = true,
    feedType = engine.eShareFeedType.eSFT_winFreeSpins,
  ) {
    super(arg ?? new OwnProxy(engine.JsRespinEndPopup()), isFadeInWindow, feedType);
    // Games look the node up by the name under which they know the class.
    if (this.constructor === CRespinFeatureEndPopup) this.SetName("CRespinEndPopup");
  }

  LoadResourceWithWin(pahtRes: string, win: number) {
    engine.JsRespinEndPopupLoadResourceWithWin(this.engineHandle, pahtRes, win);
  }

  override OnClose() {
    engine.JsRespinEndPopup_OnClose(this.engineHandle);
  }

  SetFinalWinValue(win: number) {
    engine.JsRespinEndPopup_SetFinalWinValue(this.engineHandle, win);
  }
}
