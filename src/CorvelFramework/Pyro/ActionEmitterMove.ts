/*
 * Builds engine actions that move a particle emitter, each wrapped in a `CAction` for the caller
 * to run. Points, time and speed go to the engine as they come.
 */
import { CAction } from "#CorvelFramework/Actions/CAction";
import { CProxy } from "#CorvelFramework/CProxy";
import type { CPyro } from "#CorvelFramework/Pyro/CPyro";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** Moves the emitter of a particle system from one place to another. */
export function ActionEmitterMove(
  pyro: CPyro,
  from: readonly number[],
  to: readonly number[],
  time: number,
  speed = 0,
): CAction {
  return new CAction(new CProxy(engine.JsPyroActionEmitterMove(handleOf(pyro), from, to, time, speed)));
}

/**
 * Takes only the target, where `ActionEmitterMove` also takes a start.
 */
export function ActionEmitterMoveTo(pyro: CPyro, to: readonly number[], time: number, speed = 0): CAction {
  return new CAction(new CProxy(engine.JsPyroActionEmitterMoveTo(handleOf(pyro), to, time, speed)));
}
