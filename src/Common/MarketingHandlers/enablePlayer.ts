import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";

/** Switches on a part of the art that is off at first, and returns the player in it. */
export function enablePlayer(bundle: CAEPlayer, layerName: string): CAEPlayer | null {
  const layer = bundle.FirstLayer(layerName);
  layer?.SetAEUpdateAndActive(true);
  return layer && bundle.FirstAEPlayer(layerName);
}
