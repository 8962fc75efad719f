import { CAEPlayer, FeatureWidget } from "#PublicInterface";

/** Shows how many gifts the player has got, and lets them collect the one of today. */
export class GiftWidget extends FeatureWidget {
  readonly m_art: CAEPlayer;

  constructor(path: string, onPressed: () => void) {
    super(true);
    this.m_art = new CAEPlayer(path);
    this.AddChild(this.m_art);
    this.m_art.FirstButton("btn_collect")?.SetOnPressHandler(this, onPressed);
  }

  Show(gifts: number, hasGift: boolean) {
    this.m_art.FirstFontLabel("gifts")?.SetText(String(gifts));
    this.m_art.FirstButton("btn_collect")?.SetEnable(hasGift);
  }
}
