import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import type { CAction } from "#CorvelFramework/Actions/CAction";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import type { Vector } from "#engine";
import { afterClubsFlight, askClubs, clubsBadgeParams, clubsBadgePlace, tellBadge } from "#Features/Common/clubsBadge";
import { CashierBottomIconBase } from "#Features/CustomFeatures/Cashier/BottomLine/CashierBottomIconBase";
import { FEATURE_NAME } from "#Features/CustomFeatures/Cashier/CashierConstants";
import type { MainScreen } from "#Features/CustomFeatures/Cashier/MainScreen";
import type { CashierKezManager } from "#Features/CustomFeatures/Cashier/Pages/CashierKezManager";
import { ClubDynamicComponentCommand, type ClubsBadge } from "#Features/FMMProtocols/ClubsProtocol";

/** The badge of the clubs, as the store uses it. */
export interface StoreClubsBadge extends Pick<ClubsBadge, "show" | "openTooltip" | "shootingDuration"> {
  hide(): void;
  openBonusNotification?(): void;
  /** Starts a flight to a point of the screen, and calls back when it has arrived. */
  shoot(params: { targetPosition: Vector; cb: () => void }): void;
}

/** The coins of an option, as the target of a flight from the badge. */
export interface ClubsTarget {
  position: Vector;
  coinsAmount: number;
  onChangeNumber?(): void;
}

/** Shows by how much the player's club multiplies the coins, on a badge that the feature of the clubs makes. */
export class CashierClubsIcon extends CashierBottomIconBase {
  clubBadge: StoreClubsBadge | null = null;
  multiplier: number | null = null;

  constructor(
    readonly screen: MainScreen,
    readonly kezManager: CashierKezManager,
  ) {
    super();
    this._init();
  }

  override _init() {
    this.multiplier = this.getClubsMultiplier();
    const place = clubsBadgePlace(this.screen.m_res, "ae_tier_indicator");
    if (!this.multiplier || !place?.config.tooltip) return;
    const take = (badge: StoreClubsBadge | null) => {
      this.clubBadge = badge ?? null;
    };
    const params = clubsBadgeParams(place, this.multiplier);
    askClubs(this.screen, FEATURE_NAME, ClubDynamicComponentCommand.GetComponent, take, params);
  }

  get shootingDuration(): number {
    return this.clubBadge?.shootingDuration ?? 0;
  }

  getClubsMultiplier(): number | null {
    return this.kezManager.cashierKezPage?.getMultiplier(eKezBundleId.Coins, "purchaseOfferClubMultiplier") ?? null;
  }

  /** Whether the player has yet to see how this multiplier raises the coins. */
  shouldShowActivationFlow(): boolean {
    const { multiplier, clubBadge } = this;
    if (!multiplier || multiplier === 1 || !clubBadge) return false;
    return this.screen.feature.clubsMultiplier !== multiplier;
  }

  updateMultiplierInLocalConfig() {
    if (this.multiplier) this.screen.feature.clubsMultiplier = this.multiplier;
  }

  /** Starts a flight from the badge to the coins of each option, and raises `onClubsAnimationEnded` after the last. */
  activateClubs({ targetPositions }: { targetPositions: ClubsTarget[] }) {
    const targets = targetPositions.filter(({ coinsAmount }) => coinsAmount > 0);
    if (!this.shouldShowActivationFlow() || !targets.length) return;
    const flying = new Set(targets);
    const land = (target: ClubsTarget) => {
      if (!this.screen.proxy || !flying.delete(target)) return;
      target.onChangeNumber?.();
      if (flying.size) return;
      tellBadge(this.clubBadge, (badge) => badge.openTooltip());
      // A badge may call back at once, but the action that waits for this event starts only after `activateClubs`.
      RunFunc(this.screen, () => this.screen.onClubsAnimationEnded.RunEvent(), 0);
    };
    // Has to come before the first shot lands: from now on, options show the coins with what the clubs add.
    this.updateMultiplierInLocalConfig();
    const canShoot = tellBadge(this.clubBadge, (badge) => {
      afterClubsFlight(this.screen, badge, () => targets.forEach(land));
      for (const target of targets) badge.shoot({ targetPosition: target.position, cb: () => land(target) });
    });
    if (!canShoot) targets.forEach(land);
  }

  override onShow() {
    if (this.screen.tabComponent?.currentTab !== this.kezManager.gemsShopPPType) this.showBadge(true);
  }

  override changeTab(paymentPageType: number): CAction {
    return new CActionRunEvent(this.screen.m_res, () => {
      if (paymentPageType === this.kezManager.gemsShopPPType) tellBadge(this.clubBadge, (badge) => badge.hide());
      else this.showBadge(this.screen.wasShown);
    });
  }

  private showBadge(withNotification: boolean) {
    tellBadge(this.clubBadge, (badge) => {
      badge.show();
      if (withNotification) badge.openBonusNotification?.();
    });
  }
}
