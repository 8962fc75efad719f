import { CCommon } from "#Common/CGameCommon";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { IconSize } from "#Common/SkuHandler/SkuAssetConstants";
import { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { SkuHandler, type SkuRequest } from "#Common/SkuHandler/SkuHandler";
import { CNode } from "#CorvelFramework/CNode";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { JEvent } from "#CorvelFramework/JEvent";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { RewardsTooltipCustomizeParams, RewardType } from "#Features/Common/Generic/GenericRewardConstants";
import { RewardsTypeData, RewardWithType } from "#Features/Common/Generic/GenericRewardData";
import { transformToRewardWithType } from "#Features/Common/Generic/GenericRewardUtils";
import { RewardsTooltip } from "#Features/Common/Generic/Tooltips/RewardsTooltip";
import { PileRewardsOrderManager } from "#Features/Common/MetaItem/PileRewardsOrderManager";
import { RewardCreatorInstance } from "#Features/Common/MetaItem/RewardCreator";
import type { RewardItem } from "#Features/Common/MetaItem/RewardItem";

/** How `RewardsPile` looks, and how the parts of its art are named. */
export class PileParams {
  /** Whether a reward that stands alone shows its text. */
  showSingleRewardText = true;
  /** A reward of this SKU stays in sight beside the gift. If such a reward comes first, the pile shows its amount. */
  mandatorySkuIdForText: number = eKezBundleId.Coins;
  iconSize: string = IconSize.Small;
  playerName = "ae_items_pile";
  /** Followed by the number of icons, it names the loop point for them. */
  loopPointPrefix = "";
  itemPlaceholderPrefix = "item_ph_";
  automationNamePrefix = "pile_reward_";
  buttonName = "btn_items";
  textLabelName = "amount_current";
  regularStateName = "regular";
  vipStateName = "vip";
  /** With more rewards, a gift stands for them. */
  maxRewards = 3;
  /** Without a path there is no tooltip. */
  giftTooltipParams = new RewardsTooltipCustomizeParams();
}

/** Resolved rewards, with or without their types, or SKUs to resolve. */
type PileRewards = RewardsTypeData | readonly SkuAssetResolveData[] | readonly SkuRequest[];

const GIFT = eKezBundleId.StaticReward1;
const typeOrder: RewardType[] = Object.values(RewardType);

/**
 * A few rewards on a heap, on a badge or a button. Too many of them become a gift, and a press can list them all. The
 * owner makes it with the art, calls `init` and adds the pile to that art; for other rewards it makes another pile.
 */
export class RewardsPile extends CNode {
  readonly onClick = new JEvent(this);
  readonly player: CAEPlayer | null;
  rewardsWithTypes: RewardWithType[] = [];
  pileWithGift: RewardWithType[] = [];
  tooltip: RewardsTooltip | null = null;
  readonly #items: RewardItem[] = [];

  constructor(
    /** The art; without it, the pile stays empty. */
    resource: CAEPlayer | AELayer | null,
    skus: PileRewards,
    readonly params = new PileParams(),
  ) {
    super();
    this.player = this.#findPlayer(resource);
    this.checkStates();
    this.prepareRewardOriginal(skus);
  }

  get playerName(): string {
    return this.params.playerName;
  }

  get isGiftPresent(): boolean {
    return this.rewardsWithTypes.length > this.params.maxRewards;
  }

  /** The rewards that the pile shows, with the gift if there is one. */
  get pileRewardsWithTypes(): RewardWithType[] {
    return this.isGiftPresent ? this.pileWithGift : this.rewardsWithTypes;
  }

  get rewards(): SkuAssetResolveData[] {
    return this.pileRewardsWithTypes.map(({ data }) => data);
  }

  get rewardsOriginal(): SkuAssetResolveData[] {
    return this.rewardsWithTypes.map(({ data }) => data);
  }

  init() {
    if (!this.player || !this.rewardsWithTypes.length) return;
    this.prepareRewards();
    this.initGifts();
    this.initIcons();
    this.initText();
    this.initButton();
    this.SetOnDeleteHandler(this.player, () => this.#clear());
  }

  // Steps. The first two are called by the constructor.

  checkStates() {
    const item = this.player?.GetCompitem();
    const { vipStateName, regularStateName } = this.params;
    const states = CCommon.IsVipPlatform() ? [vipStateName, regularStateName] : [regularStateName];
    const state = states.find((name) => item?.IsSupportedState(name));
    if (state) item!.ActivateState(state);
  }

  prepareRewardOriginal(skus: PileRewards) {
    if (isInstance(skus, RewardsTypeData)) {
      this.rewardsWithTypes = skus.getSeparatedRewards();
      return;
    }
    const rewards = isInstance(skus[0], SkuAssetResolveData)
      ? (skus as readonly SkuAssetResolveData[])
      : SkuHandler.getByArray(skus as readonly SkuRequest[], this.params.iconSize);
    this.rewardsWithTypes = transformToRewardWithType(rewards, RewardType.Regular);
  }

  /** Sorts the rewards: those that the servers want to be seen come first. */
  prepareRewards() {
    const { skuOrder } = PileRewardsOrderManager.Get();
    const rank = ({ data }: RewardWithType) =>
      skuOrder.includes(data.skuId) ? skuOrder.indexOf(data.skuId) : skuOrder.length;
    this.rewardsWithTypes.sort((a, b) => rank(a) - rank(b) || typeOrder.indexOf(a.type) - typeOrder.indexOf(b.type));
  }

  initGifts() {
    if (!this.isGiftPresent) return;
    const { mandatorySkuIdForText, iconSize } = this.params;
    const mandatory = this.rewardsWithTypes.find(({ data }) => data.skuId === mandatorySkuIdForText);
    const [gift] = SkuHandler.get(GIFT, { text: "" }, iconSize);
    this.pileWithGift = mandatory ? [mandatory] : [];
    if (gift) this.pileWithGift.push(new RewardWithType(gift, RewardType.Regular));
  }

  initIcons() {
    const { maxRewards, loopPointPrefix, itemPlaceholderPrefix, automationNamePrefix } = this.params;
    const rewards = this.rewards.slice(0, maxRewards);
    this.player!.SetLoopPointByName(`${loopPointPrefix}${rewards.length}`, true);
    rewards.forEach((reward, index) => {
      const place = `${itemPlaceholderPrefix}${index + 1}`;
      if (this.player!.FirstLayer(place)) this.createRewardIcon(reward, place, `${automationNamePrefix}${index + 1}`);
    });
  }

  createRewardIcon(reward: SkuAssetResolveData, placeholderName: string, name: string) {
    const item = RewardCreatorInstance.create(reward);
    item.iconPlaceholderName = placeholderName;
    item.init(this.player!, reward, name);
    this.#items.push(item);
  }

  /** Writes the amount, or hides it. Has to follow `initIcons`: the icons write into the same labels. */
  initText() {
    const [first] = this.rewards;
    const { mandatorySkuIdForText, textLabelName } = this.params;
    const isShown = first && (first.skuId === mandatorySkuIdForText || this.isShowSingleRewardText(first));
    for (const layer of this.player!.FindLayers(textLabelName)) {
      layer.SetAEUpdateAndActive(Boolean(isShown && first.amount > 0));
    }
    if (!isShown) return;
    this.checkFontLabels(first);
    this.checkNumLabels(first);
  }

  isShowSingleRewardText(reward: SkuAssetResolveData): boolean {
    return this.rewards.length === 1 && this.params.showSingleRewardText && reward.skuId !== GIFT;
  }

  checkFontLabels(reward: SkuAssetResolveData) {
    for (const label of this.player!.FindFontLabels(this.params.textLabelName)) label.SetText(reward.iconText);
  }

  checkNumLabels(reward: SkuAssetResolveData) {
    for (const label of this.player!.FindNumLabels(this.params.textLabelName)) {
      label.SetSuffix(true).SetNum(reward.amount);
    }
  }

  initButton() {
    this.player!.FirstButton(this.params.buttonName)?.SetOnPressHandler(this, () => this.onPressHandler());
  }

  onPressHandler() {
    this.onClick.RunEvent();
    this.showTooltip();
  }

  /** Lists all rewards, also those behind the gift. */
  showTooltip() {
    const { giftTooltipParams } = this.params;
    const place = this.player!.FirstLayer(giftTooltipParams.placeholderName);
    if (this.tooltip || !giftTooltipParams.path || !place) return;
    const rewards = new RewardsTypeData();
    for (const { data, type } of this.rewardsWithTypes) rewards.addElement(data, type);
    this.tooltip = new RewardsTooltip(giftTooltipParams.path, place, rewards, giftTooltipParams);
    this.tooltip.onHidedEvent.AddDisposableEventListener(this, () => this.onTooltipHided());
    this.tooltip.init();
    this.tooltip.show();
  }

  onTooltipHided() {
    this.tooltip?.clear();
    this.tooltip = null;
  }

  /** Empties the art, which stays for the next pile. */
  #clear() {
    this.onTooltipHided();
    for (const item of this.#items) {
      SAFE_DELETE_NODE(item.headerLayer?.resource);
      item.clear();
    }
  }

  #findPlayer(resource: CAEPlayer | AELayer | null): CAEPlayer | null {
    if (!resource) return null;
    if (isInstance(resource, CAEPlayer)) return resource.FirstAEPlayer(this.playerName);
    const layer = resource.FirstLayer(this.playerName);
    return layer && AELayerSource.GetAEPlayer(layer);
  }
}
