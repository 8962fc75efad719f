import { BadgeElement } from "#GameScene/Game/Feature/Albums/GameElements/BadgeElement";
import type { BrambrelBaseGame } from "#GameScene/Game/Feature/Brambrel/BrambrelBaseGame";
import type { ElementParams } from "#GameScene/Game/RollsManager/GameElement/CGameElement";

/** A reel symbol that can bring gems for the pet. How many depends on the cell in which it stops. */
export class WatermarkElements extends BadgeElement {
  constructor(
    arg: unknown,
    elementParams: ElementParams | null,
    path: string,
    readonly m_game: BrambrelBaseGame,
  ) {
    super(arg, elementParams, path, "num_gem_");
  }

  override GetCopy(): WatermarkElements {
    return new WatermarkElements(this.GetProxyCopy(), this.m_elementParams, this.m_path_watermark, this.m_game);
  }

  override SetStoppedState() {
    super.SetStoppedState();
    const count = this.m_game.FindWaterMark(this.GetNumberOfRoll(), this.GetPosInRoll());
    if (count > 0) this.SetNumWaterMark(count);
  }

  /** Hides the badge, but keeps the number of gems. */
  HideWatermark() {
    this.m_waterMark.SetActive(false);
  }
}
