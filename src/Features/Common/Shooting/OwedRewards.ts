import { CCasinoSceneManager } from "#CasinoSceneManager";
import { owingScreens, PlayerBalance } from "#Common/PlayerBalance";
import type { CNode } from "#CorvelFramework/CNode";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { isRecord } from "#CorvelFramework/Utils/records";
import { amountOf, creditRewards, type Delivery, type Reward } from "#Features/Common/Shooting/creditRewards";

/**
 * Rewards that belong to the player already, while their owner still shows them. Coins and gems reach the shown balance
 * when their flights land. If the owner is deleted, all that hasn't taken off is credited without a flight.
 */
export class OwedRewards {
  readonly #balance = new PlayerBalance();
  /** The owed rewards. For each one that has taken off, there is a second entry with a negative amount. */
  #account: Reward[] = [];
  readonly #flying = new WeakSet<Reward>();
  readonly #owner: CNode;
  readonly #delivery: () => Delivery;
  readonly #shown: () => readonly (Reward | null)[];

  constructor(
    owner: CNode,
    /** Returns the settings for `creditRewards` when rewards are credited without a flight. */
    delivery: () => Delivery = () => ({}),
    /** The rewards that the owner shows. `letFly` finds them here when a module starts their flight itself. */
    shown: () => readonly (Reward | null)[] = () => [],
  ) {
    this.#owner = owner;
    this.#delivery = delivery;
    this.#shown = shown;
    owner.SetOnDeleteHandler(CCasinoSceneManager.Get(), () => this.settle());
  }

  /** Leaves a reward to its flight: no screen credits it any more. Returns false if it is owed to another player. */
  static letFly(reward: Reward): boolean {
    for (const account of owingScreens()) {
      const isLetFly = account.letShownFly(reward);
      if (isLetFly !== null) return isLetFly;
    }
    return true;
  }

  /** Does the same as `letFly` for a reward that this owner shows; returns null for any other reward. */
  letShownFly(reward: Reward): boolean | null {
    const isShown = attempt("OwedRewards", () => this.#shown().includes(reward));
    return isShown ? this.takeOff(this.#flying.has(reward) ? [] : [reward]) : null;
  }

  add(rewards: readonly Reward[]) {
    owingScreens().add(this);
    this.#enter(rewards, 1);
    if (!this.#owner.proxy) this.settle();
  }

  /** Leaves the rewards to their flights. Returns false when another player has signed in: then nothing is to fly. */
  takeOff(rewards: readonly Reward[]): boolean {
    this.#enter(rewards, -1);
    return this.#balance.isSignedIn;
  }

  /** Credits the rewards that haven't taken off, without a flight. */
  settle() {
    owingScreens().delete(this);
    if (this.#account.length) creditRewards(this.#balance, this.#account.splice(0), this.#delivery());
  }

  /** Copies the amounts: a reward's record changes when the amount of another one is added to it. */
  #enter(rewards: readonly Reward[], sign: 1 | -1) {
    for (const reward of rewards.filter(isRecord)) {
      if (sign < 0) this.#flying.add(reward);
      const { skuId, skuData, data } = reward;
      this.#account.push({ skuId, skuData, data, amount: sign * amountOf(reward) });
    }
  }
}
