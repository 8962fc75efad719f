import { engine } from "#engine";
import { TrackEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/EnvelopeTracking";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";
import { EnvelopeState } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { EnvelopeRequestBase } from "#Features/CustomFeatures/Inbox/main/Requests/EnvelopeRequestBase";

/** Removes an envelope from the inbox service. Every answer counts as a success; only the reported state differs. */
export class DeleteGiftRequest extends EnvelopeRequestBase {
  constructor(envelope: JEnvelope) {
    super(envelope);
    this.SetParseResponseWithAnyStatusCode(true);
    this.m_action = engine.eRequestAction.eRA_DELETE;
    this.SetURL(this.addressOf("/kiv-inbox-facade/public/v1/envelopes/", envelope.GetId()));
  }

  override ParseResponse(): boolean {
    const isDeleted = [200, 204].includes(this.GetStatusCode());
    TrackEnvelope(this.envelope, isDeleted ? EnvelopeState.eDeleted : EnvelopeState.eFailedToDelete);
    return true;
  }
}
