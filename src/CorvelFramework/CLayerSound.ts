import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** A node of the engine that holds a layer of sounds. */
export class CLayerSound extends CNode {
  constructor(arg: CProxy | null = null) {
    super(isInstance(arg, CProxy) ? arg : new CProxy(engine.JsLayerSound()));
  }
}
