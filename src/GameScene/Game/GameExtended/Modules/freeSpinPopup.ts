import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";

/** How a game has configured a free-spin popup. Sounds are files of the game's own sound folder. */
export interface FreeSpinPopupSettings {
  /** The composition. */
  file_name: string;
  open_sound?: string;
  btn_sound?: string;
  /** At the start: the text around the multiplier, with "{0}" in its place. */
  qy_template?: string;
  /** For extra free spins: seconds until the popup closes by itself during auto-spin. */
  autospin_close_delay?: number;
  /** For extra free spins: no opening sound, and whether the background music is silent meanwhile. */
  disableSound?: boolean;
  mute_bg_sound?: boolean;
}

/** Puts the number of free spins into the label's text, or in its place when it has none for it. */
export function showCount(player: CAEPlayer, count: number) {
  const label = player.FirstFontLabel("countFreespin");
  if (!label) return;
  const text = label.GetText();
  label.SetText(text.includes("$d") ? text.replace("$d", `${count}`) : `${count}`);
}
