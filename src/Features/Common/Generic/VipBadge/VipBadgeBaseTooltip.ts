import type { CNode } from "#CorvelFramework/CNode";
import type { CSprite } from "#CorvelFramework/CSprite";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { fillBox } from "#CorvelFramework/GraphicsLoader/DBox/fillBox";
import { JEvent } from "#CorvelFramework/JEvent";
import { TooltipBaseComponent } from "#Features/Common/Generic/Tooltips/TooltipBaseComponent";
import type {
  VipBadgeTooltipContent,
  VipBadgeTooltipCustomizeParams,
} from "#Features/Common/Generic/VipBadge/VipBadgeConstants";
import { parseTemplate, reportVipBadge, type TextSegment } from "#Features/Common/Generic/VipBadge/vipBadgeContent";

/** Explains a VIP badge. It lives as long as the badge, and can be opened again and again. Subclasses fill it. */
export abstract class VipBadgeBaseTooltip {
  /** The open tooltip. */
  tooltip: TooltipBaseComponent | null = null;
  readonly onShowEvent: JEvent;
  readonly onHideEvent: JEvent;

  constructor(
    readonly placeholder: CNode,
    readonly params: VipBadgeTooltipCustomizeParams,
  ) {
    this.onShowEvent = new JEvent(placeholder);
    this.onHideEvent = new JEvent(placeholder);
  }

  /** The part of the file names that stands for the kind of the badge, such as "plus". */
  abstract get badgeTypeSegment(): string;

  get resource(): CAEPlayer | null {
    return this.tooltip?.resource ?? null;
  }

  isOpen(): boolean {
    return this.tooltip !== null;
  }

  /** Closes the tooltip at once. */
  hide() {
    const { tooltip } = this;
    if (!tooltip) return;
    this.tooltip = null;
    tooltip.clear();
    this.onHideEvent.RunEvent();
  }

  clear() {
    this.hide();
  }

  tooltipResource(): CAEPlayer | null {
    return this.resource;
  }

  drawAfter(sprite: CSprite) {
    this.resource?.DrawAfter(sprite);
  }

  // Steps

  resolveTooltipPath(mode: string): string {
    const { assetsFolder, direction } = this.params;
    return `${assetsFolder}tt_vip_${this.badgeTypeSegment}_${mode}_${direction}.xae`;
  }

  /** Opens the tooltip, and deletes it once it has closed, unless `ownerNode` is deleted before. */
  showTooltip(path: string, ownerNode: CNode, positionSeconds: number, fillContent: () => void) {
    const tooltip = new TooltipBaseComponent(path, this.placeholder, this.params);
    this.tooltip = tooltip;
    tooltip.onHidedEvent.AddDisposableEventListener(ownerNode, () => this.hide());
    this.onShowEvent.RunEvent();
    tooltip.init();
    // Closes a tooltip without art at once, so that the badge can be tapped again.
    if (tooltip.resource?.IsEmpty()) return this.hide();
    this.applyTooltipPosition(positionSeconds);
    this.initCloseButton();
    fillContent();
    tooltip.show();
  }

  applyTooltipPosition(seconds: number) {
    const layer = this.resource?.FirstLayer(this.params.tooltipPositionName);
    layer?.SetCurrentTime(seconds);
    layer?.SetAEUpdate(false);
  }

  initCloseButton() {
    const { closeBtnName, isCloseButtonVisible } = this.params;
    const resource = this.resource!;
    resource.FirstLayer(closeBtnName)?.ActivateState(isCloseButtonVisible ? "visible" : "invisible");
    resource.FirstButton(closeBtnName)?.SetOnPressHandler(resource, () => this.hide());
  }

  /** Shows the lines of the content, or `specialText` alone without a `firstLine`. */
  fillRows(content: VipBadgeTooltipContent, specialText: string) {
    if (!this.resource) return;
    const { rowsContainerName, rowSingleName } = this.params;
    const rows = this.resolveRowSegments(content, specialText);
    const container = this.resource.FirstLayer(rowsContainerName);
    if (!container)
      return reportVipBadge(this, `layer "${rowsContainerName}" not found - benefit rows will never show`);
    fillBox(container, rows.length, (row, index) => this.fillMixedRow(row, rows[index]!), rowSingleName);
  }

  resolveRowSegments({ firstLine, secondLine, templateValues }: VipBadgeTooltipContent, specialText: string) {
    if (!firstLine) return [specialText ? [{ kind: "special", text: specialText } satisfies TextSegment] : []];
    const lines = secondLine ? [firstLine, secondLine] : [firstLine];
    return lines.map((line) => parseTemplate(line, templateValues));
  }

  /** Shows each segment in a text of its kind, in their order. The art has one text of each kind, which is copied. */
  fillMixedRow(rowLayer: AELayer, segments: readonly TextSegment[]) {
    const { rowRegularTextName, rowSpecialTextName } = this.params;
    const items: AELayer[] = [];
    const used = new Set<string>();
    for (const { kind, text } of segments) {
      const name = kind === "regular" ? rowRegularTextName : rowSpecialTextName;
      const item = used.has(name) ? rowLayer.CreateDboxItemCopy(name) : rowLayer.FirstLayer(name);
      if (!item) {
        reportVipBadge(this, `layer "${name}" not found/cloned for a mixed row segment`);
        continue;
      }
      AELayerSource.GetBMFontLabel(item)?.SetText(text);
      items.push(item);
      used.add(name);
    }
    for (const name of [rowRegularTextName, rowSpecialTextName]) if (!used.has(name)) rowLayer.DeleteDboxItem(name);
    rowLayer.RearrangeDboxItems(items);
    rowLayer.DboxAlignment();
  }
}
