import { CCommon } from "#Common/CGameCommon";
import type { CSprite } from "#CorvelFramework/CSprite";
import type { Vector } from "#engine";
import type { PopUpGeometry } from "#PopUp/CPopUp";

/** Returns scale and offset for a popup that shows only `art`. Its size is `usualSize` until it is loaded. */
export function fitArt(
  art: CSprite | null,
  scale: Vector,
  offset: Vector,
  usualSize: Vector = [1334, 750],
): PopUpGeometry {
  const [, , ...geometry] = CCommon.Get().CountGeometryForPopUp(art?.GetSize() ?? usualSize, scale, offset);
  return geometry;
}
