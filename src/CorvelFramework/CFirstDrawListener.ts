import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** Reports that it was drawn. As a child of a screen or a list cell it tells when to set up the rest. */
export class CFirstDrawListener extends CSprite {
  constructor(arg?: CProxy) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsFirstDrawListener()));
  }

  SetOnFirstDraw(node: CNode, callback: () => void) {
    engine.JsFirstDrawListener_SetOnFirstDraw(this.engineHandle, handleOf(node), callback);
  }
}
