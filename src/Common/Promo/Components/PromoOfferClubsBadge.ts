import { CCasinoSceneManager } from "#CasinoSceneManager";
import { isCoins } from "#Common/Promo/Components/Rewards/PromoOfferRewards";
import type { PromoData } from "#Common/Promo/PromoData";
import { ClientConfigManagerV2 } from "#Common/Utils/ClientConfigManagerV2";
import { GlobalTimer } from "#Common/Utils/GlobalTimer";
import { lastingListener } from "#Common/Utils/lastingListener";
import type { CNode } from "#CorvelFramework/CNode";
import { CSprite } from "#CorvelFramework/CSprite";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { JEvent } from "#CorvelFramework/JEvent";
import { once } from "#CorvelFramework/Utils/once";
import { engine, type Vector } from "#engine";
import {
  afterClubsFlight,
  askClubs,
  type ClubsBadgeConfig,
  clubsBadgeParams,
  clubsBadgePlace,
  findClubsMultiplier,
  parseTooltip,
  tellBadge,
} from "#Features/Common/clubsBadge";
import { toNumber } from "#Features/Common/typedValues";
import {
  ClubDynamicComponentCommand,
  type ClubsBadge,
  type ClubsBadgeParams,
} from "#Features/FMMProtocols/ClubsProtocol";
import type { PaymentPageBundleData } from "#KEZ/PaymentPageData";

const CLUBS_FEATURE_VARIATION_ID = "clubs_feature";
const SENDER = "PromoPopup";

/** Where the servers want the badge on the promotions of some triggers, in fractions of the promotion's size. */
interface BadgeMarker extends ClubsBadgeConfig {
  triggers?: unknown[];
  posX?: unknown;
  posY?: unknown;
  tooltipX?: unknown;
  tooltipY?: unknown;
}

/**
 * Shows what the player's club adds to the coins of an offer. The clubs feature makes the badge. When the player first
 * sees the offer with such a share, the coins start without it, the badge shoots the share at them, and they count up.
 * The scene handles the three events and calls `shoot`.
 */
export class PromoOfferClubsBadge {
  /** The shares that the player has seen arrive, by the templates of the offers. */
  static readonly clubsMultiplierByTemplateId = new Map<number, number>();
  static reloginSubscribed = false;

  multiplier = 1;
  clubBadge: ClubsBadge | null = null;
  readonly onPrepareActivationFlowEvent: JEvent;
  readonly onShootingEvent: JEvent;
  /** Raised with the seconds in which the coins count up. */
  readonly onUpdateCoinsWithAnimationEvent: JEvent;

  constructor(
    readonly resource: CAEPlayer,
    readonly data: PromoData,
  ) {
    this.onPrepareActivationFlowEvent = new JEvent(resource);
    this.onShootingEvent = new JEvent(resource);
    this.onUpdateCoinsWithAnimationEvent = new JEvent(resource);
  }

  /** Clears `clubsMultiplierByTemplateId` at each new login: another player has seen nothing yet. */
  static ensureReloginHandler() {
    if (PromoOfferClubsBadge.reloginSubscribed) return;
    PromoOfferClubsBadge.reloginSubscribed = true;
    const listener = lastingListener("clubs' badges of promotions");
    const root = CCasinoSceneManager.Get();
    root.AddHandlerForEvent(engine.EVENT_RELOGIN, listener, () => PromoOfferClubsBadge.clearOnRelogin());
  }

  static clearOnRelogin() {
    PromoOfferClubsBadge.clubsMultiplierByTemplateId.clear();
  }

  init() {
    PromoOfferClubsBadge.ensureReloginHandler();
    const { IsAvailable } = ClubDynamicComponentCommand;
    askClubs(this.resource, SENDER, IsAvailable, (isAvailable: boolean) => this.createBadge(isAvailable));
  }

  createBadge(isAvailable: boolean) {
    if (!isAvailable) return;
    engine.LOG("PromoOfferClubsBadge createBadge from js");
    const coins = this.getCoinsBundle();
    this.multiplier =
      this.getClubsMultiplier(coins?.multiplierResponse) ||
      this.getClubsMultiplier(coins?.skuMetadata?.initialSkuState?.multiplierResponse) ||
      1;
    const params = this.multiplier === 1 ? null : this.#findPlace();
    if (!params) return;
    const show = (badge: ClubsBadge | null) => {
      if (badge) this.#showBadge(badge);
    };
    askClubs(this.resource, SENDER, ClubDynamicComponentCommand.GetComponent, show, params);
  }

  // Where the badge goes

  getClubsPromoPositionData(): BadgeMarker | null {
    const markers: unknown = ClientConfigManagerV2.GetVariationData(CLUBS_FEATURE_VARIATION_ID)?.markers;
    const { triggerId } = this.data;
    if (!Array.isArray(markers) || triggerId === -1) return null;
    const isMine = (trigger: unknown) => [-1, triggerId].includes(Number(trigger));
    return markers.find((marker) => Array.isArray(marker?.triggers) && marker.triggers.some(isMine)) ?? null;
  }

