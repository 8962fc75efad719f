import type {
  AchievementAnswer,
  ClaimAllAnswer,
  ClaimAllRequest,
  ClaimAnswer,
  ClaimedEnvelope,
  CouponAnswer,
  EnvelopeRecord,
  EnvelopesAnswer,
  GameClaimRequest,
  GroupRecord,
  InboxSku,
  SpinsReward,
} from "#servers/inbox";
import { COINS, Currencies } from "../commerce/Currencies";
import type { Item } from "../commerce/transaction";
import { Environment } from "../environment/Environment";
import { PushMessages } from "../network/PushMessages";
import { type Answer, type Call, Server } from "../network/Server";
import { PlayerAccount } from "../player/PlayerAccount";
import type { World } from "../World";

const GATEWAY = "https://gateway.local";
const NO_HEADER = { assetKey: "", visible: false, supportedCollectAll: false };
const GIFT = 1;
const LUMBRIX = 11;
/** The SKU of a gift that turns out to be coins. */
const MYSTERY_GIFT = 1600098;
const INBOX = "/kiv-inbox-two/public/v2/envelope";
const FACADE = "/kiv-inbox-facade/public/v1/envelopes";
const ACHIEVEMENTS = "/kiv-achievements/public/v1/envelopes/";
const UNKNOWN: Answer = { status: 404, json: { error: [{ code: 1 }] } };

/** The services of the inbox. What a player claims or throws away is gone from the next list. */
export class InboxServer {
  private groups: GroupRecord[] = [];
  private version = 0;
  private bought = 0;
  private readonly appliedCoupons = new Set<string>();
  /** How often coupons can be applied, by their codes. One that is missing here is good for a single time. */
  readonly activations = new Map<string, number>();
  /** What the player has claimed, the latest at the end. */
  readonly granted: InboxSku[] = [];
  /** Who has got the coins for an achievement: the id of the player, by the id of the envelope. */
  private readonly paid = new Map<string, string>();

  constructor(private readonly world: World) {
    world.get(Server).hosts.push((call) => this.answer(call));
    // The client reads the address of the services from the common parameters.
    world.get(Environment).parameters.service_api_gw = GATEWAY;
  }

  /** Replaces all groups; without any, the inbox is empty. */
  put(...groups: GroupRecord[]) {
    this.groups = structuredClone(groups);
    this.version++;
  }

  /** Adds groups to those that are there. */
  add(...groups: GroupRecord[]) {
    this.put(...this.groups, ...groups);
  }

  /** Puts something that was bought into the inbox as a gift, and has the client look for mail. */
  receive({ skuId, data }: Item) {
    const envelopeId = `bought ${++this.bought}`;
    const envelope = { envelopeId, type: GIFT, body: { skuList: [{ id: skuId, data }] } };
    this.add({ id: envelopeId, envelopes: [envelope] });
    this.world.get(PushMessages).push("inbox.checkEnvelopes", {});
  }

  /** The ids of the envelopes that wait for the player. */
  get waiting(): string[] {
    return this.envelopes.map(({ envelopeId }) => envelopeId);
  }

  private get envelopes(): EnvelopeRecord[] {
    return this.groups.flatMap(({ envelopes }) => envelopes);
  }

  private withId(id: string): EnvelopeRecord | undefined {
    return this.envelopes.find(({ envelopeId }) => envelopeId === id);
  }

  private withCoupon(code: string): EnvelopeRecord | undefined {
    return this.envelopes.find(({ body }) => body?.code === code);
  }

  private answer({ method, address, body }: Call): Answer | undefined {
    const { pathname, searchParams } = new URL(address, GATEWAY);
    const id = decodeURIComponent(pathname.slice(pathname.lastIndexOf("/") + 1));
    const coupon = searchParams.get("couponActivationId") ?? "";
    switch (`${method} ${pathname}`) {
      case `GET ${INBOX}s`:
        return this.list(searchParams.get("hash"));
      case `POST ${FACADE}/claim`:
        return this.claim(searchParams.get("envelopeId") ?? "");
      case `POST ${FACADE}/fb-gifts/claim`:
        return this.claimForGame(JSON.parse(body));
      case `POST ${FACADE}/claim/all`:
        return this.claimAll(JSON.parse(body));
      case `DELETE ${INBOX}/store-coupon`:
        return this.remove(this.withCoupon(coupon)) ? { json: {} } : UNKNOWN;
      case `POST ${INBOX}/store-coupon/apply`:
        return this.applyCoupon(coupon);
    }
    if (method === "DELETE" && (pathname.startsWith(`${FACADE}/`) || pathname.startsWith(ACHIEVEMENTS))) {
      return this.remove(this.withId(id)) ? { status: 204, text: "" } : UNKNOWN;
    }
    if (method === "POST" && pathname.startsWith(ACHIEVEMENTS)) {
      return this.reachAchievement(searchParams.get("envelopeId") ?? "", id === "complete");
    }
    return undefined;
  }

