/** What a reward flight asks of the animation queue; sent as JSON text. */
export class AnimationQueueShootingParams {
  constructor(
    readonly playOverPopups: boolean,
    /** True if the flight doesn't wait for its turn. */
    readonly execImmediately: boolean,
    /** In seconds. A duration above 0 replaces that of the flight. */
    readonly duration = 0,
  ) {}
}
