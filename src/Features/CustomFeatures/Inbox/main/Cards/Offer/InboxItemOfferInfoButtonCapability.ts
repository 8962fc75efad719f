/*
 * Connects the info button of an offer card to a popup about that card. Setup fails if the card
 * has no art or no such button, and only the missing button is reported.
 */
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { playClickSound } from "#Common/Utils/playClickSound";
import { engine } from "#engine";
import { InboxItemOfferCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/InboxItemOfferCapability";
import { InboxOfferInfoPopup } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/InboxOfferInfoPopup";

/** Shows in a popup everything that an offer brings. */
export class InboxItemOfferInfoButtonCapability extends InboxItemOfferCapability {
  override Init(): boolean {
    if (!this.resource) return false;
    const button = this.resource.FirstButton("btn_info");
    if (!button) {
      this.report("OFFER_CANT_FIND_INFO_BUTTON");
      return false;
    }
    button.SetOnPressHandler(this.item.View!, () => this.OnInfoButton());
    return true;
  }

  OnInfoButton() {
    playClickSound();
    const { State_to_Touches, eDisplayPriority_Default, POPUP_LEVEL__HI } = engine;
    // Each press makes a new popup from the card, so nothing is kept here between presses.
    const popup = new InboxOfferInfoPopup(this.item);
    CCasinoSceneManager.Get().AddPopUp(popup, State_to_Touches, eDisplayPriority_Default, POPUP_LEVEL__HI);
  }
}
