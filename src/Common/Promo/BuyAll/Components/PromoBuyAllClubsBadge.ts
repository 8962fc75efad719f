import { PromoOfferClubsBadge } from "#Common/Promo/Components/PromoOfferClubsBadge";
import type { CNode } from "#CorvelFramework/CNode";
import type { ClubsBadgeConfig } from "#Features/Common/clubsBadge";
import { type ClubsBadgeParams, TooltipType } from "#Features/FMMProtocols/ClubsProtocol";

/** A badge whose tooltip names the club's benefit, not an amount of coins, which differs from offer to offer. */
export class PromoBuyAllClubsBadge extends PromoOfferClubsBadge {
  override buildClubsBadgeParams(
    badgePlaceholder: CNode,
    tooltipPlaceholder: CNode,
    config: ClubsBadgeConfig,
  ): ClubsBadgeParams {
    const params = super.buildClubsBadgeParams(badgePlaceholder, tooltipPlaceholder, config);
    return { ...params, tooltipType: TooltipType.Benefit };
  }
}
