import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { DboxAnimParams } from "#CorvelFramework/GraphicsLoader/DBox/DboxAnimParams";
import { play, playerOf, playToNext } from "#CorvelFramework/GraphicsLoader/play";
import { bound } from "#CorvelFramework/Utils/MMath";
import { engine } from "#engine";
import { addAdditionalAssets } from "#Features/Common/MetaItem/addAdditionalAssets";
import { RewardImageIcon } from "#Features/Common/MetaItem/RewardImageIcon";
import { ADDED_DBOX_INDEX, MAX_CROSSED_OUT_SYMBOLS } from "#Features/CustomFeatures/Cashier/CashierConstants";
import type { RewardInfo } from "#Features/CustomFeatures/Cashier/Denominations/RewardInfo";
import type { KezPage } from "#Features/CustomFeatures/Cashier/Pages/KezPage";
import { CGameIconLoad } from "#Lobby/CGameIconLoad";

type Place = AELayer | null | undefined;

/**
 * One reward of an option besides its coins. It fills a cell on the face of the option with an icon, and an item in the
 * list of all rewards with lines.
 */
export class CashierDenomBundleItem {
  /** The numbers of the lines that turned out to be empty in the list item. */
  dboxInfoItemsToDelete: number[] = [];
  /** The layer with the amount on the face; null unless that also shows the amount from before a coupon. */
  packsOldValueLayer: AELayer | null = null;

  /** Without `page`, the reward shows no amount from before a coupon. */
  constructor(
    readonly _info: RewardInfo,
    readonly page?: KezPage | null,
  ) {}

  /** The amount in percent of what it was before a coupon; 0 when no coupon has raised it. */
  get albumCouponPercent(): number {
    const { amount, oldAmount } = this._info;
    return this.hasOldAmount ? Math.trunc((Number(amount) / oldAmount!) * 100) : 0;
  }

  // The icon on the face

  createItem(iconHolder: AELayer) {
    const info = this._info;
    const placeholder = iconHolder.FirstLayer(info.useBottomIconPlaceholder ? "ph_item_bottom" : "ph_item");
    if (!placeholder) return;
    this._createIcon(placeholder, false);
    if (info.gameId && !showGameIcon(iconHolder, info.gameId)) return;
    this._setText(iconHolder.FirstLayer("top_text_"), info.topText ?? "");
    if (info.topText) iconHolder.FirstLayer("top_text")?.DboxAlignment();
    removeItems(iconHolder.FirstLayer("items_resizer"), info.useBottomIconPlaceholder ? 1 : 2);
    for (const line of iconHolder.FindByName("amount_mult*")) for (const gap of [4, 3, 2]) line.DeleteDboxItem(gap);
    this.showFrontText(iconHolder);
    iconHolder.FirstLayer("position_mult")?.ActivateState(this.placeTexts(iconHolder));
    if (info.highlight) play(iconHolder.FirstLayer("ae_shine"), "show");
    playerOf(iconHolder.FirstLayer("ae_mult_cut"))?.SetLoopPointByName("show_cut_off", true);
    iconHolder.FirstLayer("cut_mult")?.DeleteDboxItem(1);
  }

  /** Crosses out the amount from before the coupon and shows the new one beside it. */
  animateAlbumCoupon(): CActionRunEvent {
    const layer = this.packsOldValueLayer;
    if (!layer) return new CActionRunEvent();
    return new CActionRunEvent(layer, () => {
      if (this._shouldShowOldPacksAmount()) this._animateCrossingOut(layer);
    });
  }

  _shouldShowOldPacksAmount(): boolean {
    return this.hasOldAmount && (this.page?.findAlbumCoupon()?.showsOldValues ?? false);
  }

  _createIcon(placeholder: Place, isForInfo: boolean) {
    const { spritePath, iconPath, skuId, amountForAutomation, skuAssetData, additionalAssets } = this._info;
    if (!placeholder) return;
    if (spritePath) {
      const picture = new RewardImageIcon(spritePath, skuId, amountForAutomation, "Cashier");
      picture.addStates(JSON.stringify(skuAssetData?.skuData ?? null));
      placeholder.ChangeSource(picture, engine.ETtype.ET_Sprite);
    } else {
      const player = iconPath ? new CAEPlayer(iconPath) : isForInfo ? this._info.iconInfo : this._info.icon;
      if (!player) return;
      placeholder.ChangeSource(player, engine.ETtype.ET_AEPlayer);
      this._hideAllLabels(player);
    }
    this._applyAdditionalAssets(placeholder, additionalAssets);
  }

