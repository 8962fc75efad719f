import { CCommon } from "#Common/CGameCommon";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import type { GloomdexBase } from "#GameScene/Game/Feature/Gloomdex/GloomdexBase";
import { CGameElement, type ElementParams } from "#GameScene/Game/RollsManager/GameElement/CGameElement";

const BADGE = "watermark";

/** A reel symbol with a badge that shows how many album coins it has brought in this spin. */
export class WatermarkElements extends CGameElement {
  m_waterMark!: CAEPlayer;
  m_countWaterMark = 0;

  /** `path` is that of the badge. */
  constructor(
    arg: unknown,
    elementParams: ElementParams | null,
    readonly m_path_watermark: string,
    readonly m_game: GloomdexBase,
  ) {
    super(arg, elementParams);
    this.SetName(`WatermarkElements_ID${this.GetID()}`);
    this.AddWaterMark(m_path_watermark);
  }

  override GetCopy(): WatermarkElements {
    return new WatermarkElements(this.GetProxyCopy(), this.m_elementParams, this.m_path_watermark, this.m_game);
  }

  AddWaterMark(path: string) {
    // The engine's copy of a symbol brings along the badge that the original had.
    SAFE_DELETE_NODE(this.GetSubNodeByName(BADGE));
    this.m_waterMark = new CAEPlayer(CCommon.GetFullPath(path));
    this.AddChild(this.m_waterMark.SetName(BADGE));
    this.SetNumWaterMark();
  }

  SetNumWaterMark(count = 0) {
    this.m_countWaterMark = count;
    this.m_waterMark.SetActive(count !== 0);
    const label = this.m_waterMark.FirstNumLabel("num_sign");
    if (count === 0) label?.SetText("");
    else label?.SetNum(count);
  }

  /** Hides the badge; the count stays. */
  Hide() {
    this.m_waterMark.SetActive(false);
  }

  GetCountWaterMark(): number {
    return this.m_countWaterMark;
  }

  override SetStoppedState() {
    super.SetStoppedState();
    this.SetNumWaterMark(this.m_game.GetWaterMarkByQueue());
  }

  override ResetVisibility() {
    super.ResetVisibility();
    this.SetNumWaterMark();
  }
}
