import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import type { Handle } from "#engine";

/**
 * Lets an object that was made on a sprite of its own stand for a node of the engine from now on. What the object has
 * subscribed to before has that sprite as its listener. So the sprite isn't deleted, but hidden below the node, and ends
 * with it.
 */
export function takeOver(object: CSprite, node: Handle) {
  const sprite = new CSprite(object.proxy);
  object.proxy = new CProxy(node);
  object.AddChild(sprite.SetVisible(false));
}
