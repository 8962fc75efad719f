import { engine } from "#engine";
import type { Ticking, World } from "../World";
import type { EngineNode } from "./EngineNode";
import type { EngineSprite } from "./EngineSprite";
import type { FirstDrawListener } from "./FirstDrawListener";

/** A window on a list: shows a part of the list, or only watches which items are in view. */
export interface ListWindow {
  readonly watched: EngineSprite[];
  /** Whether the item is in view. */
  sees(item: EngineSprite): boolean;
  /** Whether items out of view aren't drawn. */
  readonly isClipping: boolean;
  /** True while the window is switched off. */
  readonly isIdle: boolean;
}

/**
 * Does at the end of a frame what depends on the drawn scene: adapts sizes to each other, finds out what the windows of
 * lists show, reports first draws, and last the items that came into a window or left it.
 */
export class Drawing implements Ticking {
  readonly constraints = new Set<{ follow(): void }>();
  readonly firstDraws = new Set<FirstDrawListener>();
  /** Each window with the items that were in view when it last looked. */
  private readonly windows = new Map<ListWindow, Set<EngineSprite>>();
  /** The items that aren't drawn, since they are out of view in their list. */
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
    const windows = [...this.windows.keys()].filter((window) => !window.isIdle);
    this.leftOut.clear();
    for (const window of windows) this.clip(window);
    const changes = windows.map((window) => this.look(window));
    for (const listener of listeners) if (listener.isShown && !this.isLeftOut(listener)) listener.wasDrawn();
    for (const { came, went } of changes) {
      for (const item of came) item.raise(engine.EVENT_ON_SHOW);
      for (const item of went) item.raise(engine.EVENT_ON_HIDE);
    }
  }

  private clip(window: ListWindow) {
    if (!window.isClipping) return;
    for (const item of window.watched) if (!window.sees(item)) this.leftOut.add(item);
  }

  private look(window: ListWindow) {
    const before = this.windows.get(window)!;
    const isSeen = (item: EngineSprite) => (window.isClipping ? !this.isLeftOut(item) : window.sees(item));
    const now = new Set(window.watched.filter(isSeen));
    this.windows.set(window, now);
    return {
      came: [...now].filter((item) => !before.has(item)),
      went: [...before].filter((item) => !now.has(item)),
    };
  }

  /** Whether the sprite, or a node that contains it, is out of the window of a list. */
  private isLeftOut(sprite: EngineSprite): boolean {
    for (let node: EngineNode | null = sprite; node; node = node.parent) if (this.leftOut.has(node)) return true;
    return false;
  }
}
