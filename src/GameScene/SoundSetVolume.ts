import type { CBaseSound } from "#CorvelFramework/CBaseSound";

/**
 * Sets a sound's volume from a record of volumes by name. An entry may be a list, from which `arrayIndex` picks.
 * Without an entry, and with one of 0, the sound keeps its volume.
 */
export function SoundSetVolume(
  volumeSettings: Record<string, unknown>,
  sound: CBaseSound,
  soundName: string,
  arrayIndex = -1,
) {
  const entry = volumeSettings[soundName];
  if (!entry) return;
  const isList = arrayIndex !== -1 && Array.isArray(entry);
  const volume = isList ? entry[arrayIndex] : entry;
  if (!isList || typeof volume === "number") sound.SetVolume(volume as number);
}
