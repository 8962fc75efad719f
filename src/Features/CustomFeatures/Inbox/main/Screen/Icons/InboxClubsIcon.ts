import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { GlobalTimer } from "#Common/Utils/GlobalTimer";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { type ClubsBadgeConfig, clubsBadgeParams, findClubsMultiplier } from "#Features/Common/clubsBadgeParams";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";
import { OFFERS_GROUP_ID } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import type { InboxFeatureImpl } from "#Features/CustomFeatures/Inbox/main/InboxFeatureImpl";
import type { EnvelopeGroup } from "#Features/CustomFeatures/Inbox/main/Provider/InboxItemsProvider";
import { InboxIconBase } from "#Features/CustomFeatures/Inbox/main/Screen/Icons/InboxIconBase";
import type { InboxPopup } from "#Features/CustomFeatures/Inbox/main/Screen/InboxPopup";
import {
  ClubDynamicComponentCommand,
  type ClubsBadge,
  type ClubsBadgeParams,
} from "#Features/FMMProtocols/ClubsProtocol";
import { FeatureMessageManager } from "#Features/FMMProtocols/FeatureMessageManager";

/** Shows by how much the player's club multiplies the coins of the offer in the inbox. The clubs draw the badge. */
export class InboxClubsIcon extends InboxIconBase {
  readonly m_envelopes: readonly JEnvelope[];

  constructor(screen: InboxPopup, groups: readonly EnvelopeGroup[]) {
    super(screen);
    this.m_envelopes = groups.find(({ header }) => header.id === OFFERS_GROUP_ID)?.envelopes ?? [];
  }

  get feature(): InboxFeatureImpl {
    return this.m_mainscreen.feature;
  }

  override Init() {
    this.ask(ClubDynamicComponentCommand.IsAvailable, (isAvailable: boolean) => {
      const params = isAvailable && this.findPlace();
      if (params)
        this.ask(ClubDynamicComponentCommand.GetComponent, (badge: ClubsBadge | null) => this.showBadge(badge), params);
    });
  }

  /** The clubs may answer when the inbox has closed. */
  private ask<T>(command: string, onAnswer: (answer: T) => void, params?: ClubsBadgeParams) {
    const callback = (answer: T) => {
      if (this.m_resources.proxy) onAnswer(answer);
    };
    FeatureMessageManager.SendMessage("Clubs", { command, callback, ...(params && { params }) }, "Inbox");
  }

  /** Null for an offer that no club makes better, and for art without a place for the badge. */
  private findPlace(): ClubsBadgeParams | null {
    const multiplier = this.multiplier;
    if (!multiplier || multiplier === 1) return null;
    const layer = this.m_resources.FirstLayer("tier_indicator");
    const badgePlace = layer?.FirstLayer("ph_rank_badge");
    const tooltipPlace = layer?.FirstLayer("ph_tooltip_tier_indicator");
    const config: ClubsBadgeConfig | null = readJson(layer?.GetComment());
    if (!badgePlace || !tooltipPlace || typeof config?.tooltip !== "string") return null;
    // A tooltip without a position is nothing but its type.
    return { tooltipType: config.tooltip, ...clubsBadgeParams(badgePlace, tooltipPlace, config, multiplier) };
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
