/**
 * The receiver id, command codes and message record for one feature on the message bus.
 */
export const DRIMBEL_PROTOCOL_FEATURE_ID = "Drimbel";

export const DrimbelProtocolCode = Object.freeze({ NONE: 0, OPEN_POPUP: 1 });

/** A message to the feature. */
export class DrimbelProtocolData {
  constructor(
    public command: number,
    public payload: Record<string, unknown> = {},
  ) {}
}
