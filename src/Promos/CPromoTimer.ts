import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** The engine's countdown of a promotion, in the place of a placeholder. */
export class CPromoTimer extends CSprite {
  constructor(placeholder: CNode, countdownTimer: number) {
    super(new CProxy(engine.JsPromoTimer(handleOf(placeholder), countdownTimer)));
  }
}
