/** Called with a message. Returns true if it has dealt with the message, false if it hasn't, or nothing. */
export type MessageReceiver = (message: any, senderId: string) => unknown;

/** One receiver on the message bus: a callback of the client, or a feature inside the engine. */
export class FeatureMessageObject {
  constructor(
    readonly node: unknown,
    readonly callback: MessageReceiver | null | undefined,
    readonly isCpp = false,
  ) {}
}
