import { engine } from "#engine";
import { TrackEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/EnvelopeTracking";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";
import { EnvelopeState } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { EnvelopeRequestBase } from "#Features/CustomFeatures/Inbox/main/Requests/EnvelopeRequestBase";
import type { GameClaimRequest } from "#servers/inbox";

/** Claims what is in an envelope; free spins from a friend are claimed for the game that the player has picked. */
export class ClaimGiftRequest extends EnvelopeRequestBase {
  constructor(envelope: JEnvelope, gameId = -1) {
    super(envelope);
    this.SetCallImmdeiatelly(true);
    this.SetParseResponseWithAnyStatusCode(true);
    this.m_action = engine.eRequestAction.eRA_POST;
    const envelopeId = envelope.GetId();
    if (gameId > 0) {
      this.SetPostServer(this.addressOf("/kiv-inbox-facade/public/v1/envelopes/fb-gifts/claim"));
      const body: GameClaimRequest = { envelopeId, gameId };
      this.SetURL(JSON.stringify(body));
    } else {
      this.SetPostServer(this.addressOf("/kiv-inbox-facade/public/v1/envelopes/claim?envelopeId=", envelopeId));
    }
  }

  /** Returns true for any readable answer: the success responder then finds out whether the gift was granted. */
  override ParseResponse(): boolean {
    const isClaimed = this.GetResponse() !== null && this.GetStatusCode() === 200;
    TrackEnvelope(this.envelope, isClaimed ? EnvelopeState.eClaimed : EnvelopeState.eFailedToClaim);
    if (isClaimed) this.envelope.OnClaimed.Invoke(this.envelope);
    return this.GetResponse() !== null;
  }
}
