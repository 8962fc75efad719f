import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import { TrackEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/EnvelopeTracking";
import { EnvelopeState } from "#Features/CustomFeatures/Inbox/main/InboxConstants";

/** Reports that the player sees the envelope, once for each envelope. */
export class InboxItemEnvelopeImpressionCapability extends InboxItemCapability {
  override Init(): boolean {
    if (this.envelope.state !== EnvelopeState.eReceived) return true;
    if (!this.envelope.data) return false;
    TrackEnvelope(this.envelope, EnvelopeState.eImpression);
    return true;
  }
}
