/*
 * Checks both music schemes against the headless engine. A single machine first gets the bang-up
 * scheme and then the simple one through `ChangeManager`, and recorded engine calls show which
 * settings reach each `Init`. At the end, the general manager of the same machine is compared with
 * the simple scheme.
 */
import { afterEach, expect, it } from "vitest";
import { engine } from "#engine";
import { CGame } from "#GameScene/CGame";
import { BangsUpSound } from "#GameScene/Game/Feature/BackgroundSound/BangsUpSound";
import { CBackgroundMusicBangup } from "#GameScene/Game/Feature/BackgroundSound/CBackgroundMusicBangup";
import { CBackgroundMusicSimple } from "#GameScene/Game/Feature/BackgroundSound/CBackgroundMusicSimple";
import { CBackgroundSoundManager } from "#GameScene/Game/Feature/BackgroundSound/CBackgroundSoundManager";
import { SlotMachines } from "#headless/slot/SlotMachines";
import type { BackgroundMusic } from "#headless/sound/BackgroundMusic";
import { EngineSound } from "#headless/sound/EngineSound";
import { host } from "#headless/testing";

const machines = host.get(SlotMachines);
CGame.RegisterGameEngine(1, CGame);
afterEach(() => machines.close());

/**
 * The order has to match that of `sizes` below, since the sounds are compared by position.
 */
const winSounds = (manager: CBackgroundSoundManager) => [
  manager.GetSmallWinSound(),
  manager.GetMidWinSound(),
  manager.GetBigWinSound(),
  manager.GetTopWinSound(),
  manager.GetTurboWinSound(),
  manager.GetAutoWinSound(),
];

it("a game's own scheme starts with the machine's settings", () => {
  machines.open({ soundConfig: { music: { bgMusic: "song.mp3", bangupSound: "up.mp3", customPath: "own" } } });
  host.advance(0.1);
  const spin = CGame.Get()!.GetSpin()!;
  expect(spin.GetBGSoundManager()).toBeNull();

  const started = host.record("JsBackgroundMusicBangup_Init");
  const scheme = new CBackgroundMusicBangup();
  spin.ChangeManager(scheme);
  // The machine's settings name neither a volume nor a `bangupEnd`, so 1 and an empty name are
  // expected.
  expect(started).toEqual([[scheme.engineHandle, "song.mp3", 1, "up.mp3", "", "own"]]);
  scheme.PlayMusic();
  expect([scheme.GetBgSound()?.IsPlay(), scheme.GetBangsUpSound() instanceof BangsUpSound]).toEqual([true, true]);

  const startedSimple = host.record("JsBackgroundMusicSimple_Init");
  const simple = new CBackgroundMusicSimple();
  spin.ChangeManager(simple);
  // One value fewer than above: "own" isn't passed on.
  expect(startedSimple).toEqual([[simple.engineHandle, "song.mp3", 1, "up.mp3", ""]]);
  const sizes = ["small", "mid", "big", "top", "turbo", "auto"] as const;
  const sounds = sizes.map(() => new EngineSound(host.world));
  // A different sound for each size makes a getter that asks for the wrong size fail.
  for (const [index, size] of sizes.entries()) host.behind<BackgroundMusic>(simple).winSounds.set(size, sounds[index]!);
  expect(winSounds(simple).map((sound) => sound?.engineHandle)).toEqual(sounds);

  const general = spin.GetBGSoundManager()!;
  expect([general.constructor, ...winSounds(general)]).toEqual([CBackgroundSoundManager, ...Array(6).fill(null)]);
  // `Init` of the general class does nothing, so these settings start no other music.
  general.InitInternal("other.mp3");
  expect(simple.GetBgSound()).not.toBeNull();
  expect(engine.JsBackgroundSoundManager_GetSoundType(general.engineHandle)).toBe(simple.GetSoundType());
});
