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
/** In rows: an index can't be skipped. */
const MAX_STEP = 0.5;

/**
 * A reel that a game puts into a screen of its own: a window on a strip that runs in a ring. `Spin` starts it,
 * `StopAtItem` names the entry that comes to rest in the top row. It moves in `Update`, for which its owner switches
 * updates on.
 */
export class CSimpleRoll extends CSprite {
  static readonly States = { stIdle: 0, stSpin: 1, stSlowDown: 2 } as const;

  #state: number = CSimpleRoll.States.stIdle;
  #strip = new CSimpleRollSequence();
  readonly #rows: number;
  readonly #rowHeight: number;

  /** Pixels along the strip, and the entry in the top row. */
  #scrollPosition = 0;
  #currentIndex = 0;
  #fullSpeed: number;
  #minStopDistance = 12;
  #spinDuration = 0;
  /** The entry to stop at, and the one that was asked for; -1 for none. */
  #target = -1;
  #wanted = -1;
  /** How far the spin-up or the slow-down is, from 0 to 1. */
  #timer = 0;
  #slowDown = { start: 0, distance: 0, wanted: 0 };
  /** What forced stops have overwritten. */
  #overwritten: { entry: CSimpleRollSequenceDef; content: Content }[] = [];

  /** From the top row on, one more than there are rows. */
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
    // Spare items have no parent that would take them along.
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
    this.#timer = 0;
    this.#spinDuration = 0;
    this.#state = CSimpleRoll.States.stSpin;
  }

  /**
   * Names the entry for the top row. With a `limit`, the reel stops after so many entries: it puts copies of what was
   * asked for there, and has its own strip back when it stands.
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
    this.#timer = Math.min(this.#timer + time / SPIN_UP_TIME, 1);
    const distance = this.#stopDistance(this.#minStopDistance);
    if (this.#target >= 0 && (this.#length === 1 || this.#distanceTo(this.#target) === distance)) {
      const rowHeight = this.#rowHeight;
      this.#slowDown = { start: this.#currentIndex * rowHeight, distance: distance * rowHeight, wanted: this.#wanted };
      this.#timer = 0;
      this.#state = CSimpleRoll.States.stSlowDown;
      return;
    }
    const speed = this.#timer ** 3 * this.#fullSpeed;
    this.ScrollY(Math.min(speed * time, MAX_STEP * this.#rowHeight));
  }

  #slow(time: number) {
    this.#timer = Math.min(this.#timer + time / SLOW_DOWN_TIME, 1);
    this.#scrollPosition = this.#slowDown.start + backOut(this.#timer) * this.#slowDown.distance;
    this.ScrollY(0);
    if (this.#timer < 1) return;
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

  /** How many entries pass during the slow-down; a distance that the reel never has would not let it stop. */
  #stopDistance(count: number): number {
    return bound(1, count, Math.max(1, this.#length - 1));
  }

  #distanceTo(index: number): number {
    return this.GetRollIndex(index - this.#currentIndex);
  }

  /** Puts the three entries from `source` on over those from `place` on. */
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

  /** A position other than -1 counts for the places of the items alone. */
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

  /** Quotients miss whole numbers by a hair. */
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
    const [item = new CSimpleRollItem(index, type, xaePath)] = place < 0 ? [] : this.#spare.splice(place, 1);
    item.SetIndex(index);
    return item;
  }

  // Callbacks

  /** Hears that the reel has come to rest. A new spin is started later, not in the call. */
  SetOnDoneCb(callback: (roll: CSimpleRoll) => void) {
    this.#onDone = callback;
  }

  /** Hears which entry has come to the top row, while the reel moves. */
  SetOnShiftOneHandler(callback: (index: number) => void) {
    this.#onShift = callback;
  }

  /** Gets each item that comes into the window, those that are there at once. */
  SetOnRollActiveCb(callback: (item: CSimpleRollItem) => void) {
    this.#onActive = callback;
    for (const item of this.#shown) callback(item);
  }
}

type Content = Pick<CSimpleRollSequenceDef, "type" | "uData" | "xaePath">;

const contentOf = ({ type, uData, xaePath }: CSimpleRollSequenceDef): Content => ({ type, uData, xaePath });

/** From 0 to 1, fast at first, and a little beyond the end before it settles. */
function backOut(x: number): number {
  const rest = x - 1;
  return rest ** 2 * (1.2 * rest + 0.2) + 1;
}
