import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import type { CNode } from "#CorvelFramework/CNode";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import type { ZyphorTooltipCustomizeParams } from "#Features/Common/Generic/GenericRewardConstants";
import { ZyphorUnlockTooltip } from "#Features/Common/Generic/Tooltips/ZyphorUnlockTooltip";

/** Shows players without a subscription what subscribers get. They can join until the tooltip starts to close. */
export class ZyphorLockTooltip extends ZyphorUnlockTooltip {
  joinButton: CButton | null = null;

  constructor(
    path: string,
    placeholder: CNode,
    rewards: readonly SkuAssetResolveData[],
    public onJoinCallback: (() => void) | null = null,
    customizeParams?: ZyphorTooltipCustomizeParams,
  ) {
    super(path, placeholder, rewards, customizeParams);
  }

  override init() {
    super.init();
    this.initButtons();
  }

  initButtons() {
    this.joinButton = this.resource!.FirstButton(this.customizeParams.joinButtonName);
    this.joinButton?.SetOnPressHandler(this.resource!, () => this.onJoinPressHandler());
  }

  /** Leaves a touch on the button to the button; any other closes the tooltip. */
  override onTouchBeginHandler(x: number, y: number, isProcessed: boolean): boolean {
    if (this.joinButton?.IsPointInSprite([x, y])) return false;
    return super.onTouchBeginHandler(x, y, isProcessed);
  }

  onJoinPressHandler() {
    this.onJoinCallback?.();
    this.onPressHandler();
  }

  override hide() {
    this.onJoinCallback = null;
    super.hide();
    if (this.joinButton?.proxy) this.joinButton.SetEnable(false);
  }
}
