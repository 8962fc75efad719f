import type { TypeTestOperations } from "#engine/typeTests";
import { Layer } from "../compositions/Layer";
import { Player } from "../compositions/Player";
import { ParseLayer } from "../reels/ParseLayer";
import { EngineSound } from "../sound/EngineSound";
import { EngineButton } from "../widgets/EngineButton";
import { EngineLabel } from "../widgets/EngineLabel";
import { EngineNumberLabel } from "../widgets/EngineNumberLabel";
import { EngineSprite } from "./EngineSprite";
import { FrameAnimation } from "./FrameAnimation";
import { RenderTarget } from "./RenderTarget";

export function typeTestOperations(): TypeTestOperations {
  return {
    JsNodeToSprite: (node) => node instanceof EngineSprite,
    JsNodeToAELayer: (node) => node instanceof Layer,
    JsNodeToAEPlayer: (node) => node instanceof Player,
    JsSpriteToParseLayer: (sprite) => sprite instanceof ParseLayer,
    JsNodeToCAnimation: (node) => node instanceof FrameAnimation,
    JsNodeToSpriteFBO: (node) => node instanceof RenderTarget,
    JsNodeToSmoothNumChangeLabel: (node) => node instanceof EngineNumberLabel,
    JsNodeToFontLabel: (node) => node instanceof EngineLabel,
    JsNodeToButton: (node) => node instanceof EngineButton,
    JsNodeToCSoundOAL: (node) => node instanceof EngineSound,
  };
}
