import type { CSprite } from "#CorvelFramework/CSprite";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { Vector } from "#engine";
import { CShootingStrategy } from "#Features/Common/Shooting/CShootingStrategy";
import { ShootingUtils } from "#Features/Common/Shooting/ShootingUtils";

/** Shows the composition in the middle of the screen and flies it from there. */
export class CBaseShootingStrategy extends CShootingStrategy {
  /** Flies `player` to `position`, a place in the container, and deletes it there. */
  override execute(player: CAEPlayer, container: CSprite, position: Vector, callback: (() => void) | null = null) {
    const centre = ShootingUtils.getScreenCenterPosition(container);
    container.AddChild(player.SetPosition(centre));
    ShootingUtils.createBaseWidgetShooting(player, centre, position, callback);
  }
}
