import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";

/** How a composition gets to a widget. */
export class CShootingStrategy {
  execute(_player: CAEPlayer, _position: unknown, _callback?: unknown) {}
}
