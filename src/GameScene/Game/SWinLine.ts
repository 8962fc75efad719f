import { CProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Handle } from "#engine";

/** One win line of a spin. */
export class SWinLine {
  proxy: CProxy;

  /** Takes an engine line, or the number from which the engine makes a new one. */
  constructor(arg: CProxy | number) {
    if (isInstance(arg, CProxy)) this.proxy = arg;
    else if (typeof arg === "number") this.proxy = new CProxy(engine.JsWinLine(arg));
    else throw new TypeError("Cant create SWinLine with not appropriate argument");
  }

  get handle(): Handle {
    return this.proxy.Get()!;
  }

  get win(): number {
    return engine.JsWinLineGetWin(this.handle);
  }

  set win(value: number) {
    engine.JsWinLineSetWin(this.handle, value);
  }

  get line_id(): number {
    return engine.JsWinLineGetLineId(this.handle);
  }

  set line_id(value: number) {
    engine.JsWinLineSetLineId(this.handle, value);
  }

  /** How many symbols make the win. */
  get numElem(): number {
    return engine.JsWinLineGetNumElem(this.handle);
  }

  set numElem(value: number) {
    engine.JsWinLineSetNumElem(this.handle, value);
  }

  get multiplier(): number {
    return engine.JsWinLineGetMultiplier(this.handle);
  }

  set multiplier(value: number) {
    engine.JsWinLineSetMultiplier(this.handle, value);
  }

  get symbol(): number {
    return engine.JsWinLineGetSymbol(this.handle);
  }

  set symbol(value: number) {
    engine.JsWinLineSetSymbol(this.handle, value);
  }

  GetElId(index: number): number {
    return engine.JsWinLineGetElId(this.handle, index);
  }

  SetElId(index: number, value: number) {
    engine.JsWinLineSetElId(this.handle, index, value);
  }

  GetPos(i: number, j: number): number {
    return engine.JsWinLineGetPos(this.handle, i, j);
  }

  SetPos(i: number, j: number, value: number) {
    engine.JsWinLineSetPos(this.handle, i, j, value);
  }
}
