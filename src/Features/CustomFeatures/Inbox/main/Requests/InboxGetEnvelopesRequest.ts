import { CRequestV3 } from "#Common/Requests/CRequestV3";

/** Fetches the envelopes of the player. With the hash of an earlier answer, only when they have changed since. */
export class InboxGetEnvelopesRequest extends CRequestV3 {
  constructor(hash: string) {
    super();
    this.SetName("GetEnvelopesRequest");
    this.SetNotRefresh(true);
    this.SetCallImmdeiatelly(true);
    this.SetMustBePerformed(true);
    this.SetService("/kiv-inbox-two/public/v2/envelopes");
    if (hash) this.AddAdditionalParam("hash", hash);
  }
}
