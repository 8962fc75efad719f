import type { Vector } from "#engine";
import { EngineSprite } from "../scene/EngineSprite";
import { EPSILON, type Ticking, type World } from "../World";

/** Particles from one emitter, for as long as they fly. They run in the scene only. */
export class ParticleSystem extends EngineSprite implements Ticking {
  emitterPosition: Vector = [0, 0];
  /** Deletes itself when the last particle is gone. */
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

  /** Without an emitter nothing follows. */
  deleteEmitter() {
    this.passed = this.duration;
  }

  tick(dt: number) {
    if (!this.isInScene || this.isStopped) return;
    this.passed += dt;
    if (this.isAutoDelete && this.passed >= this.duration - EPSILON) this.delete();
  }
}
