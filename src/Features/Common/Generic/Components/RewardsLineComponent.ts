/*
 * Turns a list of rewards into the items of one row in a composition. The constructor and `update`
 * both run `init`, whose steps depend on their order: the coins leave `rewardsData` first, the
 * next rewards become copies of a template cell, the rest go to the badge, and the row is aligned
 * last. All steps share the row's item numbers: up to `dboxExtensionId` stand the art's own items,
 * which stay, then the copies, and at the end the badge. `update` first removes just the copies,
 * so that a badge can live on.
 */
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { GlobalTimer } from "#Common/Utils/GlobalTimer";
import { CFile } from "#CorvelFramework/File/CFile";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { play } from "#CorvelFramework/GraphicsLoader/play";
import { showPlayer } from "#CorvelFramework/GraphicsLoader/showPlayer";
import type { CSmoothNumChangeLabel } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";
import { ExtensionRewardBadge } from "#Features/Common/Generic/Components/ExtensionRewardBadge";
import { highlightReward } from "#Features/Common/Generic/Components/highlightReward";
import { RewardsLineParams, type RewardType } from "#Features/Common/Generic/GenericRewardConstants";
import { RewardsTypeData, type RewardWithType } from "#Features/Common/Generic/GenericRewardData";
import { RewardCreatorInstance } from "#Features/Common/MetaItem/RewardCreator";
import type { RewardItem } from "#Features/Common/MetaItem/RewardItem";

/** Shows rewards in one line: the coins as a number, then the other rewards, and a badge for those without room. */
export class RewardsLineComponent {
  /** Without the coins, once `fillCoinsLayer` has taken them out. */
  rewardsData: RewardWithType[] = [];
  coinsData: RewardWithType | null = null;
  coinPlayer: CAEPlayer | null = null;
  plusPlayer: CAEPlayer | null = null;
  coinsNumLabel: CSmoothNumChangeLabel | null = null;
  extensionRewardBadge: ExtensionRewardBadge | null = null;
  readonly dBoxContainer: AELayer;

  constructor(
    readonly resource: CAEPlayer,
    rewards: readonly RewardWithType[],
    readonly customizeParams = new RewardsLineParams(),
  ) {
    this.dBoxContainer = resource.FirstLayer(customizeParams.dboxContainerName)!;
    this.rewardsData = [...rewards];
    this.init();
  }

  // Hooks and operations for screens

  createRewardItem(data: SkuAssetResolveData): RewardItem {
    return RewardCreatorInstance.create(data);
  }

  createExtensionRewardBadge(placeholder: AELayer): ExtensionRewardBadge {
    const { extension } = this.customizeParams;
    return new ExtensionRewardBadge(extension.path, placeholder, extension);
  }

  /** Called by the constructor and by every update. */
  init() {
    this.fillCoinsLayer();
    this.fillMetaLayers();
    this.updateExtensions();
    this.dBoxContainer.DboxAlignment();
  }

  /** Replaces the rewards. The coins count to their new amount in `duration` seconds, if they are written in full. */
  update(rewards: readonly RewardWithType[], duration = 0) {
    this.rewardsData = [...rewards];
    const hadNoBadge = this.clearDBOXes();
    // Read before `init`, which replaces `coinsData`. Without earlier coins, the count starts from
    // 0.
    const oldAmount = this.coinsData?.data.amount ?? 0;
    this.init();
    if (this.coinsNumLabel && this.coinsData && duration > 0 && !this.#isCoinsTextShort) {
      // `init` has already written the new amount, so the label is put back first: from 100 to
      // 300, it returns to 100 and then counts up.
      this.coinsNumLabel.SetNum(oldAmount).SwitchToNum(this.coinsData.data.amount, duration);
      this.createCoinsUpdateEffect(duration);
    }
    // Only a badge that this update has made plays its entrance; one that stayed is handled by its
    // own `update`.
    if (hadNoBadge) this.extensionRewardBadge?.show();
  }

  show() {
    this.extensionRewardBadge?.show();
  }

  hide() {
    this.extensionRewardBadge?.hide();
  }

  clear() {
    this.clearDBOXes();
    this.#clearExtension();
  }

  // The coins

  fillCoinsLayer() {
    const { dboxCoinId, dboxCoinsAmountId, dboxPlusId } = this.customizeParams;
    const isCoins = ({ data }: RewardWithType) => data.skuId === eKezBundleId.Coins;
    // Only the first coins count: of 5 and 6, the line shows 5, and the filter below takes both
    // out of the other rewards.
    this.coinsData = this.rewardsData.find(isCoins) ?? null;
    this.coinsNumLabel = null;
    for (const id of [dboxCoinId, dboxCoinsAmountId]) this.#setVisible(id, this.coinsData !== null);
    if (!this.coinsData) return this.#setVisible(dboxPlusId, false);
    this.replaceCoin();
    this.addPlus();
    // Must precede `updateCoinsLabel`, which chooses the short or the full text by the number of
    // rewards other than coins.
    this.rewardsData = this.rewardsData.filter((reward) => !isCoins(reward));
    this.updateCoinsLabel(this.coinsData.data);
  }

  replaceCoin() {
    const { coinPlaceholderName, coinIconPath } = this.customizeParams;
    // Made once and kept across updates; if no player came out, the next update with coins tries
    // again.
    this.coinPlayer ??= showPlayer(this.resource.FirstLayer(coinPlaceholderName), coinIconPath);
  }

