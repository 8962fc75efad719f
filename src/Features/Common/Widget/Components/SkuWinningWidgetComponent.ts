import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { showPicture } from "#CorvelFramework/GraphicsLoader/showPicture";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import {
  type BalanceProps,
  SkuBalanceWidgetComponent,
} from "#Features/Common/Widget/Components/SkuBalanceWidgetComponent";
import { valueText } from "#Features/Common/Widget/Components/valueText";

interface WinningProps extends BalanceProps {
  winAmountFormat?: string;
}

/** Shows a win and then adds it to the shown balance, once: later changes of the balance aren't shown. */
export class SkuWinningWidgetComponent extends SkuBalanceWidgetComponent<WinningProps> {
  txtSkuAmount: CBMFontLabel | null = null;
  skuPhs: AELayer[] = [];

  override initLayers() {
    super.initLayers();
    this.txtSkuAmount = this.findConfiguredPart("txtSkuAmount", (player, name) => player.FirstFontLabel(name));
    this.skuPhs = this.findConfiguredPart("phSku", (player, name) => player.FindLayers(name)) ?? [];
  }

  override initContent() {
    const { amount, iconPath, winningAmountToAdd } = this.model.getField("skuBalance");
    this.setWinAmount(winningAmountToAdd);
    this.updateBalance(Math.max(0, amount - winningAmountToAdd), true);
    this.updateAnimated(amount);
    this.setSkuIcon(iconPath);
  }

  override subscribe() {}

  /** Adds the win to the shown balance when the animation comes to its event `win`; without that event, at once. */
  updateAnimated(amount: number) {
    const event = this.getChangeEvent(this.config.root.events!.win!);
    if (event) this.applyAtTimelineEvent(event, () => this.updateBalance(amount));
    else this.updateBalance(amount);
  }

  setWinAmount(value: number) {
    this.txtSkuAmount?.SetText(valueText(value, this.props?.winAmountFormat));
  }

  override setSkuIcon(path: string) {
    for (const place of this.skuPhs) showPicture(place, path);
  }
}
