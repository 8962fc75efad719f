import type { ScalingOperations } from "#engine/scaling";
import type { World } from "../World";
import { EngineSprite } from "./EngineSprite";

export function scalingOperations(world: World): ScalingOperations {
  return {
    GUI_IPHONE_SCALE_KOF: 1.2,
    GUI_IPHONE_VERT_SCALE_KOF: 1.4,
    DESK_STYLE: false,
    DESK_POPUP_SCALE_CORRECTION: 0.8,

    JsFeatureUtils_CountProportionalScale: ([x, y], totalScaleKof, skinSizeX) => {
      const factor = totalScaleKof * (skinSizeX ? world.root.size[0] / skinSizeX : 1);
      return [x * factor, y * factor];
    },
    JsFitProportionalToPlaceholder: (target: EngineSprite, placeholder: EngineSprite, fitWidth, byX) => {
      const side = fitWidth || byX ? 0 : 1;
      const factor = (placeholder.size[side] * placeholder.scale[side]) / (target.size[side] || 1);
      target.scale = [factor, factor];
      const place = placeholder.toGlobal([0, 0]);
      target.position = target.parent instanceof EngineSprite ? target.parent.toLocal(place) : place;
    },
  };
}
