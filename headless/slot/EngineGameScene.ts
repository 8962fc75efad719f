import type { EngineNode } from "../scene/EngineNode";
import { EngineSprite } from "../scene/EngineSprite";

/** The scene of an open machine: the game, its panel, its popups and a bonus game. */
export class EngineGameScene extends EngineSprite {
  bonusGame: EngineNode | null = null;
}
