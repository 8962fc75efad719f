import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer, GetAeLayerSource } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { DboxAnimParams } from "#CorvelFramework/GraphicsLoader/DBox/DboxAnimParams";
import { engine, type Handle } from "#engine";

/**
 * Makes a runner for the script that comes with a composition. Only the engine asks for one, through
 * `global_objects`: the script runs with full access to the client, so nobody else may hand over a text.
 */
export function AEScriptRunner() {
  if (!("AEEval" in engine)) throw new ReferenceError("AEEval is not defined");
  if (engine.AEEval === null) engine.AEEval = scriptTools();
  return {
    /** Runs the text at once; in it, `rootPlayer` is the composition's player and `ae` the player's handle. */
    Run(ae: Handle, script: string): void {
      const rootPlayer = new CAEPlayer(new CProxy(ae));
      new Function("rootPlayer", "ae", script)(rootPlayer, ae);
    },
  };
}

/** What scripts find under the name `AEEval`. */
function scriptTools() {
  return {
    AELayerSource,
    GetAeLayerSource,
    CreateDboxAnimParams: (node: CNode | null = null, animFinishHandler: (() => void) | null = null) =>
      new DboxAnimParams(node, animFinishHandler),
  };
}
