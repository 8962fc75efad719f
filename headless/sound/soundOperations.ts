import type { SoundOperations } from "#engine/sound";
import { Files } from "../files/Files";
import { EngineNode } from "../scene/EngineNode";
import type { World } from "../World";
import { EngineSound } from "./EngineSound";
import { Sounds } from "./Sounds";

export function soundOperations(world: World): SoundOperations {
  const create = (file: string, userType: number, isAutoDelete: boolean) => {
    if (!world.get(Files).exists(file)) world.missing.add(`no sound at ${file}`);
    return Object.assign(new EngineSound(world), { file, userType, isAutoDelete });
  };

  return {
    SET_GameSound: 1,
    SET_GameMusic: 2,
    SET_Lobby: 3,
    SET_PopupSound: 4,

    JsSoundOAL: create,
    JsAudioPlayer: (file, userType) => create(file, userType, false),
    JsLayerSound: () => new EngineNode(world),

    JsBaseSoundSetVolume: (sound: EngineSound, volume) => {
      sound.volume = volume;
    },
    JsBaseSoundGetVolume: (sound: EngineSound) => sound.volume,
    JsBaseSoundIsPauseSound: (sound: EngineSound) => sound.state === "paused",
    JsBaseSoundIsPlay: (sound: EngineSound) => sound.state === "playing",
    JsBaseSoundPlay: (sound: EngineSound) => sound.play(),
    JsBaseSoundPause: (sound: EngineSound) => sound.pause(),
    JsBaseSoundStop: (sound: EngineSound) => sound.stop(),
    JsBaseSoundLoop: (sound: EngineSound, loop) => {
      sound.isLooping = loop;
    },
    JsBaseSoundIsLoop: (sound: EngineSound) => sound.isLooping,
    JsBaseSoundGetDuration: (sound: EngineSound) => sound.duration,
    JsBaseSoundGetCurrentTime: (sound: EngineSound) => sound.time,
    JsBaseSoundSetCurrentTime: (sound: EngineSound, time) => {
      sound.time = time;
    },
    JsBaseSoundGetUserType: (sound: EngineSound) => sound.userType,
    JsBaseSoundGetUserTypeVolume: (sound: EngineSound) => world.get(Sounds).volumeOf(sound.userType),
  };
}
