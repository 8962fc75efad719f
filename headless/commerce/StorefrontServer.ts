import type { AssetItem, AssetRecord, AssetsRequest } from "#servers/assets";
import type { OfferRecord, TlpoRecord } from "#servers/offers";
import type { PaymentPageRecord, PaymentPagesAnswer } from "#servers/paymentPages";
import { type Answer, type Call, Server } from "../network/Server";
import type { World } from "../World";

export const ENDPOINTS = {
  offersService: "https://offers.local/",
  paymentPageService: "https://pages.local/",
  assetsService: "https://assets.local",
};

/** The services of the storefront: payment pages, the player's personal offers, and the art of both. */
export class StorefrontServer {
  pages: PaymentPageRecord[] = [];
  readonly packs = new Map<string, AssetItem[]>();
  /** The `id` of the action that the client gets when an item was paid for, by SKU. Its `data` is that of the item. */
  readonly actions = new Map<number, string>();
  /** The offers that the player gets when a trigger comes, by its id. They join those that are active already. */
  readonly triggered = new Map<number, (OfferRecord | TlpoRecord)[]>();
  private readonly active = new Map<string, { offer: OfferRecord; end: number }>();

  constructor(private readonly world: World) {
    world.get(Server).hosts.push((call) => this.answer(call));
  }

  reset() {
    this.pages = [];
    this.packs.clear();
    this.actions.clear();
    this.triggered.clear();
    this.active.clear();
  }

  /**
   * Makes the player these offers. Each takes the place of an active one with the same id. An offer without a time is
   * listed until `withdraw`, though the client counts it as over.
   */
  offer(...offers: (OfferRecord | TlpoRecord)[]) {
    for (const offer of offers) {
      this.active.set(offer.offerId, { offer, end: this.world.now + (offer.timeToFinishInSec ?? Infinity) });
    }
  }

  withdraw(offerId: string) {
    this.active.delete(offerId);
  }

  /** Counts one purchase of an offer; the last one that the offer allows ends it. */
  countPurchase(offerId: string) {
    const offer = this.active.get(offerId)?.offer;
    if (!offer) return;
    offer.currentPurchaseCount = (offer.currentPurchaseCount ?? 0) + 1;
    if (offer.maxPurchaseCount && offer.currentPurchaseCount >= offer.maxPurchaseCount) this.withdraw(offerId);
  }

  /** The active offers with the time that is left for each. */
  get offers(): OfferRecord[] {
    const { now } = this.world;
    return [...this.active.values()]
      .filter(({ end }) => end > now)
      .map(({ offer, end }) => ({ ...offer, ...(end < Infinity && { timeToFinishInSec: Math.ceil(end - now) }) }));
  }

  private answer({ address, body }: Call): Answer | undefined {
    if (address.startsWith(ENDPOINTS.offersService)) return this.answerOffers(new URL(address));
    if (address.startsWith(ENDPOINTS.paymentPageService)) return this.answerPages(new URL(address).searchParams);
    if (address.startsWith(ENDPOINTS.assetsService)) return this.describePacks(JSON.parse(body));
    return undefined;
  }

  private answerOffers({ pathname, searchParams }: URL): Answer {
    const [resource, id = ""] = pathname.split("/").slice(3).map(decodeURIComponent);
    if (resource === "cancelTakeOrLeaveOffer") {
      if (!this.active.get(id)?.offer.takeOrLeave) return { status: 400 };
      this.withdraw(id);
      return { json: {} };
    }
    if (resource === "trigger") {
      this.offer(...(this.triggered.get(Number(id)) ?? []));
      return listOf(this.offers.filter((offer) => offer.triggerId === Number(id)));
    }
    const wanted = searchParams.getAll("offerIds");
    return listOf(this.offers.filter(({ offerId }) => !wanted.length || wanted.includes(offerId)));
  }

  private answerPages(query: URLSearchParams): Answer {
    const ids = query.get("pageIds")?.split(",");
    const types = query.get("pageTypeIds")?.split(",");
    const pages = this.pages.filter(({ pageId, pageTypeId }) =>
      ids ? ids.includes(String(pageId)) : types?.includes(String(pageTypeId)),
    );
    return pages.length ? { json: { pages } satisfies PaymentPagesAnswer } : { status: 204 };
  }

  private describePacks({ assets }: AssetsRequest): Answer {
    const known = assets.filter(({ key }) => this.packs.has(key));
    return { json: known.map(({ key }): AssetRecord => ({ key, items: this.packs.get(key) })) };
  }
}

/** Answers with a list of offers; the status 204 stands for an empty one. */
function listOf(offers: OfferRecord[]): Answer {
  return offers.length ? { json: offers } : { status: 204 };
}
