import { CSoundOAL } from "#CorvelFramework/CSoundOAL";
import { engine } from "#engine";
import type { CGame } from "#GameScene/CGame";

/** A sound of the game's own folder, for a popup that takes it with `SoundOpenPopUp` or `SoundClosePopUp`. */
export function gameSound(game: CGame, file: string, isAutoDelete = true): CSoundOAL {
  return new CSoundOAL(game.GetFullAudioPath(file), engine.SET_GameSound, isAutoDelete);
}
