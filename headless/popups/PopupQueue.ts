import { EngineNode } from "../scene/EngineNode";
import type { World } from "../World";
import type { EnginePopup } from "./EnginePopup";

/** What a popup does to everything below it: blocks touches; blocks touches and pauses the scenes; or nothing. */
export const BelowState = { touches: 0, pause: 1, none: 2 } as const;
/** `normal` waits for popups of its level, `default` shows above them, `replace` also goes before waiting ones. */
export const Priority = { default: 0, normal: 1, replace: 2 } as const;
export const Level = { normal: 0, high: 1000, extraHigh: 2000 } as const;

interface Entry {
  popup: EnginePopup;
  below: number;
  priority: number;
  level: number;
}

/**
 * Puts popups on the screen, those of higher levels first. Lower ones wait until the popup on top is deleted. The popup
 * on top gets the back key.
 */
export class PopupQueue {
  private waiting: Entry[] = [];
  /** The popups on the screen, from the back to the front. */
  private shown: Entry[] = [];
  /** Where popups get ready: time passes there, but nothing is drawn. */
  private readonly wings: EngineNode;

  constructor(private readonly world: World) {
    this.wings = new EngineNode(world);
    world.root.onOrientationChanged.add(null, () => {
      for (const popup of this.onScreen) popup.screenTurned();
    });
  }

  add(popup: EnginePopup, options: Partial<Omit<Entry, "popup">> = {}) {
    const isHere = [...this.waiting, ...this.shown].some((entry) => entry.popup === popup);
    if (isHere || popup.isDying) return;
    const entry = { popup, below: BelowState.touches, priority: Priority.default, level: Level.normal, ...options };
    const next = this.waiting.findIndex(
      ({ level }) => level < entry.level || (level === entry.level && entry.priority === Priority.replace),
    );
    this.waiting.splice(next < 0 ? this.waiting.length : next, 0, entry);
    popup.onDelete.add(null, () => this.remove(popup));
    this.world.later(() => this.showNext());
  }

  /** The popups on the screen, from the back to the front; those that are closing count. */
  get onScreen(): EnginePopup[] {
    return this.shown.map((entry) => entry.popup);
  }

  get top(): EnginePopup | null {
    return this.shown.at(-1)?.popup ?? null;
  }

  /** False while the back key is locked, or a loading activity covers the screen: no popup gets the key then. */
  get hearsBackKey(): boolean {
    const { root } = this.world;
    return !root.isBackButtonLocked && !root.isCovered;
  }

  /** Passes the back key to the popup on top; returns whether that one has handled it. */
  pressBack(): boolean {
    return this.hearsBackKey && (this.top?.back() ?? false);
  }

  closeAll() {
    for (const popup of this.onScreen.reverse()) popup.dismiss();
  }

  /** Takes a deleted popup off the screen or out of the queue, and shows the next one. */
  private remove(popup: EnginePopup) {
    this.waiting = this.waiting.filter((entry) => entry.popup !== popup);
    this.shown = this.shown.filter((entry) => entry.popup !== popup);
    this.cover();
    this.world.later(() => this.showNext());
  }

  showNext() {
    const next = this.waiting.find((entry) => this.mayShow(entry));
    if (!next) return;
    this.waiting.splice(this.waiting.indexOf(next), 1);
    this.shown.push(next);
    this.wings.addChild(next.popup, next.level);
    this.cover();
    next.popup.enter();
  }

  private mayShow({ level, priority }: Entry) {
    const top = this.shown.at(-1);
    return !top || level > top.level || (level === top.level && priority !== Priority.normal);
  }

  /** Blocks touches below the popups, and pauses the scenes, as the `below` of each popup says. */
  private cover() {
    const { scenes, panels, widgets, widgetsUnderPopups } = this.world.root;
    const below: EngineNode[] = [scenes, panels, widgets, widgetsUnderPopups];
    for (const node of [...below, ...this.onScreen]) node.isCovered = false;
    scenes.isPaused = this.shown.some((entry) => entry.below === BelowState.pause);
    for (const entry of this.shown) {
      if (entry.below !== BelowState.none) for (const node of below) node.isCovered = true;
      below.push(entry.popup);
    }
  }
}
