import type { BoxSettings } from "#engine/compositionSettings";
import type { EngineNode } from "../scene/EngineNode";
import { EngineSprite } from "../scene/EngineSprite";
import type { Layer } from "./Layer";
import type { Span } from "./Timeline";
import type { TimelineEvent } from "./TimelineEvent";

/** A composition item: layers that share one timeline. The root of every player and the source of nested layers. */
export class Composition extends EngineSprite {
  duration = 0;
  timelineEvents: TimelineEvent[] = [];
  userData: unknown = null;
  /** The states that its layers may show in; empty when it holds no state set. */
  states: string[] = [];
  activeStates: string[] = [];
  /** How its numbered layers are placed; null when it is no layout box. */
  box: BoxSettings | null = null;
  /** As large as what the box lays out. */
  sizeSprite: EngineSprite | null = null;

  private members: Layer[] = [];

  /** In the order of the art; what was moved elsewhere or only added as a child does not count. */
  get layers(): Layer[] {
    return this.members.filter((layer) => layer.parent === this);
  }

  addLayer(layer: Layer) {
    this.members = [...this.layers, layer];
    this.addChild(layer);
  }

  /** The layers with a number, in ascending order, hidden ones included. */
  get items(): Layer[] {
    return this.layers.filter((layer) => layer.number !== null).sort((a, b) => a.number! - b.number!);
  }

  /** An item by its number or by its name. */
  item(id: number | string): Layer | null {
    return this.items.find((item) => item.number === id || item.key === id) ?? null;
  }

  /** Shows the layers of these states in place of the active ones; answers whether the set knows them all. */
  activate(states: string): boolean {
    const active = stateNames(states);
    this.activeStates = active;
    for (const layer of this.layers) {
      if (layer.states.length) layer.isActive = layer.states.some((state) => active.includes(state));
    }
    return active.every((state) => this.states.includes(state));
  }

  // Time

  eventHandlers() {
    return this.handlers();
  }

  timelineEvent(name: string): TimelineEvent | null {
    return this.timelineEvents.find((event) => event.name === name) ?? null;
  }

  /** The timeline around it moved on: answers the events on the way, also of the layers that share it. */
  pass(span: Span): TimelineEvent[] {
    const moving = this.layers.filter((layer) => layer.isUpdating && layer.isActive);
    const inner = moving.flatMap((layer) => layer.pass(span));
    return [...this.timelineEvents.filter((event) => span.has(event.time)), ...inner].sort((a, b) => a.time - b.time);
  }

  /** Puts what shares the timeline at a time, and all players inside at one of their own when it is given. */
  setTime(time: number, playersTime?: number) {
    for (const layer of this.layers) layer.setTime(layer.isUpdating ? time : layer.time, playersTime);
  }
}

/** State names stand between commas. */
export const stateNames = (text = "") => text.split(",").filter(Boolean);

/** Where the players inside go when a screen sets the time around them: at its end, each to its own. */
export function playersTime(isWanted: boolean, time: number, end: number): number | undefined {
  if (!isWanted) return undefined;
  return time < end ? time : Number.POSITIVE_INFINITY;
}

/** What a node shows: the composition itself, or the one in a player or a button. */
export function compositionIn(node: EngineNode | null): Composition | null {
  if (!node || node instanceof Composition) return node;
  return node.children.find((child) => child instanceof Composition) ?? null;
}
