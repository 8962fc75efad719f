import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { CPopUp } from "#PopUp/CPopUp";

/** Says that the account could not be connected, and offers help. */
export class CLumbrixCancelPopup extends CPopUp {
  constructor() {
    super(engine.TypeShowAnim.eScaleAnim, 0.001);
    this.SetName("CLumbrixCancelPopup");
    if (!this.ShouldPreloadResources()) this.Create();
  }

  override Create() {
    const player = new CAEPlayer("Data/Graphics/PopUps/Gifts/Inbox/Achievements/popup_cancel_connect.xae");
    this.GetLayerPopUp().AddChild(player);
    player.FirstButton("btn_support")?.SetOnPressHandler(this, () => this.OnSupport());
    for (const name of ["btn_close", "btn_got"]) {
      player.FirstButton(name)?.SetOnPressHandler(this, () => this.OnClose());
    }
  }

  OnSupport() {
    CCasinoSceneManager.Get().OpenContactUsSupport();
  }

  override OnBack(): boolean {
    this.OnClose();
    return true;
  }
}
