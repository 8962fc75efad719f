import type { CNode } from "#CorvelFramework/CNode";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import type { VipBadgeBaseComponent } from "#Features/Common/Generic/VipBadge/VipBadgeBaseComponent";
import type {
  VipPlusBadgeCustomizeParams,
  VipPlusBadgeTooltipCustomizeParams,
  VipRegBadgeCustomizeParams,
  VipRegBadgeTooltipCustomizeParams,
} from "#Features/Common/Generic/VipBadge/VipBadgeConstants";
import { VipPlusBadgeComponent } from "#Features/Common/Generic/VipBadge/VipPlusBadgeComponent";
import { VipRegBadgeComponent } from "#Features/Common/Generic/VipBadge/VipRegBadgeComponent";

const defaults = {
  /** The name of a layout box with a tier indicator and a place for a badge. */
  rowLayerName: "badges_row",
  slotLayerName: "badge_container",
  /** The number of the badge's place in the box. The place of a second badge follows it. */
  slotNumber: 2,
  badgePlaceholderName: "ph_badge",
  containerBadgeName: "ph_vip_badge",
  containerTooltipName: "ph_vip_tooltip",
  isTierIndicatorRemoved: true,
  tierIndicatorNumber: 1,
  /** The composition with the places for a badge and its tooltip; empty stands for `vip_badge_container.xae`. */
  containerPath: "",
};

export type VipBadgeRowOptions = typeof defaults;

export const DEFAULT_ROW_OPTIONS: Readonly<VipBadgeRowOptions> = Object.freeze(defaults);

export function resolveVipBadgeRowOptions(
  layoutFolder: string,
  options: Partial<VipBadgeRowOptions>,
): VipBadgeRowOptions {
  const resolved = { ...DEFAULT_ROW_OPTIONS, ...options };
  resolved.containerPath ||= `${layoutFolder}vip_badge_container.xae`;
  return resolved;
}

/**
 * Up to two VIP badges side by side on the screen of a feature. Make it, add the badges, call `finalize`, then give
 * each badge its state and texts.
 */
export class VipBadgeRow {
  static readonly MAX_BADGES = 2;
  readonly options: VipBadgeRowOptions;
  readonly resource: CAEPlayer;
  readonly rowLayer: AELayer;
  slots: AELayer[];
  createdBadges: VipBadgeBaseComponent[] = [];
  nextIndex = 0;
  /** The number of the second badge's place in the box. */
  secondSlotNumber: number | null = null;

  constructor(
    /** Ends with a slash. */
    readonly layoutFolder: string,
    /** One of `VipBadgeLayoutDirection`. */
    layoutDirection: string,
    placeholder: CNode,
    options: Partial<VipBadgeRowOptions> = {},
  ) {
    this.options = resolveVipBadgeRowOptions(layoutFolder, options);
    const { rowLayerName, slotLayerName, isTierIndicatorRemoved, tierIndicatorNumber } = this.options;
    const path = `${layoutFolder}vip_badge_layout_${layoutDirection}.xae`;
    this.resource = new CAEPlayer(path);
    placeholder.AddChild(this.resource);
    this.rowLayer =
      this.resource.FirstLayer(rowLayerName) ??
      fail(
        `layer "${rowLayerName}" not found in ${path} - wrong layoutFolder/layoutDirection or rowLayerName override?`,
      );
    if (isTierIndicatorRemoved) this.rowLayer.DeleteDboxItem(tierIndicatorNumber);
    this.slots = [
      this.rowLayer.FirstLayer(slotLayerName) ??
        fail(`layer "${slotLayerName}" not found in ${path} - wrong slotLayerName override?`),
    ];
  }

  /** In the order in which they were added. */
  get badges(): readonly VipBadgeBaseComponent[] {
    return this.createdBadges;
  }

  addPlusBadge(
    parts: { params?: VipPlusBadgeCustomizeParams; tooltipParams?: VipPlusBadgeTooltipCustomizeParams } = {},
  ): VipPlusBadgeComponent {
    return this.addBadge(
      "plus",
      (path, badge, tooltip) => new VipPlusBadgeComponent(path, badge, tooltip, parts.params, parts.tooltipParams),
    );
  }

  addRegBadge(
    parts: { params?: VipRegBadgeCustomizeParams; tooltipParams?: VipRegBadgeTooltipCustomizeParams } = {},
  ): VipRegBadgeComponent {
    return this.addBadge(
      "reg",
      (path, badge, tooltip) => new VipRegBadgeComponent(path, badge, tooltip, parts.params, parts.tooltipParams),
    );
  }

  /** Removes the place of a second badge if it is empty. */
  finalize() {
    if (this.createdBadges.length === 1 && this.secondSlotNumber !== null) {
      this.rowLayer.DeleteDboxItem(this.secondSlotNumber);
      this.slots.length = 1;
      this.secondSlotNumber = null;
    }
    this.rowLayer.DboxAlignment();
  }

  setTapEnabled(flag: boolean) {
    for (const badge of this.createdBadges) badge.setTapEnabled(flag);
  }

  clear() {
    for (const badge of this.createdBadges) badge.clear();
  }

  addBadge<Badge extends VipBadgeBaseComponent>(
    kind: string,
    create: (path: string, badgePlaceholder: AELayer, tooltipPlaceholder: AELayer) => Badge,
  ): Badge {
    const { badgePlaceholderName, containerBadgeName, containerTooltipName, containerPath } = this.options;
    const [index, slot] = this.#takeSlot();
    const place =
      slot.FirstLayer(badgePlaceholderName) ?? fail(`layer "${badgePlaceholderName}" not found in slot ${index}`);
    const container = new CAEPlayer(containerPath);
    place.SetIgnoreChildrenSizeForDBOX(true);
    place.ChangeSource(container, engine.ETtype.ET_AEPlayer);
    const badgeLayer = container.FirstLayer(containerBadgeName);
    const tooltipLayer = container.FirstLayer(containerTooltipName);
    if (!badgeLayer || !tooltipLayer) {
      return fail(`"${containerBadgeName}"/"${containerTooltipName}" not found in ${containerPath}`);
    }
    const badge = create(`${this.layoutFolder}vip_${kind}_badge.xae`, badgeLayer, tooltipLayer);
    badge.init();
    this.createdBadges.push(badge);
    return badge;
  }

  #takeSlot(): [index: number, slot: AELayer] {
    const { MAX_BADGES } = VipBadgeRow;
    const { slotNumber } = this.options;
    if (this.nextIndex >= MAX_BADGES) {
      const problem = `addPlusBadge()/addRegBadge() called more than ${MAX_BADGES} times`;
      fail(`${problem} - the layout art only has room for ${MAX_BADGES} badges`);
    }
    // Copies the place while it is empty: later, the copy would have the first badge, too.
    if (this.nextIndex === 0 && this.slots.length === 1) this.#addSecondSlot(slotNumber);
    const index = this.nextIndex++;
    const slot = this.slots[index] ?? fail(`layer "${slotNumber}" could not be cloned for the 2nd badge slot`);
    return [index, slot];
  }

  #addSecondSlot(slotNumber: number) {
    const slot = this.rowLayer.CreateDboxItemCopy(slotNumber, slotNumber + 1);
    if (!slot) return;
    this.slots.push(slot);
    this.secondSlotNumber = slotNumber + 1;
  }
}

function fail(problem: string): never {
  throw new Error(`VipBadgeRow: ${problem}`);
}
