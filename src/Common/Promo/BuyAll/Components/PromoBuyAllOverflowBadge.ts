/*
 * Puts a counter such as "+5" in one cell of a reward row and, when it is pressed, opens a tooltip
 * that shows the counted rewards. `mount` has to come first: it sets `badgePlayer`, and
 * `showTooltip` returns early while that is null. `tooltipPlayer` is the state the tooltip methods
 * share: `createTooltip` sets it, `populateTooltip` and `fitsOnScreen` read it, and `hideTooltip`
 * clears it. The tooltip is a child of the scene root, not of the badge, so its place is carried
 * over in global coordinates.
 */
import {
  OVERFLOW_BADGE_BUTTON,
  OVERFLOW_BADGE_COUNTER,
  OVERFLOW_BADGE_FILE,
  OVERFLOW_BADGE_PLAYER,
  OVERFLOW_ICON_PLACEHOLDER_LAYER,
  OVERFLOW_TOOLTIP_CLOSE_BUTTON,
  OVERFLOW_TOOLTIP_FILE,
  OVERFLOW_TOOLTIP_ITEM_LAYER,
  OVERFLOW_TOOLTIP_ITEMS_LAYER,
  OVERFLOW_TOOLTIP_ITEMS_PER_ROW,
  OVERFLOW_TOOLTIP_MAX_LINES,
  OVERFLOW_TOOLTIP_PLACEHOLDER_LAYER,
  OVERFLOW_TOOLTIP_POSITION_PLAYER,
  OVERFLOW_TOOLTIP_POSITIONS,
  OVERFLOW_TOOLTIP_RESIZING_PLAYER,
  OVERFLOW_TOOLTIP_TOP_FILE,
  REWARD_TEMPLATE,
  REWARD_VALUE_LAYERS,
  SHOW_LOOP_POINT,
} from "#Common/Promo/BuyAll/PromoBuyAllConstants";
import { playLoopPoint, setLoopPoint } from "#Common/Promo/BuyAll/Utils/AELoopPoints";
import { fillDboxCells } from "#Common/Promo/BuyAll/Utils/DboxRow";
import { siblingAssetPath } from "#Common/Promo/BuyAll/Utils/PromoBuyAllHelpers";
import { PromoTooltipRewardItem } from "#Common/Promo/Components/Rewards/PromoTooltipRewardItem";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { CCamera } from "#CorvelFramework/CCamera";
import { CFile } from "#CorvelFramework/File/CFile";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { showPlayer } from "#CorvelFramework/GraphicsLoader/showPlayer";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import type { Vector } from "#engine";

/** A badge on the last place of a full row: says how many rewards have no place, and lists them in a tooltip. */
export class PromoBuyAllOverflowBadge {
  badgePlayer: CAEPlayer | null = null;
  /** Null while the tooltip is closed. */
  tooltipPlayer: CAEPlayer | null = null;

  constructor(
    readonly overflowRewards: readonly SkuAssetResolveData[],
    readonly scenePath: string,
    /** The art of the whole scene, above which the tooltip opens. */
    readonly sceneRoot: CAEPlayer,
  ) {}

  /** Turns a cell for a reward into the badge. */
  mount(layer: AELayer) {
    // In a cell without this placeholder nothing changes, and `badgePlayer` stays null.
    const place = layer.FirstLayer(OVERFLOW_ICON_PLACEHOLDER_LAYER);
    if (!place) return;
    // The cell was laid out for a single reward, so its value layers are switched off; otherwise
    // they would show next to the counter.
    for (const value of REWARD_VALUE_LAYERS.flatMap((name) => layer.FindByName(name)))
      value.SetAEUpdateAndActive(false);
    const badge = showPlayer(place, siblingAssetPath(this.scenePath, OVERFLOW_BADGE_FILE));
    this.badgePlayer = badge;
    badge?.FirstButton(OVERFLOW_BADGE_BUTTON)?.SetOnPressHandler(badge, () => this.showTooltip());
    // Counts the whole overflow, even when the tooltip has room for fewer: 7 rewards give "+7".
    badge?.FirstNumLabel(OVERFLOW_BADGE_COUNTER)?.SetPrefix("+").SetNum(this.overflowRewards.length);
  }

  reveal() {
    playLoopPoint(this.badgePlayer?.FirstAEPlayer(OVERFLOW_BADGE_PLAYER), SHOW_LOOP_POINT);
  }

  showTooltip() {
    const anchorLayer = this.badgePlayer?.FirstLayer(OVERFLOW_TOOLTIP_PLACEHOLDER_LAYER);
    // A second press while the tooltip is open does nothing, so there is one tooltip at a time.
    if (this.tooltipPlayer || !anchorLayer) return;
    anchorLayer.SetAEUpdateAndActive(true);
    const anchor = anchorLayer.GetGlobalFromLocalCoord([0, 0]);
    let tooltip = this.createTooltip(OVERFLOW_TOOLTIP_FILE, anchor);
    const hasOther = new CFile(siblingAssetPath(this.scenePath, OVERFLOW_TOOLTIP_TOP_FILE)).IsExist();
    // The first tooltip has to exist before this check, because `fitsOnScreen` measures its box.
    // It is replaced only if the scene has the other file; otherwise it stays, even where it
    // doesn't fit.
    if (hasOther && !this.fitsOnScreen(anchorLayer)) {
      this.hideTooltip();
      tooltip = this.createTooltip(OVERFLOW_TOOLTIP_TOP_FILE, anchor);
    }
    // The handlers and loop points are set after the choice above, so they belong to the tooltip
    // that stays.
    tooltip.FirstButton(OVERFLOW_TOOLTIP_CLOSE_BUTTON)?.SetOnPressHandler(tooltip, () => this.hideTooltip());
    tooltip.SetTouchBeginHandler(() => {
      this.hideTooltip();
      return true;
    });
    setLoopPoint(tooltip.FirstAEPlayer(OVERFLOW_TOOLTIP_POSITION_PLAYER), this.resolveTooltipPosition(anchor[0]));
    playLoopPoint(tooltip, SHOW_LOOP_POINT);
  }

