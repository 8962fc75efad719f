import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";

/** Flies a composition to a widget: subclasses say how. */
export class CShootingStrategy {
  execute(_player: CAEPlayer, _position: unknown, _callback?: unknown) {}
}
