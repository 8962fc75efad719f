/** What a widget asks of the animation queue; sent as JSON text. */
export class DefaultAnimationQueueItemParams {
  constructor(
    /** Whether the widget is to be scrolled into view. */
    readonly scrollWidget: boolean,
    /** True if the animation doesn't wait for its turn. */
    readonly execImmediately = false,
    readonly duration = 0,
  ) {}
}
