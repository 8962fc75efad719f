import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { checkNumbers, wrongArgument } from "#CorvelFramework/Utils/arguments";
import { wrap } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Vector } from "#engine";

/**
 * A particle system with one emitter. Flights move the emitter, not the node. With auto delete, the system is deleted
 * when it has finished, even if a flight is still under way.
 */
export class CPyro extends CSprite {
  constructor(arg: CProxy | string | null = null, emitterNum = 0) {
    super(proxyOf(arg, emitterNum));
  }

  /** Null when the engine can't use the file. */
  static CreateAutoDelete(file: string, emitterNum: number): CPyro | null {
    return wrap(CPyro, engine.JsPyroCreateAutoDelete(file, emitterNum));
  }

  override GetCopy(): CPyro {
    return new CPyro(new CProxy(engine.JsNodeGetCopy(this.engineHandle)));
  }

  DeleteEmitter() {
    engine.JsPyroDeleteEmitter(this.engineHandle);
  }

  Reset() {
    engine.JsPyroReset(this.engineHandle);
  }

  SetPosEmitter(pos: readonly number[]): this {
    checkNumbers(pos, 2);
    engine.JsPyroSetPosEmitter(this.engineHandle, pos[0]!, pos[1]!);
    return this;
  }

  GetPosEmitter(): Vector {
    return engine.JsPyroGetPosEmitter(this.engineHandle);
  }

  MultiplyParameter(multiplier: number, parameterName: string, layerName = "") {
    return engine.JsPyroMultiplyParameter(this.engineHandle, multiplier, parameterName, layerName);
  }

  SetAutoDelete(isAutoDelete: boolean) {
    engine.JsPyroSetAutoDelete(this.engineHandle, isAutoDelete);
  }
}

function proxyOf(arg: CProxy | string | null, emitterNum: number): CProxy {
  if (isInstance(arg, CProxy)) return arg;
  if (typeof arg === "string") return new CProxy(engine.JsPyro(arg, emitterNum));
  if (arg === null || arg === undefined) return new CProxy(engine.JsPyro());
  throw wrongArgument("CPyro");
}
