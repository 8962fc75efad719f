import type { Handle, Vector } from "./values";

/** Sizes that follow the screen or another node. */
export interface ScalingOperations {
  /** How much larger the interface is on phones, held across and upright. */
  GUI_IPHONE_SCALE_KOF: number;
  GUI_IPHONE_VERT_SCALE_KOF: number;
  /** Whether the interface is laid out for a desktop, where popups are scaled once more. */
  DESK_STYLE: boolean;
  DESK_POPUP_SCALE_CORRECTION: number;

  /** Returns the scale at which a skin fits the screen. A `skinSizeX` of 0 stands for a skin without its own width. */
  JsFeatureUtils_CountProportionalScale(scale: Vector, totalScaleKof: number, skinSizeX: number): Vector;
  /** Puts the target over the placeholder and scales it evenly, by the width or by the height. */
  JsFitProportionalToPlaceholder(target: Handle, placeholder: Handle, fitWidth: boolean, byX: boolean): void;
}
