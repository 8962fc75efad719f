/*
 * Turns calls on a sprite into engine calls with the sprite's handle. Place, size, colour and
 * flags live in the engine; the wrapper itself keeps only `userData` and what it needs for
 * touches. Setters that take a list check its length before they take it apart, so a short one
 * throws before the engine is called. For touches, the engine gets one function per wrapper, which
 * looks up the handler that is stored for the phase at that moment.
 */
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { checkNumbers } from "#CorvelFramework/Utils/arguments";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { type Colour, engine, type Vector } from "#engine";
import type { TouchFunction } from "#engine/sprite";

/** Returns whether the touch counts as processed from now on; undefined counts as false. */
export type TouchHandler = (x: number, y: number, isProcessed: boolean) => unknown;

/**
 * Wraps a drawable node: the base of nearly everything that a player sees. Without a path, the sprite is empty; with a
 * size and a colour, it is a plain rectangle, which also serves as a dimmer or a touch catcher.
 */
export class CSprite extends CNode {
  /** Whatever the client wants to attach to this wrapper; the engine never sees it. */
  userData: any = null;
  /**
   * Set by the first `EnableTouchProcessFor`; from then on it marks that the engine has this
   * wrapper's function.
   */
  m_touchProcessFunc?: TouchFunction;
  /**
   * Here and in the next three fields, undefined (never set) and null (removed) both mean that the
   * phase has no handler.
   */
  m_touchBeginHandler?: TouchHandler | null;
  m_touchMoveHandler?: TouchHandler | null;
  m_mouseMoveHandler?: TouchHandler | null;
  m_touchEndHandler?: TouchHandler | null;

