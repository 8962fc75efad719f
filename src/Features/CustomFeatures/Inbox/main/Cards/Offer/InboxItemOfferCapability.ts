import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import type { JEnvelopeOffer } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelopeOffer";
import type { InboxError } from "#Features/CustomFeatures/Inbox/main/InboxEventErrorType";
import { InboxTracking } from "#Features/CustomFeatures/Inbox/main/InboxTracking";

/** A part of the card of a personal offer. */
export class InboxItemOfferCapability extends InboxItemCapability {
  override get envelope(): JEnvelopeOffer {
    return this.item.envelope as JEnvelopeOffer;
  }

  /** Reports that the art of the card lacks a part; the card does without it. */
  protected report(error: InboxError, more: object = {}) {
    InboxTracking.SendError(error, { offer: this.envelope.data, ...more });
  }
}
