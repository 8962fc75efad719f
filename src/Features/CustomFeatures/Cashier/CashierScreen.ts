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
  /** Names this visit in reports. */
  readonly cashierId: string;
  readonly vyqWrapper: VyqPromosWrapper | null;
  /** Its current tab is the type of the page that is shown. */
  readonly tabComponent:
    | {
        readonly currentTab: number;
        readonly tabs: ReadonlyMap<number, CouponAnimations>;
        /** Calls back when all that the current tab sells is there. */
        whenComplete(callback: () => void): void;
      }
    | undefined;

  /** The tab has changed; gets the type of its page. */
  readonly onChangeBottomIcons: JEvent;
  readonly onClubsAnimationEnded: JEvent;
  readonly onCouponAnimationEnded: JEvent;

  readonly isClosing: boolean;
  /** The player buys something, and can't buy anything else meanwhile. */
  isPurchasing: boolean;

  /** Whether the clubs are about to raise the coins of all options, which is shown first. */
  shouldShowClubsActivationFlow(): boolean;
  setPurchaseAttempted(): void;
  setPurchaseSuccessful(): void;
  Close(): void;
}

export interface CashierServices extends CNode {
  /** The configuration that comes with the art. */
  readonly configJson: CashierConfig | null;
  /** A page was loaded again, or could not be; gets its type. */
  readonly onPaymentPageReceived: JEvent;
  /** The store that is open now. */
  readonly mainScreen: CashierScreen | null;
  /** The ids of personal offers that are being paid for: nobody counts these purchases yet. */
  readonly paidOffers: string[];
  refreshPaymentPages(): void;
  /** Keeps a purchase until its outcome is there, also when the screen has closed. */
  addPurchase(purchase: DenomPurchase): void;
  PlaySound(name: string): void;
  showVipInboxSlider(): void;
}

/** Each adds to the sequence what all options of a tab show for a coupon. */
export interface CouponAnimations {
  scheduleAlbumCoupon(sequence: CActionSequence): void;
  scheduleKivCashCoupon(sequence: CActionSequence): void;
  scheduleMainValueCoupon(sequence: CActionSequence): void;
}
