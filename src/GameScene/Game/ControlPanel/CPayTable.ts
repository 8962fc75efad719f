import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine, type Vector } from "#engine";
import { CPayTableBase } from "#GameScene/Game/ControlPanel/CPayTableBase";

/** A paytable that a game makes itself and fills with its own pages. */
export class CPayTable extends CPayTableBase {
  constructor(arg: CProxy | null = null) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsPayTable()));
  }

  /** `path` leads to the page's layout. */
  AddPage(path: string, scale: Vector, pos: Vector) {
    engine.JsPayTableAddPage(this.engineHandle, path, scale, pos);
  }

  Hide() {
    engine.JsPayTableHide(this.engineHandle);
  }

  /** The action that slides in the page shown. */
  get m_slideAction(): CActionSequence {
    return new CActionSequence(new CProxy(engine.JsPayTableGetSlideAction(this.engineHandle)));
  }
}
