import { BadgeElement } from "#GameScene/Game/Feature/Albums/GameElements/BadgeElement";
import type { ElementParams } from "#GameScene/Game/RollsManager/GameElement/CGameElement";

/** The machine: it knows how many coins the next symbol that stops has brought. */
interface CountingGame {
  GetWaterMarkByQueue(): number;
}

/** A reel symbol that brings coins for the album. */
export class WatermarkElements extends BadgeElement {
  constructor(
    arg: unknown,
    elementParams: ElementParams | null,
    path: string,
    readonly m_game: CountingGame,
  ) {
    super(arg, elementParams, path, "num_sign");
  }

  override GetCopy(): WatermarkElements {
    return new WatermarkElements(this.GetProxyCopy(), this.m_elementParams, this.m_path_watermark, this.m_game);
  }

  /** Hides the badge; the count stays. */
  Hide() {
    this.m_waterMark.SetActive(false);
  }

  override SetStoppedState() {
    super.SetStoppedState();
    this.SetNumWaterMark(this.m_game.GetWaterMarkByQueue());
  }
}
