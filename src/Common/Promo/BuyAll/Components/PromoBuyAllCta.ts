/*
 * Connects the button and the price label in the art to the code that sells the whole promotion.
 * `init` has to run first, as it finds the layers that `setPrice` and `setEnable` work on; until
 * then both do nothing. A press is passed on through `onPressEvent`, so the owner decides what is
 * bought. `reveal` and `hide` look up their own layer at each call and don't depend on `init`.
 */
import {
  BUY_ALL_BUTTON_LAYER,
  BUY_ALL_CTA_LAYER,
  BUY_ALL_CTA_PLAYER,
  BUY_ALL_PRICE_LAYER,
  HIDE_LOOP_POINT,
  SHOW_LOOP_POINT,
} from "#Common/Promo/BuyAll/PromoBuyAllConstants";
import { playLoopPoint } from "#Common/Promo/BuyAll/Utils/AELoopPoints";
import { formatPrice } from "#Common/Promo/BuyAll/Utils/PromoBuyAllHelpers";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { JEvent } from "#CorvelFramework/JEvent";

/** The button that buys all offers of a promotion, with its price. */
export class PromoBuyAllCta {
  button: CButton | null = null;
  priceLayer: AELayer | null = null;
  priceLabel: CBMFontLabel | null = null;
  readonly onPressEvent: JEvent;

  constructor(readonly resource: CAEPlayer) {
    this.onPressEvent = new JEvent(resource);
  }

  /** Prepares the button and its price. Returns false if the art has no button. */
  init(): boolean {
    const layer = this.resource.FirstLayer(BUY_ALL_CTA_LAYER);
    const buttonLayer = layer?.FirstLayer(BUY_ALL_BUTTON_LAYER);
    this.button = buttonLayer ? AELayerSource.GetButton(buttonLayer) : null;
    // The price is looked up only after this check, so without a button there is no price label
    // either.
    if (!layer || !this.button) return false;
    this.button.SetName(BUY_ALL_BUTTON_LAYER);
    this.button.SetOnPressHandler(layer, () => this.onPressEvent.RunEvent());
    this.priceLayer = layer.FirstLayer(BUY_ALL_PRICE_LAYER);
    // Stays null when the art has no price layer; the button then works without a price.
    this.priceLabel = this.priceLayer && AELayerSource.GetBMFontLabel(this.priceLayer);
    return true;
  }

  setPrice(cost: number) {
    if (!this.priceLabel) return;
    // The layer can't be null here, because the label is only ever taken from it.
    this.priceLayer!.SetAEUpdateAndActive(true);
    this.priceLabel.SetText(formatPrice(cost));
  }

  setEnable(isEnabled: boolean) {
    this.button?.SetEnable(isEnabled);
  }

  reveal() {
    playLoopPoint(this.resource.FirstLayer(BUY_ALL_CTA_PLAYER), SHOW_LOOP_POINT);
  }

  hide() {
    playLoopPoint(this.resource.FirstLayer(BUY_ALL_CTA_PLAYER), HIDE_LOOP_POINT);
  }
}
