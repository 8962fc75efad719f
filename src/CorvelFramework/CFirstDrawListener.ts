import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Calls back when it is first drawn. Add it to a screen or a list cell that is to be set up only then. */
export class CFirstDrawListener extends CSprite {
  constructor(arg?: CProxy) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsFirstDrawListener()));
  }

  SetOnFirstDraw(node: CNode, callback: () => void) {
    engine.JsFirstDrawListener_SetOnFirstDraw(this.engineHandle, handleOf(node), callback);
  }
}
