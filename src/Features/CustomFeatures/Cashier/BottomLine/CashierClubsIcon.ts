import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import type { CAction } from "#CorvelFramework/Actions/CAction";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { readJson } from "#CorvelFramework/Utils/readJson";
import type { Vector } from "#engine";
import { type ClubsBadgeConfig, clubsBadgeParams } from "#Features/Common/clubsBadgeParams";
import { CashierBottomIconBase } from "#Features/CustomFeatures/Cashier/BottomLine/CashierBottomIconBase";
import { FEATURE_NAME } from "#Features/CustomFeatures/Cashier/CashierConstants";
import type { MainScreen } from "#Features/CustomFeatures/Cashier/MainScreen";
import type { CashierKezManager } from "#Features/CustomFeatures/Cashier/Pages/CashierKezManager";
import { ClubDynamicComponentCommand, type ClubsBadge } from "#Features/FMMProtocols/ClubsProtocol";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";

/** The badge of the clubs, as the store uses it. */
export interface StoreClubsBadge extends Pick<ClubsBadge, "show" | "openTooltip" | "shootingDuration"> {
  hide(): void;
  openBonusNotification?(): void;
  /** Starts a flight to a point of the screen, and calls back when it has arrived. */
  shoot(params: { targetPosition: Vector; cb: () => void }): void;
}

/** A number of coins that the badge flies to. */
export interface ClubsTarget {
  position: Vector;
  coinsAmount: number;
  onChangeNumber?(): void;
}

/** Shows by how much the player's club multiplies the coins. The clubs draw the badge and fly from it. */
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
    const layer = this.screen.m_res?.FirstLayer("ae_tier_indicator");
    if (!layer) return;
    this.multiplier = this.getClubsMultiplier();
    const badgePlace = layer.FirstLayer("ph_rank_badge");
    const tooltipPlace = layer.FirstLayer("ph_tooltip_tier_indicator");
    const config: ClubsBadgeConfig | null = readJson(layer.GetComment());
    if (!this.multiplier || !badgePlace || !tooltipPlace || typeof config?.tooltip !== "string") return;
    const message = {
      command: ClubDynamicComponentCommand.GetComponent,
      params: clubsBadgeParams(badgePlace, tooltipPlace, config, this.multiplier),
      callback: (badge: StoreClubsBadge | null) => {
        this.clubBadge = badge ?? null;
      },
    };
    FeatureMessageManager.SendMessage("Clubs", message, FEATURE_NAME);
  }

  get shootingDuration(): number {
    return this.clubBadge?.shootingDuration ?? 0;
  }

  getClubsMultiplier(): number | null {
    return this.kezManager.cashierKezPage?.getMultiplier(eKezBundleId.Coins, "purchaseOfferClubMultiplier") ?? null;
  }

  /** Whether the player has yet to see this multiplier arrive. */
  shouldShowActivationFlow(): boolean {
    const { multiplier, clubBadge } = this;
    if (!multiplier || multiplier === 1 || !clubBadge) return false;
    return this.screen.feature.clubsMultiplier !== multiplier;
  }

  updateMultiplierInLocalConfig() {
    if (this.multiplier) this.screen.feature.clubsMultiplier = this.multiplier;
  }

  /** Flies to all coins; the end is an event of the screen. */
  activateClubs({ targetPositions }: { targetPositions: ClubsTarget[] }) {
    const targets = targetPositions.filter(({ coinsAmount }) => coinsAmount > 0);
    if (!this.shouldShowActivationFlow() || !targets.length) return;
    let flying = targets.length;
    for (const { position, onChangeNumber } of targets) {
      const cb = () => {
        if (!this.screen.proxy) return;
        onChangeNumber?.();
        if (--flying) return;
        this.clubBadge!.openTooltip();
        this.screen.onClubsAnimationEnded.RunEvent();
      };
      this.clubBadge!.shoot({ targetPosition: position, cb });
    }
    this.updateMultiplierInLocalConfig();
  }

  override onShow() {
    if (this.screen.tabComponent?.currentTab !== this.kezManager.gemsShopPPType) this.showBadge(true);
  }

  override changeTab(paymentPageType: number): CAction {
    return new CActionRunEvent(this.screen.m_res, () => {
      if (paymentPageType === this.kezManager.gemsShopPPType) this.clubBadge?.hide();
      else this.showBadge(this.screen.wasShown);
    });
  }

  private showBadge(withNotification: boolean) {
    this.clubBadge?.show();
    if (withNotification) this.clubBadge?.openBonusNotification?.();
  }
}
