import { PlayerBalance } from "#Common/PlayerBalance";
import { AddRequest } from "#Common/Requests/RequestQueue";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { creditRewards } from "#Features/Common/Shooting/creditRewards";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";
import { keepSpins } from "#Features/CustomFeatures/Inbox/main/keepSpins";
import { awaitAnswer } from "#Features/CustomFeatures/Inbox/main/Requests/awaitAnswer";
import { ClaimAutoOpenRequest } from "#Features/CustomFeatures/Inbox/main/Requests/ClaimAutoOpenRequest";
import { grantedBy, rewardOf } from "#Features/CustomFeatures/Inbox/main/rewardOf";
import { showGiftError } from "#Features/CustomFeatures/Inbox/main/showGiftError";
import type { InboxSku } from "#servers/inbox";

/** Claims an envelope that the player never sees, and hands what was in it to the delegates of the items. */
export class InboxProcessAutoOpen {
  constructor(private readonly m_envelope: JEnvelope) {}

  get envelope(): JEnvelope {
    return this.m_envelope;
  }

  /** Claims the envelope, unless that is under way or done: a second claim would show the player an error. */
  process() {
    if (this.envelope.isDeleted || this.envelope.isLocked) return;
    const request = new ClaimAutoOpenRequest(this.envelope);
    const finish = () => {
      this.deliver(request.GetResponse()?.skuList);
      // There is no card from which the rewards could fly: they are credited at once, and the envelope is finished.
      const granted = grantedBy(request.GetResponse());
      if (granted.length) this.envelope.isDeleted = true;
      creditRewards(new PlayerBalance(), granted.map(rewardOf));
      keepSpins(this.envelope, request.GetResponse());
    };
    awaitAnswer(request, [this.envelope], finish, finish);
    AddRequest(request);
  }

  private deliver(claimed: InboxSku[] | undefined) {
    if (!Array.isArray(claimed)) return showGiftError();
    this.envelope.whileLoaded(() => {
      const skus = this.envelope.GetSKUList();
      if (!skus?.length) return showGiftError();
      for (const skuId of skus) {
        const reward = claimed.find((each) => each?.id === skuId);
        const delegate = reward && InboxSkuDelegatesRegistry.Get().GetDelegate(skuId);
        if (!delegate) continue;
        this.envelope.isDeleted = true;
        attempt("Inbox", () => delegate.OnAutoOpen(reward));
      }
    });
  }
}
