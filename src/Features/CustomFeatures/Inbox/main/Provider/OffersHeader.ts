import { OFFERS_GROUP_ID } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { EnvelopeHeaderBase } from "#Features/CustomFeatures/Inbox/main/Provider/EnvelopeHeaderBase";
import type { HeaderRecord } from "#servers/inbox";

/** The invisible header of the group of offers. */
export class OffersHeader extends EnvelopeHeaderBase {
  constructor(header: HeaderRecord) {
    super(header, OFFERS_GROUP_ID);
  }
}
