/*
 * Fills up to three labels of an offer's art from the purchase count and the limit in the
 * promotion's data. `init` works out the texts, and `fillLabel` writes each one or hides its
 * layer.
 */
import type { PromoData } from "#Common/Promo/PromoData";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { fillPlaceholder } from "#CorvelFramework/GUI/fillPlaceholder";

/**
 * Says how often an offer can still be bought, if it has a limit. The labels are "tlpo_purchases_current",
 * "tlpo_purchases_left" and "tlpo_purchases_total".
 */
export class PromoOfferPurchasesCountComponent {
  constructor(
    readonly resource: CAEPlayer,
    readonly data: PromoData,
  ) {}

  get purchaseCurrentName(): string {
    return "tlpo_purchases_current";
  }

  get purchaseLeftName(): string {
    return "tlpo_purchases_left";
  }

  get purchaseTotalName(): string {
    return "tlpo_purchases_total";
  }

  init() {
    const [count, max] = [this.#currentPurchaseCount, this.#maxPurchaseCount];
    // The purchase now on offer is count + 1, capped at the limit. With 1 of 3 bought the texts
    // are "2/3", "2" and "3"; with 3 of 3 they are "3/3", "0" and "3".
    this.fillLabel(this.purchaseCurrentName, `${Math.min(count + 1, max)}/${max}`);
    this.fillLabel(this.purchaseLeftName, String(max - count));
    this.fillLabel(this.purchaseTotalName, String(max));
  }

  fillLabel(labelName: string, text: string) {
    const layer = this.resource.FirstLayer(labelName);
    if (!layer) return;
    // A limit of zero, which is also the fallback without offer data, means there is nothing to
    // count, so the layer disappears.
    if (this.#maxPurchaseCount <= 0) layer.SetAEUpdateAndActive(false);
    else fillPlaceholder(AELayerSource.GetBMFontLabel(layer), "[value]", text);
  }

  get #currentPurchaseCount(): number {
    return this.data.offerData?.currentPurchaseCount ?? 0;
  }

  get #maxPurchaseCount(): number {
    return this.data.offerData?.maxPurchaseCount ?? 0;
  }
}
