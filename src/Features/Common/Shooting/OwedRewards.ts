import { CCasinoSceneManager } from "#CasinoSceneManager";
import { owingScreens, PlayerBalance } from "#Common/PlayerBalance";
import type { CNode } from "#CorvelFramework/CNode";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { isRecord } from "#CorvelFramework/Utils/records";
import { amountOf, creditRewards, type Delivery, type Reward } from "#Features/Common/Shooting/creditRewards";

/**
 * Rewards that are the player's while their owner still shows them. Coins and gems reach the shown balance when their
 * flights land. What has not taken off when the owner goes, whoever deletes it, is added without a flight.
 */
export class OwedRewards {
  readonly #balance = new PlayerBalance();
  /** What has taken off stands here too, with amounts below zero. */
  #account: Reward[] = [];
  readonly #flying = new WeakSet<Reward>();
  readonly #owner: CNode;
  readonly #delivery: () => Delivery;
  readonly #shown: () => readonly (Reward | null)[];

  constructor(
    owner: CNode,
    /** Asked when something is added without a flight. */
    delivery: () => Delivery = () => ({}),
    /** The rewards that the owner shows, where modules may let them fly by themselves. */
    shown: () => readonly (Reward | null)[] = () => [],
  ) {
    this.#owner = owner;
    this.#delivery = delivery;
    this.#shown = shown;
    owner.SetOnDeleteHandler(CCasinoSceneManager.Get(), () => this.settle());
  }

  /** Takes a reward off the account of the screen that shows it, if that hasn't done so. False as for `takeOff`. */
  static letFly(reward: Reward): boolean {
    for (const account of owingScreens()) {
      const isLetFly = account.letShownFly(reward);
      if (isLetFly !== null) return isLetFly;
    }
    return true;
  }

  /** Null when this screen doesn't show it. */
  letShownFly(reward: Reward): boolean | null {
    const isShown = attempt("OwedRewards", () => this.#shown().includes(reward));
    return isShown ? this.takeOff(this.#flying.has(reward) ? [] : [reward]) : null;
  }

  add(rewards: readonly Reward[]) {
    owingScreens().add(this);
    this.#enter(rewards, 1);
    if (!this.#owner.proxy) this.settle();
  }

  /** From here on, their flights bring them. False: another player has signed in, and nothing is to fly to him. */
  takeOff(rewards: readonly Reward[]): boolean {
    this.#enter(rewards, -1);
    return this.#balance.isSignedIn;
  }

  /** Adds the rest now. */
  settle() {
    owingScreens().delete(this);
    if (this.#account.length) creditRewards(this.#balance, this.#account.splice(0), this.#delivery());
  }

  /** The amounts as they are now: records change when they are joined with others. */
  #enter(rewards: readonly Reward[], sign: 1 | -1) {
    for (const reward of rewards.filter(isRecord)) {
      if (sign < 0) this.#flying.add(reward);
      const { skuId, skuData, data } = reward;
      this.#account.push({ skuId, skuData, data, amount: sign * amountOf(reward) });
    }
  }
}
