import { CCasinoSceneManager } from "#CasinoSceneManager";
import { engine } from "#engine";
import { InboxCommandType, InboxFeatureName } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";
import { CPopUpGiftErrorFlow } from "#PopUp/Gifts/CPopUpGiftErrorFlow";

/** Tells the player that what is in an envelope could not be claimed. */
export function showGiftError() {
  const popup = new CPopUpGiftErrorFlow(engine.ErrorTipe_t.ET_CLAIM_ERROR);
  CCasinoSceneManager.Get().AddPopUp(popup, 1);
  // The servers may have given it, and only their answer got lost: then it is no longer on their list.
  FeatureMessageManager.SendMessage(InboxFeatureName, { command: InboxCommandType.REFRESH_ENVELOPES }, null);
}
