import { endConfirmation } from "#Common/Purchases/confirmationEnd";
import type { RewardRecord } from "#Common/Purchases/rewardRecords";
import { RunFlowQueue } from "#Common/RunFlow/RunFlowQueue";
import { ConfirmationPopupDelegatesRegistry } from "#Common/SkuDelegates/ConfirmationPopupDelegatesRegistry";
import type { ConfirmationPopupSkuDelegate } from "#Common/SkuDelegates/ConfirmationPopupSkuDelegate";
import { whenGamesRest } from "#Common/UICommand/whenGamesRest";
import { JPromise } from "#CorvelFramework/JPromise";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { FeaturesMMTools } from "#Features/Common/FeaturesMMTools";
import { eEVENT } from "#JEventsIds";
import type { SkuDetail } from "#servers/purchases";

const COMPLAINT = "A feature failed on the end of a purchase";

/** The delegate of the reward's SKU for the popup that confirms a purchase, if there is one. */
function confirmationDelegate({ skuId }: RewardRecord): ConfirmationPopupSkuDelegate | null {
  const delegate = ConfirmationPopupDelegatesRegistry.Get().GetDelegate(skuId);
  return attempt(COMPLAINT, () => delegate?.isSupported()) ? delegate : null;
}

/** Tells the delegates that the player has pressed the button of the confirmation. */
export function tellClicked(rewards: readonly RewardRecord[]) {
  for (const reward of rewards) attempt(COMPLAINT, () => confirmationDelegate(reward)?.onClicked());
}

/**
 * Tells the features what was bought. Returns what their delegates have to do now, as steps that the caller starts.
 * When a feature fails, the others go on.
 */
export function closingSteps(rewards: readonly RewardRecord[], skuDetails: readonly SkuDetail[]): (() => JPromise)[] {
  const { EVENT_KEZ_PURCHASE_CONFIRMATION_POPUP_CLOSED } = eEVENT;
  attempt(COMPLAINT, () =>
    FeaturesMMTools.Get().RunFeatureMMToolsEvents(EVENT_KEZ_PURCHASE_CONFIRMATION_POPUP_CLOSED, rewards),
  );
  return rewards.flatMap((reward) => {
    const delegate = confirmationDelegate(reward);
    if (!delegate) return [];
    const detail = skuDetails.find(({ skuId }) => skuId === reward.skuId);
    // The delegate may be deleted before its turn.
    const close = () => delegate.proxy && delegate.onClosed(reward, detail);
    return [() => attempt(COMPLAINT, close) ?? JPromise.resolve(delegate)];
  });
}

/**
 * Ends a purchase that no popup confirms: starts what would otherwise start when the popup closes. Rewards that go
 * through `RunFlowQueue` are left to `runAfterPurchaseFlowInternal`.
 */
export function endWithoutPopup(rewards: readonly RewardRecord[], skuDetails: readonly SkuDetail[]) {
  endConfirmation();
  const others = RunFlowQueue.filterByMissingStep(rewards);
  if (!others.length) return;
  whenGamesRest(() => {
    for (const start of closingSteps(others, skuDetails)) start();
  });
}
