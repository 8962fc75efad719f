import { CCommon } from "#Common/CGameCommon";
import { engine } from "#engine";
import type { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";
import { EGameExEvents } from "#GameScene/Game/GameExtended/EGameExEvents";

export interface InfoWinBoxSettings {
  text?: string;
  /** The width into which the text is fitted, by platform. */
  width?: Partial<Record<"web_mobile" | "web" | "iphone" | "other", number>>;
}

/** Sets the default text of the control panel's win box, and the width into which its text is fitted. */
export class CInfoWinBoxLabelText {
  constructor(public m_module: CGameExtendedModule) {
    const events = m_module.GetEventsController();
    events.AddListener(EGameExEvents.ee_InitCustom, m_module.GetGame(), () => this.Init());
  }

  Init() {
    const panel = this.m_module.GetGame().GetControlPanel();
    const { text, width }: InfoWinBoxSettings = this.m_module.GetConfig();
    if (text) panel?.InfoWinBoxLabel_setDefText(text);
    if (width) panel?.InfoWinBoxLabel_SetScaleToWidth(width[this.#platform]);
  }

  get #platform() {
    if (engine.OS === engine.OS_EMSCRIPTEN) return CCommon.UseMobileUi() ? "web_mobile" : "web";
    return engine.IPhone ? "iphone" : "other";
  }
}
