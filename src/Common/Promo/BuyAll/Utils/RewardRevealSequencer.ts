import {
  CELL_REVEAL_DURATION,
  CELL_STAGGER_INTERVAL,
  SHOW_LOOP_POINT,
} from "#Common/Promo/BuyAll/PromoBuyAllConstants";
import { playLoopPoint } from "#Common/Promo/BuyAll/Utils/AELoopPoints";
import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import type { CNode } from "#CorvelFramework/CNode";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";

/** Lets cells appear one after another. Each wave of them has a sequencer of its own. */
export class RewardRevealSequencer {
  count = 0;

  reveal(cell: AELayer | CAEPlayer, badge: { reveal(): void } | null = null) {
    const show = () => {
      playLoopPoint(cell, SHOW_LOOP_POINT);
      badge?.reveal();
    };
    RunFunc(cell, show, this.count * CELL_STAGGER_INTERVAL);
    this.count++;
  }

  /** Calls back when all cells have appeared that were passed to `reveal` until now. */
  afterAllRevealed(node: CNode, callback: () => void) {
    RunFunc(node, callback, this.count * CELL_STAGGER_INTERVAL + CELL_REVEAL_DURATION);
  }
}
