/** What a widget asks for when it wants a turn; sent as JSON text. */
export class DefaultAnimationQueueItemParams {
  constructor(
    /** Whether the widget is to be scrolled into view. */
    readonly scrollWidget: boolean,
    /** Whether it is not to wait for its turn. */
    readonly execImmediately = false,
    readonly duration = 0,
  ) {}
}
