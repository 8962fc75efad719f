import type { EngineNode } from "../scene/EngineNode";
import type { World } from "../World";

/** What happens to everything below a popup. */
export const BelowState = { touches: 0, pause: 1, none: 2 } as const;
export const Priority = { default: 0, normal: 1, replace: 2 } as const;
export const Level = { normal: 0, high: 1000, extraHigh: 2000 } as const;

export interface QueuedPopup {
  popup: EngineNode;
  below: number;
  priority: number;
  level: number;
}

/**
 * Shows popups one at a time, those of higher levels first. A popup of a higher level than the one on the screen, or
 * one that replaces, is shown above it; the others wait until it is gone.
 */
export class PopupQueue {
  private waiting: QueuedPopup[] = [];
  /** On the screen, from the back to the front. */
  private shown: QueuedPopup[] = [];

  constructor(private readonly world: World) {}

  add(entry: QueuedPopup) {
    if (this.entryOf(entry.popup)) return;
    const next = this.waiting.findIndex(
      (other) => other.level < entry.level || (other.level === entry.level && other.priority < entry.priority),
    );
    this.waiting.splice(next < 0 ? this.waiting.length : next, 0, entry);
    entry.popup.onDelete.add(null, () => this.remove(entry.popup));
    this.world.later(() => this.showNext());
  }

  /** The popup left the screen or the queue; whoever waits comes next. */
  remove(popup: EngineNode) {
    this.waiting = this.waiting.filter((entry) => entry.popup !== popup);
    this.shown = this.shown.filter((entry) => entry.popup !== popup);
    this.cover();
    this.world.later(() => this.showNext());
  }

  get top(): EngineNode | null {
    return this.shown.at(-1)?.popup ?? null;
  }

  entryOf(popup: EngineNode): QueuedPopup | undefined {
    return [...this.waiting, ...this.shown].find((entry) => entry.popup === popup);
  }

  private showNext() {
    const [next] = this.waiting;
    const top = this.shown.at(-1);
    if (!next || (top && next.level <= top.level && next.priority !== Priority.replace)) return;
    this.waiting.shift();
    this.shown.push(next);
    this.world.root.popups.addChild(next.popup);
    this.cover();
    next.popup.call("WasAddedToSceneManager");
    next.popup.call("OnShowInternal");
  }

  /** Takes touches and time from what lies below the popups that ask for it. */
  private cover() {
    const { scenes, widgets, widgetsUnderPopups } = this.world.root;
    const below: EngineNode[] = [scenes, widgets, widgetsUnderPopups];
    for (const node of [...below, ...this.shown.map((entry) => entry.popup)]) node.isCovered = false;
    scenes.isPaused = this.shown.some((entry) => entry.below === BelowState.pause);
    for (const entry of this.shown) {
      if (entry.below !== BelowState.none) for (const node of below) node.isCovered = true;
      below.push(entry.popup);
    }
  }
}
