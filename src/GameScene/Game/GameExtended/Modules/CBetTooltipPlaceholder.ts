import { CCommon } from "#Common/CGameCommon";
import { CSprite } from "#CorvelFramework/CSprite";
import { engine, type Vector } from "#engine";
import type { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";
import { EGameExEvents } from "#GameScene/Game/GameExtended/EGameExEvents";

type Platform = "web" | "iphone_wide" | "iphone" | "ipad";

export interface BetTooltipSettings {
  /** The name of the sprite; by default, the name of the module in the configuration. */
  name?: string;
  /** The offset of the sprite from the label, by platform. */
  offset?: Partial<Record<Platform, Vector>>;
}

/** Puts an empty sprite at the label of the total bet. By its name, a game finds the place for a tooltip. */
export class CBetTooltipPlaceholder {
  m_placeholder: CSprite | null = null;

  constructor(public m_module: CGameExtendedModule) {
    const events = m_module.GetEventsController();
    events.AddListener(EGameExEvents.ee_InitCustom, m_module.GetGame(), () => this.Init());
  }

  Init() {
    const game = this.m_module.GetGame();
    const panel = game.GetControlPanel();
    const label = panel?.GetLabelTotalBet();
    if (!panel || !label) return;

    const skin = game.GetSkin();
    const [x, y] = skin.GetLocalFromGlobalCoord(label.GetGlobalFromLocalCoord([0, 0]));
    const [offsetX, offsetY] = this.GetOffset();
    this.m_placeholder = new CSprite();
    this.m_placeholder.SetName(this.m_module.GetConfig().name || this.m_module.m_configName);
    this.m_placeholder.SetPosition([x + offsetX, y + offsetY]);
    this.m_placeholder.DrawAfter(panel);
    skin.AddChild(this.m_placeholder);
  }

  GetPlatform(): Platform {
    if (engine.OS === engine.OS_EMSCRIPTEN) return "web";
    if (!engine.IPhone) return "ipad";
    return CCommon.Get().IsWideScreenSupported() ? "iphone_wide" : "iphone";
  }

  /** Returns the offset of the sprite from the label, in the coordinates of the skin. */
  GetOffset(): Vector {
    return CCommon.GetValueByPath(this.m_module.GetConfig(), `offset,${this.GetPlatform()}`) ?? [0, 0];
  }
}
