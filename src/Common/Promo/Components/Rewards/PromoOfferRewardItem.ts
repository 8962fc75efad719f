import type { AdditionalAsset } from "#Common/Purchases/PurchaseAdditional";
import { IconSize, IconSizeDimension } from "#Common/SkuHandler/SkuAssetConstants";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { fillPlaceholder } from "#CorvelFramework/GUI/fillPlaceholder";
import { readJson } from "#CorvelFramework/Utils/readJson";
import type { Vector } from "#engine";
import { RewardItem } from "#Features/Common/MetaItem/RewardItem";

/** Which text of the reward the value label shows: the art has a label for the long one or for the short one. */
export const PromoOfferRewardTextState = Object.freeze({ Original: 0, Alternative: 1 } as const);

const PLACEHOLDER = "{description}";

/** One reward of an offer in a layer of the promotion's art: its icon, value, description and discount. */
export class PromoOfferRewardItem extends RewardItem {
  override _iconPlaceholderName = "icon";
  /** Shows the value. */
  label: CBMFontLabel | null = null;
  /** The text that the art has in the label. */
  labelTemplateText = "";
  textState: number = PromoOfferRewardTextState.Original;

  get longValueName(): string {
    return "valuelong";
  }

  get shortValueName(): string {
    return "valueshort";
  }

  get descriptionName(): string {
    return "description";
  }

  get badgeName(): string {
    return "badge";
  }

  override get startGlobalPosition(): Vector {
    return this.label?.GetGlobalFromLocalCoord(this.label.GetPosition()) ?? [0, 0];
  }

  override initWithLayer(
    layer: AELayer,
    resolved: SkuAssetResolveData,
    name: string,
    additionalAssets: readonly AdditionalAsset[] | null = null,
    useAlternativeText = false,
  ) {
    super.initWithLayer(layer, resolved, name, additionalAssets, useAlternativeText);
    this.checkDescription();
    this.checkDiscountBadge();
  }

  /** Only marks the reward as hidden: it stays in sight, as the art of promotions has no animation for this. */
  override hide(_bpName = "hide") {
    this.isHidded = true;
  }

  // The icon

  override _createIcon() {
    const placeholder = this.resource?.FirstLayer(this.iconPlaceholderName);
    const scale = placeholder ? this.fitToSizeAndGetScale(placeholder.GetSize()) : 1;
    super._createIcon();
    this._icon?.SetScale([scale, scale]);
    this.headerLayer?.setScale([scale, scale]);
  }

  /** Takes the best picture for the place; returns its scale. Rewards of marketing handlers have only a small one. */
  fitToSizeAndGetScale([width, height]: Vector): number {
    const data = this._data!;
    const resolution = this.normalizeToPowerOfTwo(width, height);
    if (data.getIconPath(resolution)) data.resolution = resolution;
    const isMiddle = data.resolution === IconSize.Middle;
    return Math.min(width, height) / (isMiddle ? IconSizeDimension.Middle : IconSizeDimension.Small);
  }

  normalizeToPowerOfTwo(width: number, height: number): string {
    return Math.min(width, height) <= IconSizeDimension.Small ? IconSize.Small : IconSize.Middle;
  }

  // The value

  override _checkFontLabel() {
    this.checkLabel(this.longValueName, PromoOfferRewardTextState.Original);
    this.checkLabel(this.shortValueName, PromoOfferRewardTextState.Alternative);
  }

  /** Shows the value in the label of this name, unless an earlier call has found a label. */
  checkLabel(layerName: string, textState: number) {
    if (this.label) return;
    const layer = this.resource?.FirstLayer(layerName);
    this.label = layer ? AELayerSource.GetBMFontLabel(layer) : null;
    if (!this.label) return;
    this.labelTemplateText = this.label.GetText();
    this.textState = textState;
    this.updateLabelText(this.labelTemplateText);
  }

  updateLabelText(text: string) {
    const { iconText, iconTextAlternative } = this._data!;
    const value = this.textState === PromoOfferRewardTextState.Original ? iconText : iconTextAlternative;
    this.label?.SetText(text.replace("{value}", () => value));
  }

  override updateFontLabels(amount: number, time = 1, callback: (() => void) | null = null) {
    if (!this.label) return;
    const show = (shown: number) => this.updateFontLabelsText(shown, callback);
    this.shownAmountCount.start(this.resource!, this.amount, amount, time, show);
  }

  override updateFontLabelsText(amount: number, callback: (() => void) | null = null) {
    if (!this.label) return;
    this._data!.amount = amount;
    this._data!.changeIconTextByTemplate();
    this.updateLabelText(this.labelTemplateText);
    this.checkDescription();
    callback?.();
  }

  // The description

  /** Shows the description in a label of its own, or else with the value. */
  checkDescription() {
    const description = this.template?.getDescription() || this._data!.description?.tlpoDescription || "";
    const layer = this.resource?.FirstLayer(this.descriptionName);
    if (!layer || !this.label) return this.checkDescriptionInLabel(this.label, description);
    const text = this.getDescriptionByTextCase(description, layer.GetComment());
    const own = AELayerSource.GetBMFontLabel(layer);
    this.checkDescriptionInLabel(own ?? this.label, text);
    if (own) this.checkDescriptionInLabel(this.label, "");
  }

  /** `comment` is that of the layer in the art: `{"textCase": "upper"}` or `"lower"`. */
  getDescriptionByTextCase(description: string, comment: string): string {
    const textCase = readJson(comment)?.textCase;
    if (textCase === "upper") return description.toUpperCase();
    return textCase === "lower" ? description.toLowerCase() : description;
  }

  checkDescriptionInLabel(label: CBMFontLabel | null, value: string) {
    fillPlaceholder(label, PLACEHOLDER, value);
    fillPlaceholder(label, PLACEHOLDER.toUpperCase(), value);
  }

  // The discount

  checkDiscountBadge() {
    const badge = this.resource?.FirstLayer(this.badgeName);
    if (!badge) return;
    const percentage = this._data!.skuData?.coinsSalePercentage;
    const layer = badge.FirstLayer("badgevalue");
    const label = layer && AELayerSource.GetBMFontLabel(layer);
    if (percentage && label) fillPlaceholder(label, "{value}", percentage);
    else badge.SetAEUpdateAndActive(false);
  }

  // What the art of promotions has no parts for

  override _activateState() {}

  override _checkNumLabel() {}

  override getAEEvent() {
    return null;
  }

  override updateNumLabels() {}
}
