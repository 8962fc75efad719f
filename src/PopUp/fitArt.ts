import { CCommon } from "#Common/CGameCommon";
import type { CSprite } from "#CorvelFramework/CSprite";
import type { Vector } from "#engine";
import type { PopUpGeometry } from "#PopUp/CPopUp";

/** How a popup whose content is one composition stands on the screen. Before that is loaded, the usual size counts. */
export function fitArt(art: CSprite | null, scale: Vector, offset: Vector): PopUpGeometry {
  const [, , ...geometry] = CCommon.Get().CountGeometryForPopUp(art?.GetSize() ?? [1334, 750], scale, offset);
  return geometry;
}
