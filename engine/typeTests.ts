import type { Handle } from "./values";

/** Whether the object behind a handle is of a kind; derived kinds count. */
export interface TypeTestOperations {
  JsNodeToSprite(node: Handle): boolean;
  JsNodeToAELayer(node: Handle): boolean;
  JsNodeToAEPlayer(node: Handle): boolean;
  JsSpriteToParseLayer(sprite: Handle): boolean;
  JsNodeToCAnimation(node: Handle): boolean;
  JsNodeToSpriteFBO(node: Handle): boolean;
  JsNodeToSmoothNumChangeLabel(node: Handle): boolean;
  JsNodeToFontLabel(node: Handle): boolean;
  JsNodeToButton(node: Handle): boolean;
  JsNodeToCSoundOAL(node: Handle): boolean;
}
