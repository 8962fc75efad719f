import { EPSILON, type World } from "../World";

/** The date of the run. It moves with the frames, on the servers and on the device, whose clock may be set wrong. */
export class Clock {
  /** When the engine started, in seconds since 1970. */
  start = Date.UTC(2024, 0, 1) / 1000;
  /** Seconds that the clock of the device is ahead of that of the servers. */
  deviceAhead = 0;

  constructor(private readonly world: World) {}

  /** Now, in whole seconds since 1970. */
  get seconds(): number {
    return Math.floor(this.start + this.world.now + EPSILON);
  }

  /** What `Date.now()` returns on the device. */
  get deviceMilliseconds(): number {
    return Math.floor((this.start + this.world.now + this.deviceAhead + EPSILON) * 1000);
  }
}
