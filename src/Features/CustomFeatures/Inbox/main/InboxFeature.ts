/*
 * Links the inbox to the rest of the game, while the work itself is done by InboxFeatureImpl.
 * Loading the module registers the class with Feature. The constructor builds the item provider
 * and hands it to the implementation node, which becomes a child of this feature. Init subscribes
 * to messages of other features and to restored purchases, so neither is handled here before it
 * has run. A known message ends up as one call on the implementation, and OnDelete ends the
 * message subscription before it deletes that node.
 */
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { OfferService } from "#Common/OfferService/OfferService";
import { CVerifyPurchaseManager } from "#Common/Purchases/CVerifyPurchaseManager";
import { engine, type Handle } from "#engine";
import { Feature } from "#Features/Base/Feature";
import { featuresList } from "#Features/Base/featuresList";
import { InboxItemsFactory } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemsFactory";
import { InboxCommandType, InboxFeatureName } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { InboxFeatureImpl } from "#Features/CustomFeatures/Inbox/main/InboxFeatureImpl";
import { InboxItemsProvider } from "#Features/CustomFeatures/Inbox/main/Provider/InboxItemsProvider";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";

/** Exported for other features, which send messages to the inbox. */
export { InboxCommandType, InboxFeatureName };

/** The mailbox of the player: gifts, messages, coupons and offers. */
export class InboxFeature extends Feature {
  private readonly _impl: InboxFeatureImpl;

  constructor(feature: Handle) {
    super(feature);
    this._impl = new InboxFeatureImpl(new InboxItemsProvider(InboxItemsFactory.Get()));
    this.AddChild(this._impl);
  }

  get implementation(): InboxFeatureImpl {
    return this._impl;
  }

  override Init() {
    FeatureMessageManager.Subscribe(InboxFeatureName, this, (message) => this.receive(message));
    const root = CCasinoSceneManager.Get();
    root.AddHandlerForEvent(engine.EVENT_PURCHASE_RESTORED, this, () => this.onPurchaseRestored());
    engine.LOG("Inbox feature init");
  }

  /** `%%qa_build_ver%%` is a placeholder for the number of the build. */
  override GetVersionQA(): string {
    return "Inbox : %%qa_build_ver%%";
  }

  override OnDelete() {
    engine.LOG("Inbox feature deleted");
    FeatureMessageManager.Unsubscribe(InboxFeatureName);
    // The implementation may be gone already, and then its proxy is null; the check keeps it from
    // being deleted twice.
    if (this._impl.proxy) this._impl.Delete();
    super.OnDelete();
  }

  /** Returns whether the message has a known command. */
  private receive(message: any): boolean {
    switch (message?.command) {
      case InboxCommandType.OPEN_POPUP:
        this._impl.OpenInbox();
        return true;
      case InboxCommandType.CLEAR_ITEMS_CHEAT:
        this._impl.CheatClearInbox();
        return true;
      case InboxCommandType.REFRESH_ENVELOPES:
        this._impl.RefreshEnvelopes();
        return true;
      case InboxCommandType.RESET_FLAGS_TO_DEFAULT:
        this._impl.ResetFlagsToDefault();
        return true;
      // A null message or one without a command ends here too, because of the optional chaining
      // above, and counts as not handled.
      default:
        return false;
    }
  }

  /** Reports a restored purchase of an inbox offer, which the offer's card can't report any more. */
  onPurchaseRestored() {
    const offer = CVerifyPurchaseManager.GetCurrentPurchaseData()?.GetOfferData();
    // The event also comes for purchases made elsewhere; without the inbox mark in additionalData,
    // or without purchase data, nothing is reported.
    if (!offer?.additionalData?.isKezInboxOffer) return;
    const { transactionTicket } = offer.additionalData;
    OfferService.Get().tracking.purchase(offer.kezOfferId, { state_detail: "purchased", transactionTicket });
  }
}

Feature.RegisterFeature(featuresList.eJF_Inbox, InboxFeature);
