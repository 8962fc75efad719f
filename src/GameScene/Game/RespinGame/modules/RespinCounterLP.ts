import { CRespinCounterBase } from "#GameScene/Game/RespinGame/modules/RespinCounterBase";

/** A counter whose art has a loop point for each number. */
export class CRespinCounterLP extends CRespinCounterBase {
  override SetValue(val: number) {
    this.m_aeRespinPanel.SetLoopPointByName(String(val), true);
  }
}
