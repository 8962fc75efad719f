/*
 * Makes a line in the engine, or wraps the handle of an existing one, and passes its points on
 * without checking them.
 */
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** A line through a list of points. */
export class CSmoothLine extends CSprite {
  constructor(first?: unknown, second: unknown = null) {
    super(proxyOf(first, second));
  }

  SetPoints(points: readonly (readonly number[])[]) {
    engine.JsSmoothLineSetPoints(this.engineHandle, points);
  }
}

/**
 * A string goes to the engine alone, so `second` is ignored then.
 */
function proxyOf(first: unknown, second: unknown): CProxy {
  if (isInstance(first, CProxy)) return first;
  return new CProxy(typeof first === "string" ? engine.JsSmoothLine(first) : engine.JsSmoothLine(first, second));
}
