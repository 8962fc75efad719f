import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { statics } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

declare module "#engine/globalObjects" {
  interface Statics {
    envelopeManager?: EnvelopeManager;
  }
}

/** The envelopes with gifts that wait for the player. */
export class EnvelopeManager extends CNode {
  constructor(arg: CProxy) {
    super(arg);
    this.SetJsObject();
  }

  /** The one instance, also after a reload of the code. */
  static Get(): EnvelopeManager {
    const kept = statics();
    kept.envelopeManager ??= new EnvelopeManager(new CProxy(engine.JsEnvelopeManagerGet()));
    return kept.envelopeManager;
  }

  AddCollectGiftPopup() {
    engine.JsEnvelopeManagerAddCollectGiftPopup(this.engineHandle);
  }

  /** With `claimAvailable`, only those that can be claimed. */
  GetNumEnvelopes(claimAvailable: boolean): number {
    return engine.JsEnvelopeManagerGetNumEnvelopes(this.engineHandle, claimAvailable);
  }
}
