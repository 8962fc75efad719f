import { GlobalTimer } from "#Common/Utils/GlobalTimer";
import type { CNode } from "#CorvelFramework/CNode";

/** An amount that counts up or down on the screen. A new count takes the place of the one that is under way. */
export class AmountCount {
  private finish: (() => void) | null = null;

  /** Shows the amount in every frame for `time` seconds, as long as `node` lives; without time, shows `to` at once. */
  start(node: CNode, from: number, to: number, time: number, show: (amount: number) => void) {
    const finish = () => {
      this.finish = null;
      show(to);
    };
    if (time === 0) return finish();
    this.finish = finish;
    const change = to - from;
    const ifCounting = (step: () => void) => this.finish === finish && step();
    GlobalTimer.Get().shortTimeSubscribe(
      time,
      node,
      (remaining) => ifCounting(() => show(from + change - Math.floor((change * remaining) / time))),
      () => ifCounting(finish),
    );
  }

  /** Ends the count with its last amount. */
  end() {
    this.finish?.();
  }
}
