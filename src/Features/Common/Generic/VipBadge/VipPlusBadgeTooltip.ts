/*
 * Picks the art of a plus badge's tooltip and fills it in one of two ways. On a VIP platform, it
 * shows the text rows and, in the `sku` layout, a grid of rewards. On others, it fills fixed rows
 * and a button that leads to a URL or the VIP chat. `show` is the way in: it hands the filling as
 * a callback to `showTooltip` of the base class, which opens the tooltip and closes it again. Most
 * missing layers are reported and skipped, so the rest still appears.
 */
import { CDeepLinkManager } from "#Common/CDeepLinkManager";
import { CVipChatManager } from "#Common/CVipChatManager";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { CDirector } from "#CorvelFramework/CDirector";
import type { CNode } from "#CorvelFramework/CNode";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { fillBox } from "#CorvelFramework/GraphicsLoader/DBox/fillBox";
import { JEvent } from "#CorvelFramework/JEvent";
import type { RewardsTypeData } from "#Features/Common/Generic/GenericRewardData";
import { VipBadgeBaseTooltip } from "#Features/Common/Generic/VipBadge/VipBadgeBaseTooltip";
import {
  VipBadgeContentMode,
  type VipPlusBadgeTooltipContent,
  VipPlusBadgeTooltipCustomizeParams,
} from "#Features/Common/Generic/VipBadge/VipBadgeConstants";
import { parseTemplate, reportVipBadge, type TextSegment } from "#Features/Common/Generic/VipBadge/vipBadgeContent";
import { RewardCreatorInstance } from "#Features/Common/MetaItem/RewardCreator";

/** Explains the bonus and lists what it brings. For a locked badge, it has a button that leads to the bonus. */
export class VipPlusBadgeTooltip extends VipBadgeBaseTooltip {
  declare readonly params: VipPlusBadgeTooltipCustomizeParams;
  readonly onRedirectPressedEvent: JEvent;

  constructor(placeholder: CNode, params = new VipPlusBadgeTooltipCustomizeParams()) {
    super(placeholder, params);
    this.onRedirectPressedEvent = new JEvent(placeholder);
  }

  override get badgeTypeSegment(): string {
    return "plus";
  }

  show(
    isVipPlatform: boolean,
    mode: string,
    specialText: string,
    content: VipPlusBadgeTooltipContent,
    ownerNode: CNode,
  ) {
    const { lockedDeeplinkMode, lockedContactMode } = this.params;
    const lockedMode = content.isLockedDeeplinkEnabled ? lockedDeeplinkMode : lockedContactMode;
    // With the default direction, the mode `rows_1` gives a file name of
    // `tt_vip_plus_rows_1_down.xae`. A locked badge ignores `mode` and, with the default params,
    // gets `tt_vip_plus_locked_down.xae`.
    const path = this.resolveTooltipPath(isVipPlatform ? mode : lockedMode);
    // The callback runs once the art is loaded and placed but before it is shown, and not at all
    // if the art is empty.
    this.showTooltip(path, ownerNode, content.tooltipPositionSeconds ?? 0, () => {
      if (!isVipPlatform) {
        this.fillLockedRows(this.resolveLockedRowSegments(content));
        this.initRedirectButton(content);
        return;
      }
      this.fillRows(content, specialText);
      if (mode === VipBadgeContentMode.Sku) this.fillSkuContent(content.rewards);
    });
  }

  // The tooltip of a locked badge

  resolveLockedRowSegments(content: VipPlusBadgeTooltipContent): TextSegment[][] {
    // An empty second line is left out, while an empty first line still yields a row, so the
    // result has one or two entries.
    const { lockedFirstLine, lockedSecondLine, lockedTemplateValues } = content;
    const lines = lockedSecondLine ? [lockedFirstLine, lockedSecondLine] : [lockedFirstLine];
    return lines.map((line) => parseTemplate(line ?? "", lockedTemplateValues));
  }

  fillLockedRows(rowSegments: readonly TextSegment[][]) {
    if (!this.resource) return;
    const { rowsContainerName, rowMultiPrefix } = this.params;
    const names = [`${rowMultiPrefix}1`, `${rowMultiPrefix}2`];
    if (rowSegments.length > names.length) {
      const problem = `locked/FOMO tooltip only has ${names.length} static rows (${names.join("/")})`;
      reportVipBadge(this, `${problem} - got ${rowSegments.length} lines, the rest will be dropped`);
    }
    const container = this.resource.FirstLayer(rowsContainerName);
    if (!container) {
      return reportVipBadge(this, `layer "${rowsContainerName}" not found - locked/FOMO rows will never show`);
    }
    // With one line, `tooltip_row_2` is popped from the names and deleted from the box. The loop
    // below then fills `tooltip_row_1` alone, and no unfilled row is left in the art.
    if (rowSegments.length < names.length) container.DeleteDboxItem(names.pop()!);
    names.forEach((name, index) => {
      const row = container.FirstLayer(name);
      if (row) this.fillMixedRow(row, rowSegments[index] ?? []);
      else reportVipBadge(this, `layer "${name}" not found in "${rowsContainerName}"`);
    });
    // Comes last, because deleting and filling rows changes what the box has to align;
    // `fillMixedRow` aligns only the inside of a row.
    container.DboxAlignment();
  }

