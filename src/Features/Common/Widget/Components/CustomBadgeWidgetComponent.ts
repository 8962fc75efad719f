import { CSprite } from "#CorvelFramework/CSprite";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import { WidgetComponent } from "#Features/Common/Widget/Components/WidgetComponent";

/** A badge with art of the feature's own. The widget takes more room while it has such a badge. */
export class CustomBadgeWidgetComponent extends WidgetComponent {
  phBadge: AELayer | null = null;

  override destroy() {
    super.destroy();
    this.clearPlaceholder();
    this.ctx?.widget.setAreaSize(1);
  }

  override initLayers() {
    this.phBadge = this.findConfiguredPart("phBadge", (player, name) => player.FirstLayer(name));
    this.ctx!.widget.setAreaSize(2);
  }

  /** Puts a node into the badge, or deletes the node if the art has no place for it. */
  placeSource(source: CSprite) {
    if (this.phBadge) this.phBadge.ChangeSource(source, engine.ETtype.ET_Sprite);
    else SAFE_DELETE_NODE(source);
  }

  clearPlaceholder() {
    this.placeSource(new CSprite());
  }
}

/** Puts a composition into the badge. Returns null without the composition or a place for it. */
export function placeBadgePlayer(badge: CustomBadgeWidgetComponent, path: string): CAEPlayer | null {
  const player = CAEPlayer.Create(path);
  if (player) badge.placeSource(player);
  return player?.proxy ? player : null;
}