  addPlus() {
    const { plusPlaceholderName, plusIconPath, dboxPlusId } = this.customizeParams;
    this.plusPlayer ??= showPlayer(this.resource.FirstLayer(plusPlaceholderName), plusIconPath);
    this.#setVisible(dboxPlusId, this.plusPlayer !== null);
  }

  updateCoinsLabel({ amount, iconText, iconTextAlternative }: SkuAssetResolveData) {
    const { coinsLabelName } = this.customizeParams;
    const isShort = this.#isCoinsTextShort;
    this.resource.FirstFontLabel(coinsLabelName)?.SetText(isShort ? iconText : iconTextAlternative);
    this.coinsNumLabel = this.resource.FirstNumLabel(coinsLabelName);
    // The short form has a suffix and no points, such as "4K" for 4000.
    this.coinsNumLabel?.SetShowPoints(!isShort).SetSuffix(isShort).SetNum(amount);
  }

  createCoinsUpdateEffect(duration: number) {
    const { path, showBPName, hideBPName, sizeLayerName, maxSize } = this.customizeParams.coinsUpdateEffect;
    if (!path || !new CFile(path).IsExist()) return;
    const effect = new CAEPlayer(path);
    this.coinsNumLabel!.AddChild(effect);
    play(effect, showBPName);
    const size = effect.FirstLayer(sizeLayerName);
    // The layer is held still at one moment, which sets its size by the digits of the amount. With
    // a `maxSize` of 10, the three digits of 300 put it at three tenths of its out point.
    size?.SetAEUpdate(false);
    size?.SetCurrentTime((size.GetOutPoint() / maxSize) * String(this.coinsData!.data.amount).length);
    const align = () => this.dBoxContainer.DboxAlignment();
    // The counting can change the width of the number, so the row is aligned along the way and
    // once more at the end.
    GlobalTimer.Get().shortTimeSubscribe(duration, this.resource, align, () => {
      // The effect hangs on the label and may be gone by now. Otherwise it is deleted once its
      // closing animation is over.
      if (effect.proxy) play(effect, hideBPName, () => effect.Delete());
      align();
    });
  }

  // The other rewards

  fillMetaLayers() {
    const params = this.customizeParams;
    this.#setVisible(params.dboxItemsId, this.rewardsData.length > 0);
    // Nothing follows the coins, so the plus that `addPlus` may have shown is hidden again.
    if (!this.rewardsData.length) return this.#setVisible(params.dboxPlusId, false);
    this.rewardsData.slice(0, params.extensionRewardsAfter).forEach(({ data, type }, index) => {
      // Copies go right behind the art's own items: with a `dboxExtensionId` of 5, the cells get
      // the numbers 6, 7 and so on, ahead of a badge that stayed.
      const place = this.dBoxContainer.CreateDboxItemCopy(params.dboxItemsId, params.dboxExtensionId + 1 + index)!;
      const player = AELayerSource.GetAEPlayer(place.FirstLayer(params.dboxItemName)!)!;
      this.checkHighlight(player, type);
      this.createRewardItem(data).init(player, data, params.automationRewardsName);
    });
    // The template is visible only while it is copied, so that just its copies are seen.
    this.#setVisible(params.dboxItemsId, false);
  }

  checkHighlight(player: CAEPlayer, type: RewardType) {
    highlightReward(player, this.customizeParams.itemResizeName, type);
  }

  /** Puts the rewards without room in the line into the badge at its end. Without such rewards, removes the badge. */
  updateExtensions() {
    const { dboxExtensionId, extensionRewardsAfter, extension } = this.customizeParams;
    // With room for 7, the eighth and the ninth of nine rewards land here.
    const others = this.rewardsData.slice(extensionRewardsAfter);
    if (!others.length) {
      this.#setVisible(dboxExtensionId, false);
      return this.#clearExtension();
    }
    const rewards = new RewardsTypeData();
    for (const { data, type } of others) rewards.addElement(data, type);
    if (this.extensionRewardBadge) return this.extensionRewardBadge.update(rewards);
    this.#setVisible(dboxExtensionId, true);
    const place = this.dBoxContainer.CreateDboxItemCopy(dboxExtensionId)!;
    this.extensionRewardBadge = this.createExtensionRewardBadge(place.FirstLayer(extension.placeholderName)!);
    this.extensionRewardBadge.init(rewards);
    this.#setVisible(dboxExtensionId, false);
  }

  /** Removes the rewards from the line, but not the badge. Returns whether there is no badge. */
  clearDBOXes(): boolean {
    const box = this.dBoxContainer;
    // Leaves out the badge, which is the last item. With 5 items of the art, 7 cells and a badge
    // there are 13, so 12 down to 6 are deleted. Going downwards keeps the lower numbers valid.
    const last = box.GetDboxItems().length - (this.extensionRewardBadge ? 1 : 0);
    for (let number = last; number > this.customizeParams.dboxExtensionId; number--) box.DeleteDboxItem(number);
    box.RearrangeDboxItems(box.GetDboxItems());
    return this.extensionRewardBadge === null;
  }

  #clearExtension() {
    if (!this.extensionRewardBadge) return;
    this.extensionRewardBadge.clear();
    this.extensionRewardBadge = null;
    // The badge stands last, so the number of items is also its own number.
    this.dBoxContainer.DeleteDboxItem(this.dBoxContainer.GetDboxItems().length);
  }

  get #isCoinsTextShort(): boolean {
    return this.rewardsData.length > this.customizeParams.shortCoinsTextAfter;
  }

  #setVisible(id: number, isVisible: boolean) {
    this.dBoxContainer.SetVisibleDboxItem(id, isVisible);
  }
}
