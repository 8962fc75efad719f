import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import type { Handle } from "#engine";

/**
 * Lets an object that was made on a sprite of its own stand for a node of the engine from now on. Who listens with that
 * sprite goes on hearing, so it goes with the node, unseen; its end would be taken for that of the object.
 */
export function takeOver(object: CSprite, node: Handle) {
  const sprite = new CSprite(object.proxy);
  object.proxy = new CProxy(node);
  object.AddChild(sprite.SetVisible(false));
}
