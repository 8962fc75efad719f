import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/**
 * Tells the player that the time of an experience booster is up. The engine draws it and deletes it when it has
 * hidden. Given a `CProxy`, the class wraps that tooltip; a subclass passes `make` for the engine's kind of its own.
 */
export class XPBoosterTimeUpTooltip extends CSprite {
  /** `cursorPosition` is a member of `CursorPosition`; the duration is in seconds. */
  constructor(
    cursorPosition: CProxy | number = engine.CursorPosition.eMiddle,
    duration = 2,
    make = () => engine.JsXPBoosterTimeUpTooltip(cursorPosition as number, duration),
  ) {
    const isWrapping = isInstance(cursorPosition, CProxy);
    super(isWrapping ? cursorPosition : new CProxy(make()));
    if (isWrapping) return;
    this.SetName(this.constructor.name);
    this.SetJsObject();
  }

  SetOnHideHandler(node: CNode, callback: () => void) {
    engine.JsXPBoosterTimeUpTooltipSetOnHideHandler(this.engineHandle, node.engineHandle, callback);
  }

  OnDeleteHandler(node: CNode, callback: () => void) {
    engine.JsXPBoosterTimeUpTooltipOnDeleteHandler(this.engineHandle, node.engineHandle, callback);
  }

  /** With a sprite, the tooltip is drawn after it. */
  Show(drawAfterSprite: CSprite | null = null) {
    if (drawAfterSprite) engine.JsXPBoosterTimeUpTooltipShow(this.engineHandle, drawAfterSprite.engineHandle);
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
    make = () => engine.JsXPBoosterQueueTooltip(cursorPosition as number, tooltipSize, duration),
  ) {
    super(cursorPosition, duration, make);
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

/** Tells the player that the time of a booster from the queue is up; how long, the engine decides. */
export class XPBoosterQueueTimeUpTooltip extends XPBoosterQueueTooltip {
  constructor(cursorPosition: CProxy | number = engine.CursorPosition.eMiddle) {
    super(cursorPosition, undefined, undefined, () => engine.JsXPBoosterQueueTimeUpTooltip(cursorPosition as number));
  }
}
