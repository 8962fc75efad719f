import type { BackgroundSoundOperations } from "#engine/backgroundSound";
import type { World } from "../World";
import { BackgroundMusic, MusicScheme, type WinSize } from "./BackgroundMusic";
import { EngineSound } from "./EngineSound";

export function backgroundSoundOperations(world: World): BackgroundSoundOperations {
  const create = (scheme: number) => Object.assign(new BackgroundMusic(world), { scheme });
  const winSound = (size: WinSize) => (music: BackgroundMusic) => music.winSounds.get(size) ?? null;

  return {
    JsBackgroundSoundManager: () => create(MusicScheme.none),
    JsBackgroundSoundManager_PlayMusic: ({ music }: BackgroundMusic) => music?.play(),
    JsBackgroundSoundManagerStopMusic: ({ music }: BackgroundMusic) => music?.stop(),
    JsBackgroundSoundManager_PauseMusic: ({ music }: BackgroundMusic) => music?.pause(),
    JsBackgroundSoundManagerGetBgSound: ({ music }: BackgroundMusic) => music,
    JsBackgroundSoundManager_SetNormalVolume: (music: BackgroundMusic, volume) => music.setVolume(volume),
    JsBackgroundSoundManager_GetNormalVolume: (music: BackgroundMusic) => music.volume,
    JsBackgroundSoundManager_SetIsPlayBgSoundInWin: (music: BackgroundMusic, flag) => {
      music.playsInWin = flag;
    },
    JsBackgroundSoundManager_GetIsPlayBgSoundInWin: (music: BackgroundMusic) => music.playsInWin,
    JsBackgroundSoundManager_GetSoundType: (music: BackgroundMusic) => music.scheme,
    JsBackgroundSoundManagerPlayWinSound: (music: BackgroundMusic, sound: EngineSound) => music.playWin(sound),
    JsBackgroundSoundManagerStopWinSound: (music: BackgroundMusic, sound: EngineSound) => music.stopWin(sound),

    JsBackgroundMusicSimple: () => create(MusicScheme.simple),
    JsBackgroundMusicSimple_Init: (music: BackgroundMusic, file, volume, bangupSound) =>
      music.setUp(file, volume, bangupSound),
    JsBackgroundMusicSimple_GetSmallWinSound: winSound("small"),
    JsBackgroundMusicSimple_GetMidWinSound: winSound("mid"),
    JsBackgroundMusicSimple_GetBigWinSound: winSound("big"),
    JsBackgroundMusicSimple_GetTopWinSound: winSound("top"),
    JsBackgroundMusicSimple_GetTurboWinSound: winSound("turbo"),
    JsBackgroundMusicSimple_GetAutoWinSound: winSound("auto"),

    JsBackgroundMusicBangup: () => create(MusicScheme.bangUp),
    JsBackgroundMusicBangup_Init: (music: BackgroundMusic, file, volume, bangupSound) =>
      music.setUp(file, volume, bangupSound),
    JsBackgroundMusicBangup_GetSmallWinSound: winSound("small"),
    JsBackgroundMusicBangup_GetMidWinSound: winSound("mid"),
    JsBackgroundMusicBangup_GetBigWinSound: winSound("big"),
    JsBackgroundMusicBangup_GetTopWinSound: winSound("top"),
    JsBackgroundMusicBangup_GetTurboWinSound: winSound("turbo"),
    JsBackgroundMusicBangup_GetAutoWinSound: winSound("auto"),
    JsBackgroundMusicBangup_GetBangsUpSound: ({ bangUp }: BackgroundMusic) => bangUp,

    JsBangsUpSound: () => new EngineSound(world),

    // Every win sounds alike.
    JsBangsUpSound_SetWinAudio: () => {},
  };
}
