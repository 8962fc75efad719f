/*
 * Holds the state and the texts of a plus badge and turns them into what its art and tooltip show.
 * `update` merges new state and redraws through the `refresh` of the base class, which calls the
 * overrides here for the lock and the extra bonus. Texts are only stored until a press, when
 * `presentTooltip` picks a layout and hands them to the tooltip. State given before `init` is kept
 * and drawn by it.
 */
import type { CNode } from "#CorvelFramework/CNode";
import { play } from "#CorvelFramework/GraphicsLoader/play";
import type { JEvent } from "#CorvelFramework/JEvent";
import { VipBadgeBaseComponent } from "#Features/Common/Generic/VipBadge/VipBadgeBaseComponent";
import {
  DEFAULT_VIP_PLUS_BADGE_STATE,
  DEFAULT_VIP_PLUS_BADGE_TOOLTIP_CONTENT,
  VIP_PLUS_BADGE_CONTENT_GROUPS,
  VipBadgeContentMode,
  VipPlusBadgeCustomizeParams,
  type VipPlusBadgeState,
  type VipPlusBadgeTooltipContent,
  VipPlusBadgeTooltipCustomizeParams,
} from "#Features/Common/Generic/VipBadge/VipBadgeConstants";
import { VipPlusBadgeTooltip } from "#Features/Common/Generic/VipBadge/VipPlusBadgeTooltip";
import {
  applyDefaultTooltipAssetsFolder,
  mergeTooltipContent,
  reportVipBadge,
  resolveRowsMode,
} from "#Features/Common/Generic/VipBadge/vipBadgeContent";

/** The badge of the bonus that only VIP platforms give. On others it is locked, and its tooltip leads to the bonus. */
export class VipPlusBadgeComponent extends VipBadgeBaseComponent {
  /**
   * `declare` narrows the type without making a new field, which could reset to undefined what the
   * base constructor has stored.
   */
  declare readonly params: VipPlusBadgeCustomizeParams;
  declare readonly tooltip: VipPlusBadgeTooltip;
  #state: VipPlusBadgeState = { ...DEFAULT_VIP_PLUS_BADGE_STATE };
  #content: VipPlusBadgeTooltipContent = { ...DEFAULT_VIP_PLUS_BADGE_TOOLTIP_CONTENT };

  constructor(
    badgePath: string,
    badgePlaceholder: CNode,
    tooltipPlaceholder: CNode,
    params = new VipPlusBadgeCustomizeParams(),
    tooltipParams = new VipPlusBadgeTooltipCustomizeParams(),
  ) {
    applyDefaultTooltipAssetsFolder(badgePath, tooltipParams);
    super(badgePath, badgePlaceholder, params, new VipPlusBadgeTooltip(tooltipPlaceholder, tooltipParams));
  }

  get onRedirectPressedEvent(): JEvent {
    return this.tooltip.onRedirectPressedEvent;
  }

  override get percent(): number {
    return this.#state.percent;
  }

  update(state: Partial<VipPlusBadgeState>) {
    // Fields left out keep their value: `{ percent: 20 }` turns the label into "20%" and leaves
    // the lock as it is. An open tooltip keeps the percent text it was filled with.
    this.#state = { ...this.#state, ...state };
    if (this.resource) this.refresh();
  }

  /** Changes what the tooltip shows, from its next opening on. */
  updateTooltipContent(content: Partial<VipPlusBadgeTooltipContent>) {
    const defaults = DEFAULT_VIP_PLUS_BADGE_TOOLTIP_CONTENT;
    this.#content = mergeTooltipContent(this.#content, defaults, content, VIP_PLUS_BADGE_CONTENT_GROUPS);
  }

  override updatePlatformState() {
    const { unlockedBPName, lockedBPName } = this.params;
    this.resource?.SetLoopPointByName(this.#state.isVipPlatform ? unlockedBPName : lockedBPName, true);
  }

  override updateExtraContent() {
    if (!this.resource) return;
    const { bonusPlayerName, regularBPName, extraBPName } = this.params;
    const bonus = this.#findPlayer(bonusPlayerName, '"+EXTRA" content will never show');
    bonus?.SetLoopPointByName(this.#state.isExtra ? extraBPName : regularBPName, true);
  }

  /**
   * Called before the base class looks at `isTooltipEnabled`, so a locked badge shakes even when
   * no tooltip follows.
   */
  override shakeIfLocked() {
    if (!this.resource || this.#state.isVipPlatform) return;
    play(this.#findPlayer(this.params.lockPlayerName, "lock will never shake"), this.params.shakeBPName);
  }

  override presentTooltip() {
    const content = this.#content;
    // Missing rewards or a count of 0 lead to one of the row layouts. On a locked badge, the
    // tooltip replaces this mode with its own.
    const mode = content.rewards?.lengthAllElements ? VipBadgeContentMode.Sku : resolveRowsMode(content);
    this.tooltip.show(this.#state.isVipPlatform, mode, this.formatPercentText(), content, this.resource!);
  }

  /**
   * Needs `resource`, which its callers check first; `loss` tells in the report what will be
   * missing on the screen.
   */
  #findPlayer(name: string, loss: string) {
    const player = this.resource!.FirstAEPlayer(name);
    if (!player) reportVipBadge(this, `AE player "${name}" not found in ${this.badgePath} - ${loss}`);
    return player;
  }
}
