import type { AdditionalAsset } from "#Common/Purchases/PurchaseAdditional";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import type { CSprite } from "#CorvelFramework/CSprite";
import { CFile } from "#CorvelFramework/File/CFile";
import type { AEEvent } from "#CorvelFramework/GraphicsLoader/AfterEffects/AEEvent";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { play } from "#CorvelFramework/GraphicsLoader/play";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine, type Vector } from "#engine";
import { formatNumber } from "#Features/Common/formatNumber";
import { AmountCount } from "#Features/Common/MetaItem/AmountCount";
import { addAdditionalAssets } from "#Features/Common/MetaItem/addAdditionalAssets";
import { RewardIcon } from "#Features/Common/MetaItem/RewardIcon";
import { RewardImageIcon } from "#Features/Common/MetaItem/RewardImageIcon";
import { RewardItemTopLayer } from "#Features/Common/MetaItem/RewardItemTopLayer";

/** Draws icons that consist of more than one picture. */
export interface IRewardIconTemplate {
  /** Called first, with the player or the layer of the cell. */
  init(resource: CAEPlayer | AELayer, data: SkuAssetResolveData, name: string): void;
  /** Puts the icon into the placeholder, and returns it; null when there is no art for it. */
  createIcon(placeholder: AELayer): CSprite | null;
  getDescription(): string;
}

/** Called after each change of the amount's text. */
type OnChange = (() => void) | null;

/**
 * Shows one reward in a cell of some screen: its icon, what lies over it, and the amount. A screen asks the
 * `RewardCreatorInstance` for the item and calls `init`. What the item draws is deleted with the cell's composition.
 * The cell has the layer "item_ph" for the icon, which may lie in a box "item_container", the labels "amount_current"
 * or "num_amount", and the layer "shooting" from where the reward flies.
 */
export class RewardItem {
  _resource: CAEPlayer | null = null;
  _resourceLayer: AELayer | null = null;
  _data: SkuAssetResolveData | null = null;
  _name = "";
  _additionalAssets: readonly AdditionalAsset[] | null = null;
  isHidded = false;
  _icon: CSprite | null = null;
  headerLayer: RewardItemTopLayer | null = null;
  useAlternativeText = false;
  _iconPlaceholderName = "item_ph";
  /** Lets the amount in the text count up or down, and `data.amount` with it. */
  readonly shownAmountCount = new AmountCount();

  constructor(readonly template: IRewardIconTemplate | null = null) {}

  /** Draws the reward into a player. `name` is for automated tests, `additionalAssets` is extra art for the icon. */
  init(
    resource: CAEPlayer,
    data: SkuAssetResolveData,
    name: string,
    additionalAssets: readonly AdditionalAsset[] | null = null,
    useAlternativeText = false,
  ) {
    this._resource = resource;
    this.#draw(resource, data, name, additionalAssets, useAlternativeText);
  }

  /** Draws the icon into a layer. The rest, such as the amount, is left to subclasses. */
  initWithLayer(
    layer: AELayer,
    data: SkuAssetResolveData,
    name: string,
    additionalAssets: readonly AdditionalAsset[] | null = null,
    useAlternativeText = false,
  ) {
    this._resourceLayer = layer;
    this.#draw(layer, data, name, additionalAssets, useAlternativeText);
  }

  /** Hides the cell by its animation `bpName`, once. An amount that still counts jumps to its end. */
  hide(bpName = "hide") {
    this.shownAmountCount.end();
    if (!this._resource?.proxy || this.isHidded) return;
    this.isHidded = true;
    if (this._resource.GetLoopPointByName(bpName)) play(this._resource, bpName);
  }

  /** Removes the icon. */
  clear() {
    SAFE_DELETE_NODE(this._icon);
    this._icon = null;
  }

  equals(data: SkuAssetResolveData): boolean {
    const own = this._data;
    const isSame = own?.skuId === data.skuId && own?.path === data.path && own?.amount === data.amount;
    return isSame && this.#isIconFileThere;
  }

  getAEEvent(eventName: string): AEEvent | null {
    return this._resource?.GetCompitem()?.GetAEEvent(eventName) ?? null;
  }

  // What it shows

  /** The name of the layer that the icon goes into. */
  get iconPlaceholderName(): string {
    return this._iconPlaceholderName;
  }

  set iconPlaceholderName(name: string) {
    this._iconPlaceholderName = name;
  }

  get iconContainerName(): string {
    return "item_container";
  }

  get amountName(): string {
    return "amount_current";
  }

  get numAmountName(): string {
    return "num_amount";
  }

  get shootingContainerName(): string {
    return "shooting";
  }

  get amount(): number {
    return Number(this._data?.amount);
  }

  get amountString(): string {
    return formatNumber(this.amount, 1, true);
  }

  get data(): SkuAssetResolveData | null {
    return this._data;
  }

  get resource(): CAEPlayer | AELayer | null {
    return this._resource ?? this._resourceLayer;
  }

  get isIconExists(): boolean {
    return this._icon !== null;
  }

  get iconText(): string {
    return (this.useAlternativeText ? this._data?.iconTextAlternative : this._data?.iconText) ?? "";
  }

  /** Where the reward flies from. */
  get startGlobalPosition(): Vector {
    const layer = this._resource?.FirstLayer(this.shootingContainerName);
    return layer ? layer.GetGlobalFromLocalCoord(layer.GetPosition()) : [0, 0];
  }