  _applyAdditionalAssets(placeholder: AELayer, assets = this._info.additionalAssets) {
    addAdditionalAssets(placeholder, assets, "Cashier RewardItem");
  }

  /** Empties the labels on the icon: the amount stands beside it. */
  _hideAllLabels(icon: CAEPlayer) {
    for (const label of icon.FindFontLabels("*")) label.SetText("");
  }

  // The item in the list of all rewards

  /** Fills an item of the list; returns false if the art has no place for the item's lines. */
  createInfoItem(itemInfo: AELayer): boolean {
    const itemDesc = itemInfo.FirstLayer("item_descr");
    if (!itemDesc) return false;
    itemDesc.ChangeDboxSettings({ resize: "down" });
    this.dboxInfoItemsToDelete = [];
    itemDesc.CreateDboxItemCopy(2, 2);
    itemDesc.CreateDboxItemCopy(2);
    const [amount, name, additional, stars, extra] = itemDesc.GetDboxItems();
    for (const line of itemDesc.GetDboxItems()) line.ChangeDboxSettings({ trim: true });
    this._setFirstLine(1, amount);
    this._setSecondLine(2, name);
    this._setAdditionalLine(3, additional);
    this._setThirdLine(4, stars);
    this._setExtraLine(5, extra);
    removeItems(itemDesc, ...this.dboxInfoItemsToDelete.reverse());
    this.dboxInfoItemsToDelete = [];

    this._createIcon(itemInfo.FirstLayer("item_box"), true);
    itemInfo.FirstLayer("item_resize")?.DboxAlignment();
    this.additional(itemInfo);
    if (this._info.isExtraMeta) this.setExtraMeta(itemInfo, itemDesc);
    // The lines take their width from the item, and the item its height from the lines.
    for (const box of [itemDesc, itemInfo, ...itemDesc.GetDboxItems(), itemDesc, itemInfo]) box.DboxAlignment();
    return true;
  }

  /** Subclasses add here what else an item shows. */
  additional(_itemInfo: AELayer) {}

  /** Gives the item the background of the reward that stands out, as high as its lines. */
  setExtraMeta(itemInfo: AELayer, itemDesc: AELayer | null) {
    itemInfo.ActivateState("extra_bg");
    const lines = bound(1, itemDesc?.GetDboxItems().length ?? 1, 4);
    playerOf(itemInfo.FirstLayer("ae_extra_bg"))?.SetLoopPointByName(`size_${lines}`, true);
  }

  _setFirstLine(index: number, line: Place) {
    const { firstLine, amount, oldAmount, isExtraReward } = this._info;
    if (!firstLine && !amount) return this.leaveOut(index);
    if (!line) return;
    if (firstLine) this._setText(line.FirstLayer("packs_"), firstLine);
    else line.DeleteDboxItem(4);
    if (amount && !isExtraReward) {
      this._setText(line.FirstLayer("mult_new_"), String(amount));
      if (this._shouldShowOldPacksAmount()) this._showCrossedOutValue(line, String(oldAmount));
      else line.DeleteDboxItem(1);
    } else for (const item of [3, 2, 1]) line.DeleteDboxItem(item);
    line.DboxAlignment();
  }

  _setSecondLine(index: number, line: Place) {
    this.setNameLine(index, line, this._info.secondLine);
  }

  _setAdditionalLine(index: number, line: Place) {
    this.setNameLine(index, line, this._info.additionalLine);
  }

  _setExtraLine(index: number, line: Place) {
    this.setNameLine(index, line, this._info.extraLine);
  }

  _setThirdLine(index: number, line: Place) {
    const { minGuaranteeRarity, thirdLine } = this._info;
    if (!minGuaranteeRarity && !thirdLine) return this.leaveOut(index);
    if (!line) return;
    this._setText(line.FirstLayer("stars_"), thirdLine ?? "");
    if (minGuaranteeRarity) this._createMinGuaranteeRarity(line);
    else removeItems(line, 3, 2);
    line.DboxAlignment();
  }

  _createMinGuaranteeRarity(line: AELayer) {
    const stars = this._info.minGuaranteeRarity;
    if (typeof stars !== "number" || stars <= 0) return line.DeleteDboxItem(3);
    for (let star = 1; star < stars; star++) line.CreateDboxItemCopy(3);
  }

  // Shared by the icon and the item in the list

  /** Sets the text of `layer`, if it is a label. */
  _setText(layer: Place, text: string) {
    if (layer) AELayerSource.GetBMFontLabel(layer)?.SetText(text);
  }

