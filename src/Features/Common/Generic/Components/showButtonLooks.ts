import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { showPart } from "#CorvelFramework/GraphicsLoader/play";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { engine } from "#engine";

/** The loop points of a button's looks. */
export interface ButtonLooks {
  pressBPName: string;
  normalBPName: string;
  /** Only used on the web. */
  hoverBPName: string;
}

/** Shows on `player` whether the button is pressed or lies under the mouse, until `resource` is deleted. */
export function showButtonLooks(button: CButton, player: CAEPlayer | null, resource: CAEPlayer, looks: ButtonLooks) {
  const show = (name: string) => () => showPart(player, name);
  button.SetOnSelectHandler(resource, show(looks.pressBPName));
  button.SetOnUnSelectHandler(resource, show(looks.normalBPName));
  if (engine.OS !== engine.OS_EMSCRIPTEN) return;
  button.SetOnMouseSelectHandler(resource, show(looks.hoverBPName));
  button.SetOnMouseUnSelectHandler(resource, show(looks.normalBPName));
}
