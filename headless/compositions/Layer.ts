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
  /** Its name in the art, by which it is found. */
  key = "";
  /** What the source is, as the one who gave it said. */
  kind: number = SourceKind.ET_None;
  /** Its place in the layout box around it; null when the box leaves it where it is. */
  number: number | null = null;
  /** It shows while one of these is active in the composition around it; empty: always. */
  states: string[] = [];
  comment = "";
  userData: unknown = null;
  /** User data in the older form. */
  xml = "";
  outPoint = 0;
  /** Its size stands for that of the item that it lies in. */
  isSize = false;
  /** Only its own size counts in a layout box, not that of what lies in it. */
  hasOwnSize = false;
  /** How the layer grows and shrinks: its scale at some times, in their order. */
  scales: [time: number, scale: Vector][] = [];
  /** On its way out of its box: hidden when the animation ends, unless somebody shows it before. */
  isLeaving = false;

  time = 0;
  /** Whether it follows the timeline around it. */
  isUpdating = true;

  private content: EngineSprite | null = null;

  /** What the layer shows; a source that was moved elsewhere is none any more. */
  get source(): EngineSprite | null {
    return this.content?.parent === this ? this.content : null;
  }

  /** The source, if it is of exactly that kind. */
  sourceOf(kind: number): EngineSprite | null {
    return this.kind === kind ? this.source : null;
  }

  /** Takes the node in; the source before it is deleted. */
  changeSource(source: EngineSprite, kind: number) {
    const old = this.source;
    this.content = source;
    this.kind = kind;
    this.addChild(source);
    if (old !== source) old?.delete();
  }

  /** The composition that it shows, whether nested, played or in a button. */
  get composition(): Composition | null {
    return compositionIn(this.source);
  }

  // Time

  pass(span: Span): TimelineEvent[] {
    this.takeTime(span.to);
    return this.source instanceof Player ? [] : (this.composition?.pass(span) ?? []);
  }

  /** An action moves the time: what lies on the way forward is told. */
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
    const next = this.scales.findIndex(([at]) => at > time);
    const [from, to] = [this.scales.at(next < 0 ? -1 : Math.max(0, next - 1)), this.scales.at(next)];
    if (!from || !to) return;
    const share = to[0] > from[0] ? (time - from[0]) / (to[0] - from[0]) : 0;
    this.scale = [from[1][0] + (to[1][0] - from[1][0]) * share, from[1][1] + (to[1][1] - from[1][1]) * share];
  }
}