  /** Shows a value crossed out; without `fast`, as it looks before `_animateCrossingOut`. */
  _showCrossedOutValue(layer: Place, value: string, fast = true) {
    const player = playerOf(layer?.FirstLayer("ae_amount_crossed_out"));
    if (!layer || !player) return;
    player.SetLoopPointByName("crossed_out", true);
    const lineStart = fast ? "crossed_out" : "show_crossing_out";
    player.FirstAEPlayer("ae_crossed_out_line")?.SetLoopPointByName(lineStart, true);
    const line = player.FirstLayer("crossed_out_line");
    if (line) {
      line.SetAEUpdate(false);
      line.SetCurrentTime(Math.min(value.length / MAX_CROSSED_OUT_SYMBOLS, 1) * line.GetOutPoint());
      line.ActivateState(this._info.isExtraMeta ? "extra" : "normal");
    }
    const size = player.FirstAEPlayer("ae_mult_resize");
    size?.SetLoopPointByName(fast ? "small" : "big", true);
    size?.FirstAEPlayer("ae_mult_colorize")?.SetLoopPointByName(fast ? "yellow" : "white", true);
    for (const text of layer.FindByName("mult_")) this._setText(text, value);
    layer.DboxAlignment();
  }

  _animateCrossingOut(layer: AELayer) {
    const player = playerOf(layer.FirstLayer("ae_amount_crossed_out"));
    const line = player?.FirstAEPlayer("ae_crossed_out_line");
    const showNew = () => this.packsOldValueLayer?.ShowDboxItemAnimated(ADDED_DBOX_INDEX);
    playToNext(line, "show_crossing_out", showNew);
    const size = player?.FirstAEPlayer("ae_mult_resize");
    const colour = size?.FirstAEPlayer("ae_mult_colorize");
    playToNext(size, "big");
    playToNext(colour, "white");
  }

  private get hasOldAmount(): boolean {
    const { amount, oldAmount } = this._info;
    return typeof oldAmount === "number" && oldAmount < Number(amount);
  }

  private showFrontText(iconHolder: AELayer) {
    if (!this._shouldShowOldPacksAmount()) {
      for (const text of iconHolder.FindByName("mult_")) this._setText(text, this.frontText);
      return;
    }
    const line = iconHolder.FirstLayer("amount_mult_1");
    this.packsOldValueLayer = line;
    const added = line?.CreateDboxItemCopy(1, ADDED_DBOX_INDEX);
    if (!line || !added) return;
    line.HideDboxItemAnimated(ADDED_DBOX_INDEX, Object.assign(new DboxAnimParams(), { animTime: 0 }));
    this._showCrossedOutValue(line, `x${this._info.oldAmount}`, false);
    this._setText(added.FirstLayer("mult_"), `x${this._info.amount}`);
    line.DboxAlignment();
  }

  private get frontText(): string {
    const { isVyq, customFrontText, amount, isExtraReward } = this._info;
    if (isVyq) return "";
    if (customFrontText) return customFrontText;
    return amount ? `${isExtraReward ? "" : "x"}${amount}` : "";
  }

  /** Writes the percentage or the header, if there is one, and returns the states that show it with the amount. */
  private placeTexts(iconHolder: AELayer): string {
    const { showAmountAtTop, showPercentage, percentage, topLayerHeader } = this._info;
    const textOf = (value: unknown) => (typeof value === "string" ? value : "");
    if (showAmountAtTop) return "pos_2";
    if (showPercentage) {
      this._setText(iconHolder.FirstLayer("up_to_percent_"), textOf(percentage));
      return "pos_3";
    }
    if (!topLayerHeader) return "pos_1";
    this._setText(iconHolder.FirstLayer("top_text_"), textOf(topLayerHeader));
    return "pos_1,pos_4";
  }

  private setNameLine(index: number, line: Place, text: string | undefined) {
    if (!text) return this.leaveOut(index);
    this._setText(line?.FirstLayer("item_name_"), text);
    line?.DboxAlignment();
  }

  private leaveOut(index: number) {
    this.dboxInfoItemsToDelete.push(index);
  }
}

function removeItems(box: Place, ...numbers: number[]) {
  for (const number of numbers) box?.DeleteDboxItem(number);
  box?.DboxAlignment();
}

/** Shows the icon of a game; returns false if the art has no place for it. */
function showGameIcon(iconHolder: AELayer, gameId: number): boolean {
  const bigIcon = iconHolder.FirstLayer("big_icon");
  const place = bigIcon?.FirstLayer("ph_big_item");
  if (!place) return false;
  place.ChangeSource(new CGameIconLoad(gameId), engine.ETtype.ET_Sprite);
  bigIcon!.DboxAlignment();
  iconHolder.FirstLayer("items")?.DboxAlignment();
  return true;
}
