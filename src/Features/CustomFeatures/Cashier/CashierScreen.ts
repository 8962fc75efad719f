import type { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import type { CNode } from "#CorvelFramework/CNode";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { JEvent } from "#CorvelFramework/JEvent";
import type { VyqPromosWrapper } from "#Features/Common/VyqPromosWrapper";
import type { CashierConfig } from "#Features/CustomFeatures/Cashier/CashierConfig";
import type { DenomPurchase } from "#Features/CustomFeatures/Cashier/Denominations/DenomPurchase";
import type { CashierKezManager } from "#Features/CustomFeatures/Cashier/Pages/CashierKezManager";

// What the parts of the store's screen use of the screen, its tabs and the feature behind it.

export interface CashierScreen extends CNode {
  /** The folder of the art. */
  readonly path: string;
  readonly m_res: CAEPlayer | null;
  readonly feature: CashierServices;
  readonly kezManager: CashierKezManager;
  /** The id of this visit in reports. */
  readonly cashierId: string;
  readonly vyqWrapper: VyqPromosWrapper | null;
  /** `currentTab` is the type of the page that is shown. */
  readonly tabComponent:
    | {
        readonly currentTab: number;
        readonly currentDenoms: CouponAnimations | undefined;
        /** Calls back when all that the current tab sells is there. */
        whenComplete(callback: () => void): void;
      }
    | undefined;

  /** Raised with the type of the page whose tab is shown now. */
  readonly onChangeBottomIcons: JEvent;
  readonly onClubsAnimationEnded: JEvent;
  readonly onCouponAnimationEnded: JEvent;

  readonly isClosing: boolean;
  /** True while the player buys something: they can't buy anything else then. */
  isPurchasing: boolean;

  /** Whether the clubs have yet to raise the coins of all options. Other changes of the coins are shown after that. */
  shouldShowClubsActivationFlow(): boolean;
  setPurchaseAttempted(): void;
  setPurchaseSuccessful(): void;
  Close(): void;
}

export interface CashierServices extends CNode {
  /** The configuration that comes with the art. */
  readonly configJson: CashierConfig | null;
  /** Raised with the type of a page when it was loaded again, also if that failed. */
  readonly onPaymentPageReceived: JEvent;
  /** The screen of the store while it is open. */
  readonly mainScreen: CashierScreen | null;
  /** The ids of personal offers that are being paid for: the servers don't count these purchases yet. */
  readonly paidOffers: string[];
  refreshPaymentPages(): void;
  /** Keeps a purchase until it ends, also when the screen has closed; a deferred one, until it is restored. */
  addPurchase(purchase: DenomPurchase): void;
  PlaySound(name: string): void;
  showVipInboxSlider(): void;
}

/** Each method adds a step in which all options of a tab show what a coupon changes for them. */
export interface CouponAnimations {
  scheduleAlbumCoupon(sequence: CActionSequence): void;
  scheduleKivCashCoupon(sequence: CActionSequence): void;
  scheduleMainValueCoupon(sequence: CActionSequence): void;
}
