import { CProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Handle } from "#engine";
import type { CRespinFeatureGame } from "#GameScene/Game/Feature/RespinFeature/CRespinFeatureGame";
import { CGameElement, type ElementParams } from "#GameScene/Game/RollsManager/GameElement/CGameElement";

/** A symbol of the engine's respin feature: it carries a value that its art shows. */
export class CRespinSymbol extends CGameElement {
  constructor(arg: unknown, elementParams: ElementParams | null = null, feature?: CRespinFeatureGame | null) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(create(arg, feature)), elementParams);
  }

  override GetCopy(): CRespinSymbol {
    const copy = new CRespinSymbol(this.GetProxyCopy());
    copy.DisableProxyFunctionFromCppToJS();
    return copy;
  }

  override GetProxyCopy(): CProxy {
    return new CProxy(engine.JsRespinSymbolGetCopy(this.handle));
  }

  override ResetVisibility() {
    engine.JsRespinSymbolResetVisibility(this.handle);
  }

  override SetRoll(indexRoll: number) {
    engine.JsRespinSymbolSetRoll(this.handle, indexRoll);
  }

  override StopingStart() {
    engine.JsRespinSymbolStopingStart(this.handle);
  }

  /** Not `EndStoppingAnim`, which every symbol has. */
  EndStopingAnim() {
    engine.JsRespinSymbolEndStopingAnim(this.handle);
  }

  SetFeature(respinGame: CRespinFeatureGame) {
    engine.JsRespinSymbolSetFeature(this.handle, respinGame.handle);
  }

  SetRate(rate: number) {
    engine.JsRespinSymbolSetRate(this.handle, rate);
  }

  GetNumber(): number {
    return engine.JsRespinSymbolGetNumber(this.handle);
  }

  /** Writes the value on one of the looks. */
  UpdateTexts(nameLayer: string) {
    engine.JsRespinSymbolUpdateTexts(this.handle, nameLayer);
  }

  UpdateNormalLabel() {
    engine.JsRespinSymbolUpdateNormalLabel(this.handle);
  }

  GetPlayPayoutWinboxAnim(): boolean {
    return engine.JsRespinSymbolGetPlayPayoutWinboxAnim(this.handle);
  }

  SetPlayPayoutWinboxAnim(isPlay: boolean) {
    engine.JsRespinSymbolSetPlayPayoutWinboxAnim(this.handle, isPlay);
  }
}

function create(xmlElement: unknown, feature?: CRespinFeatureGame | null): Handle {
  return feature ? engine.JsRespinSymbol(xmlElement, feature.handle) : engine.JsRespinSymbol(xmlElement);
}
