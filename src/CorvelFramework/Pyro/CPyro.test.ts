/*
 * Checks when an auto-deleting particle system ends, what its copy takes over, and how `CPyro`
 * treats missing files and wrong arguments. Time is moved by `host`, and a deleted system shows
 * itself by a null `proxy`.
 */
import { expect, it } from "vitest";
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import { CPyro } from "#CorvelFramework/Pyro/CPyro";
import type { ParticleSystem } from "#headless/particles/ParticleSystem";
import { host } from "#headless/testing";

it("deletes itself after its time in the scene, which ends a flight", () => {
  const listener = new CNode();
  let ends = 0;
  const particles = new CPyro("coins.pyro");
  particles.SetOnDeleteHandler(listener, () => ends++);
  particles.SetAutoDelete(true);
  particles.SetPause(true);
  // Neither these five seconds outside the scene nor the five paused ones in it count towards the
  // duration.
  host.advance(5);
  CCasinoSceneManager.Get().AddChild(particles);
  host.advance(5);
  const copy = particles.GetCopy().SetPosEmitter([1, 2, 3]);
  particles.SetPause(false);
  const { duration } = host.behind<ParticleSystem>(particles);
  // Stops 0.1 before the end; the next step of 0.2 passes it by 0.1.
  host.advance(duration - 0.1);
  expect(ends).toBe(0);
  host.advance(0.2);
  expect([ends, particles.proxy]).toEqual([1, null]);

  CCasinoSceneManager.Get().AddChild(copy);
  // The copy was taken during the pause and is paused too, so it outlasts its duration.
  host.advance(duration + 1);
  // The third number given to `SetPosEmitter` is dropped.
  expect(copy.GetPosEmitter()).toEqual([1, 2]);
  copy.SetPause(false);
  copy.DeleteEmitter();
  host.frame();
  expect(copy.proxy).toBeNull();
});

it("answers null for a file that isn't there, and refuses other arguments", () => {
  expect(CPyro.CreateAutoDelete("missing.pyro", 0)).toBeNull();
  new CFile("stars.pyro").Write("<pyro/>");
  expect(CPyro.CreateAutoDelete("stars.pyro", 1)).toBeInstanceOf(CPyro);
  expect(() => new CPyro(5 as never)).toThrow(
    new TypeError("Cannot construct CPyro instance from not appropriate arg type"),
  );
  // The refusal is a plain string and not an `Error`, so the thrown value itself is caught and
  // compared.
  let thrown: unknown;
  try {
    new CPyro().SetPosEmitter([5]);
  } catch (failure) {
    thrown = failure;
  }
  expect(thrown).toBe("array should contain at least 2 numbers");
});
