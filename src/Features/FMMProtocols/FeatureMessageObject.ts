/** Takes a message and answers true when it has dealt with it, false when it has not, or nothing. */
export type MessageReceiver = (message: any, senderId: string) => unknown;

/** One receiver on the message bus: a callback of the layer, or a feature inside the engine. */
export class FeatureMessageObject {
  constructor(
    readonly node: unknown,
    readonly callback: MessageReceiver | null | undefined,
    readonly isCpp = false,
  ) {}
}
