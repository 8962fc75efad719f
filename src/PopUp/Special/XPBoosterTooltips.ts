import type { CNode } from "#CorvelFramework/CNode";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/**
 * Tells the player that the time of an experience booster is up. The engine draws the tooltip, and deletes it once it
 * is hidden. Given a `CProxy`, the class wraps that tooltip.
 */
export class XPBoosterTimeUpTooltip extends CSprite {
  /** `cursorPosition` is a member of `CursorPosition`; the duration is in seconds. */
  constructor(cursorPosition: CProxy | number = engine.CursorPosition.eMiddle, duration = 2) {
    const proxy = isInstance(cursorPosition, CProxy)
      ? cursorPosition
      : new OwnProxy(engine.JsXPBoosterTimeUpTooltip(cursorPosition, duration));
    super(proxy);
    if (isInstance(proxy, OwnProxy)) this.SetName(this.constructor.name);
  }

  SetOnHideHandler(node: CNode, callback: () => void) {
    engine.JsXPBoosterTimeUpTooltipSetOnHideHandler(this.engineHandle, handleOf(node), callback);
  }

  OnDeleteHandler(node: CNode, callback: () => void) {
    engine.JsXPBoosterTimeUpTooltipOnDeleteHandler(this.engineHandle, handleOf(node), callback);
  }

  /** With a sprite, the tooltip is drawn after it. */
  Show(drawAfterSprite: CSprite | null = null) {
    if (drawAfterSprite) engine.JsXPBoosterTimeUpTooltipShow(this.engineHandle, handleOf(drawAfterSprite));
    else engine.JsXPBoosterTimeUpTooltipShow(this.engineHandle);
  }

  Hide() {
    engine.JsXPBoosterTimeUpTooltipHide(this.engineHandle);
  }
}

/** Shows the boosters that wait for their turn. */
export class XPBoosterQueueTooltip extends XPBoosterTimeUpTooltip {
  /** `tooltipSize` is a member of `TooltipSize`. */
  constructor(
    cursorPosition: CProxy | number = engine.CursorPosition.eMiddle,
    tooltipSize = engine.TooltipSize.eBig,
    duration = 3,
  ) {
    super(
      isInstance(cursorPosition, CProxy)
        ? cursorPosition
        : new OwnProxy(engine.JsXPBoosterQueueTooltip(cursorPosition, tooltipSize, duration)),
    );
  }

  SetMultiplierActivatedText(multiplier: number) {
    engine.JsXPBoosterQueueTooltipSetMultiplierActivatedText(this.engineHandle, multiplier);
  }

  SetBoosterQueueText() {
    engine.JsXPBoosterQueueTooltipSetBoosterQueueText(this.engineHandle);
  }

  SetAboutToExpireState(value: boolean) {
    engine.JsXPBoosterQueueTooltipSetAboutToExpireState(this.engineHandle, value);
  }
}

/** Tells the player that the time of a booster from the queue is up. The engine decides how long the tooltip shows. */
export class XPBoosterQueueTimeUpTooltip extends XPBoosterQueueTooltip {
  constructor(cursorPosition: CProxy | number = engine.CursorPosition.eMiddle) {
    super(
      isInstance(cursorPosition, CProxy)
        ? cursorPosition
        : new OwnProxy(engine.JsXPBoosterQueueTimeUpTooltip(cursorPosition)),
    );
  }
}
