import type { ParseLayer } from "../reels/ParseLayer";
import { behind } from "../scene/ClientObjects";
import { EngineSprite } from "../scene/EngineSprite";

export const SymbolState = { normal: 0, stopping: 1, stopped: 2, active: 3 } as const;

/** A reel symbol: the template of its kind, or a copy of one in the cell of a reel. */
export class EngineSymbol extends EngineSprite {
  id = 0;
  type = "";
  isWild = false;
  isScatter = false;
  state: number = SymbolState.normal;
  /** Where it stands; -1 for a template. */
  roll = -1;
  cell = -1;
  /** Blanks are never copied: every cell that shows one holds the template. */
  isShared = false;
  /** The looks by name. */
  layers = new Map<string, ParseLayer>();

  /**
   * A copy for a reel. The template's client object makes it, also when the engine leaves that object alone in all
   * other matters, because the class of the copy is its affair.
   */
  copyForReel(): EngineSymbol {
    const template = this.client.active as { GetCopy?: () => unknown } | null;
    const copy = template?.GetCopy ? this.world.guard(() => template.GetCopy?.()) : null;
    return behind<EngineSymbol>(copy) ?? this.copy();
  }
}
