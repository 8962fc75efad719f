import { CSoundOAL } from "#CorvelFramework/CSoundOAL";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import type { CGameExtendedModule } from "#GameScene/Game/GameExtended/CGameExtendedModule";

/** How a game has configured a free-spin popup for one bonus. Sounds are files of the game's own sound folder. */
export interface FreeSpinPopupSettings {
  /** The composition. */
  file_name: string;
  /** The text of the multiplier, which stands in for "{0}". */
  qy_template?: string;
  open_sound?: string;
  btn_sound?: string;
  /** Seconds until the popup closes by itself during auto-spin. */
  autospin_close_delay?: number;
  disableSound?: boolean;
}

/** A sound for the opening or the closing of a popup. */
export function popupSound(module: CGameExtendedModule, file: string, isAutoDelete = true): CSoundOAL {
  return new CSoundOAL(module.GetGame().GetFullAudioPath(file), engine.SET_GameSound, isAutoDelete);
}

/** Puts the number of free spins into the label's text, or in its place when it has none for it. */
export function showCount(player: CAEPlayer, count: number) {
  const label = player.FirstFontLabel("countFreespin");
  if (!label) return;
  const text = label.GetText();
  label.SetText(text.includes("$d") ? text.replace("$d", `${count}`) : `${count}`);
}
