import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";

/** How a game has configured a free-spin popup. Sounds are files of the game's own sound folder. */
export interface FreeSpinPopupSettings {
  /** The path of the popup's composition. */
  file_name: string;
  open_sound?: string;
  btn_sound?: string;
  /** For the start of free spins: the text of the multiplier, with "{0}" in place of the number. */
  qy_template?: string;
  /** For extra free spins: seconds until the popup closes by itself during auto-spin. */
  autospin_close_delay?: number;
  /** For extra free spins: true for no opening sound. `mute_bg_sound` is false if the background music goes on. */
  disableSound?: boolean;
  mute_bg_sound?: boolean;
}

/** Puts the number of free spins in the place of "$d" in the label's text, or of the whole text if it has no "$d". */
export function showCount(player: CAEPlayer, count: number) {
  const label = player.FirstFontLabel("countFreespin");
  if (!label) return;
  const text = label.GetText();
  label.SetText(text.includes("$d") ? text.replace("$d", `${count}`) : `${count}`);
}
