import { CCasinoSceneManager } from "#CasinoSceneManager";
import { PlaySound } from "#CorvelFramework/Utils/PlaySound";
import { engine } from "#engine";

/** Plays the sound of a press. It is a child of the root, so that it goes on when the popup with the button closes. */
export function playClickSound() {
  PlaySound(CCasinoSceneManager.Get(), "Data/Sound/PI_click_buttons.mp3", engine.SET_Lobby);
}
