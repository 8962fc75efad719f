import type { Vector } from "#engine";
import { EngineSprite } from "../scene/EngineSprite";
import { EPSILON, type Ticking, type World } from "../World";

/** Particles from one emitter. Their time passes only while the system is in the scene. */
export class ParticleSystem extends EngineSprite implements Ticking {
  emitterPosition: Vector = [0, 0];
  /** Whether the system is deleted after its last particle. */
  isAutoDelete = false;
  /** Seconds from the first particle to the last. */
  duration = 2;
  private passed = 0;

  constructor(world: World) {
    super(world);
    world.timelines.add(this);
  }

  reset() {
    this.passed = 0;
  }

  /** Deletes the emitter, so that no further particles come. */
  deleteEmitter() {
    this.passed = this.duration;
  }

  tick(dt: number) {
    if (!this.isInScene || this.isStopped) return;
    this.passed += dt;
    if (this.isAutoDelete && this.passed >= this.duration - EPSILON) this.delete();
  }
}
