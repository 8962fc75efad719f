import { CCommon } from "#Common/CGameCommon";
import { CRequest } from "#Common/Requests/CRequest";
import { engine } from "#engine";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";
import type { ClaimAllRequest } from "#servers/inbox";

/** Claims several envelopes at once. The answer has a result for each of them. */
export class CollectAllRequest extends CRequest {
  constructor(private readonly envelopes: readonly JEnvelope[]) {
    super(true);
    this.SetName("CollectAllRequest");
    this.m_action = engine.eRequestAction.eRA_POST;
    this.SetPostServer(`${CCommon.GetParam("service_api_gw")}/kiv-inbox-facade/public/v1/envelopes/claim/all`);
    const body: ClaimAllRequest = { envelopes: envelopes.map((envelope) => ({ envelopeId: envelope.GetId() })) };
    this.SetURL(JSON.stringify(body));
    this.SetNotRefresh(true);
    this.SetMustBePerformed(true);
    this.SetParseResponseWithAnyStatusCode(true);
    this.SetSendKezSessionToken(true);
  }

  GetEnvelopes(): readonly JEnvelope[] {
    return this.envelopes;
  }
}
