import { PromoOfferClubsBadge } from "#Common/Promo/Components/PromoOfferClubsBadge";
import type { CNode } from "#CorvelFramework/CNode";
import type { ClubsBadgeConfig } from "#Features/Common/clubsBadge";
import { type ClubsBadgeParams, TooltipType } from "#Features/FMMProtocols/ClubsProtocol";

/** Its tooltip tells of the benefit, not of the coins: there are several amounts of them. */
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
