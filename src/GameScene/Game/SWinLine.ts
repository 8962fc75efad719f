/*
 * Lets games read and write a win line whose values stay in the engine. The constructor settles
 * which line is meant; after that, each accessor takes the handle from the proxy and passes it to
 * an engine function. No value is cached here.
 */
import { CProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Handle } from "#engine";

/** One win line of a spin. */
export class SWinLine {
  proxy: CProxy;

  /** `arg` is the proxy of a line of the engine, or the number of reels for a new line. */
  constructor(arg: CProxy | number) {
    // A number has a new line made in the engine and wraps its handle, while a proxy is taken over
    // as it is. A string, for example, throws.
    if (isInstance(arg, CProxy)) this.proxy = arg;
    else if (typeof arg === "number") this.proxy = new CProxy(engine.JsWinLine(arg));
    else throw new TypeError("Cant create SWinLine with not appropriate argument");
  }

  get engineHandle(): Handle {
    // The proxy must hold a handle. The exclamation mark checks nothing at run time, so a null
    // would go on to the engine function.
    return this.proxy.Get()!;
  }

  get win(): number {
    return engine.JsWinLineGetWin(this.engineHandle);
  }

  set win(value: number) {
    engine.JsWinLineSetWin(this.engineHandle, value);
  }

  get line_id(): number {
    return engine.JsWinLineGetLineId(this.engineHandle);
  }

  set line_id(value: number) {
    engine.JsWinLineSetLineId(this.engineHandle, value);
  }

  /** How many symbols make the win. */
  get numElem(): number {
    return engine.JsWinLineGetNumElem(this.engineHandle);
  }

  set numElem(value: number) {
    engine.JsWinLineSetNumElem(this.engineHandle, value);
  }

  get multiplier(): number {
    return engine.JsWinLineGetMultiplier(this.engineHandle);
  }

  set multiplier(value: number) {
    engine.JsWinLineSetMultiplier(this.engineHandle, value);
  }

  get symbol(): number {
    return engine.JsWinLineGetSymbol(this.engineHandle);
  }

  set symbol(value: number) {
    engine.JsWinLineSetSymbol(this.engineHandle, value);
  }

  /**
   * The index is passed on as given, with no range check here.
   */
  GetElId(index: number): number {
    return engine.JsWinLineGetElId(this.engineHandle, index);
  }

  SetElId(index: number, value: number) {
    engine.JsWinLineSetElId(this.engineHandle, index, value);
  }

  GetPos(i: number, j: number): number {
    return engine.JsWinLineGetPos(this.engineHandle, i, j);
  }

  SetPos(i: number, j: number, value: number) {
    engine.JsWinLineSetPos(this.engineHandle, i, j, value);
  }
}
