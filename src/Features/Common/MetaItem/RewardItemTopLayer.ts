/*
 * Lays up to three texts from a reward's `description` over its icon, all in one composition.
 * `init` tries header, booster and multiplier in turn. A key with a non-empty text goes on to
 * `applyTopLayerText`, which makes the player for the first text and reuses it for the others.
 * `setScale` does nothing while there is no player, so it has to follow `init`.
 */
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { CFile } from "#CorvelFramework/File/CFile";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";

/** The texts that lie over the icon of a reward. Without a text, `resource` stays null. */
export class RewardItemTopLayer {
  resource: CAEPlayer | null = null;

  constructor(readonly data: SkuAssetResolveData) {}

  get path(): string {
    return `Data/Graphics/SkuHandler/topIconLayerTemplate/top_layer_${this.data.resolution}.xae`;
  }

  init(placeholder: AELayer) {
    this.applyHeader(placeholder);
    this.applyBooster(placeholder);
    this.applyMultiplier(placeholder);
  }

  setScale(scale: readonly number[]) {
    this.resource?.SetScale(scale);
  }

  // Steps

  createResource(placeholder: AELayer) {
    this.resource = new CAEPlayer(this.path);
    placeholder.AddChild(this.resource);
  }

  applyHeader(placeholder: AELayer) {
    this.#applyDescription(placeholder, "header", "topLayerHeader");
  }

  applyBooster(placeholder: AELayer) {
    this.#applyDescription(placeholder, "booster_value", "topLayerBooster");
  }

  applyMultiplier(placeholder: AELayer) {
    this.#applyDescription(placeholder, "multiplier_value", "topLayerMultiplier");
  }

  applyTopLayerText(placeholder: AELayer, layerName: string, text: string) {
    // The file is chosen by resolution: "small" gives `top_layer_small.xae`. If it is missing,
    // `resource` stays null and the text is dropped without an error.
    if (!this.resource && new CFile(this.path).IsExist()) this.createResource(placeholder);
    // The composition may lack some of the three layers; a text without its layer is skipped.
    const layer = this.resource?.FirstLayer(layerName);
    if (!layer) return;
    layer.CreateSource();
    AELayerSource.GetBMFontLabel(layer)?.SetText(text);
  }

  #applyDescription(placeholder: AELayer, layerName: string, key: string) {
    const text = this.data.description?.[key];
    if (text) this.applyTopLayerText(placeholder, layerName, text);
  }
}
