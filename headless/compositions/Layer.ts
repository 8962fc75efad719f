import type { Vector } from "#engine";
import { EngineSprite } from "../scene/EngineSprite";
import { type Composition, compositionIn } from "./Composition";
import { Player } from "./Player";
import type { Span } from "./Timeline";
import type { TimelineEvent } from "./TimelineEvent";

/** The kinds of a layer's source, under the engine's names. */
export const SourceKind = {
  ET_None: 0,
  ET_AEPlayer: 1,
  ET_Sprite: 2,
  ET_Text: 3,
  ET_Compitem: 4,
  ET_SmoothNumChangeLabel: 5,
  ET_Pyro: 6,
  ET_RotationCounter: 7,
  ET_Button: 8,
  ET_CheckBox: 9,
  ET_CompScrolling: 10,
  ET_ScrollBar: 11,
  ET_Spine: 12,
  ET_Video: 13,
} as const;

/** One layer of a composition: shows its source, a child of its own, and has a time of its own. */
export class Layer extends EngineSprite {
  /** The name in the art, by which the layer is found. */
  key = "";
  /** The `SourceKind` that was given with the source. */
  kind: number = SourceKind.ET_None;
  /** The layer's place in the order of its layout box; null when the box leaves the layer where it is. */
  number: number | null = null;
  /** The layer shows while one of these states is active in its composition. Without states, it always shows. */
  states: string[] = [];
  comment = "";
  userData: unknown = null;
  /** User data in the older form, as XML. */
  xml = "";
  outPoint = 0;
  /** Whether the item that contains this layer takes up as much room in a layout box as this layer alone. */
  isSize = false;
  /** Whether only the layer's own size counts in a layout box, not the size of what it contains. */
  hasOwnSize = false;
  /** How the layer grows and shrinks: its scale at certain times, sorted by time. */
  scales: [time: number, scale: Vector][] = [];
  /** True while an animation hides the layer in its box. If somebody shows the layer meanwhile, it stays. */
  isLeaving = false;

  time = 0;
  /** Whether the layer's time advances with its composition. */
  isUpdating = true;

  private content: EngineSprite | null = null;

  /** What the layer shows; null once the source was moved elsewhere. */
  get source(): EngineSprite | null {
    return this.content?.parent === this ? this.content : null;
  }

  /** The source, if it is of exactly that kind. */
  sourceOf(kind: number): EngineSprite | null {
    return this.kind === kind ? this.source : null;
  }

  /** Makes the node the source, and deletes the old source. */
  changeSource(source: EngineSprite, kind: number) {
    const old = this.source;
    this.content = source;
    this.kind = kind;
    this.addChild(source);
    if (old !== source) old?.delete();
  }

  /** The composition that the layer shows, whether nested, in a player or in a button. */
  get composition(): Composition | null {
    return compositionIn(this.source);
  }

  // Time

  pass(span: Span): TimelineEvent[] {
    this.takeTime(span.to);
    return this.source instanceof Player ? [] : (this.composition?.pass(span) ?? []);
  }

  /** Moves the time to the end of the span for a `RewindAction`; on the way forward, raises the events in the span. */
  rewind(span: Span) {
    for (const event of this.pass(span)) event.onPass.run();
  }

  setTime(time: number, playersTime?: number) {
    this.takeTime(time);
    if (!(this.source instanceof Player)) this.composition?.setTime(time, playersTime);
    else if (playersTime !== undefined) this.source.setTime(playersTime, true);
  }

  private takeTime(time: number) {
    this.time = time;
    const after = this.scales.find(([at]) => at > time) ?? this.scales.at(-1);
    const before = this.scales.filter(([at]) => at <= time).at(-1) ?? after;
    if (!before || !after) return;
    const [start, [x, y]] = before;
    const [end, [endX, endY]] = after;
    const share = end > start ? (time - start) / (end - start) : 0;
    this.scale = [x + (endX - x) * share, y + (endY - y) * share];
  }
}
