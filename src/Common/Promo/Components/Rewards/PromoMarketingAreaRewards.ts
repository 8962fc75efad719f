/*
 * Fills the layers of one offer option with the icons and texts of its SKUs. `init` resolves the
 * bundle into `skuResolveDatas` and, for each SKU, picks a parent layer, tries to show an icon and
 * then writes the texts. Texts for further layers wait in a map until the SKUs are done; the buy
 * button, the prices and the status points follow. Later, `updateCoinsAmount` counts the coins'
 * label to a new amount from the same `skuResolveDatas`, so it depends on `init` having filled
 * them.
 */
import { CVyq } from "#Common/CVyq";
import { PromoMarketingAreaSlotIconTemplate } from "#Common/Promo/Components/Rewards/PromoMarketingAreaSlotIconTemplate";
import { coinsAmountAt, isCoins, PromoOfferRewards } from "#Common/Promo/Components/Rewards/PromoOfferRewards";
import { CURRENCY_ID_COINS } from "#Common/Purchases/CurrencyIds";
import { IconSize } from "#Common/SkuHandler/SkuAssetConstants";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { SkuHandler } from "#Common/SkuHandler/SkuHandler";
import { CSprite } from "#CorvelFramework/CSprite";
import { CFolder } from "#CorvelFramework/File/CFolder";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { StringWithDotsFromDouble } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";
import { fillPlaceholder } from "#CorvelFramework/GUI/fillPlaceholder";
import { engine, type Vector } from "#engine";
import { AmountCount } from "#Features/Common/MetaItem/AmountCount";
import { RewardItem } from "#Features/Common/MetaItem/RewardItem";
import type { PaymentPageOptionData } from "#KEZ/PaymentPageData";

const PLACEHOLDERS = ["[value]", "{value}", "{amount}"];

/**
 * One option of an offer in art of the older kind, which has places of its own for each SKU. They are named after the
 * SKU's id, or by its parameters in the catalogue. The art may also bring a picture or a texture named after a SKU.
 */
export class PromoMarketingAreaRewards extends PromoOfferRewards {
  readonly #count = new AmountCount();

  constructor(
    /** The player of the whole promotion. */
    readonly resource: CAEPlayer | null,
    offerLayer: AELayer,
    data: PaymentPageOptionData,
    offerIndex = -1,
  ) {
    super(offerLayer, data, offerIndex);
  }

  override init() {
    this.skuResolveDatas = SkuHandler.getByArray(this.data.bundle, IconSize.Middle, "tlpo");
    // Both maps live for one run of `init` and are shared by its SKUs: the first holds the parent
    // layers not yet handed out, the second the texts still to be written.
    const layersToUse = new Map<string, AELayer[]>();
    const collected = new Map<string, string>();
    for (const resolved of this.skuResolveDatas) {
      const parent = this.getParentLayer(resolved, layersToUse) ?? this.offerLayer;
      const isFilled = this.fillSkuPlaceholderBundle(parent, resolved);
      // A SKU whose placeholder is mandatory shows no text either when the art has no place for
      // its icon.
      if (isFilled || !resolved.params.tlpoIsPlaceholderMandatory) this.fillSkuTextBundle(parent, resolved, collected);
    }
    // Written after the loop, because a SKU's own icon text may still claim one of these layers
    // and remove the entry.
    for (const [name, text] of collected) this.findSkuText(this.offerLayer, name, text);
    this.initBuyButton();
    this.initPrice();
    this.initOldPrice();
    this.initVYQ();
    this.hideNumCoinsTotal();
  }

  /** Returns the layer that the SKU names as `tlpoParentLayer`. SKUs with the same name get a layer each, in order. */
  getParentLayer({ params }: SkuAssetResolveData, layersToUse: Map<string, AELayer[]>): AELayer | null {
    const name = params.tlpoParentLayer;
    if (!name) return null;
    const layers = layersToUse.get(name) ?? this.offerLayer.FindLayers(name);
    layersToUse.set(name, layers);
    // Taking the layer out of the shared list is what gives the next SKU another one. With two
    // layers for three SKUs, the third gets null and `init` falls back to the whole offer layer.
    // The emptied list stays in the map, so the layers aren't searched for again.
    const layer = layers.shift();
    if (!layer) return null;
    makeOpaque(layer);
    return layer;
  }

