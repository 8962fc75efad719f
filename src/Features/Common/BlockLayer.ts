/*
 * Swaps a sprite's touch and mouse handlers between a set that reports input as processed and a
 * set that passes on the flag it received. `BlockTouch` chooses the set and remembers the choice;
 * construction installs neither.
 */
import { CDirector } from "#CorvelFramework/CDirector";
import { CSprite, type TouchHandler } from "#CorvelFramework/CSprite";
import type { Vector } from "#engine";

/** Keeps touches and the mouse from everything behind it, while it blocks. */
export class BlockLayer extends CSprite {
  isBlockTouch = false;

  /** `size` is only kept for the owner: the layer doesn't resize itself. */
  constructor(readonly size: Vector) {
    super();
  }

  /**
   * Switch through this method: `EnableBlock` alone leaves `isBlockTouch` false, so a later
   * `BlockTouch(false)` would return early and the layer would keep blocking.
   */
  BlockTouch(isBlock: boolean) {
    if (isBlock === this.isBlockTouch) return;
    if (isBlock) this.EnableBlock();
    else this.DisableBlock();
    this.isBlockTouch = isBlock;
  }

  EnableBlock() {
    this.#setHandlers(
      (x, y, isProcessed) => this.BlockBeginEndHandler(x, y, isProcessed),
      (x, y, isProcessed) => this.BlockHandler(x, y, isProcessed),
    );
  }

  DisableBlock() {
    const passOn: TouchHandler = (x, y, isProcessed) => this.UnBlockHandler(x, y, isProcessed);
    this.#setHandlers(passOn, passOn);
  }

  BlockHandler(_x: number, _y: number, _isPrecessed: boolean): boolean {
    return true;
  }

  BlockBeginEndHandler(_x: number, _y: number, _isPrecessed: boolean): boolean {
    // Begin and end also tell the director; for moves, `BlockHandler` just returns true.
    CDirector.SetIsBlockedTouches();
    return true;
  }

  UnBlockHandler(_x: number, _y: number, isPrecessed: boolean): boolean {
    return isPrecessed;
  }

  #setHandlers(beginAndEnd: TouchHandler, move: TouchHandler) {
    this.SetTouchBeginHandler(beginAndEnd);
    this.SetTouchEndHandler(beginAndEnd);
    this.SetTouchMoveHandler(move);
    this.SetMouseMoveHandler(move);
  }
}
