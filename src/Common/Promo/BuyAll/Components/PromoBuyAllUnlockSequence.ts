import { CCasinoSceneManager } from "#CasinoSceneManager";
import { hasInboxReward, showInboxToaster } from "#Common/Promo/BuyAll/Components/PromoBuyAllInboxToaster";
import {
  HIDE_LOOP_POINT,
  SHOW_LOOP_POINT,
  UNLOCK_FALLBACK,
  UNLOCK_SHOOTING_DURATION,
  UNLOCK_SHOOTING_FINISH_DELAY,
  UNLOCK_SHOOTING_PYRO_PATH,
} from "#Common/Promo/BuyAll/PromoBuyAllConstants";
import { playerOf, playLoopPoint } from "#Common/Promo/BuyAll/Utils/AELoopPoints";
import { updateCoinsItems } from "#Common/Promo/BuyAll/Utils/PromoBuyAllHelpers";
import { afterConfirmation } from "#Common/Purchases/confirmationEnd";
import type { SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { AnimationQueueShootingParams } from "#Common/UserInterface/AnimationQueueShootingParams";
import { GlobalTimer } from "#Common/Utils/GlobalTimer";
import type { CNode } from "#CorvelFramework/CNode";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { playOn } from "#CorvelFramework/GraphicsLoader/play";
import type { RewardItem } from "#Features/Common/MetaItem/RewardItem";
import type { Reward } from "#Features/Common/Shooting/creditRewards";
import { OwedRewards } from "#Features/Common/Shooting/OwedRewards";
import { ShootingMetaItem } from "#Features/Common/Shooting/ShootingMetaItem";
import { ShootingMetaItemParams, ShootingResourceType } from "#Features/Common/Shooting/ShootingMetaItemParams";

/** Free rewards that wait under a lock, with the badge for those without a place. */
export interface UnlockArea {
  lock: AELayer | null;
  checkmark: AELayer | null;
  rewards: readonly RewardItem[];
  badgeCell: AELayer | null;
  /** The rewards without a place, which don't fly. */
  unseen?: readonly Reward[];
}

export function withoutPlace(items: readonly SkuAssetResolveData[], rewards: readonly RewardItem[]) {
  return items.filter((item) => !rewards.some(({ data }) => data === item));
}

/**
 * Unlocks free rewards and flies them to the player, once. When `owner` is deleted, flights go on, and coins that have
 * not taken off are credited.
 */
export class PromoBuyAllUnlockSequence {
  readonly areas: readonly UnlockArea[];
  readonly #owedRewards: OwedRewards;
  hasShot = false;

  constructor(
    areas: readonly UnlockArea[],
    readonly owner: CNode,
    readonly scenePath: string,
    readonly onComplete: (() => void) | null = null,
  ) {
    this.areas = areas.filter(({ rewards, badgeCell }) => rewards.length > 0 || badgeCell);
    // Adds the share of the player's club to coins that still lack it.
    updateCoinsItems(this.#rewards, "skuData,amount", 0);
    this.#owedRewards = new OwedRewards(owner);
    this.#owedRewards.add([...this.#rewards.map(({ data }) => data!), ...areas.flatMap(({ unseen }) => unseen ?? [])]);
  }

  /** Starts when the player has seen what they paid for. */
  runAfterConfirmation() {
    afterConfirmation(this.owner, () => this.run());
  }

  /** Opens the locks, then flies the rewards. If there is neither, `onComplete` is called before this returns. */
  run() {
    const locks = this.areas
      .map(({ lock }) => playerOf(lock))
      .filter((lock) => lock?.SetLoopPointByName(HIDE_LOOP_POINT, true));
    if (!locks.length) return this.shoot();
    // The rewards fly as soon as the first lock has opened.
    for (const lock of locks) playOn(lock, () => this.shoot());
    GlobalTimer.Get().shortTimeSubscribe(UNLOCK_FALLBACK, this.owner, null, () => this.shoot());
  }

  shoot() {
    if (this.hasShot) return;
    this.hasShot = true;
    const rewards = this.#rewards;
    const isFlying = this.#owedRewards.takeOff(rewards.map(({ data }) => data!));
    this.#owedRewards.settle();
    if (!rewards.length || !isFlying) return this.complete();
    for (const { resource } of rewards) playLoopPoint(resource, HIDE_LOOP_POINT);
    for (const { badgeCell } of this.areas) playLoopPoint(badgeCell, HIDE_LOOP_POINT);

    const params = new ShootingMetaItemParams(UNLOCK_SHOOTING_PYRO_PATH, UNLOCK_SHOOTING_DURATION);
    params.finishDelay = UNLOCK_SHOOTING_FINISH_DELAY;
    params.widgetHolderParams = new AnimationQueueShootingParams(true, true);
    const flights = new ShootingMetaItem(CCasinoSceneManager.Get(), params);
    flights.onShootingEnd.AddDisposableEventListener(this.owner, () => {
      for (const { checkmark } of this.areas) playLoopPoint(checkmark, SHOW_LOOP_POINT);
      if (hasInboxReward(rewards)) showInboxToaster(this.scenePath);
      this.complete();
    });
    flights.add(rewards);
    flights.shooting(ShootingResourceType.Pyro);
  }

  get #rewards(): RewardItem[] {
    return this.areas.flatMap((area) => area.rewards);
  }

  complete() {
    this.onComplete?.();
  }
}
