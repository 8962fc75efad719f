import { openPlayer } from "../compositions/loadArt";
import type { EngineNode } from "../scene/EngineNode";
import { EngineSprite } from "../scene/EngineSprite";

/** A message that appears above everything, plays once and goes. */
export class FloatingNotification extends EngineSprite {
  path = "";

  show(tuner: EngineNode) {
    const player = openPlayer(this.world, this.path);
    player.isAutoDelete = true;
    this.addChild(player);
    if (!this.parent) this.world.root.widgetsAbovePopups.addChild(this);
    tuner.call("Apply", player);
  }
}
