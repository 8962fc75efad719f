import { CSprite } from "#CorvelFramework/CSprite";
import { bound } from "#CorvelFramework/Utils/MMath";
import type { Vector } from "#engine";
import { CSimpleRollItem } from "#GameScene/Game/Feature/SimpleRoll/CSimpleRollItem";
import {
  CSimpleRollSequence,
  type CSimpleRollSequenceDef,
} from "#GameScene/Game/Feature/SimpleRoll/CSimpleRollSequence";

/** Rows per second. */
const FULL_SPEED = 12.5;
const SPIN_UP_TIME = 1;
const SLOW_DOWN_TIME = 5.1;
const MAX_FRAME_TIME = 0.1;
/** The most rows that the reel moves in one frame, so that it skips no entry. */
const MAX_STEP = 0.5;

/**
 * A reel that a game puts into a screen of its own: a window on a strip that runs in a ring. `Spin` starts the reel,
 * `StopAtItem` names the entry that comes to rest in the top row. The reel moves in `Update`: its owner has to call
 * `EnableUpdateFromJs`.
 */
export class CSimpleRoll extends CSprite {
  static readonly States = { stIdle: 0, stSpin: 1, stSlowDown: 2 } as const;

  #state: number = CSimpleRoll.States.stIdle;
  #strip = new CSimpleRollSequence();
  readonly #rows: number;
  readonly #rowHeight: number;

  /** How far the strip has moved, in pixels; `#currentIndex` is the entry in the top row. */
  #scrollPosition = 0;
  #currentIndex = 0;
  #fullSpeed: number;
  #minStopDistance = 12;
  #spinDuration = 0;
  /** The entry at which the reel stops; -1 for none. It may be a copy of `#wanted`, which the game has named. */
  #target = -1;
  #wanted = -1;
  /** Of the spin-up or the slow-down, from 0 to 1. */
  #progress = 0;
  #slowDown = { start: 0, distance: 0, wanted: 0 };
  /** The entries that `StopAtItem` has overwritten on the strip, with their old content. */
  #overwritten: { entry: CSimpleRollSequenceDef; content: Content }[] = [];

  /** The items on screen, from the top row on. There is one more than there are rows, as the strip moves. */
  #shown: CSimpleRollItem[] = [];
  #spare: CSimpleRollItem[] = [];

  #onDone?: (roll: CSimpleRoll) => void;
  #onActive?: (item: CSimpleRollItem) => void;
  #onShift?: (index: number) => void;

