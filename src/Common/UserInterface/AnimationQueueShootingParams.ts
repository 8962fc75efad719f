/** What a reward flight asks for; sent as JSON text. */
export class AnimationQueueShootingParams {
  constructor(
    readonly playOverPopups: boolean,
    /** Whether it is not to wait for its turn. */
    readonly execImmediately: boolean,
    /** Seconds; above 0 it takes the place of the flight's own time. */
    readonly duration = 0,
  ) {}
}
