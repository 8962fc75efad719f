import { CCasinoSceneManager } from "#CasinoSceneManager";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { engine } from "#engine";
import { InboxCommandType, InboxFeatureName } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";
import { CPopUpGiftErrorFlow } from "#PopUp/Gifts/CPopUpGiftErrorFlow";

/** Tells the player that what is in an envelope could not be claimed. */
export function showGiftError() {
  attempt("No popup about the failed claim", () => {
    CCasinoSceneManager.Get().AddPopUp(new CPopUpGiftErrorFlow(engine.ErrorTipe_t.ET_CLAIM_ERROR), 1);
  });
  // If only the answer of the servers got lost, they have given the reward: a new list leaves the envelope out.
  FeatureMessageManager.SendMessage(InboxFeatureName, { command: InboxCommandType.REFRESH_ENVELOPES }, null);
}
