import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** Draws the player's composition into files, one for each frame. */
export function XaeRender(player: CAEPlayer, pathSave: string, frameRate = 30) {
  engine.JsRenderSequences_XAE_Render(handleOf(player), pathSave, frameRate);
}
