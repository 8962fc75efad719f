import type { NotificationTunerCalls } from "#engine/client";
import { openPlayer } from "../compositions/loadArt";
import type { ClientObjects } from "../scene/ClientObjects";
import { EngineNode } from "../scene/EngineNode";
import { EngineSprite } from "../scene/EngineSprite";

/** Lets the client fill the art of a notification with its content. */
export class NotificationTuner extends EngineNode {
  declare readonly client: ClientObjects<NotificationTunerCalls>;
}

/** A message that appears above everything, plays once and disappears. */
export class FloatingNotification extends EngineSprite {
  path = "";

  show(tuner: NotificationTuner) {
    const player = openPlayer(this.world, this.path);
    player.isAutoDelete = true;
    this.addChild(player);
    if (!this.parent) this.world.root.widgetsAbovePopups.addChild(this);
    tuner.call("Apply", player);
  }
}