  /**
   * A `CProxy` is taken as it is, which lets subclasses and `GetCopy` wrap a handle that they
   * already have. An omitted argument and null reach the engine as different calls.
   */
  constructor(arg?: CProxy | string | null) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(arg === undefined ? engine.JsSprite() : engine.JsSprite(arg)));
  }

  static GetScreenSize(): Vector {
    return engine.JsSpriteGetScreenSizeS();
  }

  // Place and size

  SetPosition(pos: readonly number[]): this {
    // The `!` marks below rely on this check. It sets a minimum only: [5] throws, while numbers
    // after the second are ignored.
    checkNumbers(pos, 2);
    engine.JsSpriteSetPosition(this.engineHandle, pos[0]!, pos[1]!);
    return this;
  }

  SetPositionBy(pos: readonly number[]): this {
    checkNumbers(pos, 2);
    engine.JsSpriteSetPositionBy(this.engineHandle, pos[0]!, pos[1]!);
    return this;
  }

  GetPosition(): Vector {
    return engine.JsSpriteGetPosition(this.engineHandle);
  }

  GetPositionScreen(): Vector {
    return engine.JsSpriteGetPositionScreen(this.engineHandle);
  }

  SetSize(size: readonly number[]): this {
    checkNumbers(size, 2);
    engine.JsSpriteSetSize(this.engineHandle, size[0]!, size[1]!);
    return this;
  }

  SetSizeWithCrop(size: readonly number[]): this {
    checkNumbers(size, 2);
    engine.JsSprite_SetSizeWithCrop(this.engineHandle, size[0]!, size[1]!);
    return this;
  }

  GetSize(): Vector {
    return engine.JsSpriteGetSize(this.engineHandle);
  }

  SetScale(scale: readonly number[]): this {
    checkNumbers(scale, 2);
    engine.JsSpriteSetScale(this.engineHandle, scale[0]!, scale[1]!);
    return this;
  }

  GetScale(): Vector {
    return engine.JsSpriteGetScale(this.engineHandle);
  }

  SetAnchorPoint(anchor: readonly number[]): this {
    checkNumbers(anchor, 2);
    engine.JsSpriteSetAnchorPoint(this.engineHandle, anchor[0]!, anchor[1]!);
    return this;
  }

  GetAnchorPoint(): Vector {
    return engine.JsSpriteGetAnchorPoint(this.engineHandle);
  }

  /**
   * The angle is in radians: `Math.PI / 2` is a quarter turn, which takes the x axis to the y
   * axis.
   */
  SetAngle(angle: number): this {
    engine.JsSpriteSetAngle(this.engineHandle, angle);
    return this;
  }

  GetAngle(): number {
    return engine.JsSpriteGetAngle(this.engineHandle);
  }

  // What is seen

  SetVisible(visible: boolean): this {
    engine.JsSpriteSetVisible(this.engineHandle, visible);
    return this;
  }

  /**
   * By default, a visible sprite under a hidden parent gives false. Pass false to read the
   * sprite's own flag.
   */
  GetVisible(checkParents = true): boolean {
    return engine.JsSpriteGetVisible(this.engineHandle, checkParents);
  }

  SetActive(active: boolean): this {
    engine.JsSpriteSetActive(this.engineHandle, active);
    return this;
  }

  GetActive(): boolean {
    return engine.JsSpriteGetActive(this.engineHandle);
  }

  /** Sets another flag of the engine than `SetActive`. */
  SetIsActive(active: boolean) {
    engine.JsSpriteSetIsActive(this.engineHandle, active);
  }

  GetIsActive(): boolean {
    return engine.JsSpriteGetIsActive(this.engineHandle);
  }

  SetOpacity(opacity: number): this {
    engine.JsSpriteSetOpacity(this.engineHandle, opacity);
    return this;
  }

  /**
   * Unlike `GetVisible`, this leaves the parents out unless asked. With them the values multiply:
   * 0.5 under a parent of 0.5 gives 0.25.
   */
  GetOpacity(withParents = false): number {
    return engine.JsSpriteGetOpacity(this.engineHandle, withParents);
  }

  SetIsScissor(enabled: boolean): this {
    engine.JsSpriteSetIsScissor(this.engineHandle, enabled);
    return this;
  }

  GetIsScissor(): boolean {
    return engine.JsSpriteGetIsScissor(this.engineHandle);
  }

  SetColor(color: readonly number[]): this {
    checkNumbers(color, 3);
    // The length decides, not the value, so [0, 0, 0] becomes opaque while [0, 0, 0, 0] keeps its
    // alpha of 0.
    const alpha = color.length === 3 ? 1 : color[3]!;
    engine.JsSpriteSetColor(this.engineHandle, color[0]!, color[1]!, color[2]!, alpha);
    return this;
  }

  GetColor(): Colour {
    return engine.JsSpriteGetColor(this.engineHandle);
  }

  SetBlendMode(blendMode: number) {
    engine.JsSpriteSetBlendMode(this.engineHandle, blendMode);
  }

  /**
   * Only the engine's node is copied. The new wrapper starts with `userData` null and without the
   * `m_` handlers. A subclass that needs its own type back must override this, or the copy is a
   * plain `CSprite`.
   */
  override GetCopy(): CSprite {
    return new CSprite(new CProxy(engine.JsNodeGetCopy(this.engineHandle)));
  }

  // Coordinates

  GetGlobalFromLocalCoord(pos: readonly number[]): Vector {
    return engine.JsSpriteGetGlobalFromLocalCoord(this.engineHandle, pos);
  }

  /**
   * The reverse of `GetGlobalFromLocalCoord`. Neither checks the list, which goes to the engine
   * whole.
   */
  GetLocalFromGlobalCoord(pos: readonly number[]): Vector {
    return engine.JsSpriteGetLocalFromGlobalCoord(this.engineHandle, pos);
  }

  GetScreenSize(): Vector {
    return engine.JsSpriteGetScreenSize(this.engineHandle);
  }

  /**
   * The point is global, so the position, scale and angle of the parents count as well.
   */
  IsPointInSprite(point: readonly number[]): boolean {
    checkNumbers(point, 2);
    return engine.JsSpriteIsPointInSprite(this.engineHandle, point[0]!, point[1]!);
  }

  // Drawing

  DrawAfter(sprite: CSprite, pushBack = true) {
    engine.JsSpriteDrawAfter(this.engineHandle, handleOf(sprite), pushBack);
  }

  DontDrawAfter() {
    engine.JsSpriteDontDrawAfter(this.engineHandle);
  }

  SetMatrixRecur() {
    engine.JsSpriteSetMatrixRecur(this.engineHandle);
  }

  Correct(name = "") {
    engine.JsSpriteCorrect(this.engineHandle, name);
  }

  EnableRenderWithFBO(FBO_id: number, FBO_mode = 0) {
    engine.JsSpriteEnableRenderWithFBO(this.engineHandle, FBO_id, FBO_mode);
  }

  EnableStencilForFBO() {
    engine.JsSpriteEnableStencilForFBO(this.engineHandle);
  }

  /**
   * The data stays on this wrapper; another wrapper of the same handle has its own.
   */
  SetUserData(data: any) {
    this.userData = data;
  }

  GetUserData(): any {
    return this.userData;
  }

  // Touches

  SetTouchBeginHandler(callback: TouchHandler | null) {
    // This runs for null too, and nothing here turns the phase off again. After a removal,
    // `Internal_TouchProcess` just hands `isProcessed` back.
    this.EnableTouchProcessFor(engine.eTJS_begin);
    this.m_touchBeginHandler = callback;
  }

  SetTouchMoveHandler(callback: TouchHandler | null) {
    this.EnableTouchProcessFor(engine.eTJS_move);
    this.m_touchMoveHandler = callback;
  }

  /** Called when the pointer moves without a press. */
  SetMouseMoveHandler(callback: TouchHandler | null) {
    this.EnableTouchProcessFor(engine.eTJS_mouseMove);
    this.m_mouseMoveHandler = callback;
  }

  SetTouchEndHandler(callback: TouchHandler | null) {
    this.EnableTouchProcessFor(engine.eTJS_end);
    this.m_touchEndHandler = callback;
  }

  /**
   * May be called for several phases, and again for the same one: the function is registered once,
   * and each call then turns on the phase `type`.
   */
  EnableTouchProcessFor(type: number) {
    if (!this.m_touchProcessFunc) {
      // The arrow function keeps `this` and holds no handler itself, so handlers can be swapped
      // without another registration.
      this.m_touchProcessFunc = (phase, x, y, isProcessed) => this.Internal_TouchProcess(phase, x, y, isProcessed);
      engine.JsSpriteSetTouchProcessFunc(this.engineHandle, this.engineHandle, this.m_touchProcessFunc);
    }
    engine.JsSpriteSetProcessJsTouch(this.engineHandle, type);
  }

  /**
   * The result is the `isProcessed` that the next sprite behind gets. A handler's answer replaces
   * the earlier one, so a handler that only watches must return the `isProcessed` that it was
   * given.
   */
  Internal_TouchProcess(type: number, x: number, y: number, isProcessed: boolean): unknown {
    const handler = touchHandlerOf(this, type);
    // The handler is called without an owner, so one that uses `this` must be an arrow function or
    // be bound.
    return handler ? handler(x, y, isProcessed) : isProcessed;
  }
}

/**
 * A phase that matches no case gives undefined, which counts as having no handler.
 */
function touchHandlerOf(sprite: CSprite, type: number): TouchHandler | null | undefined {
  switch (type) {
    case engine.eTJS_begin:
      return sprite.m_touchBeginHandler;
    case engine.eTJS_move:
      return sprite.m_touchMoveHandler;
    case engine.eTJS_mouseMove:
      return sprite.m_mouseMoveHandler;
    case engine.eTJS_end:
      return sprite.m_touchEndHandler;
  }
}
