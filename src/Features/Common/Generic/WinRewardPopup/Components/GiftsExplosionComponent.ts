/*
 * Fills a grid with one cell for each gift, sets each cell's art to the type of its gift, and
 * raises `onAnimationEnd` when the player has reached its end. Listeners should be added before
 * that. The component stays when the popup changes its state, since the gifts belong to the
 * opening and not to a state.
 */
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { fillGrid } from "#CorvelFramework/GraphicsLoader/DBox/fillGrid";
import { callAtEnd } from "#CorvelFramework/GraphicsLoader/play";
import { JEvent } from "#CorvelFramework/JEvent";
import type { RewardType } from "#Features/Common/Generic/GenericRewardConstants";
import { WinRewardBaseComponent } from "#Features/Common/Generic/WinRewardPopup/Components/WinRewardBaseComponent";
import type { WinRewardPopupCustomizeParams } from "#Features/Common/Generic/WinRewardPopup/WinRewardPopupCustomizeParams";

/** The gifts that burst as the popup opens, one cell each. */
export class GiftsExplosionComponent extends WinRewardBaseComponent {
  readonly onAnimationEnd: JEvent;

  constructor(
    override readonly resource: CAEPlayer,
    readonly giftsExplositionData: readonly RewardType[],
    readonly customizeParams: WinRewardPopupCustomizeParams["giftsParams"],
  ) {
    super(resource);
    this.onAnimationEnd = new JEvent(resource);
  }

  override get isNeedClearByChangeStates(): boolean {
    return false;
  }

  override init() {
    const { resource, giftsExplositionData: gifts } = this;
    const { dboxContainerName, dboxRowName, dboxItemName, countInRow } = this.customizeParams;
    // Ten gifts with a `countInRow` of 8 make a row of 8 and a row of 2.
    fillGrid(resource.FirstLayer(dboxContainerName)!, dboxRowName, countInRow, gifts.length, (cell, index) => {
      const item = AELayerSource.GetAEPlayer(cell.FirstLayer(dboxItemName)!)?.GetCompitem();
      // Art without a state for this type keeps the look it has.
      if (item?.IsSupportedState(gifts[index]!)) item.ActivateState(gifts[index]!);
    });
    callAtEnd(resource, () => this.onAnimationEnd.RunEvent());
  }

  override skip() {
    // Jumps to the end instead of removing the player.
    this.resource.SetCurrentTime(this.resource.GetDuration(), true);
  }
}
