import { EngineSprite } from "../scene/EngineSprite";
import type { Ticking, World } from "../World";
import { type Composition, compositionIn, playersTime } from "./Composition";
import { type Span, Timeline } from "./Timeline";

/** Plays a composition, or shows a layout without a timeline, while in the scene. Without art, the player is empty. */
export class Player extends EngineSprite implements Ticking {
  path = "";
  timeline = new Timeline();
  /** Whether the player is deleted once it has played to its end. */
  isAutoDelete = false;

  /** The frame in which a `RewindAction` last moved the time: `tick` leaves the time alone in that frame. */
  private rewindFrame = -1;

  readonly onStart = this.handlers<[loopPoint: number]>();
  readonly onEnd = this.handlers<[loopPoint: number]>();
  readonly onPlayed = this.handlers();

  constructor(world: World) {
    super(world);
    world.timelines.add(this);
  }

  /** The composition that the player shows; null in an empty player. */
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

  /** Sets the time. With `withPlayers`, players inside get it too, or go to their own ends if it is the end. */
  setTime(time: number, withPlayers = false) {
    this.timeline.setTime(time);
    this.composition?.setTime(this.timeline.time, playersTime(withPlayers, time, this.timeline.duration));
  }

  /** Moves the time to the end of the span for a `RewindAction`; on the way forward, raises the events in the span. */
  rewind(span: Span) {
    this.rewindFrame = this.world.frameNumber;
    this.timeline.setTime(span.to, span.has(span.to));
    for (const event of this.composition?.pass(span) ?? []) event.onPass.run();
  }

  tick(dt: number) {
    if (this.timeline.isStanding || this.rewindFrame === this.world.frameNumber || !this.isRunning) return;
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

  /** Whether time passes: the player is in the scene, and nothing from it upwards is paused or inactive. */
  private get isRunning(): boolean {
    return this.isInScene && !this.isStopped && this.spritesUpwards.every((sprite) => sprite.isActive);
  }
}
