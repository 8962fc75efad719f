import { EPSILON, type World } from "../World";

/** The date of the run, the same for the device and the servers. It moves with the frames. */
export class Clock {
  /** When the engine started, in seconds since 1970. */
  start = Date.UTC(2024, 0, 1) / 1000;

  constructor(private readonly world: World) {}

  /** Now, in whole seconds since 1970. */
  get seconds(): number {
    return Math.floor(this.start + this.world.now + EPSILON);
  }
}
