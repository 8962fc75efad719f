import { CCasinoSceneManager } from "#CasinoSceneManager";
import { TooltipQueueAnimated } from "#Common/TooltipQueueManager/TooltipQueueAnimated";
import { TooltipQueueBase } from "#Common/TooltipQueueManager/TooltipQueueBase";
import { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { wrap } from "#CorvelFramework/Utils/handles";
import { keptInstance, publish } from "#CorvelFramework/Utils/kept";
import type { Handle } from "#engine";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    tooltipQueueManager?: TooltipQueueManager;
  }
}

interface Entry {
  position: unknown;
  tooltip: TooltipQueueBase;
}

/**
 * Shows the tooltips that are queued for the same place on the screen one after another. Places are usually members of
 * `eTooltipQueuePosition`, but any value is a place of its own.
 */
export class TooltipQueueManager extends CNode {
  id = 0;
  /** The places that are taken, each with the entry whose tooltip is there. */
  runningPositions = new Map<unknown, Entry>();
  /** The queued tooltips, also those on the screen, in the order in which they were added. */
  subscribers = new Map<number, Entry>();

  static Get(): TooltipQueueManager {
    return keptInstance("tooltipQueueManager", TooltipQueueManager, () => {
      const node = new TooltipQueueManager();
      node.SetName("TooltipQueueManager");
      CCasinoSceneManager.Get().AddChild(node);
      return node;
    });
  }

  // Called by the engine for its own hints

  static addTooltipToQueueInternal(hint: Handle, position: unknown) {
    const tooltip = new TooltipQueueBase(3, new CProxy(hint));
    tooltip.init();
    TooltipQueueManager.Get().addTooltip(tooltip, position);
  }

  static addAnimatedTooltipToQueueInternal(player: Handle | null, hint: Handle, position: unknown) {
    const tooltip = new TooltipQueueAnimated(wrap(CAEPlayer, player), 3, new CProxy(hint));
    tooltip.init();
    TooltipQueueManager.Get().addTooltip(tooltip, position);
  }

  /** The tooltip must lie in the scene already. */
  addTooltip(tooltip: TooltipQueueBase | null, position: unknown) {
    if (!tooltip?.proxy || !tooltip.GetParent()) return;
    const id = this.id++;
    const entry = { position, tooltip };
    this.subscribers.set(id, entry);
    tooltip.SetOnDeleteHandler(this, () => this.release(id, entry));
    if (!this.runningPositions.has(position)) this.playQueue();
  }

  removeTooltip(tooltip: TooltipQueueBase) {
    for (const [id, entry] of [...this.subscribers]) if (entry.tooltip === tooltip) this.removeSubscriber(id);
  }

  removeSubscriber(id: number) {
    this.subscribers.delete(id);
    if (!this.subscribers.size) this.stop();
  }

  /** Shows the next tooltip of every free place. */
  playQueue() {
    if (!this.subscribers.size) return this.stop();
    for (const [id, entry] of [...this.subscribers]) {
      const { position, tooltip } = entry;
      if (!this.subscribers.has(id) || this.runningPositions.has(position)) continue;
      this.runningPositions.set(position, entry);
      tooltip.onHideEvent.AddDisposableEventListener(this, () => this.release(id, entry));
      const isShown = attempt("A tooltip doesn't show", () => {
        tooltip.Show();
        return true;
      });
      if (!isShown) this.release(id, entry);
    }
  }

  stop() {
    this.runningPositions.clear();
  }

  /** Removes the tooltip from the queue. If it was on the screen, shows the next one for its place. */
  private release(id: number, entry: Entry) {
    this.removeSubscriber(id);
    if (this.runningPositions.get(entry.position) !== entry) return;
    this.runningPositions.delete(entry.position);
    this.playQueue();
  }
}

publish("TooltipQueueManager", TooltipQueueManager);