  constructor(rows: number, itemSize: Vector) {
    super();
    this.#rows = rows;
    this.SetJsObject();
    this.#rowHeight = itemSize[1];
    this.#fullSpeed = FULL_SPEED * this.#rowHeight;
    // Spare items have no parent with which they would be deleted.
    this.SetOnDeleteHandler(this, () => {
      for (const item of this.#spare.splice(0)) item.Delete();
    });
  }

  LoadSequence(sequence: CSimpleRollSequence) {
    this.#restoreStrip();
    this.#strip = sequence;
    this.#scrollPosition = 0;
    this.#currentIndex = -1;
    for (const item of this.#shown.splice(0)) item.Delete();
    this.ScrollY(0);
  }

  GetSequence(): CSimpleRollSequence {
    return this.#strip;
  }

  // Spinning and stopping

  Spin() {
    this.#target = -1;
    this.#progress = 0;
    this.#spinDuration = 0;
    this.#state = CSimpleRoll.States.stSpin;
  }

  /**
   * Names the entry that comes to rest in the top row. With a `limit`, the reel stops after so many entries: it puts
   * copies of the named entry and the next two there, and restores the strip once it stands.
   */
  StopAtItem(index: number, limit = -1) {
    this.#target = this.GetRollIndex(index);
    this.#wanted = this.#target;
    if (limit <= 0 || this.#length < 2) return;
    const distance = this.#stopDistance(limit);
    if (this.#distanceTo(this.#target) === distance) return;
    this.#minStopDistance = distance;
    const place = this.GetRollIndex(this.#currentIndex + distance);
    this.#overwrite(place, this.#target);
    this.#target = place;
  }

  SetMinStopSectorsCount(count: number) {
    this.#minStopDistance = count;
  }

  /** In pixels per second. */
  SetScrollSpeed(speed: number) {
    this.#fullSpeed = speed;
  }

  GetSpinDuration(): number {
    return this.#spinDuration;
  }

  override Update(dt: number) {
    const time = Math.min(dt, MAX_FRAME_TIME);
    const { stSpin, stSlowDown } = CSimpleRoll.States;
    if (this.#state === stSpin) this.#moveOn(time);
    else if (this.#state === stSlowDown) this.#slow(time);
    else this.#target = -1;
  }

  #moveOn(time: number) {
    this.#spinDuration += time;
    this.#progress = Math.min(this.#progress + time / SPIN_UP_TIME, 1);
    const distance = this.#stopDistance(this.#minStopDistance);
    if (this.#target >= 0 && (this.#length === 1 || this.#distanceTo(this.#target) === distance)) {
      const rowHeight = this.#rowHeight;
      this.#slowDown = { start: this.#currentIndex * rowHeight, distance: distance * rowHeight, wanted: this.#wanted };
      this.#progress = 0;
      this.#state = CSimpleRoll.States.stSlowDown;
      return;
    }
    const speed = this.#progress ** 3 * this.#fullSpeed;
    this.ScrollY(Math.min(speed * time, MAX_STEP * this.#rowHeight));
  }

  #slow(time: number) {
    this.#progress = Math.min(this.#progress + time / SLOW_DOWN_TIME, 1);
    this.#scrollPosition = this.#slowDown.start + backOut(this.#progress) * this.#slowDown.distance;
    this.ScrollY(0);
    if (this.#progress < 1) return;
    if (this.#overwritten.length) {
      this.#restoreStrip();
      this.#currentIndex = this.#slowDown.wanted;
      this.#scrollPosition = this.#currentIndex * this.#rowHeight;
      this.#rebuild();
      this.UpdateRollDisplays();
    }
    this.#onDone?.(this);
    this.#state = CSimpleRoll.States.stIdle;
  }

  /** Limits how many entries pass during the slow-down: with as many as the strip has, the reel would never stop. */
  #stopDistance(count: number): number {
    return bound(1, count, Math.max(1, this.#length - 1));
  }

  #distanceTo(index: number): number {
    return this.GetRollIndex(index - this.#currentIndex);
  }

  /** Overwrites three entries, from `place` on, with copies of those from `source` on. */
  #overwrite(place: number, source: number) {
    const entries = this.#strip.GetSequence();
    const at = (index: number) => entries[this.GetRollIndex(index)]!;
    const contents = [0, 1, 2].map((step) => contentOf(at(source + step)));
    for (const [step, content] of contents.entries()) {
      const entry = at(place + step);
      this.#overwritten.push({ entry, content: contentOf(entry) });
      Object.assign(entry, content);
    }
  }

  #restoreStrip() {
    for (const { entry, content } of this.#overwritten.splice(0).reverse()) Object.assign(entry, content);
  }

  // The window

  /** A negative index counts from the end. */
  ScrollToItem(index: number) {
    this.#scrollPosition = (index < 0 ? index + this.#length : index) * this.#rowHeight;
    this.ScrollY(0);
  }

  ScrollY(dy: number) {
    const whole = this.#length * this.#rowHeight;
    if (!whole) return;
    this.#scrollPosition = (((this.#scrollPosition + dy) % whole) + whole) % whole;
    const before = this.#currentIndex;
    this.#currentIndex = this.GetRollIndex(this.#rowAt(this.#scrollPosition));
    if (this.#currentIndex !== before && this.#state !== CSimpleRoll.States.stIdle) this.#onShift?.(this.#currentIndex);
    this.UpdateRollDisplays();
  }

  /** Places the items. A `position` other than -1 only shifts them within a row: they still show the same entries. */
  UpdateRollDisplays(position = -1) {
    if (!this.#length) return;
    if (this.#shown[0]?.GetIndex() !== this.#currentIndex) this.#rebuild();
    const at = position >= 0 ? position : this.#scrollPosition;
    const rest = Number((at - this.#rowAt(at) * this.#rowHeight).toPrecision(8));
    for (const [row, item] of this.#shown.entries()) item.SetPosition([0, row * this.#rowHeight - rest]);
  }

  GetRollIndex(index: number): number {
    const length = this.#length;
    return length ? ((index % length) + length) % length : 0;
  }

  /** Makes all items anew, after a change of the strip's entries. */
  ForceUpdate() {
    for (const item of [...this.#shown.splice(0), ...this.#spare.splice(0)]) item.Delete();
    this.ScrollY(0);
  }

  get #length(): number {
    return this.#strip.GetSequence().length;
  }

  /** Returns the row at a position in pixels. The quotient is rounded first: it may be a hair below a whole number. */
  #rowAt(position: number): number {
    return Math.floor(Number((position / this.#rowHeight).toPrecision(12)));
  }

  #rebuild() {
    for (const item of this.#shown.splice(0).reverse()) {
      this.RemoveChild(item, false);
      this.#spare.push(item);
    }
    for (let row = 0; row <= this.#rows; row++) {
      const item = this.#itemFor(this.#strip.GetSequence()[this.GetRollIndex(this.#currentIndex + row)]!);
      this.#onActive?.(item);
      this.AddChild(item, row);
      this.#shown.push(item);
    }
  }

  #itemFor({ index, type, xaePath }: CSimpleRollSequenceDef): CSimpleRollItem {
    const place = this.#spare.findIndex((item) => item.GetType() === type);
    const item = place < 0 ? new CSimpleRollItem(index, type, xaePath) : this.#spare.splice(place, 1)[0]!;
    item.SetIndex(index);
    return item;
  }

  // Callbacks

  /** Calls back when the reel has come to rest. A new spin has to start later: inside the call, it would be lost. */
  SetOnDoneCb(callback: (roll: CSimpleRoll) => void) {
    this.#onDone = callback;
  }

  /** The callback gets the index of each entry that comes to the top row while the reel moves. */
  SetOnShiftOneHandler(callback: (index: number) => void) {
    this.#onShift = callback;
  }

  /** The callback gets all items in the window, at once and each time that one of them changes. */
  SetOnRollActiveCb(callback: (item: CSimpleRollItem) => void) {
    this.#onActive = callback;
    for (const item of this.#shown) callback(item);
  }
}

type Content = Pick<CSimpleRollSequenceDef, "type" | "uData" | "xaePath">;

const contentOf = ({ type, uData, xaePath }: CSimpleRollSequenceDef): Content => ({ type, uData, xaePath });

/** Turns the time, from 0 to 1, into the distance: fast at first, and a little beyond 1 before it settles. */
function backOut(x: number): number {
  const rest = x - 1;
  return rest ** 2 * (1.2 * rest + 0.2) + 1;
}
