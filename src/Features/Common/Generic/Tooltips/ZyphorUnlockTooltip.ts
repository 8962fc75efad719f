/*
 * Fills a tooltip's composition with a fixed list of rewards, set out in rows of cells. `init`
 * first lets the base create the composition, then picks the loop point that suits the number of
 * rewards, and then fills the boxes. Row and cell numbers are turned back into a position in
 * `rewards`, so filling and indexing must use the same `countInRow`.
 */
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import type { CNode } from "#CorvelFramework/CNode";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { fillBox } from "#CorvelFramework/GraphicsLoader/DBox/fillBox";
import { ZyphorTooltipCustomizeParams } from "#Features/Common/Generic/GenericRewardConstants";
import { TooltipBaseComponent } from "#Features/Common/Generic/Tooltips/TooltipBaseComponent";
import { RewardCreatorInstance } from "#Features/Common/MetaItem/RewardCreator";

/** Shows subscribers their extra rewards. */
export class ZyphorUnlockTooltip extends TooltipBaseComponent {
  /**
   * Narrows the type of the field that the base constructor assigns; `declare` emits no field here
   * that could overwrite that value.
   */
  declare readonly customizeParams: ZyphorTooltipCustomizeParams;

  constructor(
    path: string,
    placeholder: CNode,
    readonly rewards: readonly SkuAssetResolveData[],
    customizeParams = new ZyphorTooltipCustomizeParams(),
  ) {
    super(path, placeholder, customizeParams);
  }

  override init() {
    // Must come first: it creates `resource`, which the steps below read without a check.
    super.init();
    this.initRewards();
  }

  initRewards() {
    // With no rewards the art keeps its own size and cells.
    if (!this.rewards.length) return;
    this.resizeTooltipLines(this.rewards.length);
    this.fillDboxRows();
  }

  /** Fills the rows with the rewards. Art with a single row shows only as many as fit into it. */
  fillDboxRows() {
    const { countInRow, dboxContainerName, dboxRowName } = this.customizeParams;
    const { length } = this.rewards;
    const container = this.resource!.FirstLayer(dboxContainerName);
    if (container) {
      // Seven rewards at three in a row give ceil(7 / 3) = 3 rows; the last one, row 2, gets min(7
      // - 6, 3) = 1 cell.
      fillBox(container, Math.ceil(length / countInRow), (line, row) => {
        const cells = Math.min(length - row * countInRow, countInRow);
        this.fillMetaRewards(line.FirstLayer(dboxRowName)!, cells, row);
      });
    } else {
      const row = this.resource!.FirstLayer(dboxRowName);
      if (row) this.fillMetaRewards(row, Math.min(length, countInRow), 0);
    }
  }

  fillMetaRewards(row: AELayer, count: number, rowIndex: number) {
    const { countInRow, dboxItemName } = this.customizeParams;
    fillBox(row, count, (cell, index) => {
      const player = AELayerSource.GetAEPlayer(cell.FirstLayer(dboxItemName)!)!;
      // With three in a row, the first cell of row 2 takes reward 2 * 3 + 0 = 6, the seventh.
      this.createRewardItem(player, this.rewards[rowIndex * countInRow + index]!);
    });
  }

  createRewardItem(player: CAEPlayer, data: SkuAssetResolveData) {
    RewardCreatorInstance.create(data).init(player, data, this.customizeParams.automationRewardsName);
  }

  resizeTooltipLines(count: number) {
    const { resizingName, resizingPrefix, maxRewardsLength } = this.customizeParams;
    // The size stops growing at `maxRewardsLength`, though the rows are still filled with the full
    // list.
    const size = `${resizingPrefix}${Math.min(count, maxRewardsLength)}`;
    this.resource!.FirstAEPlayer(resizingName)?.SetLoopPointByName(size, true);
  }
}
