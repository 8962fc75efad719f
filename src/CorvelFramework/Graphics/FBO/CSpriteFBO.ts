/*
 * Wraps an engine sprite that draws a container into a buffer. The constructor makes the engine
 * object or takes over an existing one, and the methods then pass its handle on to the engine.
 */
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

type Size = readonly number[];

/** Shows what a container draws as one picture, which fades, scales and clips as a whole. */
export class CSpriteFBO extends CSprite {
  constructor(
    container: CNode | CProxy,
    containerSize: Size = [0, 0],
    spriteSize: Size = [0, 0],
    adjType = engine.eAdjustType.eAT_scale,
    enableStencil = false,
    isBlur = false,
  ) {
    // A given `CProxy` is used as it is, so the sizes and the other options have no effect in that
    // case. They count only when a node is passed.
    super(
      isInstance(container, CProxy)
        ? container
        : new CProxy(
            engine.JsSpriteFBO(handleOf(container), containerSize, spriteSize, adjType, enableStencil, isBlur),
          ),
    );
  }

  EnableStencil(value: boolean) {
    engine.JsSpriteFBO_EnableStencil(this.engineHandle, value);
  }

  SetRenderMode(mode: number) {
    engine.JsSpriteFBOSetRenderMode(this.engineHandle, mode);
  }

  /** Gives the picture's memory back. */
  UnloadFBO() {
    engine.JsSpriteFBOUnloadFBO(this.engineHandle);
  }

  /**
   * Keeps the same engine handle while the container and sizes change; here both sizes are
   * required.
   */
  RecreateFBO(container: CNode, containerSize: Size, spriteSize: Size) {
    engine.JsSpriteFBORecreateFBO(this.engineHandle, handleOf(container), containerSize, spriteSize);
  }
}
