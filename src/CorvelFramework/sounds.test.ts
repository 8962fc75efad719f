/*
 * Plays sounds on the headless host and moves its clock by hand, so that lengths and positions can
 * be checked exactly. The first two tests compare a sound that deletes itself at its end with one
 * that is kept until its parent goes. The last one separates pausing a node from pausing its
 * sound.
 */
import { expect, it } from "vitest";
import { CAudioPlayer } from "#CorvelFramework/CAudioPlayer";
import { CNode } from "#CorvelFramework/CNode";
import { CSoundOAL } from "#CorvelFramework/CSoundOAL";
import { engine } from "#engine";
import { Sounds } from "#headless/sound/Sounds";
import { host } from "#headless/testing";

it("a one-shot sound plays at once, lasts as long as its file, and deletes itself", () => {
  host.get(Sounds).durations.set("Data/Sound/win.mp3", 2);
  host.get(Sounds).volumes.set(0, 0.3);
  const sound = new CSoundOAL("Data/Sound/win.mp3");
  expect([sound.GetUserType(), sound.GetUserTypeVolume(), sound.GetDuration()]).toEqual([0, 0.3, 2]);
  host.advance(1.5);
  expect(sound.IsPlay()).toBe(true);
  // 1.5 + 0.6 = 2.1 seconds, just past the file's length of 2.
  host.advance(0.6);
  expect(sound.proxy).toBeNull();
});

it("a kept sound stays silent until it is played, and goes with its parent", () => {
  const parent = new CNode();
  const sound = new CSoundOAL("Data/Sound/loop.mp3", engine.SET_GameMusic, false);
  sound.Stop();
  sound.Loop(true);
  parent.AddChild(sound);
  host.advance(5);
  expect([sound.IsPlay(), sound.GetCurrentTime()]).toEqual([false, 0]);
  sound.Play();
  host.advance(2.5);
  // After 2.5 seconds of playing the position is 0.5, so the loop has wrapped round.
  expect([sound.IsPlay(), sound.GetCurrentTime()]).toEqual([true, expect.closeTo(0.5)]);
  sound.Loop(false);
  host.advance(1);
  // The sound has ended but its proxy is still there: a kept sound can be played again.
  expect([sound.IsPlay(), sound.proxy]).toEqual([false, expect.anything()]);
  parent.Delete();
  expect(sound.proxy).toBeNull();
});

it("pauses the sound apart from its node", () => {
  const sound = new CAudioPlayer("Data/Sound/music.mp3", engine.SET_GameMusic).SetVolume(0.5);
  sound.SetPause(true);
  // `GetPause` tells of the sound, not of the node: after `SetPause(true)` the sound still moves
  // on to 0.5 seconds, and stops there at `Pause`.
  expect(sound.GetPause()).toBe(false);
  host.advance(0.5);
  sound.Pause();
  host.advance(5);
  expect([sound.GetPause(), sound.IsPlay(), sound.GetCurrentTime()]).toEqual([true, false, expect.closeTo(0.5)]);
  sound.Play();
  expect([sound.GetPause(), sound.IsPlay(), sound.GetVolume()]).toEqual([false, true, 0.5]);
});
