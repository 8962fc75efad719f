/*
 * Wraps a respin symbol of the engine, made from an element description or from a proxy, and
 * forwards the operations of the reels to the engine's own functions for this kind of symbol. The
 * symbol can be tied to its feature at creation or later with `SetFeature`. The feature's class is
 * imported as a type only, because its file needs this class at run time and a second real import
 * would close a cycle.
 */
import { CProxy } from "#CorvelFramework/CProxy";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Handle } from "#engine";
import type { CRespinFeatureGame } from "#GameScene/Game/Feature/RespinFeature/CRespinFeatureGame";
import { CGameElement, type ElementParams } from "#GameScene/Game/RollsManager/GameElement/CGameElement";

/** A symbol of the engine's respin feature: it carries a value that its art shows. */
export class CRespinSymbol extends CGameElement {
  /**
   * With a proxy, `feature` is ignored, as only `create` reads it; such a symbol needs
   * `SetFeature`. `elementParams` reaches the base class either way.
   */
  constructor(arg: unknown, elementParams: ElementParams | null = null, feature?: CRespinFeatureGame | null) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(create(arg, feature)), elementParams);
  }

  /**
   * The copy gets no `elementParams`, and it is a plain `CRespinSymbol` even when called on a
   * subclass, which has to override this method to keep its type.
   */
  override GetCopy(): CRespinSymbol {
    const copy = new CRespinSymbol(this.GetProxyCopy());
    copy.DisableProxyFunctionFromCppToJS();
    return copy;
  }

  override GetProxyCopy(): CProxy {
    return new CProxy(engine.JsRespinSymbolGetCopy(this.engineHandle));
  }

  override ResetVisibility() {
    engine.JsRespinSymbolResetVisibility(this.engineHandle);
  }

  override SetRoll(indexRoll: number) {
    engine.JsRespinSymbolSetRoll(this.engineHandle, indexRoll);
  }

  override StopingStart() {
    engine.JsRespinSymbolStopingStart(this.engineHandle);
  }

  /** Not the same operation as `EndStoppingAnim`, which every symbol has. */
  EndStopingAnim() {
    engine.JsRespinSymbolEndStopingAnim(this.engineHandle);
  }

  SetFeature(respinGame: CRespinFeatureGame) {
    engine.JsRespinSymbolSetFeature(this.engineHandle, handleOf(respinGame));
  }

  SetRate(rate: number) {
    engine.JsRespinSymbolSetRate(this.engineHandle, rate);
  }

  GetNumber(): number {
    return engine.JsRespinSymbolGetNumber(this.engineHandle);
  }

  /** Writes the value into the texts of the layer. */
  UpdateTexts(nameLayer: string) {
    engine.JsRespinSymbolUpdateTexts(this.engineHandle, nameLayer);
  }

  UpdateNormalLabel() {
    engine.JsRespinSymbolUpdateNormalLabel(this.engineHandle);
  }

  GetPlayPayoutWinboxAnim(): boolean {
    return engine.JsRespinSymbolGetPlayPayoutWinboxAnim(this.engineHandle);
  }

  SetPlayPayoutWinboxAnim(isPlay: boolean) {
    engine.JsRespinSymbolSetPlayPayoutWinboxAnim(this.engineHandle, isPlay);
  }
}

/**
 * Stands outside the class because it runs within the arguments of `super`, where `this` can't be
 * used yet. Without a feature, null or undefined, the engine gets one argument, not an empty
 * second one.
 */
function create(xmlElement: unknown, feature?: CRespinFeatureGame | null): Handle {
  return feature ? engine.JsRespinSymbol(xmlElement, handleOf(feature)) : engine.JsRespinSymbol(xmlElement);
}
