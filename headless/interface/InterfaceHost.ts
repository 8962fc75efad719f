import type { Vector } from "#engine";
import { eventConstants } from "../eventConstants";
import type { EngineFeatureWidget } from "../features/EngineFeatureWidget";
import { numbered } from "../numbered";
import { EngineNode } from "../scene/EngineNode";
import { EngineSprite } from "../scene/EngineSprite";
import type { World } from "../World";

export const InterfaceEvent = numbered(["eLobbyReadyForWidget", "eGameReadyForWidget"]);
export const WidgetEvent = numbered(["eShownInHolder", "eExpandBegin", "eCollapseBegin", "eHide"]);

interface QueueRequest {
  /** The request is dropped when one of its owners is deleted. */
  owners: (EngineNode | null)[];
  isImmediate: boolean;
  grant: (item: EngineNode) => void;
}

/** Shows the widgets, and lets animations run one at a time, apart from those with `isImmediate`. */
export class InterfaceHost extends EngineNode {
  isLoading = false;
  isUpgrade = false;
  activeOffersLimit = 0;
  /** The position to which coins fly. */
  balancePosition: Vector = [this.world.root.size[0] / 2, this.world.root.size[1]];

  private placeCount = 0;
  private readonly homes = new Map<EngineNode, EngineNode>();
  private waiting: QueueRequest[] = [];
  private current: EngineNode | null = null;

  constructor(world: World) {
    super(world);
    const { EVENT_LOBBY_END_LOAD, EVENT_ON_GAME_READY } = eventConstants();
    this.raiseAfter(EVENT_LOBBY_END_LOAD, InterfaceEvent.eLobbyReadyForWidget);
    this.raiseAfter(EVENT_ON_GAME_READY, InterfaceEvent.eGameReadyForWidget);
  }

  /** Shows a widget, and calls its `OnWidgetUIEvent` in a later frame. */
  place(widget: EngineFeatureWidget, feature: EngineNode, id = ++this.placeCount): number {
    this.homes.set(feature, widget);
    this.world.root.widgets.addChild(widget);
    this.world.later(() => widget.call("OnWidgetUIEvent", WidgetEvent.eShownInHolder));
    return id;
  }

  /** Where a flight for the feature ends: at `widget`, else at the feature's own, else in the middle of the screen. */
  targetOf(feature: EngineNode, widget: EngineNode | null): Vector {
    const home = widget ?? this.homes.get(feature);
    const [width, height] = this.world.root.size;
    return home instanceof EngineSprite && !home.isDeleted ? home.toGlobal([0, 0]) : [width / 2, height / 2];
  }

  request(request: QueueRequest) {
    this.waiting.push(request);
    this.world.later(() => this.grantNext());
  }

  /** Ends the animation for which `item` was granted. Deletes the item a frame later: the caller may still use it. */
  finish(item: EngineNode) {
    this.world.later(() => item.delete());
    if (item !== this.current) return;
    this.current = null;
    this.world.later(() => this.grantNext());
  }

  /** Raises `event` in the frame after `screenEvent`: by then, all handlers of that have run. */
  private raiseAfter(screenEvent: number, event: number) {
    this.world.root.event(screenEvent).add(this, () => this.world.later(() => this.raise(event)));
  }

  private grantNext() {
    this.waiting = this.waiting.filter(({ owners }) => !owners.some((owner) => owner?.isDeleted));
    const next = this.waiting.find(({ isImmediate }) => isImmediate || !this.current);
    if (!next) return;
    this.waiting = this.waiting.filter((other) => other !== next);
    const item = new EngineNode(this.world);
    if (!next.isImmediate) this.current = item;
    this.world.guard(() => next.grant(item));
    this.grantNext();
  }
}
