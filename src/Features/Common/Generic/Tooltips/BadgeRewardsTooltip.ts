import type { CNode } from "#CorvelFramework/CNode";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { BadgeRewardsTooltipCustomizeParams } from "#Features/Common/Generic/GenericRewardConstants";
import type { RewardsTypeData } from "#Features/Common/Generic/GenericRewardData";
import { RewardsTooltip, resizeTooltip } from "#Features/Common/Generic/Tooltips/RewardsTooltip";

/** Lists the rewards that a badge stands for. An arrow points to the badge. */
export class BadgeRewardsTooltip extends RewardsTooltip {
  declare readonly customizeParams: BadgeRewardsTooltipCustomizeParams;
  button: CButton | null = null;

  constructor(
    path: string,
    placeholder: CNode,
    rewardsBuilder: RewardsTypeData,
    customizeParams = new BadgeRewardsTooltipCustomizeParams(),
  ) {
    super(path, placeholder, rewardsBuilder, customizeParams);
  }

  override init() {
    super.init();
    this.initButtons();
    this.initCursorPosition();
  }

  initButtons() {
    this.button = this.resource!.FirstButton(this.customizeParams.btnCloseName);
    this.button?.SetOnPressHandler(this.resource!, () => this.onPressHandler());
  }

  initCursorPosition() {
    const { cursorAePlayerName, cursorPositionPrefix, cursorPosition } = this.customizeParams;
    const cursor = this.resource!.FirstAEPlayer(cursorAePlayerName);
    cursor?.SetLoopPointByName(`${cursorPositionPrefix}${cursorPosition}`, true);
  }

  override getCalculatedCountInRow(_count: number): number {
    return this.customizeParams.countInRow;
  }

  override resizeTooltipLines(count: number) {
    const { countInRow, maxRows } = this.customizeParams;
    resizeTooltip(this, Math.min(Math.ceil(count / countInRow), maxRows));
  }

  override onPressHandler() {
    super.onPressHandler();
    if (this.button?.proxy) this.button.SetEnable(false);
  }
}
