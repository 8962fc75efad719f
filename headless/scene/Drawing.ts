import { engine } from "#engine";
import type { Ticking, World } from "../World";
import type { EngineNode } from "./EngineNode";
import type { EngineSprite } from "./EngineSprite";
import type { FirstDrawListener } from "./FirstDrawListener";

/** Something that shows a part of a list, or watches over a part of it. */
export interface ListWindow {
  readonly watched: EngineSprite[];
  /** Whether the item is in view. */
  sees(item: EngineSprite): boolean;
  /** Whether the other items are left out of the drawing. */
  readonly isClipping: boolean;
  /** Tells nothing for the time being. */
  readonly isIdle: boolean;
}

/**
 * The end of a frame, for all that looks at the scene when it is drawn: sizes follow each other, windows find out what
 * they show, first draws are told, and last the items that came into a window or left it.
 */
export class Drawing implements Ticking {
  readonly constraints = new Set<{ follow(): void }>();
  readonly firstDraws = new Set<FirstDrawListener>();
  /** Each window with the items that were in view when it last looked. */
  private readonly windows = new Map<ListWindow, Set<EngineSprite>>();
  /** The items that lie out of the window around them. */
  private readonly leftOut = new Set<EngineNode>();

  constructor(world: World) {
    world.drawing.add(this);
  }

  addWindow(window: ListWindow) {
    this.windows.set(window, new Set());
  }

  removeWindow(window: ListWindow) {
    this.windows.delete(window);
  }

  tick() {
    const listeners = [...this.firstDraws];
    for (const constraint of [...this.constraints]) constraint.follow();
    this.leftOut.clear();
    const changes = [...this.windows.keys()].filter((window) => !window.isIdle).map((window) => this.look(window));
    for (const listener of listeners) if (this.isDrawn(listener)) listener.wasDrawn();
    for (const { came, went } of changes) {
      for (const item of came) item.raise(engine.EVENT_ON_SHOW);
      for (const item of went) item.raise(engine.EVENT_ON_HIDE);
    }
  }

  private look(window: ListWindow) {
    const before = this.windows.get(window)!;
    const now = new Set<EngineSprite>();
    for (const item of window.watched) {
      if (window.sees(item)) now.add(item);
      else if (window.isClipping) this.leftOut.add(item);
    }
    this.windows.set(window, now);
    return {
      came: [...now].filter((item) => !before.has(item)),
      went: [...before].filter((item) => !now.has(item)),
    };
  }

  private isDrawn(sprite: EngineSprite): boolean {
    if (!sprite.isShown) return false;
    for (let node: EngineNode | null = sprite; node; node = node.parent) if (this.leftOut.has(node)) return false;
    return true;
  }
}
