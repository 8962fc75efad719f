import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CPopUpVerticalChangeOrientation } from "#PopUp/CPopUpVerticalChangeOrientation";

/** The engine's friends popup. `type` is one of the engine's `EFriendsPopupType`. */
export class CFriendPopup extends CPopUpVerticalChangeOrientation {
  constructor(arg: CProxy | null = null) {
    super(isInstance(arg, CProxy) ? arg : new OwnProxy(engine.JsFriendPopup()));
  }

  static Get(): CFriendPopup | null {
    return wrap(CFriendPopup, engine.JsFriendPopupGet());
  }

  /** The engine makes the popup when there is none, so callers use the result without a test. */
  static GetInstance(): CFriendPopup | null {
    return wrap(CFriendPopup, engine.JsFriendPopupGetInstance());
  }

  /** Shows the popup once the player has allowed the client to see their friends. */
  CheckPermissionsAndShow(type: number) {
    engine.JsFriendPopupCheckPermissionsAndShow(this.engineHandle, type);
  }

  Show(type: number) {
    engine.JsFriendPopupShow(this.engineHandle, type);
  }
}