  // Icons

  /** Shows the icon. Returns false if the art has no place for it. */
  fillSkuPlaceholderBundle(parent: AELayer, resolved: SkuAssetResolveData): boolean {
    const { tlpoHideField, tlpoPlacheholderField = "", tlpoAdditionalPlaceholders = [] } = resolved.params;
    // Hiding comes first, so a layer that is both hidden here and used for the icon is switched on
    // again by `showIn`.
    if (Array.isArray(tlpoHideField)) this.hideSkuField(parent, tlpoHideField);
    const names = [`${resolved.skuId}_ph`, tlpoPlacheholderField, ...tlpoAdditionalPlaceholders];
    // The order of the names is their priority: `some` stops at the first layer that takes the
    // icon, so the icon appears once.
    return names.some((name) => this.findSkuPlaceholder(parent, name, resolved));
  }

  hideSkuField(parent: AELayer, names: string[]) {
    for (const layer of names.flatMap((name) => parent.FindByName(name))) layer.SetAEUpdateAndActive(false);
  }

  findSkuPlaceholder(parent: AELayer, name: string, resolved: SkuAssetResolveData): boolean {
    const layer = parent.FirstLayer(name);
    if (!layer) return false;
    layer.SetOpacity(1);
    // A picture from the art wins over the catalogue's icon and also skips the scaling below.
    if (this.findReskinForSkuPlaceholder(layer, resolved.alias)) return true;
    const scale = resolved.params.tlpoPlaceholderScale;
    if (typeof scale === "number") {
      // What is passed is the difference from the layer's present scale, for each axis: a wanted
      // scale of 1 on a layer at 0.75 passes 0.25.
      const [x, y] = layer.GetScale();
      layer.ChangeTransformPropValue(engine.eDataType.eDT_Scale, 0, 0, scale - x);
      layer.ChangeTransformPropValue(engine.eDataType.eDT_Scale, 0, 1, scale - y);
    }
    if (resolved.templatePath) this.fillSkuPlaceholderByTemplate(layer, resolved);
    else showIn(layer, new CSprite(resolved.path));
    return true;
  }

  /**
   * Looks for a file in the promotion's folder with the alias in its name, then for a texture
   * called exactly that. False leaves the placeholder as it was, and the caller goes on with the
   * usual icon.
   */
  findReskinForSkuPlaceholder(placeholder: AELayer, alias: string): boolean {
    if (!this.resource) return false;
    const [file] = CFolder.FindFilesInPath(this.resource.GetFolderPath(), `.*${alias}.*$`);
    const picture = file ? new CSprite(file) : this.resource.FindTextureByName(alias);
    if (picture) showIn(placeholder, picture);
    return picture !== null;
  }

  fillSkuPlaceholderByTemplate(placeholder: AELayer, resolved: SkuAssetResolveData) {
    const item = new RewardItem(new PromoMarketingAreaSlotIconTemplate());
    item.initWithLayer(placeholder, resolved, "reward_marketing_area");
  }

  // Texts

  /** Shows the SKU's texts. Further ones go into `collected`, by the names of the layers that may show them. */
  fillSkuTextBundle(parent: AELayer, resolved: SkuAssetResolveData, collected: Map<string, string>) {
    const { skuId, params, description, iconText } = resolved;
    if (description?.topLayerHeader) this.findSkuText(parent, "top_text", description.topLayerHeader);
    const { tlpoTextField = "", tlpoAdditionalTextField = [], tlpoAdditionalText = [] } = params;
    // The key serves twice, as the field of the description and as the name of the layer. When two
    // SKUs bring the same key, the later text replaces the earlier one.
    for (const key of tlpoAdditionalText) if (description?.[key]) collected.set(key, description[key]);
    const names: string[] = [`${skuId}_text`, tlpoTextField, ...tlpoAdditionalTextField];
    const filled = names.find((name) => this.findSkuText(parent, name, iconText));
    // The icon text now stands in this layer; a collected text of the same name would overwrite it
    // at the end of `init`.
    if (filled) collected.delete(filled);
  }

