import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";

/** The envelopes with gifts that wait for the player. */
export class EnvelopeManager extends CNode {
  constructor(arg: CProxy) {
    super(arg);
    this.SetJsObject();
  }

  /** The one instance, also after a reload of the code. */
  static Get(): EnvelopeManager {
    return keptUntilDeleted(
      "envelopeManager",
      EnvelopeManager,
      () => new EnvelopeManager(new CProxy(engine.JsEnvelopeManagerGet())),
    );
  }

  AddCollectGiftPopup() {
    engine.JsEnvelopeManagerAddCollectGiftPopup(this.engineHandle);
  }

  /** Counts the envelopes; with `claimAvailable`, only those that can be claimed. */
  GetNumEnvelopes(claimAvailable: boolean): number {
    return engine.JsEnvelopeManagerGetNumEnvelopes(this.engineHandle, claimAvailable);
  }
}
