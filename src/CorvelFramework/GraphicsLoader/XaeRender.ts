import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";

/** Draws the player's composition into files, one for each picture. */
export function XaeRender(player: CAEPlayer, pathSave: string, frameRate = 30) {
  engine.JsRenderSequences_XAE_Render(player.engineHandle, pathSave, frameRate);
}
