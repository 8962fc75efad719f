import { CCommon } from "#Common/CGameCommon";
import { addressPart } from "#Common/Requests/addressPart";
import { CRequest } from "#Common/Requests/CRequest";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";

/** A request about one envelope. */
export class EnvelopeRequestBase extends CRequest {
  constructor(readonly envelope: JEnvelope) {
    super(true);
    this.SetName(this.constructor.name);
    this.SetNotRefresh(true);
    this.SetMustBePerformed(true);
    this.SetSendKezSessionToken(true);
  }

  /** The address of a service behind the gateway; `id` is its last part. */
  protected addressOf(path: string, id = ""): string {
    return `${CCommon.GetParam("service_api_gw")}${path}${addressPart(id)}`;
  }
}
