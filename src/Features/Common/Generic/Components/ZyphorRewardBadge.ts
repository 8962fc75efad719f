import { CKivSubscriptionService } from "#Common/KivSubscription/CKivSubscriptionService";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { CFile } from "#CorvelFramework/File/CFile";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { play } from "#CorvelFramework/GraphicsLoader/play";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { openBadgeTooltip, RewardBadgeBase } from "#Features/Common/Generic/Components/RewardBadgeBase";
import { ZyphorRewardBadgeCustomizeParams } from "#Features/Common/Generic/GenericRewardConstants";
import { ZyphorLockTooltip } from "#Features/Common/Generic/Tooltips/ZyphorLockTooltip";
import { ZyphorUnlockTooltip } from "#Features/Common/Generic/Tooltips/ZyphorUnlockTooltip";
import { PileParams, RewardsPile } from "#Features/Common/MetaItem/RewardsPile";

/** The extra rewards of subscribers as a pile, locked for others. Its tooltip lists them, and lets others subscribe. */
export class ZyphorRewardBadge extends RewardBadgeBase {
  /** Whether the player was a subscriber when the badge was made. */
  readonly isSubscribed = CKivSubscriptionService.IsSubscribed();
  rewards: readonly SkuAssetResolveData[] = [];
  rewardsPile: RewardsPile | null = null;

  constructor(
    path: string,
    placeholder: AELayer,
    readonly onJoinCallback: (() => void) | null = null,
    readonly customizeParams = new ZyphorRewardBadgeCustomizeParams(),
  ) {
    super(path, placeholder);
  }

  init(rewards: readonly SkuAssetResolveData[]) {
    this.rewards = rewards;
    this.create();
    this.#initState();
    this.button = this.resource!.FirstButton(this.customizeParams.btnName);
    this.button?.SetOnPressHandler(this.resource!, () => this.onPressHandler());
    this.#initPile();
  }

  update(rewards: readonly SkuAssetResolveData[]) {
    this.#initState();
    if (!this.#isChanged(rewards)) return;
    this.rewards = rewards;
    this.#clearPile();
    this.#initPile();
  }

  override clear() {
    this.#clearPile();
    super.clear();
  }

  onPressHandler() {
    const { aeLockName, shakeBPName } = this.customizeParams;
    if (!this.isSubscribed) play(this.resource!.FirstAEPlayer(aeLockName), shakeBPName);
    this.#showTooltip();
  }

  #initState() {
    const { unlockedBPName, lockedBPName } = this.customizeParams;
    this.resource!.SetLoopPointByName(this.isSubscribed ? unlockedBPName : lockedBPName, true);
  }

  #initPile() {
    const params = Object.assign(new PileParams(), this.customizeParams.pileParams);
    this.rewardsPile = new RewardsPile(this.resource!, this.rewards, params);
    this.rewardsPile.init();
    this.resource!.AddChild(this.rewardsPile);
  }

  #clearPile() {
    SAFE_DELETE_NODE(this.rewardsPile);
    this.rewardsPile = null;
  }

  #isChanged(rewards: readonly SkuAssetResolveData[]): boolean {
    const isKnown = ({ skuId, amount }: SkuAssetResolveData) =>
      this.rewards.some((old) => old.skuId === skuId && old.amount === amount);
    return rewards.length !== this.rewards.length || !rewards.every(isKnown);
  }

  #showTooltip() {
    const { tooltip } = this.customizeParams;
    const place = this.resource!.FirstLayer(tooltip.placeholderName);
    const path = this.isSubscribed ? tooltip.unlockedPath : tooltip.lockedPath;
    if (this.tooltipReward || !place || !path || !new CFile(path).IsExist()) return;
    openBadgeTooltip(
      this,
      this.isSubscribed
        ? new ZyphorUnlockTooltip(path, place, this.rewards, tooltip)
        : new ZyphorLockTooltip(path, place, this.rewards, this.onJoinCallback, tooltip),
    );
  }
}