  // The amount counts to another one within `time` seconds

  updateItemText(amount: number, time = 1, callback: OnChange = null) {
    this.updateFontLabels(amount, time, callback);
    this.updateNumLabels(amount, time, callback);
  }

  updateFontLabels(amount: number, time = 1, callback: OnChange = null) {
    const player = this._resource;
    if (!player?.FindFontLabels(this.amountName).length) return;
    this.shownAmountCount.start(player, this.amount, amount, time, (shown) =>
      this.updateFontLabelsText(shown, callback),
    );
  }

  updateFontLabelsText(amount: number, callback: OnChange) {
    if (!this._resource?.proxy || !this._data) return;
    this._data.amount = amount;
    this._data.changeIconTextByTemplate();
    for (const label of this._resource.FindFontLabels(this.amountName)) label.SetText(this.iconText);
    callback?.();
  }

  /** Number labels count by themselves, so the callback is called at once. */
  updateNumLabels(amount: number, time = 1, callback: OnChange = null) {
    const labels = this._resource?.FindNumLabels(this.numAmountName) ?? [];
    if (!labels.length) return;
    for (const label of labels) {
      if (time === 0) label.SetNum(amount);
      else label.SwitchToNum(amount, time);
    }
    callback?.();
  }

  // Steps

  _createIcon() {
    if (!this.#isIconFileThere) {
      engine.LOG_ERROR(`RewardItem: the SKU ${this._data?.skuId} has no icon at "${this._data?.path}"`);
      return;
    }
    const placeholder = this.resource?.FirstLayer(this.iconPlaceholderName);
    if (placeholder) {
      this.createIconInstant(placeholder);
      // A template may have replaced the art around the placeholder.
      if (placeholder.proxy) {
        this.applyTopLayer(placeholder);
        this._applyAdditionalAssets(placeholder);
      }
    }
    this.resource?.FirstLayer(this.iconContainerName)?.DboxAlignment();
  }

  /** Draws the icon by the template, or by its path. Without a template, an icon from an earlier `init` stays. */
  createIconInstant(placeholder: AELayer) {
    if (this.template) this._icon = this.template.createIcon(placeholder);
    if (this._icon?.proxy) return;
    if (this._data!.path.includes("xae")) this._createXaeIcon(placeholder);
    else this._createImageIcon(placeholder);
  }

  _createXaeIcon(placeholder: AELayer) {
    const icon = new RewardIcon(this._data!.path, this._data!.skuId, this.amount, this._name);
    icon.addStates(this.iconText);
    placeholder.AddChild(icon);
    this._icon = icon;
  }

  _createImageIcon(placeholder: AELayer) {
    const icon = new RewardImageIcon(this._data!.path, this._data!.skuId, this.amount, this._name);
    icon.addStates(this.iconText);
    placeholder.ChangeSource(icon, engine.ETtype.ET_Sprite);
    this._icon = icon;
  }

  applyTopLayer(placeholder: AELayer) {
    this.headerLayer = new RewardItemTopLayer(this._data!);
    this.headerLayer.init(placeholder);
  }

  _applyAdditionalAssets(placeholder: AELayer) {
    addAdditionalAssets(placeholder, this._additionalAssets);
  }

  _updateAmount() {
    this._checkFontLabel();
    this._checkNumLabel();
  }

  _checkFontLabel() {
    const labels = this._resource?.FindFontLabels(this.amountName) ?? [];
    if (!labels.length) return;
    this._checkActive(this.amountName);
    for (const label of labels) label.SetText(this._getTextFromField());
  }

  _checkNumLabel() {
    const labels = this._resource?.FindNumLabels(this.numAmountName) ?? [];
    if (!labels.length) return;
    this._checkActive(this.numAmountName);
    const { prefix, suffix } = this._data!;
    for (const label of labels) {
      label.SetPrefix(prefix).SetEndPrefix(suffix).SetShowPoints(true).SetSuffix(true).SetNum(this.amount);
    }
  }

  /** Shows the label only if there is an amount. */
  _checkActive(layerName: string) {
    this.resource?.FirstLayer(layerName)?.SetAEUpdateAndActive(this.amount > 0);
  }

  _getTextFromField(): string {
    return this.iconText;
  }

  /** Activates the state of the cell that the reward's parameters name, else "regular". To be called after `init`. */
  _activateState() {
    const stateName = this._data?.params?.stateName;
    if (stateName) this.#activate(stateName);
    else this._activateRegular();
  }

  _activateRegular() {
    this.#activate("regular");
  }

  get #isIconFileThere(): boolean {
    return Boolean(this._data?.path) && new CFile(this._data!.path).IsExist();
  }

  #activate(state: string) {
    const item = this._resource?.GetCompitem();
    if (item?.IsSupportedState(state)) item.ActivateState(state);
  }

  #draw(
    resource: CAEPlayer | AELayer,
    data: SkuAssetResolveData,
    name: string,
    additionalAssets: readonly AdditionalAsset[] | null,
    useAlternativeText: boolean,
  ) {
    // Ends the count of the record shown so far, which may be `data` itself.
    this.shownAmountCount.end();
    this._data = data;
    this._name = name;
    this._additionalAssets = additionalAssets;
    this.useAlternativeText = useAlternativeText;
    this.isHidded = false;
    this.template?.init(resource, data, name);
    this._createIcon();
    this._updateAmount();
  }
}
