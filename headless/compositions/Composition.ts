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
  /** The names of the states in which layers can show; empty for a composition without a state set. */
  states: string[] = [];
  activeStates: string[] = [];
  /** How the layout box places its numbered layers; null when the composition is no layout box. */
  box: BoxSettings | null = null;
  /** A sprite that is always as large as the row of the layout box. */
  sizeSprite: EngineSprite | null = null;

  private members: Layer[] = [];

  /** The layers from `addLayer`, in the order of the art, without those that were moved elsewhere. */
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

  /** Returns the item with this number or name. */
  item(id: number | string): Layer | null {
    return this.items.find((item) => item.number === id || item.key === id) ?? null;
  }

  /** Activates these states, separated by commas, and no others; returns false if `this.states` lacks one of them. */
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

  /** Moves active layers with `isUpdating` to the end of the span. Returns its events, apart from those of players. */
  pass(span: Span): TimelineEvent[] {
    const moving = this.layers.filter((layer) => layer.isUpdating && layer.isActive);
    const inner = moving.flatMap((layer) => layer.pass(span));
    return [...this.timelineEvents.filter((event) => span.has(event.time)), ...inner].sort((a, b) => a.time - b.time);
  }

  /** Sets the time of the layers with `isUpdating`. `playersTime`, if given, is the time for all players inside. */
  setTime(time: number, playersTime?: number) {
    for (const layer of this.layers) layer.setTime(layer.isUpdating ? time : layer.time, playersTime);
  }
}

/** Splits a text of state names, which are separated by commas. */
export const stateNames = (text = "") => text.split(",").filter(Boolean);

/** Returns the time to set in nested players: undefined to leave them alone, infinity to put each at its own end. */
export function playersTime(isWanted: boolean, time: number, end: number): number | undefined {
  if (!isWanted) return undefined;
  return time < end ? time : Number.POSITIVE_INFINITY;
}

/** Returns the node itself if it is a composition, or else the composition in it, such as that of a player. */
export function compositionIn(node: EngineNode | null): Composition | null {
  if (!node || node instanceof Composition) return node;
  return node.children.find((child) => child instanceof Composition) ?? null;
}