  createPositionedPlaceholders(marker: BadgeMarker): [badge: CSprite, tooltip: CSprite] {
    const size = this.resource.GetSize();
    const place = (xKey: keyof BadgeMarker, yKey: keyof BadgeMarker) => {
      const placeholder = new CSprite();
      this.resource.AddChild(placeholder);
      return placeholder.SetPosition(this.normPromoLocalFromData(size, marker, xKey, yKey));
    };
    return [place("posX", "posY"), place("tooltipX", "tooltipY")];
  }

  /** Turns fractions of the size into a point of the promotion, whose middle is [0, 0]. */
  normPromoLocalFromData(
    [width, height]: Vector,
    marker: BadgeMarker,
    xKey: keyof BadgeMarker,
    yKey: keyof BadgeMarker,
  ): Vector {
    const [x, y] = [this.toNumber(marker[xKey]), this.toNumber(marker[yKey])];
    return x === null || y === null ? [0, 0] : [(x - 0.5) * width, (y - 0.5) * height];
  }

  /** The type of a tooltip and the side on which it opens; null when the text doesn't say both. */
  parseTooltip(text?: string) {
    return parseTooltip(text);
  }

  toNumber(value: unknown): number | null {
    return toNumber(value);
  }

  buildClubsBadgeParams(
    badgePlaceholder: CNode,
    tooltipPlaceholder: CNode,
    config: ClubsBadgeConfig,
  ): ClubsBadgeParams {
    return clubsBadgeParams({ badgePlaceholder, tooltipPlaceholder, config }, this.multiplier, this);
  }

  // What the club adds

  getCoinsBundle(): PaymentPageBundleData | null {
    const bundles = this.data.offerData?.page?.options.map(({ bundle }) => bundle.find(isCoins)) ?? [];
    return bundles.find((coins) => coins !== undefined) ?? null;
  }

  getClubsMultiplier(response: any): number {
    return findClubsMultiplier(response);
  }

  // How the club's share arrives

  get shouldShowActivationFlow(): boolean {
    if (!this.clubBadge || !this.multiplier || this.multiplier === 1) return false;
    return PromoOfferClubsBadge.clubsMultiplierByTemplateId.get(this.#templateId) !== this.multiplier;
  }

  waitAndShoot() {
    GlobalTimer.Get().shortTimeSubscribe(1, this.resource, null, () => this.onShootingEvent.RunEvent());
  }

  /** Shoots the club's share at the positions. Nobody can touch the promotion meanwhile. */
  shoot(positions: Vector[], done: () => void) {
    const { clubBadge: badge, resource } = this;
    if (!badge) return done();
    const countUp = once(() => this.onUpdateCoinsWithAnimationEvent.RunEvent(badge.shootingDuration));
    const finish = once(() => {
      countUp();
      resource.SetIsTouchesOn(true);
      done();
    });
    const canShoot = tellBadge(badge, () => {
      badge.onShootingStart.AddDisposableEventListener(resource, countUp);
      badge.onShootingEnd.AddDisposableEventListener(resource, () => {
        this.updateMultiplierInLocalConfig();
        badge.openTooltip();
        finish();
      });
      afterClubsFlight(resource, badge, finish);
      resource.SetIsTouchesOn(false);
      for (const targetPosition of positions) badge.shoot({ targetPosition, curveFactor: -1 });
    });
    if (!canShoot) finish();
  }

  updateMultiplierInLocalConfig() {
    if (this.multiplier) PromoOfferClubsBadge.clubsMultiplierByTemplateId.set(this.#templateId, this.multiplier);
  }

  get #templateId(): number {
    return this.data.offerData?.templateId ?? 0;
  }

  /** The servers may place the badge; otherwise the art does, if it has a place for it. */
  #findPlace(): ClubsBadgeParams | null {
    const marker = this.getClubsPromoPositionData();
    if (marker) {
      engine.LOG("PromoOfferClubsBadge createBadge from clubsPositionData");
      return this.buildClubsBadgeParams(...this.createPositionedPlaceholders(marker), marker);
    }
    engine.LOG("PromoOfferClubsBadge createBadge from art");
    const place = clubsBadgePlace(this.resource, "tier_indicator");
    return place && this.buildClubsBadgeParams(place.badgePlaceholder, place.tooltipPlaceholder, place.config);
  }

  #showBadge(badge: ClubsBadge) {
    this.clubBadge = badge;
    badge.show();
    if (!this.shouldShowActivationFlow) return;
    this.onPrepareActivationFlowEvent.RunEvent();
    this.waitAndShoot();
  }
}
