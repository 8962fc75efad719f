import { CRequestV3 } from "#Common/Requests/CRequestV3";
import { engine } from "#engine";

/** Asks for the ribbons on the game icons of the lobby. */
export class CRequestRibbonServiceSync extends CRequestV3 {
  constructor() {
    super();
    this.SetName("CRequestRibbonServiceSync");
    this.SetNotRefresh(true);
    this.SetCallImmdeiatelly(true);
    this.SetMustBePerformed(true);
    this.m_action = engine.eRequestAction.eRA_GET;
    this.SetService("ribbon");
  }
}
