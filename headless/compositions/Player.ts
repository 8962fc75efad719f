import type { EngineNode } from "../scene/EngineNode";
import { EngineSprite } from "../scene/EngineSprite";
import type { Ticking, World } from "../World";
import { type Composition, compositionIn, playersTime } from "./Composition";
import { type Span, Timeline } from "./Timeline";

/** Plays a composition while it is in the scene; also a layout without a timeline. Missing art gives an empty one. */
export class Player extends EngineSprite implements Ticking {
  path = "";
  timeline = new Timeline();
  /** Deletes itself when it has played to its end. */
  isAutoDelete = false;

  /** The frame in which an action moved the time, so that the player leaves it alone. */
  private rewindFrame = -1;

  readonly onStart = this.handlers<[loopPoint: number]>();
  readonly onEnd = this.handlers<[loopPoint: number]>();
  readonly onPlayed = this.handlers();

  constructor(world: World) {
    super(world);
    world.timelines.add(this);
  }

  /** Null in an empty player. */
  get composition(): Composition | null {
    return compositionIn(this);
  }

  get time() {
    return this.timeline.time;
  }

  replay() {
    this.timeline.replay();
    this.composition?.setTime(0);
  }

  goTo(loopPoint: number | string, isJump: boolean): boolean {
    if (!this.timeline.goTo(loopPoint, isJump)) return false;
    this.composition?.setTime(this.timeline.time);
    return true;
  }

  removeLoopPointHandlers() {
    this.onStart.clear();
    this.onEnd.clear();
  }

  /** At the end, the players inside go to their own ends. */
  setTime(time: number, withPlayers = false) {
    this.timeline.setTime(time);
    this.composition?.setTime(this.timeline.time, playersTime(withPlayers, time, this.timeline.duration));
  }

  /** An action moves the time: what lies on the way forward is told. */
  rewind(span: Span) {
    this.rewindFrame = this.world.frameNumber;
    this.timeline.setTime(span.to, span.has(span.to));
    for (const event of this.composition?.pass(span) ?? []) event.onPass.run();
  }

  tick(dt: number) {
    if (this.rewindFrame === this.world.frameNumber || !this.isRunning) return;
    for (const notice of this.timeline.run(dt, (span) => this.composition?.pass(span) ?? [])) {
      if ("event" in notice) notice.event.onPass.run();
      else if ("start" in notice) this.onStart.run(notice.start);
      else if ("end" in notice) this.onEnd.run(notice.end);
      else this.wasPlayed();
      if (this.isDeleted) return;
    }
  }

  private wasPlayed() {
    this.onPlayed.run();
    if (this.isAutoDelete && this.timeline.isAtEnd) this.delete();
  }

  /** Timelines run in the scene only, seen or not. */
  private get isRunning(): boolean {
    for (let node: EngineNode | null = this; node; node = node.parent) {
      if (node.isPaused || (node instanceof EngineSprite && !node.isActive)) return false;
      if (node === this.world.root) return true;
    }
    return false;
  }
}