  private list(knownHash: string | null): Answer {
    const hash = `v${this.version}`;
    if (knownHash === hash) return { json: { metaInfo: { hash, status: 1 } } satisfies EnvelopesAnswer };
    const groups = this.groups.map(({ header = NO_HEADER, ...group }) => ({ ...group, header }));
    return { json: { metaInfo: { hash, status: 0 }, groups } satisfies EnvelopesAnswer };
  }

  /** Removes an envelope, and its group if that is empty then. Returns the envelope. */
  private remove(mail: EnvelopeRecord | undefined): EnvelopeRecord | undefined {
    if (!mail) return undefined;
    for (const group of this.groups) group.envelopes = group.envelopes.filter((other) => other !== mail);
    this.groups = this.groups.filter(({ envelopes }) => envelopes.length > 0);
    this.version++;
    return mail;
  }

  private grant(sku: InboxSku, rewardObject: unknown = sku.data): InboxSku {
    this.granted.push(sku);
    this.world.get(Currencies).receive({ skuId: sku.id === MYSTERY_GIFT ? COINS : sku.id, data: sku.data });
    return { ...sku, rewardStatus: "REWARDED", rewardObject };
  }

  private open({ envelopeId, body = {} }: EnvelopeRecord): ClaimedEnvelope {
    const { bodyType, skuList, sku } = body;
    return {
      envelopeId,
      ...(bodyType && { bodyType }),
      ...(skuList && { skuList: skuList.map((each) => this.grant(each)) }),
      ...(sku && { sku: this.grant(sku) }),
    };
  }

  private claim(id: string): Answer {
    const mail = this.remove(this.withId(id));
    return mail ? { json: this.open(mail) } : UNKNOWN;
  }

  private claimForGame({ envelopeId, gameId }: GameClaimRequest): Answer {
    const mail = this.remove(this.withId(envelopeId));
    const sku = mail?.body?.sku;
    if (!sku) return UNKNOWN;
    const spins: SpinsReward = { gameId, bonusId: 7 };
    return { json: { sku: this.grant(sku, spins) } satisfies ClaimAnswer };
  }

  private claimAll({ envelopes }: ClaimAllRequest): Answer {
    const found = envelopes.flatMap(({ envelopeId }) => this.remove(this.withId(envelopeId)) ?? []);
    return { json: { envelopes: found.map((mail) => this.open(mail)) } satisfies ClaimAllAnswer };
  }

  /** Uses up an activation of a coupon. With the last one, its envelope is removed. */
  private applyCoupon(code: string): Answer {
    const mail = this.withCoupon(code);
    const refusal: CouponAnswer = { error: [{ code: 12 }] };
    if (!mail) return this.appliedCoupons.has(code) ? { json: refusal } : UNKNOWN;
    const activationCount = (this.activations.get(code) ?? 1) - 1;
    this.appliedCoupons.add(code);
    if (activationCount) this.activations.set(code, activationCount);
    else {
      this.activations.delete(code);
      this.remove(mail);
    }
    return { json: { activationCount } satisfies CouponAnswer };
  }

  /**
   * Adds the coins for a completed achievement to the balance of the servers. Those for a Lumbrix account come earlier,
   * since players log in anew to connect it. If another player signs in then, that player gets them, too.
   */
  private reachAchievement(id: string, isComplete: boolean): Answer {
    const mail = this.withId(id);
    if (!mail) return UNKNOWN;
    const player = this.world.get(PlayerAccount);
    const coinsAmount = Number(mail.body?.coinsAmount ?? 0);
    if ((isComplete || mail.type === LUMBRIX) && this.paid.get(id) !== player.uid) {
      player.serverBalance += coinsAmount;
      this.paid.set(id, player.uid);
    }
    if (!isComplete) return { json: {} };
    this.remove(mail);
    this.paid.delete(id);
    return { json: { status: "REWARDED", coinsAmount } satisfies AchievementAnswer };
  }
}
