import { CRespinCounterBase } from "#GameScene/Game/RespinGame/modules/RespinCounterBase";

/** A counter that writes the number into the label "spin_count". The layer "ae_s_turn_on" is the S of the plural. */
export class CRespinCounterText extends CRespinCounterBase {
  override SetValue(val: number) {
    this.m_aeRespinPanel.FirstFontLabel("spin_count")?.SetText(String(val));
    this.m_aeRespinPanel.FirstLayer("ae_s_turn_on")?.SetAEUpdateAndActive(val !== 1);
  }
}
