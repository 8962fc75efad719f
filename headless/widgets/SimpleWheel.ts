import { engine } from "#engine";
import { EngineNode } from "../scene/EngineNode";
import type { EngineSprite } from "../scene/EngineSprite";
import { RandomSource } from "../utilities/RandomSource";
import { EPSILON, type Ticking } from "../World";

const TURN = 2 * Math.PI;
/** Seconds until the wheel has its full speed. */
const SPEEDUP = 0.5;

/** A prize wheel: spins until it is told to stop, then slows down to its final sector. */
export class SimpleWheel extends EngineNode implements Ticking {
  sectors = 1;
  /** The part of the wheel that turns. */
  drum: EngineSprite | null = null;
  rps = 0;
  minSpinDuration = 0;
  maxSlowdownDuration = 0;
  finalSector = 0;
  minOffset = 0;
  maxOffset = 0;
  hasTestInterface = false;
  /** The sector that a tester chose in the test interface; -1 for none. */
  chosenSector = -1;
  isStopAsked = false;

  readonly onSpeedup = this.handlers<[progress: number]>();
  readonly onSlowdown = this.handlers<[progress: number]>();

  private passed = 0;
  private slowdown: { from: number; to: number; passed: number } | null = null;

  get halfSectorAngle() {
    return Math.PI / this.sectors;
  }

  angleOf(sector: number) {
    return -2 * this.halfSectorAngle * sector;
  }

  turnTo(angle: number) {
    if (this.drum) this.drum.angle = angle;
  }

  spin() {
    this.passed = 0;
    this.isStopAsked = false;
    this.slowdown = null;
    this.world.actions.add(this);
  }

  /** Lets the wheel slow down to its final sector once `minSpinDuration` is over, also if it isn't turning yet. */
  stop() {
    this.isStopAsked = true;
    this.world.actions.add(this);
  }

  tick(dt: number) {
    if (this.isStopped) return;
    if (this.slowdown) this.slowDown(this.slowdown, dt);
    else this.turn(dt);
  }

  private turn(dt: number) {
    const before = Math.min(1, this.passed / SPEEDUP);
    this.passed += dt;
    const speed = Math.min(1, this.passed / SPEEDUP);
    this.turnTo(this.angle - TURN * this.rps * speed * dt);
    if (before < 1) this.onSpeedup.run(speed);
    if (this.isStopAsked && this.passed >= this.minSpinDuration - EPSILON) this.beginSlowdown();
  }

  /** Chooses the turns of the slowdown, so that the wheel has about half its full speed on average. */
  private beginSlowdown() {
    const offset = this.world.get(RandomSource).real(this.minOffset, this.maxOffset);
    const to = this.angleOf(this.finalSector) + offset * this.halfSectorAngle;
    const way = (TURN * this.rps * this.maxSlowdownDuration) / 2;
    const turns = Math.ceil((to - this.angle + way) / TURN);
    this.slowdown = { from: this.angle + turns * TURN, to, passed: 0 };
  }

  private slowDown(slowdown: { from: number; to: number; passed: number }, dt: number) {
    slowdown.passed += dt;
    const progress = Math.min(1, (slowdown.passed + EPSILON) / this.maxSlowdownDuration);
    this.turnTo(slowdown.to + (slowdown.from - slowdown.to) * (1 - progress) ** 2);
    this.onSlowdown.run(progress);
    if (progress < 1) return;
    this.slowdown = null;
    this.isStopAsked = false;
    this.world.actions.delete(this);
    this.raise(engine.EVENT_ON_WHEEL_STOP);
  }

  private get angle() {
    return this.drum?.angle ?? 0;
  }
}
