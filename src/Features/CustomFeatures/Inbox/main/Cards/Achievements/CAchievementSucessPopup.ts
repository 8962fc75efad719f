import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { CPopUp } from "#PopUp/CPopUp";

/** Says what the player has got for an achievement, or why there was nothing. */
export class CAchievementSucessPopup extends CPopUp {
  constructor(
    readonly m_success: boolean,
    readonly m_numCoins = 0,
    readonly m_failText = "",
  ) {
    super(engine.TypeShowAnim.eScaleAnim, 0.001);
    this.SetName("CAchievementSuccessPopUp");
    if (!this.ShouldPreloadResources()) this.Create();
  }

  override Create() {
    const player = new CAEPlayer("Data/Graphics/PopUps/Gifts/Inbox/Achievements/thanx_pop.xae");
    this.GetLayerPopUp().AddChild(player);
    for (const name of ["btn_ok", "btn_close"]) {
      player.FirstButton(name)?.SetOnPressHandler(this, () => this.OnClose());
    }
    if (this.m_success) this.showCoins(player);
    else this.showFailure(player);
  }

  override OnBack(): boolean {
    this.OnClose();
    return true;
  }

  /** On the web, the art has to be loaded before `Create` is called. */
  override ShouldPreloadResources(): boolean {
    return engine.OS === engine.OS_EMSCRIPTEN || engine.EMSCRIPTEN_EMULATION;
  }

  override GetDescriptionFileName(): string {
    return "popups_desc/AchievementSuccessPopUp.json";
  }

  private showCoins(player: CAEPlayer) {
    player.SetLayerActiveState("text_fail", false);
    player.FirstFontLabel("coins")?.SetText(`${this.m_numCoins} COINS`).ScaleByWidthLimit(420);
  }

  private showFailure(player: CAEPlayer) {
    player.SetLayersActiveState(["coins", "text_1"], false);
    player.FirstFontLabel("text_fail")?.SetText(this.m_failText).BreakWithDotsWL(600, 3);
    player.FirstFontLabel("head")?.SetText("ERROR!");
  }
}
