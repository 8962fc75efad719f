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

  /** A refused tooltip does nothing at all; its callback isn't called either. */
  override ShowTooltip(...args: Parameters<CTooltipManager["ShowTooltip"]>) {
    if (!this.m_checkShowFunc || this.m_checkShowFunc(args[0])) super.ShowTooltip(...args);
  }
}
