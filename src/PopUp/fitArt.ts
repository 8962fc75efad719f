import { CCommon } from "#Common/CGameCommon";
import type { CSprite } from "#CorvelFramework/CSprite";
import type { Vector } from "#engine";
import type { PopUpGeometry } from "#PopUp/CPopUp";

/** How a popup whose content is one composition stands on the screen. Before that is loaded, `usualSize` counts. */
export function fitArt(
  art: CSprite | null,
  scale: Vector,
  offset: Vector,
  usualSize: Vector = [1334, 750],
): PopUpGeometry {
  const [, , ...geometry] = CCommon.Get().CountGeometryForPopUp(art?.GetSize() ?? usualSize, scale, offset);
  return geometry;
}
