import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** The control of the panel that switches to the ultra bet and back. */
export class CUltraBetAdditional extends CSprite {
  constructor(arg: CProxy | null = null) {
    if (!isInstance(arg, CProxy)) throw new Error("Can't create CUltraBetAdditional with incompatible arguments");
    super(arg);
  }

  ChangeBet() {
    engine.JsUltraBetAdditionalChangeBet(this.engineHandle);
  }

  GetUltrabetLabel(): CSprite {
    return new CSprite(new CProxy(engine.JsUltraBetAdditionalGetUltrabetLabel(this.engineHandle)));
  }

  IsBetUltra(): boolean {
    return engine.JsUltraBetIsBetUltra(this.engineHandle);
  }
}
