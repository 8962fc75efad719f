/*
 * Keeps the number on a badge in step with a set of rewards and opens a tooltip that lists them.
 * `init` must come first: it creates the art through the base class, finds the button and writes
 * the first number. After that, `update` swaps the set, and a press builds its tooltip from
 * whichever set is current. The tooltip and the button's on or off state are shared with the open
 * and close helpers of the base module.
 */
import { CFile } from "#CorvelFramework/File/CFile";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { play } from "#CorvelFramework/GraphicsLoader/play";
import {
  closeBadgeTooltip,
  openBadgeTooltip,
  RewardBadgeBase,
} from "#Features/Common/Generic/Components/RewardBadgeBase";
import { showButtonLooks } from "#Features/Common/Generic/Components/showButtonLooks";
import { ExtensionRewardBadgeCustomizeParams } from "#Features/Common/Generic/GenericRewardConstants";
import { RewardsTypeData } from "#Features/Common/Generic/GenericRewardData";
import { BadgeRewardsTooltip } from "#Features/Common/Generic/Tooltips/BadgeRewardsTooltip";

/** Shows how many further rewards there are, and lists them in a tooltip. */
export class ExtensionRewardBadge extends RewardBadgeBase {
  rewardsBuilder = new RewardsTypeData();
  buttonPlayer: CAEPlayer | null = null;

  constructor(
    path: string,
    placeholder: AELayer,
    readonly customizeParams = new ExtensionRewardBadgeCustomizeParams(),
  ) {
    super(path, placeholder);
  }

  init(rewardsBuilder: RewardsTypeData) {
    this.rewardsBuilder = rewardsBuilder;
    this.create();
    this.#initButton();
    this.#updateCounter();
  }

  /** Replaces the rewards. Plays an animation if their number has changed. */
  update(rewardsBuilder: RewardsTypeData) {
    // Compared before the swap below, which loses the old number. With an equal number but other
    // rewards no animation runs, and the next press still lists the new ones.
    const isChanged = this.rewardsBuilder.lengthAllElements !== rewardsBuilder.lengthAllElements;
    this.rewardsBuilder = rewardsBuilder;
    closeBadgeTooltip(this);
    if (!isChanged) return;
    const { responseBPName, counterUpdatingEventName } = this.customizeParams;
    const event = this.buttonPlayer?.GetCompitem()?.GetAEEvent(counterUpdatingEventName);
    // The callback changes the number, too: a press may cut the animation short before it raises the event.
    play(this.buttonPlayer, responseBPName, () => this.#updateCounter());
    if (!event) return this.#updateCounter();
    // Handlers of an earlier update go first, so that repeated updates do not pile up on the same
    // event.
    event.RemoveListeners();
    event.SetOnHandler(this.resource!, () => this.#updateCounter());
  }

  show() {
    // Enables the button again if `hide` has closed the tooltip: that raises no `onHidedEvent`.
    closeBadgeTooltip(this);
    this.#playBadge(this.customizeParams.showBPName);
  }

  hide() {
    // An open tooltip stays in `tooltipReward` here, so the button remains off until `show` closes
    // it.
    this.tooltipReward?.hide();
    this.#playBadge(this.customizeParams.hideBPName);
  }

  override clear() {
    if (this.button?.proxy) this.button.RemoveButtonEvents();
    super.clear();
  }

  /** Called when the tooltip opens. Screens may override it. */
  onTooltipShow(_tooltip: CAEPlayer) {}

  #initButton() {
    const { btnName, btnAeName } = this.customizeParams;
    const resource = this.resource!;
    this.button = resource.FirstButton(btnName);
    this.buttonPlayer = resource.FirstAEPlayer(btnAeName);
    this.button?.SetOnPressHandler(resource, () => this.#showTooltip());
    if (this.button) showButtonLooks(this.button, this.buttonPlayer, resource, this.customizeParams);
  }

  #updateCounter() {
    const { counterLabelName, counterPrefix } = this.customizeParams;
    const label = this.resource!.FirstNumLabel(counterLabelName);
    // With 9 rewards and room for 7 in a line, the number is 2, which a prefix of "+" turns into
    // "+2".
    label?.SetPrefix(counterPrefix).SetNum(this.rewardsBuilder.lengthAllElements);
  }

  #showTooltip() {
    const { tooltip } = this.customizeParams;
    const place = this.resource!.FirstLayer(tooltip.placeholderName);
    // Without a place, a path or an existing file, a press opens nothing and leaves the button on.
    if (this.tooltipReward || !place || !tooltip.path || !new CFile(tooltip.path).IsExist()) return;
    const list = new BadgeRewardsTooltip(tooltip.path, place, this.rewardsBuilder, tooltip);
    // Subscribed before the opening, because `openBadgeTooltip` calls `show` itself.
    list.onShowEvent.AddDisposableEventListener(this.resource!, (player) => this.onTooltipShow(player));
    openBadgeTooltip(this, list);
  }

  #playBadge(breakpointName: string) {
    play(this.resource?.FirstAEPlayer(this.customizeParams.aeBadgeName), breakpointName);
  }
}
