import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { CGraphicsLoader } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CPopUpGame } from "#PopUp/GamePlayPopUp/CPopUpGame";

/** An in-game popup in which the player may share the result with the social network; the engine does the sharing. */
export class CFacebookShareOptionPopup extends CPopUpGame {
  constructor(typeAnim: number | CProxy, isFadeInWindow = true, feedType = engine.eShareFeedType.eSFT_winFreeSpins) {
    super(
      isInstance(typeAnim, CProxy)
        ? typeAnim
        : new OwnProxy(engine.JsFacebookShareOptionPopup(typeAnim, isFadeInWindow, feedType)),
    );
  }

  override OnClose() {
    engine.JsFacebookShareOptionPopupOnClose(this.engineHandle);
  }

  /** The layout of the picture that is shared. */
  GetShareResource(): CGraphicsLoader | null {
    return wrap(CGraphicsLoader, engine.JsFacebookShareOptionPopupGetShareResource(this.engineHandle));
  }

  /** Unlike the base, doesn't set `m_res`. */
  override LoadResource(path: string): CGraphicsLoader {
    return new CGraphicsLoader(new CProxy(engine.JsFacebookShareOptionPopupLoadResource(this.engineHandle, path)));
  }

  DisableExplicitShare() {
    engine.JsFacebookShareOptionPopupDisableExplicitShare(this.engineHandle);
  }

  AddOrRemoveShareCheckbox(res: CGraphicsLoader, _type: number, showDefaultShareBox: boolean) {
    engine.JsFacebookShareOptionPopupAddOrRemoveShareCheckbox(
      this.engineHandle,
      handleOf(res),
      _type,
      showDefaultShareBox,
    );
  }
}
