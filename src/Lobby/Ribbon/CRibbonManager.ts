import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CommonEventErrors } from "#Common/Requests/CommonEventErrors";
import { SendErrorYWTExtended } from "#Common/Requests/ReportEvents";
import { AddRequest } from "#Common/Requests/RequestQueue";
import { CNode } from "#CorvelFramework/CNode";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { keptInstance, publish } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";
import { CRequestRibbonServiceSync } from "#Lobby/Ribbon/CRequestRibbonServiceSync";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    ribbonManager?: CRibbonManager;
  }
}

/**
 * Fetches the ribbons of the game icons when the engine asks for them. An event tells the engine when the ribbons are
 * there. Then the engine takes them as JSON text: the client doesn't read them.
 */
export class CRibbonManager extends CNode {
  m_response: any = [];

  constructor() {
    super();
    const root = CCasinoSceneManager.Get();
    if (!handleOf(root)) return;
    root.AddChild(this);
    root.AddHandlerForEvent(engine.EVENT_RIBBON_MANAGER_SYNC_START, this, () => this.StartSync());
  }

  static Get(): CRibbonManager {
    return keptInstance("ribbonManager", CRibbonManager);
  }

  /** Called by the engine. */
  static GetRibbons(): string {
    return CRibbonManager.Get().GetRibbonsForGames();
  }

  GetRibbonsForGames(): string {
    return JSON.stringify(this.m_response);
  }

  StartSync() {
    this.m_response = [];
    const request = new CRequestRibbonServiceSync();
    request.SetResponser(this, () => this.OnSyncComplete(request));
    AddRequest(request);
  }

  OnSyncComplete(request: CRequestRibbonServiceSync | null) {
    if (!request?.IsValid()) {
      const message = "Ribbon Manager sync request not complete";
      SendErrorYWTExtended(CommonEventErrors, "EVENT_RIBBON_MANAGER_SYNC_COMPLETE", message);
      return;
    }
    const response = request.GetResponse();
    if (!response) {
      const message = "Ribbon Manager sync request not containt response";
      SendErrorYWTExtended(CommonEventErrors, "EVENT_RIBBON_MANAGER_SYNC_NOT_CONTAINT_RESPONSE", message);
      return;
    }
    this.m_response = response;
    CCasinoSceneManager.Get().RunEventWithID(engine.EVENT_RIBBON_MANAGER_SYNC_COMPLETE);
  }
}

publish("ribbonManager", CRibbonManager);
