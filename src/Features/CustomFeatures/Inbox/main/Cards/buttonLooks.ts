import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CButton } from "#CorvelFramework/GUI/CButton";

type Player = CAEPlayer | null;

/** Shows the state of a button; `player` is the art of the button. */
export interface LooksOwner {
  OnNormal(player: Player): void;
  OnHover(player: Player): void;
  OnPressed(player: Player): void;
}

/** Has the art in `player` show whether the button is pressed or lies under the mouse. */
export function showLooks(button: CButton, owner: LooksOwner, player: Player) {
  button.SetOnSelectHandler(button, () => owner.OnPressed(player));
  button.SetOnUnSelectHandler(button, () => owner.OnNormal(player));
  button.SetOnMouseSelectHandler(button, () => owner.OnHover(player));
  button.SetOnMouseUnSelectHandler(button, () => owner.OnNormal(player));
}
