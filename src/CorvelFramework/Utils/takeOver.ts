import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import type { Handle } from "#engine";

/**
 * Makes `object` the wrapper of `node`, in place of the sprite that it was made with. That sprite is the listener of
 * handlers which the object has registered before: so it stays, hidden below the node, and is deleted with it.
 */
export function takeOver(object: CSprite, node: Handle) {
  const sprite = new CSprite(object.proxy);
  object.proxy = new CProxy(node);
  object.AddChild(sprite.SetVisible(false));
}
