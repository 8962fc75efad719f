/*
 * Gives a node that is known only as `CNode` the wrapper class that fits its engine type. Each
 * cast asks the engine about the node's handle and uses the answer only as a yes or no; the new
 * wrapper is made from the node's own handle. Loading the module also installs a hook on the
 * engine's global objects that returns each node unchanged.
 */
import { CAnimation } from "#CorvelFramework/CAnimation";
import type { CNode } from "#CorvelFramework/CNode";
import { CSoundOAL } from "#CorvelFramework/CSoundOAL";
import { CSprite } from "#CorvelFramework/CSprite";
import { CSpriteFBO } from "#CorvelFramework/Graphics/FBO/CSpriteFBO";
import { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { CButton } from "#CorvelFramework/GUI/CButton";
import { CSmoothNumChangeLabel } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";
import { CParseLayer } from "#GameScene/Game/RollsManager/GameElement/ParseLayer/CParseLayer";

// Down-casts: each function wraps the node in that class, or returns null if the engine's node isn't of that class.

type Node = CNode | null | undefined;

/**
 * The check of `node` comes first, so null and undefined never reach `handleOf`. Derived kinds
 * pass as well: a `CSpriteFBO` comes back from here as a plain `CSprite` wrapper.
 */
export function CastToSprite(node: Node): CSprite | null {
  return node && engine.JsNodeToSprite(handleOf(node)) ? wrap(CSprite, handleOf(node)) : null;
}

export function CastToAELayer(node: Node): AELayer | null {
  return node && engine.JsNodeToAELayer(handleOf(node)) ? wrap(AELayer, handleOf(node)) : null;
}

export function CastToAEPlayer(node: Node): CAEPlayer | null {
  return node && engine.JsNodeToAEPlayer(handleOf(node)) ? wrap(CAEPlayer, handleOf(node)) : null;
}

/**
 * The engine's test for this class is one for sprites, not for nodes in general.
 */
export function CastToParseLayer(sprite: Node): CParseLayer | null {
  return sprite && engine.JsSpriteToParseLayer(handleOf(sprite)) ? wrap(CParseLayer, handleOf(sprite)) : null;
}

export function CastToCAnimation(anim: Node): CAnimation | null {
  return anim && engine.JsNodeToCAnimation(handleOf(anim)) ? wrap(CAnimation, handleOf(anim)) : null;
}

export function CastToSpriteFBO(node: Node): CSpriteFBO | null {
  return node && engine.JsNodeToSpriteFBO(handleOf(node)) ? wrap(CSpriteFBO, handleOf(node)) : null;
}

/**
 * A smooth label also passes `CastToSprite` and `CastToFontLabel`, so code that tells labels apart
 * has to try this cast before those.
 */
export function CastToSmoothLabel(node: Node): CSmoothNumChangeLabel | null {
  return node && engine.JsNodeToSmoothNumChangeLabel(handleOf(node))
    ? wrap(CSmoothNumChangeLabel, handleOf(node))
    : null;
}

/**
 * For a smooth label this gives a `CBMFontLabel` wrapper, without the methods of the derived
 * class.
 */
export function CastToFontLabel(node: Node): CBMFontLabel | null {
  return node && engine.JsNodeToFontLabel(handleOf(node)) ? wrap(CBMFontLabel, handleOf(node)) : null;
}

export function CastToButton(node: Node): CButton | null {
  return node && engine.JsNodeToButton(handleOf(node)) ? wrap(CButton, handleOf(node)) : null;
}

/**
 * A sound passes none of the other casts here.
 */
export function CastToCSoundOAL(node: Node): CSoundOAL | null {
  return node && engine.JsNodeToCSoundOAL(handleOf(node)) ? wrap(CSoundOAL, handleOf(node)) : null;
}

/** `CNode.__getChildren`, which the engine calls, passes every child through this hook. */
engine.global_objects.__castToSomething = (node) => node;
