import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { GlobalTimer } from "#Common/Utils/GlobalTimer";
import { askClubs, clubsBadgeParams, clubsBadgePlace, findClubsMultiplier } from "#Features/Common/clubsBadge";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";
import { OFFERS_GROUP_ID } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import type { InboxFeatureImpl } from "#Features/CustomFeatures/Inbox/main/InboxFeatureImpl";
import type { EnvelopeGroup } from "#Features/CustomFeatures/Inbox/main/Provider/InboxItemsProvider";
import { InboxIconBase } from "#Features/CustomFeatures/Inbox/main/Screen/Icons/InboxIconBase";
import type { InboxMainScreen } from "#Features/CustomFeatures/Inbox/main/Screen/InboxMainScreen";
import {
  ClubDynamicComponentCommand,
  type ClubsBadge,
  type ClubsBadgeParams,
} from "#Features/FMMProtocols/ClubsProtocol";

/** Shows by how much the player's club multiplies the coins of the offer in the inbox. The clubs draw the badge. */
export class InboxClubsIcon extends InboxIconBase {
  readonly m_envelopes: readonly JEnvelope[];

  constructor(screen: InboxMainScreen, groups: readonly EnvelopeGroup[]) {
    super(screen);
    this.m_envelopes = groups.find(({ header }) => header.id === OFFERS_GROUP_ID)?.envelopes ?? [];
  }

  get feature(): InboxFeatureImpl {
    return this.m_mainscreen.feature;
  }

  override Init() {
    const { IsAvailable, GetComponent } = ClubDynamicComponentCommand;
    askClubs(this.m_resources, "Inbox", IsAvailable, (isAvailable) => {
      const params = isAvailable ? this.findPlace() : null;
      const show = (badge: ClubsBadge | null) => this.showBadge(badge);
      if (params) askClubs(this.m_resources, "Inbox", GetComponent, show, params);
    });
  }

  /** Returns where the badge goes and what it shows; null if no club improves the offer, or the art has no place. */
  private findPlace(): ClubsBadgeParams | null {
    const { multiplier } = this;
    const place = clubsBadgePlace(this.m_resources, "tier_indicator");
    if (!multiplier || multiplier === 1 || !place?.config.tooltip) return null;
    // `tooltip` is the type of the tooltip. If it also has the position, `clubsBadgeParams` reads both from it.
    return { tooltipType: place.config.tooltip, ...clubsBadgeParams(place, multiplier) };
  }

  private get multiplier(): number {
    const offer = this.m_envelopes.find((envelope) => !envelope.isHidden);
    const coins = offer?.GetBundle().find(({ skuId }) => skuId === eKezBundleId.Coins);
    const before = coins?.skuMetadata?.initialSkuState;
    return findClubsMultiplier(coins?.multiplierResponse) || findClubsMultiplier(before?.multiplierResponse);
  }

  /** The tooltip opens by itself for the first badge that the player sees. */
  private showBadge(badge: ClubsBadge | null) {
    if (!badge) return;
    badge.show();
    if (!this.feature.ShouldShowClubsTooltip()) return;
    GlobalTimer.Get().shortTimeSubscribe(0.5, this.m_resources, null, () => {
      badge.openTooltip();
      this.feature.MarkClubsTooltipAsShowed();
    });
  }
}
