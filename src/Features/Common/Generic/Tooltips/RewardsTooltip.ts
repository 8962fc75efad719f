import { CKivSubscriptionService } from "#Common/KivSubscription/CKivSubscriptionService";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import type { CNode } from "#CorvelFramework/CNode";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { fillGrid } from "#CorvelFramework/GraphicsLoader/DBox/fillGrid";
import { highlightReward } from "#Features/Common/Generic/Components/highlightReward";
import { RewardsTooltipCustomizeParams, RewardType } from "#Features/Common/Generic/GenericRewardConstants";
import type { RewardsTypeData, RewardWithType } from "#Features/Common/Generic/GenericRewardData";
import { TooltipBaseComponent } from "#Features/Common/Generic/Tooltips/TooltipBaseComponent";
import { RewardCreatorInstance } from "#Features/Common/MetaItem/RewardCreator";

/**
 * Lists rewards. A type of rewards that the art has a state for gets a section of its own, the others stand together.
 * To lock a type, give the class an operation `<type>StateUnlocked` that returns false.
 */
export class RewardsTooltip extends TooltipBaseComponent {
  declare readonly customizeParams: RewardsTooltipCustomizeParams;
  /** The types with a section of their own. */
  states: RewardType[] = [];
  /** How many rewards stand in a row, in every section; the first list that is laid out sets it. */
  countInRow = 0;

  constructor(
    path: string,
    placeholder: CNode,
    readonly rewardsBuilder: RewardsTypeData,
    customizeParams = new RewardsTooltipCustomizeParams(),
  ) {
    super(path, placeholder, customizeParams);
  }

  getCalculatedCountInRow(count: number): number {
    const { countInRow, countInRowForFirstRow } = this.customizeParams;
    return count > countInRowForFirstRow ? countInRow : countInRowForFirstRow;
  }

  override init() {
    super.init();
    this.checkStates();
    this.initRewards();
  }

  checkStates() {
    const layer = this.resource!.FirstLayer(this.customizeParams.tooltipStatesLayerName);
    const item = layer && AELayerSource.GetAECompitem(layer);
    if (!item) return;
    const types = this.rewardsBuilder.keys();
    this.states = types.filter((type) => type !== RewardType.Regular && item.IsSupportedState(type));
    if (this.states.length) layer.ActivateState(this.states.join(","));
  }

  initRewards() {
    if (this.rewardsBuilder.empty()) return;
    const others = this.rewardsBuilder.getSeparatedRewards(this.states);
    this.fillRewardsByType(others);
    this.resizeTooltipLines(others.length);
    for (const type of this.states) {
      this.fillRewardsByType(this.rewardsBuilder.getTransformedRewards(type), type);
      this.checkLockForState(type);
    }
  }

  /** Fills the section of a type. Without `sectionType`, fills the list that all types without a section share. */
  fillRewardsByType(rewards: readonly RewardWithType[], sectionType?: RewardType) {
    if (!rewards.length) return;
    const { dboxContainerName, dboxRowName, dboxItemName } = this.customizeParams;
    this.countInRow ||= this.getCalculatedCountInRow(rewards.length);
    const name = sectionType ? `${dboxContainerName}_${sectionType}` : dboxContainerName;
    fillGrid(this.resource!.FirstLayer(name)!, dboxRowName, this.countInRow, rewards.length, (cell, index) => {
      const { data, type } = rewards[index]!;
      const player = AELayerSource.GetAEPlayer(cell.FirstLayer(dboxItemName)!)!;
      if (type !== sectionType) this.checkHighlight(player, type);
      this.checkLockItemForState(player, type);
      this.createRewardItem(player, data);
    });
  }

  createRewardItem(player: CAEPlayer, data: SkuAssetResolveData) {
    RewardCreatorInstance.create(data).init(player, data, this.customizeParams.automationRewardsName);
  }

  /** Sets the size of the tooltip by the number of rewards without a section of their own. */
  resizeTooltipLines(count: number) {
    resizeTooltip(this, Math.min(count, this.customizeParams.maxRewardsLength));
  }

  checkHighlight(player: CAEPlayer, type: RewardType) {
    highlightReward(player, this.customizeParams.itemResizeName, type);
  }

  checkLockForState(type: RewardType) {
    const { aeLockName, aeDimName } = this.customizeParams;
    for (const name of [aeLockName, aeDimName]) {
      this.#showLock(this.resource!.FirstAEPlayer(`${name}_${type}`), type);
    }
  }

  checkLockItemForState(player: CAEPlayer, type: RewardType) {
    this.#showLock(player, type);
  }

  zyphorStateUnlocked(): boolean {
    return CKivSubscriptionService.IsSubscribed();
  }

  #showLock(player: CAEPlayer | null, type: RewardType) {
    const isUnlocked: unknown = Reflect.get(this, `${type}StateUnlocked`);
    if (typeof isUnlocked !== "function") return;
    const { unlockedBPName, lockedBPName } = this.customizeParams;
    player?.SetLoopPointByName(isUnlocked.call(this) ? unlockedBPName : lockedBPName, true);
  }
}

export function resizeTooltip({ resource, customizeParams }: RewardsTooltip, size: number) {
  const { resizingName, resizingPrefix } = customizeParams;
  resource!.FirstAEPlayer(resizingName)!.SetLoopPointByName(`${resizingPrefix}${size}`, true);
}
