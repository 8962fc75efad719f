import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import { CWheel } from "#Lobby/CWheel";

/** The bar at the bottom of the lobby, with the bonus wheel, the gift counter and places for widgets. */
export class CBottomPanel extends CSprite {
  constructor(arg?: CProxy) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsBottomPanel()));
  }

  ChangePanelForSubscription() {
    engine.JsBottomPanel_ChangePanelForSubscription(this.engineHandle);
  }

  /** The art of the mobile layout. */
  GetBottomPanelPlayer(): CAEPlayer {
    return new CAEPlayer(new CProxy(engine.JsBottomPanel_GetBottomPanelPlayer(this.engineHandle)));
  }

  /** The art of the desktop layout. */
  GetDeskBottomPanelPlayer(): CAEPlayer {
    return new CAEPlayer(new CProxy(engine.JsBottomPanel_GetDeskBottomPanelPlayer(this.engineHandle)));
  }

  OnCollectGift() {
    engine.JsBottomPanel_OnCollectGift(this.engineHandle);
  }

  AddGiftCounterForNode(node: CNode) {
    engine.JsBottomPanel_AddGiftCounterForNode(this.engineHandle, handleOf(node));
  }

  GetWheel(): CWheel | null {
    return wrap(CWheel, engine.JsBottomPanel_GetWheel(this.engineHandle));
  }
}
