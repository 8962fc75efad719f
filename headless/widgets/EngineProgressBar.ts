/*
 * Keeps named progress values and moves the timeline of a layer to match each one. Values set
 * directly are drawn at once, while timed changes wait in a map that the ticks of the world work
 * through. Both ways end in the same drawing step, which turns the share of the total into a time
 * on the layer.
 */
import type { Layer } from "../compositions/Layer";
import { Player } from "../compositions/Player";
import { findLayers } from "../compositions/search";
import { EngineSprite } from "../scene/EngineSprite";
import { EPSILON, type Ticking } from "../World";

/** The progress of one track of a bar. */
class Track {
  current = 0;
  total = 0;
  threshold = 0;
  /** The layer whose timeline shows the progress; null for the layer with the track's name. */
  layer: Layer | null = null;
}

interface Change {
  to: number;
  secondsLeft: number;
  isStarted: boolean;
}

/** Tracks of progress, each drawn by the timeline of one layer. */
export class EngineProgressBar extends EngineSprite implements Ticking {
  player: Player | null = null;
  readonly onStart = this.handlers<[track: string]>();
  readonly onFinish = this.handlers<[track: string]>();
  readonly onAchieve = this.handlers<[track: string]>();

  private readonly tracks = new Map<string, Track>();
  /**
   * Holds one change per track, so a newer change replaces an older one that hasn't finished.
   */
  #running = new Map<string, Change>();

  track(name: string): Track {
    const track = this.tracks.get(name) ?? new Track();
    this.tracks.set(name, track);
    return track;
  }

  setCurrent(name: string, value: number) {
    // Cancels a running change, which would otherwise overwrite the value in the next tick.
    this.#running.delete(name);
    this.show(name, value);
  }

  setTotal(name: string, value: number) {
    const track = this.track(name);
    track.total = value;
    this.show(name, track.current);
  }

  /** Changes the progress evenly, or in the next frame if `seconds` is 0. */
  changeTo(name: string, to: number, seconds: number) {
    this.#running.set(name, { to, secondsLeft: seconds, isStarted: false });
    this.world.actions.add(this);
  }

  add(name: string, value: number) {
    // Builds on the target of a pending change, so quick calls add up: from 10, adding 5 and then
    // 3 ends at 18.
    this.changeTo(name, (this.#running.get(name)?.to ?? this.track(name).current) + value, 0);
  }

  timelineDuration(name: string): number {
    const layer = this.layerOf(name);
    return layer?.source instanceof Player ? layer.source.timeline.duration : (layer?.outPoint ?? 0);
  }

  tick(dt: number) {
    if (!this.#running.size) return this.world.actions.delete(this);
    if (this.isStopped) return;
    // Loops over a copy, because the handlers may add or remove changes.
    for (const [name, change] of [...this.#running]) this.run(name, change, dt);
  }

  private run(name: string, change: Change, dt: number) {
    if (!change.isStarted) {
      change.isStarted = true;
      this.onStart.run(name);
      // A start handler may have cancelled or replaced this change.
      if (this.#running.get(name) !== change) return;
    }
    const { current, total } = this.track(name);
    const isOver = change.secondsLeft <= dt + EPSILON;
    // Dividing by the time left keeps the pace even: from 0 to 10 in 2 seconds, ticks of 0.5 give
    // 2.5, then 2.5 + 7.5 * 0.5 / 1.5 = 5.
    this.show(name, isOver ? change.to : current + ((change.to - current) * dt) / change.secondsLeft);
    change.secondsLeft -= dt;
    if (!isOver) return;
    // Removed before the handlers run, so a change that they start for this track survives.
    this.#running.delete(name);
    this.onFinish.run(name);
    // `current` was read before this step, so a track that was already full isn't achieved again.
    if (current < total && change.to >= total) this.onAchieve.run(name);
  }

  private show(name: string, value: number) {
    const track = this.track(name);
    track.current = value;
    // A total of 0 shows the start of the timeline instead of dividing by zero; 5 of 20 on a
    // timeline of 4 gives time 1.
    const time = track.total ? (value / track.total) * this.timelineDuration(name) : 0;
    this.layerOf(name)?.setTime(time, time);
  }

  private layerOf(name: string): Layer | null {
    return this.track(name).layer ?? (this.player ? (findLayers(this.player, name)[0] ?? null) : null);
  }
}
