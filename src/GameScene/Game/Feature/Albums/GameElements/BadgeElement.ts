import { CCommon } from "#Common/CGameCommon";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { CGameElement, type ElementParams } from "#GameScene/Game/RollsManager/GameElement/CGameElement";

/** The node name of the badge, which no part of the art has. */
const BADGE = "BadgeOfElement";

/** A reel symbol with a badge that shows what it has brought in this spin. */
export abstract class BadgeElement extends CGameElement {
  m_waterMark!: CAEPlayer;
  m_countWaterMark = 0;
  readonly #numberName: string;

  /** `m_path_watermark` leads to the art of the badge; `numberName` is the name of the label in it. */
  constructor(
    arg: unknown,
    elementParams: ElementParams | null,
    readonly m_path_watermark: string,
    numberName: string,
  ) {
    super(arg, elementParams);
    this.#numberName = numberName;
    this.SetName(`WatermarkElements_ID${this.GetID()}`);
    this.AddWaterMark(m_path_watermark);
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
    const label = this.m_waterMark.FirstNumLabel(this.#numberName);
    if (count === 0) label?.SetText("");
    else label?.SetNum(count);
  }

  GetCountWaterMark(): number {
    return this.m_countWaterMark;
  }

  override ResetVisibility() {
    super.ResetVisibility();
    this.SetNumWaterMark();
  }
}
