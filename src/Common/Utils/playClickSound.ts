import { CCasinoSceneManager } from "#CasinoSceneManager";
import { PlaySound } from "#CorvelFramework/Utils/PlaySound";
import { engine } from "#engine";

/** The sound of a press, which goes on when its popup has gone. */
export function playClickSound() {
  PlaySound(CCasinoSceneManager.Get(), "Data/Sound/PI_click_buttons.mp3", engine.SET_Lobby);
}
