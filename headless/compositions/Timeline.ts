import type { engineObject, Handle } from "#engine";
import { EPSILON } from "../World";

/** A stop on a timeline: a mark, or a stretch at whose end the timeline stops. */
export class LoopPoint implements Handle {
  declare readonly [engineObject]: true;

  constructor(
    private readonly timeline: Timeline,
    readonly index: number,
    readonly name: string,
    readonly start: number,
    readonly end: number,
  ) {}

  /** Whether the timeline stands here until it is told to go on. */
  get isWaiting() {
    return this.timeline.isStanding && this.timeline.current === this.index;
  }
}

/** The stretch of time that a timeline passes in one step. */
export class Span {
  constructor(
    readonly from: number,
    readonly to: number,
    /** Whether an event at `from` itself is still to be reported. */
    private readonly isFresh: boolean,
  ) {}

  has(time: number): boolean {
    const isAhead = this.isFresh ? time > this.from - EPSILON : time > this.from + EPSILON;
    return isAhead && time < this.to + EPSILON;
  }
}

/** What a timeline reports: an event that it has passed, the start or end of its loop point, or its own end. */
export type Notice<Event> = { event: Event } | { start: number } | { end: number } | { isPlayed: true };

/**
 * How a timeline moves between its loop points. They are numbered in the order of time, and the end of the timeline
 * counts as one more. The timeline moves to the `current` one, stops there, and reports no others.
 */
export class Timeline {
  duration = 0;
  /** The loop points before the end. */
  points: LoopPoint[] = [];
  time = 0;
  speed = 1;
  isLooping = false;
  current = 0;
  isStanding = false;

  /** Whether an event at the present time is still to be reported. */
  private isFresh = true;
  /** Whether the start of the current loop point was reported. */
  private isStarted = false;
  /** Counts how often somebody moved the timeline. */
  private moves = 0;

  addPoint(name: string, start: number, end = start) {
    if (start < 0 || end < start || end >= this.duration) {
      throw new Error(`The loop point "${name}" must lie before the end of the timeline`);
    }
    const points = [...this.points, { name, start, end }].sort((a, b) => a.start - b.start);
    this.points = points.map((point, index) => new LoopPoint(this, index, point.name, point.start, point.end));
  }

  /** Returns the number of the loop point with this name or number, or -1. The end has a number, too, but no name. */
  indexOf(point: number | string): number {
    if (typeof point === "string") return this.points.findIndex((other) => other.name === point);
    return Number.isInteger(point) && point >= 0 && point <= this.points.length ? point : -1;
  }

  get isAtEnd(): boolean {
    return this.isStanding && this.current === this.points.length;
  }

  /** Starts again from the beginning. */
  replay() {
    this.put(0, 0);
  }

  /** Plays on to a loop point. Jumps to its start if it lies behind, or for `isJump`. Returns whether it exists. */
  goTo(point: number | string, isJump = false): boolean {
    const index = this.indexOf(point);
    if (index < 0) return false;
    const { start, end } = this.stop(index);
    if (isJump) {
      this.put(index, start);
      this.isStanding = start === end;
    } else if (index !== this.current) {
      const isBehind = end < this.time - EPSILON;
      if (isBehind) this.put(index, start);
      else this.put(index, this.time, this.isFresh);
    }
    return true;
  }

  /** Moves to the loop point after the current one and returns its number. */
  next(): number {
    this.goTo(Math.min(this.current + 1, this.points.length));
    return this.current;
  }

  previous(): number {
    this.goTo(Math.max(this.current - 1, 0));
    return this.current;
  }

  /** With `isTold`, an event at that time is not reported again. */
  setTime(time: number, isTold = false) {
    const at = Math.min(Math.max(time, 0), this.duration);
    if (this.isStanding && Math.abs(at - this.time) < EPSILON) return;
    const isAhead = (index: number) => this.stop(index).end > at - EPSILON;
    const isCurrent = isAhead(this.current) && this.stop(this.current).start < at + EPSILON;
    const next = this.points.findIndex((_, index) => isAhead(index));
    this.put(isCurrent ? this.current : next < 0 ? this.points.length : next, at, !isTold);
  }

  /**
   * Runs for `dt` seconds and yields the notices in order; `pass` returns the events on the way. Once somebody has
   * moved the timeline, no more notices follow.
   */
  *run<Event>(dt: number, pass: (span: Span) => Event[]): Generator<Notice<Event>> {
    const { moves } = this;
    for (const notice of this.notices(dt, pass)) {
      yield notice;
      if (this.moves !== moves) return;
    }
  }

  private *notices<Event>(dt: number, pass: (span: Span) => Event[]): Generator<Notice<Event>> {
    if (this.isStanding) return;
    const index = this.current;
    const { start, end } = this.stop(index);
    const to = this.time + dt * this.speed;
    const isEnd = to > end - EPSILON;

    if (!this.isStarted && this.time < start + EPSILON && to > start - EPSILON) {
      yield* this.pass(start, pass);
      this.isStarted = true;
      yield { start: index };
    }
    yield* this.pass(isEnd ? end : to, pass);
    if (!isEnd) return;
    this.isStanding = true;
    yield { end: index };
    if (index < this.points.length) return;
    if (this.isLooping) this.replay();
    else yield { isPlayed: true };
  }

  private *pass<Event>(to: number, pass: (span: Span) => Event[]): Generator<Notice<Event>> {
    const span = new Span(this.time, to, this.isFresh);
    this.time = to;
    this.isFresh = false;
    for (const event of pass(span)) yield { event };
  }

  private put(index: number, time: number, isFresh = true) {
    this.current = index;
    this.time = time;
    this.isFresh = isFresh;
    this.isStanding = false;
    this.isStarted = false;
    this.moves++;
  }

  private stop(index: number): { start: number; end: number } {
    return this.points[index] ?? { start: this.duration, end: this.duration };
  }
}
