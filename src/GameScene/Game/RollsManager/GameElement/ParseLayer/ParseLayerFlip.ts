import { CAnimation } from "#CorvelFramework/CAnimation";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";
import { CParseLayer } from "#GameScene/Game/RollsManager/GameElement/ParseLayer/CParseLayer";

/** A look that is a frame animation. */
export class ParseLayerFlip extends CParseLayer {
  GetSource(): CAnimation {
    return new CAnimation(new CProxy(engine.JsParseLayerFlipGetSource(this.engineHandle)));
  }
}

/** Null when the node is no look with a frame animation. */
export function CastToParseLayerFlip(node: CNode): ParseLayerFlip | null {
  return engine.JsCastToParseLayerFlip(handleOf(node)) ? wrap(ParseLayerFlip, handleOf(node)) : null;
}