  hideTooltip() {
    const tooltip = this.tooltipPlayer;
    // The field is cleared before the node is deleted, so a call that comes back here during the
    // deletion finds null. With nothing open, the method has no effect.
    this.tooltipPlayer = null;
    SAFE_DELETE_NODE(tooltip);
  }

  createTooltip(fileName: string, anchor: Vector): CAEPlayer {
    const tooltip = new CAEPlayer(siblingAssetPath(this.scenePath, fileName));
    // Has to be set before `populateTooltip` below, which reads the field without a null check.
    this.tooltipPlayer = tooltip;
    this.sceneRoot.AddChild(tooltip);
    tooltip.SetPosition(this.sceneRoot.GetLocalFromGlobalCoord(anchor));
    // As a child of the scene root, the tooltip would outlive the badge; this closes it when the
    // badge is deleted.
    this.badgePlayer!.SetOnDeleteHandler(tooltip, () => this.hideTooltip());
    this.populateTooltip();
    return tooltip;
  }

  populateTooltip() {
    const tooltip = this.tooltipPlayer!;
    const box = tooltip.FirstLayer(OVERFLOW_TOOLTIP_ITEMS_LAYER);
    if (!box || !this.overflowRewards.length) return;
    box.SetAEUpdateAndActive(true);
    if (!box.GetDboxItems().length) return;
    const lines = this.#cutIntoLines();
    fillDboxCells(box, lines, (line, rewards) => {
      if (rewards) fillDboxCells(line, rewards, (cell, reward) => this.#showReward(cell, reward));
    });
    // The loop point is named after the number of lines in use, such as `line_2`, so the art must
    // have one for each count up to the maximum.
    setLoopPoint(tooltip.FirstAEPlayer(OVERFLOW_TOOLTIP_RESIZING_PLAYER), `line_${lines.length}`);
  }

  /** Returns the rewards in lines, without those for which the tooltip has no room. */
  #cutIntoLines(): SkuAssetResolveData[][] {
    const perLine = OVERFLOW_TOOLTIP_ITEMS_PER_ROW;
    // If a line held 4 rewards, 10 rewards would need ceil(10 / 4) = 3 lines, of 4, 4 and 2. With
    // a maximum of 2 lines, the last 2 rewards would be left out.
    const count = Math.min(Math.ceil(this.overflowRewards.length / perLine), OVERFLOW_TOOLTIP_MAX_LINES);
    return Array.from({ length: count }, (_, at) => this.overflowRewards.slice(at * perLine, (at + 1) * perLine));
  }

  #showReward(cell: AELayer, reward: SkuAssetResolveData | undefined) {
    const place = cell.FirstLayer(OVERFLOW_TOOLTIP_ITEM_LAYER);
    if (place && reward) new PromoTooltipRewardItem().initWithLayer(place, reward, REWARD_TEMPLATE, null, true);
  }

  /** Whether the tooltip that opens downwards has room on the screen. */
  fitsOnScreen(anchorLayer: AELayer): boolean {
    const box = this.tooltipPlayer!.FirstLayer(OVERFLOW_TOOLTIP_ITEMS_LAYER);
    if (!box) return true;
    const screenHeight = CCamera.GetViewPortSize()[1];
    // Sizes measured in global coordinates are in camera units, while `GetPositionScreen` is
    // compared with the height of the viewport, so the height is converted first.
    const pixelsPerUnit = screenHeight / CCamera.GetOrthoSize()[1];
    const globalY = (y: number) => box.GetGlobalFromLocalCoord([0, y])[1];
    const height = Math.abs(globalY(0) - globalY(box.GetSize()[1])) * pixelsPerUnit;
    const boxY = box.GetPositionScreen()[1];
    const way = boxY - anchorLayer.GetPositionScreen()[1];
    // Extends from the box away from the badge, by the height of the box plus the gap between the
    // two. With the badge at 600, the box at 700 and a height of 200, the edge is 700 + (200 +
    // 100) = 1000, which fits a screen 1080 high.
    const farEdge = boxY + Math.sign(way) * (height + Math.abs(way));
    return farEdge >= 0 && farEdge <= screenHeight;
  }

  resolveTooltipPosition(globalX: number): string {
    const third = this.sceneRoot.GetScreenSize()[0] / 3;
    // Picks the left, middle or right third of the scene by index. With a width of 900, x = 650
    // gives index 2; x = 900 would give 3 and x = -10 would give -1, so the index is clamped to 0
    // to 2.
    return OVERFLOW_TOOLTIP_POSITIONS[Math.max(0, Math.min(Math.floor(globalX / third), 2))]!;
  }
}