  findSkuText(parent: AELayer, name: string, text: string): boolean {
    const layer = parent.FirstLayer(name);
    layer?.SetOpacity(1);
    const label = layer && AELayerSource.GetBMFontLabel(layer);
    if (!label) return false;
    // The template is the label's own text, which `SetText` replaces. It is therefore only there
    // for the first fill; afterwards the keys are gone and a new text stands alone.
    const template = label.GetText();
    // A key that the template lacks passes the result on unchanged. For "+[value]" and "50", the
    // first key gives "+50" and the other two keep it.
    label.SetText(PLACEHOLDERS.reduce((filled, key) => this.replacer(key, template, filled), text));
    return true;
  }

  /** Returns the label's text with `text` in the place of the key, or `text` alone when it has no such key. */
  replacer(key: string, labelText: string, text: string): string {
    // The replacement is a function because a plain string would have patterns such as "$&"
    // interpreted, which could garble a text with a dollar sign.
    return labelText.includes(key) ? labelText.replace(key, () => text) : text;
  }

  // Status points and coins

  initVYQ() {
    const panel = this.offerLayer.FirstLayer("vyq_pnl_1");
    if (!panel) return;
    // The same condition as in `appendVyqSkuItem`; if it fails, the whole panel is hidden.
    const isShown = CVyq.IsActivated() && this.data.currencyId === CURRENCY_ID_COINS;
    panel.SetAEUpdateAndActive(isShown);
    const layer = isShown ? panel.FirstLayer("status_points") : null;
    if (!layer) return;
    layer.SetAEUpdateAndActive(true);
    const points = StringWithDotsFromDouble(CVyq.GetStatusPointsForPrice(this.data.cost), true);
    fillPlaceholder(AELayerSource.GetBMFontLabel(layer), "[value]", points);
  }

  /**
   * Swaps two layers: besides hiding "num_coinsTotal", it switches on "coinsTotal", if the art has
   * it, and makes it opaque.
   */
  hideNumCoinsTotal() {
    this.offerLayer.FirstLayer("num_coinsTotal")?.SetAEUpdateAndActive(false);
    const total = this.offerLayer.FirstLayer("coinsTotal");
    if (!total) return;
    total.SetAEUpdateAndActive(true);
    makeOpaque(total);
  }

  override updateCoinsAmount(dataField: string, time = 0) {
    const amount = coinsAmountAt(this.data, dataField);
    const layer = this.#coinsLayer;
    // A layer is only found through the coins' SKU, so `#coins` exists here. An amount of zero
    // leaves the label alone.
    if (amount && layer) this.updateFontLabel(layer, this.#coins!, amount, time);
  }

  updateFontLabel(layer: AELayer, resolved: SkuAssetResolveData, amount: number, time = 1) {
    const show = (shown: number) => this.updateFontLabelText(layer, resolved, shown);
    // The count starts from `resolved.amount`, which `updateFontLabelText` sets to each number it
    // shows. A later call thus goes on from the number last shown.
    this.#count.start(layer, resolved.amount, amount, time, show);
  }

  updateFontLabelText(layer: AELayer, resolved: SkuAssetResolveData, amount: number) {
    const label = AELayerSource.GetBMFontLabel(layer);
    if (!label) return;
    // The amount must be set before the icon text is rebuilt, and the text read after that, or the
    // label would show the previous number.
    resolved.amount = amount;
    resolved.changeIconTextByTemplate();
    label.SetText(resolved.iconText);
  }

  override getCoinsStartGlobalPosition(): Vector {
    return this.#coinsLayer?.GetGlobalFromLocalCoord([0, 0]) ?? [0, 0];
  }

  get #coins(): SkuAssetResolveData | undefined {
    return this.skuResolveDatas.find(isCoins);
  }

  /** The layer that shows the amount of the coins. */
  get #coinsLayer(): AELayer | null {
    // Only `tlpoTextField` counts here, searched for in the whole offer layer. Without it there is
    // no layer, so the amount isn't updated and the start position is [0, 0].
    const name = this.#coins?.params.tlpoTextField;
    return name ? this.offerLayer.FirstLayer(name) : null;
  }
}

function makeOpaque(layer: AELayer) {
  layer.ChangeTransformPropValue(engine.eDataType.eDT_Opacity, 0, 0, 1);
}

function showIn(layer: AELayer, picture: CSprite) {
  layer.ChangeSource(picture, engine.ETtype.ET_Sprite);
  // The art may keep the placeholder switched off, so changing its source alone might show
  // nothing.
  layer.SetAEUpdateAndActive(true);
}
