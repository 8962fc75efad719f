import { CSprite } from "#CorvelFramework/CSprite";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { WidgetComponent } from "#Features/Common/Widget/Components/WidgetComponent";

/** The feature's logo: a composition or, without one, a picture. */
export class LogoWidgetComponent extends WidgetComponent {
  phIcon: AELayer | null = null;

  /** The name of the model's field that holds the path of the picture. */
  get iconPath(): string {
    return "logo.iconPath";
  }

  get playerPath(): string {
    return "logo.playerPath";
  }

  override initContent() {
    this.setIcon();
  }

  setIcon() {
    this.phIcon = this.findConfiguredPart("phIcon", (player, name) => player.FirstLayer(name));
    if (!this.phIcon) return;
    const { ET_AEPlayer, ET_Sprite } = engine.ETtype;
    const playerPath = this.model.getField(this.playerPath);
    const player = playerPath ? CAEPlayer.Create(playerPath) : null;
    if (player) this.phIcon.ChangeSource(player, ET_AEPlayer);
    else this.phIcon.ChangeSource(new CSprite(this.model.getField(this.iconPath)), ET_Sprite);
  }
}
