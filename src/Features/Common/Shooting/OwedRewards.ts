import { CCasinoSceneManager } from "#CasinoSceneManager";
import { owingScreens, PlayerBalance } from "#Common/PlayerBalance";
import type { CNode } from "#CorvelFramework/CNode";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { isRecord } from "#Features/Common/Reactive/records";
import { amountOf, creditRewards, type Delivery, type Reward } from "#Features/Common/Shooting/creditRewards";

/**
 * Rewards that are the player's while their owner still shows them. Coins and gems reach the shown balance when their
 * flights land. What has not taken off when the owner goes, whoever deletes it, is added without a flight.
 */
export class OwedRewards {
  private readonly balance = new PlayerBalance();
  /** What has taken off stands here too, with amounts below zero. */
  private account: Reward[] = [];
  private readonly flying = new WeakSet<Reward>();

  constructor(
    private readonly owner: CNode,
    /** Asked when something is added without a flight. */
    private readonly delivery: () => Delivery = () => ({}),
    /** The rewards that the owner shows, where modules may let them fly by themselves. */
    private readonly shown: () => readonly (Reward | null)[] = () => [],
  ) {
    owner.SetOnDeleteHandler(CCasinoSceneManager.Get(), () => this.settle());
  }

  /** Takes a reward off the account of the screen that shows it, if that hasn't done so. False as for `takeOff`. */
  static letFly(reward: Reward): boolean {
    const isShownBy = (account: OwedRewards) => attempt("OwedRewards", () => account.shown().includes(reward));
    const account = [...owingScreens()].find(isShownBy);
    return !account || account.takeOff(account.flying.has(reward) ? [] : [reward]);
  }

  add(rewards: readonly Reward[]) {
    owingScreens().add(this);
    this.enter(rewards, 1);
    if (!this.owner.proxy) this.settle();
  }

  /** From here on, their flights bring them. False: another player has signed in, and nothing is to fly to him. */
  takeOff(rewards: readonly Reward[]): boolean {
    this.enter(rewards, -1);
    return this.balance.isShown;
  }

  /** Adds the rest now. */
  settle() {
    owingScreens().delete(this);
    if (this.account.length) creditRewards(this.balance, this.account.splice(0), this.delivery());
  }

  /** The amounts as they are now: records change when they are joined with others. */
  private enter(rewards: readonly Reward[], sign: 1 | -1) {
    for (const reward of rewards.filter(isRecord)) {
      if (sign < 0) this.flying.add(reward);
      const { skuId, skuData, data } = reward;
      this.account.push({ skuId, skuData, data, amount: sign * amountOf(reward) });
    }
  }
}
