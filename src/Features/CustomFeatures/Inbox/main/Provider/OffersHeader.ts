import type { HeaderRecord } from "#Features/CustomFeatures/Inbox/main/Envelopes/records";
import { OFFERS_GROUP_ID } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { EnvelopeHeaderBase } from "#Features/CustomFeatures/Inbox/main/Provider/EnvelopeHeaderBase";

/** Holds the offers of the inbox together. It is never seen. */
export class OffersHeader extends EnvelopeHeaderBase {
  constructor(header: HeaderRecord) {
    super(header, OFFERS_GROUP_ID);
  }
}
