import { CCasinoSceneManager } from "#CasinoSceneManager";
import { GetPopupScale } from "#Common/VipChat/VipChatLayoutService";
import type { VipChatWebViewManager } from "#Common/VipChat/VipChatWebViewManager";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CDirector } from "#CorvelFramework/CDirector";
import type { CNode } from "#CorvelFramework/CNode";
import { JEvent } from "#CorvelFramework/JEvent";
import { engine, type Vector } from "#engine";
import { eEVENT } from "#JEventsIds";
import type { PopUpGeometry } from "#PopUp/CPopUp";
import { CPopUpVerticalChangeOrientation } from "#PopUp/CPopUpVerticalChangeOrientation";

/** Holds the web view of the chat while the chat is open; has no art. An upright screen is turned first. */
export class VipChatPopup extends CPopUpVerticalChangeOrientation {
  isShowed = false;
  onShowEvent = new JEvent(this);

  constructor(readonly webViewManager: VipChatWebViewManager) {
    super(engine.TypeShowAnim.eNoAnim, 0.7, "", false);
    this.SetName("VipChatPopup");
    this.AddAction(
      new CActionRunEvent(this, () => {
        this.EndLoadInBackground();
        if (!this.ShouldChangeOrientation()) this.OnShow();
      }),
    );
    const root = CCasinoSceneManager.Get();
    root.SetKeyboardShowHandler(this, () => this.OnKbSizeChanged());
    root.SetKeyboardHideHandler(this, () => this.OnKbSizeChanged());
  }

  SetOnShowHandler(listener: CNode, callback: () => void) {
    this.onShowEvent.AddEventListener(listener, callback);
  }

  override OnDidChangedOrientation() {
    super.OnDidChangedOrientation();
    this.OnShow();
  }

  /** The engine may call this before the popup itself does. */
  override OnShow() {
    if (this.isShowed) return;
    this.isShowed = true;
    super.OnShow();
    if (this.webViewManager.IsReady()) this.webViewManager.AddToLayer(this.GetLayerPopUp());
    this.webViewManager.ApplyPlatformAdjustments();
    CDirector.ClearImageAndRawDataMemory();
    this.onShowEvent.RunEvent();
  }

  OnKbSizeChanged() {
    if (!this.webViewManager.IsReady()) return;
    const keyboardSize = CCasinoSceneManager.Get().GetKeyboardSize();
    this.webViewManager.HandleKeyboardResize(this.GetLayerPopUp().GetScale(), keyboardSize);
  }

  override OnBack(): boolean {
    this.OnClose();
    return true;
  }

  override OnClose() {
    super.OnClose();
    CCasinoSceneManager.Get().RunJEventWithID(eEVENT.EVENT_TOP_PANEL_CHECK_BLIK_STATUS);
  }

  /** Only scales the popup: the web view in it has its own place on the screen. */
  override ChangePopUpGeometry(_scale: Vector, _offset: Vector): PopUpGeometry {
    const { x, y } = GetPopupScale();
    return [x, y, 0, 0];
  }
}
