import { engine } from "#engine";
import { TrackEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/EnvelopeTracking";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";
import { EnvelopeState } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { EnvelopeRequestBase } from "#Features/CustomFeatures/Inbox/main/Requests/EnvelopeRequestBase";

/** Claims an envelope that the player never sees. */
export class ClaimAutoOpenRequest extends EnvelopeRequestBase {
  constructor(envelope: JEnvelope) {
    super(envelope);
    this.SetParseResponseWithAnyStatusCode(true);
    this.m_action = engine.eRequestAction.eRA_POST;
    this.SetPostServer(this.addressOf("/kiv-inbox-facade/public/v1/envelopes/claim?envelopeId=", envelope.GetId()));
  }

  override ParseResponse(): boolean {
    const isReadable = this.GetResponse() !== null;
    const isClaimed = isReadable && this.GetStatusCode() === 200;
    TrackEnvelope(this.envelope, isClaimed ? EnvelopeState.eClaimed : EnvelopeState.eFailedToClaim);
    return isReadable;
  }
}
