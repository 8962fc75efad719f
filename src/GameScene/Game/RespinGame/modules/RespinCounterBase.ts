import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";

/** Shows how many respins are left, on one counter of the respin panel. */
export abstract class CRespinCounterBase {
  constructor(public m_aeRespinPanel: CAEPlayer) {}

  SetValue(_val: number) {
    throw new TypeError("No implementation. SetValue must be redefined");
  }

  SetComplited() {
    this.SetComplitedByLP("completed");
  }

  /** Does nothing on art without such a loop point. */
  SetComplitedByLP(lpName: string) {
    if (this.m_aeRespinPanel.GetLoopPointByName(lpName)) this.m_aeRespinPanel.SetLoopPointByName(lpName, true);
  }
}