  initRedirectButton(content: VipPlusBadgeTooltipContent) {
    if (!this.resource) return;
    const { redirectBtnName } = this.params;
    const button = this.resource.FirstButton(redirectBtnName);
    if (button) button.SetOnPressHandler(this.resource, () => this.onRedirectPressHandler(content));
    else reportVipBadge(this, `button "${redirectBtnName}" not found - FOMO redirect is dead`);
    // Set even when empty, so that the button does not keep a text from the art.
    this.setRedirectButtonText(content.lockedRedirectButtonText || "");
  }

  /**
   * The button has a layer for each look with a text of its own. Both are set, or the label would
   * change while the button is held down. A look without the text layer is skipped without a
   * report.
   */
  setRedirectButtonText(text: string) {
    const { redirectBtnName, redirectTextName } = this.params;
    const button = this.resource?.FirstLayer(redirectBtnName);
    for (const look of ["normal", "pressed"]) {
      const label = button?.FirstLayer(look)?.FirstLayer(redirectTextName);
      if (label) AELayerSource.GetBMFontLabel(label)?.SetText(text);
    }
  }

  /** Opens `lockedRedirectUrl` if there is one and the content allows it, or else the VIP chat. */
  onRedirectPressHandler({ isLockedDeeplinkEnabled, lockedRedirectUrl }: VipPlusBadgeTooltipContent) {
    // Runs before the redirect, so listeners are told whichever way is taken below.
    this.onRedirectPressedEvent.RunEvent();
    const chat = CVipChatManager.Get();
    // An enabled deeplink with an empty URL goes on to the chat: its popup if the chat is enabled,
    // or else a deep link with `vipChatDeeplinkAction`.
    if (isLockedDeeplinkEnabled && lockedRedirectUrl) CDirector.OpenURL(lockedRedirectUrl);
    else if (chat?.IsEnabled()) chat.ShowPopup(0);
    else CDeepLinkManager.Get().SetJson({ ac: this.params.vipChatDeeplinkAction });
    // A listener of the event may have closed the tooltip by now, which sets the field to null.
    this.tooltip?.onPressHandler();
  }

  // The rewards

  fillSkuContent(rewardsData: RewardsTypeData | null) {
    if (!this.resource) return;
    const { dboxContainerName, countInRow } = this.params;
    const rewards = rewardsData?.getSeparatedRewards().map(({ data }) => data) ?? [];
    if (!rewards.length) {
      const advice = "check the caller's VipPlusBadgeTooltipContent.rewards";
      return reportVipBadge(this, `sku tooltip shown with no rewards - ${advice}`);
    }
    const container = this.resource.FirstLayer(dboxContainerName);
    if (!container) return reportVipBadge(this, `layer "${dboxContainerName}" not found - sku rewards will never show`);
    // With 7 rewards and 3 in a row, this makes 3 rows that take the rewards 0 to 2, 3 to 5, and 6
    // alone, as `slice` stops at the end of the list. `countInRow` must be above 0.
    fillBox(container, Math.ceil(rewards.length / countInRow), (row, index) =>
      this.fillSkuRow(row, rewards.slice(index * countInRow, (index + 1) * countInRow)),
    );
  }

  /**
   * Fills the inner of two nested boxes: `rowContainer` is an item of the outer box and holds the
   * box that gets one item for each reward. `rewards` is the slice for this row, so `index` counts
   * from its start.
   */
  fillSkuRow(rowContainer: AELayer, rewards: readonly SkuAssetResolveData[]) {
    const { dboxContainerName, dboxRowName, dboxItemName, automationRewardsName } = this.params;
    const row = rowContainer.FirstLayer(dboxRowName);
    if (!row) return reportVipBadge(this, `layer "${dboxRowName}" not found in "${dboxContainerName}"`);
    fillBox(row, rewards.length, (item, index) => {
      const place = item.FirstLayer(dboxItemName);
      const player = place && AELayerSource.GetAEPlayer(place);
      // Leaves the callback of this item alone, so the other rewards of the row can still be
      // filled.
      if (!player) return reportVipBadge(this, `AE player "${dboxItemName}" not resolved for a sku reward item`);
      RewardCreatorInstance.create(rewards[index]!).init(player, rewards[index]!, automationRewardsName);
    });
  }
}
