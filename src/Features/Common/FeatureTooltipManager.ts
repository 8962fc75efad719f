import { CTooltipManager } from "#CorvelFramework/GUI/Tooltip";

/** The tooltips of one feature. Its owner can refuse to have one shown. */
export class FeatureTooltipManager extends CTooltipManager {
  m_checkShowFunc: ((tooltipName: string) => boolean) | null = null;

  constructor(featureName: string) {
    super();
    this.SetName(`FeatureTooltipManager_${featureName}`);
  }

  SetCheckShowFunc(func: ((tooltipName: string) => boolean) | null) {
    this.m_checkShowFunc = func;
  }

  /** Shows a tooltip. If `m_checkShowFunc` refuses it, returns false, and the callback in `args` isn't called. */
  override ShowTooltip(...args: Parameters<CTooltipManager["ShowTooltip"]>): boolean {
    const isAllowed = !this.m_checkShowFunc || Boolean(this.m_checkShowFunc(args[0]));
    if (isAllowed) super.ShowTooltip(...args);
    return isAllowed;
  }
}
