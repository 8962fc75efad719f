import type { RespinCallback } from "#engine/respinFeature";
import type { Player } from "../compositions/Player";
import { EngineSymbol } from "../reels/EngineSymbol";
import type { FixedSymbols } from "../reels/FixedSymbols";
import { EngineNode } from "../scene/EngineNode";
import { EngineSprite } from "../scene/EngineSprite";
import type { EngineSound } from "../sound/EngineSound";

/** The moments for which a game module can set a callback. */
export type RespinMoment =
  | "dividers"
  | "continue"
  | "close"
  | "start"
  | "refill"
  | "spin"
  | "payout"
  | "drawLayer"
  | "startPopup"
  | "endPopup"
  | "fullReels"
  | "parse";

/**
 * The engine's respin feature, as far as the client sees it: it keeps its settings, and can be started and ended. A
 * test sets the rest of its state, and calls `tell` for the moments in between.
 */
export class RespinFeature extends EngineSprite {
  settings: unknown = null;
  isRunning = false;
  isNew = false;
  isRefilling = false;
  isPayingOut = false;
  areReelsFull = false;
  isFinished = false;
  showsEndPopup = true;
  respinsLeft = 0;

  payoutSymbols: RespinSymbol[] = [];
  fixedSymbols: FixedSymbols | null = null;
  panel: Player | null = null;
  sounds: RespinSounds | null = null;

  readonly callbacks: Partial<Record<RespinMoment, RespinCallback>> = {};

  tell(moment: RespinMoment, ...args: unknown[]): unknown {
    return this.world.guard(() => this.callbacks[moment]?.(...args));
  }

  start(): boolean {
    this.isRunning = true;
    this.isFinished = false;
    this.tell("start");
    return true;
  }

  end() {
    if (!this.isRunning) return;
    this.isRunning = false;
    this.isFinished = true;
    this.tell("close");
  }
}

/** A symbol with a value of its own. */
export class RespinSymbol extends EngineSymbol {
  feature: RespinFeature | null = null;
  value = 0;
  showsWinBox = true;
}

/** The sounds of the feature. */
export class RespinSounds extends EngineNode {
  background: EngineSound | null = null;
}
