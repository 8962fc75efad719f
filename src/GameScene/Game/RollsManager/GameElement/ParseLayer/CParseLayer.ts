import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { engine } from "#engine";

/**
 * One of the named looks of a reel symbol: normal, stopping, or active while it is part of a win. It is drawn in its
 * symbol or in one of the game's draw-after layers.
 */
export class CParseLayer extends CSprite {
  override GetCopy(): CParseLayer {
    return new CParseLayer(new CProxy(engine.JsNodeGetCopy(this.engineHandle)));
  }

  ManageDrawAfterAsNormal(rollIndex: number, isScatter: boolean, isPushBack_for_DrawAfter: boolean) {
    engine.JsParseLayerManageDrawAfterAsNormal(this.engineHandle, rollIndex, isScatter, isPushBack_for_DrawAfter);
  }

  ManageDrawAfterAsActive(rollIndex: number, isScatter: boolean, isPushBack_for_DrawAfter: boolean) {
    engine.JsParseLayerManageDrawAfterAsActive(this.engineHandle, rollIndex, isScatter, isPushBack_for_DrawAfter);
  }

  LoadAnim() {
    engine.JsParseLayerLoadAnim(this.engineHandle);
  }

  /** The draw-after layer by its name; "" for none. */
  SetLayerDrawAfter(name: string) {
    engine.JsParseLayerSetLayerDrawAfter(this.engineHandle, name);
  }

  GetLayerNameDrawAfter(): string {
    return engine.JsParseLayerGetLayerNameDrawAfter(this.engineHandle);
  }

  SetIndexDraw(index: number) {
    engine.JsParseLayerSetIndexDraw(this.engineHandle, index);
  }

  GetIndexDraw(): number {
    return engine.JsParseLayerGetIndexDraw(this.engineHandle);
  }

  StartAnimation(fromBegining = false) {
    engine.JsParseLayeStartAnimation(this.engineHandle, fromBegining);
  }

  GetType(): number {
    return engine.JsParseLayerGetType(this.engineHandle);
  }

  /** Whether the look is a composition. */
  IsAnimAE(): boolean {
    return engine.JsParseLayerIsAnimAE(this.engineHandle);
  }
}
