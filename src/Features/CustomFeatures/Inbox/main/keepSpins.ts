import { GameRewardSkuDelegate } from "#Common/MarketingHandlers/SkuDelegates/GameRewardSkuDelegate";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import type { InboxSku } from "#Common/SkuDelegates/inboxTypes";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";

/** Free spins wait for their game from now on: the application may end before anybody has shown them. */
export function keepSpins(envelope: JEnvelope, granted: readonly InboxSku[]) {
  for (const reward of granted) {
    const delegate = InboxSkuDelegatesRegistry.Get().GetDelegate(reward.id);
    if (!isInstance(delegate, GameRewardSkuDelegate)) continue;
    attempt("Inbox", () => delegate.keepBonus(envelope.GetSKUData(reward.id).data.gameId, reward));
  }
}
