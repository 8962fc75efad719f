import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import type { AssetData } from "#Common/OfferService/OfferAssets";
import { JEvent, raiseForAll } from "#CorvelFramework/JEvent";
import type { PaymentPageData } from "#KEZ/PaymentPageData";
import type { OfferRecord, PageOptionRestriction } from "#servers/offers";

/** How often one option of an offer can be bought. */
export class PageOptionsRestrictionsData {
  optionId: number;
  maxPurchaseCount: number;
  currentPurchaseCount: number;
  offerClosingOption: unknown;

  constructor(readonly optionRestriction: PageOptionRestriction) {
    this.optionId = optionRestriction.optionId;
    this.maxPurchaseCount = optionRestriction.maxPurchaseCount;
    this.currentPurchaseCount = optionRestriction.currentPurchaseCount;
    this.offerClosingOption = optionRestriction.offerClosingOption;
  }
}

/**
 * One personal offer: a payment page that the player may buy from for some time. The offer service keeps one record for
 * each and updates it in place; promotions make records of their own from the offers that the engine hands them.
 */
export class OfferData {
  offerId: string;
  offerPriority: number | undefined;
  takeOrLeave: boolean;
  /** When the offer ends, in seconds of server time; 0 is long past. */
  timeToFinish: number;
  paymentPageId: number;
  paymentPageSegmentId: number;
  activeOptionId: number;
  offerTypeId: number;
  templateId: number;
  triggerId: number;
  supportedTriggerIds: number[];
  /** 0 sets no limit. Undefined after an update with a copy of the offer that has no such number. */
  maxPurchaseCount: number | undefined;
  currentPurchaseCount: number | undefined;
  viewCount: number | undefined;
  activeOptionEnableTs: number | undefined;
  groupPurchasesLeft?: any;
  isSoldOut?: boolean;
  pageOptionsRestrictions?: PageOptionsRestrictionsData[];
  /** The id of the pack with the art of the offer's template. */
  assetId: string;
  page: PaymentPageData | null = null;
  asset: AssetData | null = null;
  isAnnounced?: boolean;
  /** For an offer that a trigger has brought: the number of the first list that is requested later. Else 0. */
  firstList = 0;
  /** True while the servers cancel the offer, which the player doesn't want. */
  isLeaving?: boolean;
  /** Raised with the offer's id after a purchase, and without it after an update. */
  onOfferUpdated: JEvent;

  constructor(offer: Partial<OfferRecord> | null = null) {
    const data = offer ?? {};
    this.offerId = data.offerId || "";
    this.offerPriority = data.offerPriority || 0;
    this.takeOrLeave = data.takeOrLeave || false;
    this.timeToFinish = Number(data.timeToFinishInSec) ? endAfter(Number(data.timeToFinishInSec)) : 0;
    this.paymentPageId = data.paymentPageId || 0;
    this.paymentPageSegmentId = data.paymentPageSegmentId || 0;
    this.activeOptionId = data.activeOptionId || 0;
    this.offerTypeId = data.offerTypeId || 0;
    this.templateId = data.templateId || 0;
    this.triggerId = data.triggerId || 0;
    this.supportedTriggerIds = data.supportedTriggerIds || [];
    this.maxPurchaseCount = data.maxPurchaseCount || 0;
    this.currentPurchaseCount = data.currentPurchaseCount || 0;
    this.viewCount = data.viewCount || 0;
    this.activeOptionEnableTs = data.activeOptionEnableTs || 0;
    if (data.groupPurchasesLeft) this.groupPurchasesLeft = data.groupPurchasesLeft;
    if (data.isSoldOut) this.isSoldOut = data.isSoldOut;
    this.#restrictOptions(data.pageOptionsRestrictions);
    this.assetId = `${this.prefixAssetId}${this.templateId}`;
    this.onOfferUpdated = new JEvent(CCasinoSceneManager.Get());
  }

  /** Takes over a newer copy of the same offer. */
  update(data: OfferRecord) {
    this.offerPriority = data.offerPriority;
    this.maxPurchaseCount = data.maxPurchaseCount;
    this.currentPurchaseCount = data.currentPurchaseCount;
    this.viewCount = data.viewCount;
    this.activeOptionEnableTs = data.activeOptionEnableTs;
    if (data.activeOptionId) this.activeOptionId = data.activeOptionId;
    if ("groupPurchasesLeft" in data) this.groupPurchasesLeft = data.groupPurchasesLeft;
    if ("isSoldOut" in data) this.isSoldOut = data.isSoldOut;
    if (data.timeToFinishInSec != null) this.timeToFinish = endAfter(data.timeToFinishInSec);
    this.#restrictOptions(data.pageOptionsRestrictions);
    raiseForAll(this.onOfferUpdated);
  }

  get prefixAssetId(): string {
    return "Offers_";
  }

  get isExpired(): boolean {
    return CCommon.Get().GetServerTime() > this.timeToFinish;
  }

  /** Below 0 after the end. */
  get timeToFinishInSec(): number {
    return this.timeToFinish - CCommon.Get().GetServerTime();
  }

  get isPageLoaded(): boolean {
    return this.page?.isLoaded ?? false;
  }

  get isAssetLoaded(): boolean {
    return this.asset?.isLoaded ?? false;
  }

  get isAssetError(): boolean {
    return this.asset?.isError ?? false;
  }

  get isLoaded(): boolean {
    return this.isPageLoaded && this.isAssetLoaded;
  }

  get purchaseLeft(): number {
    return this.maxPurchaseCount! - (this.currentPurchaseCount ?? 0);
  }

  #restrictOptions(restrictions: PageOptionRestriction[] | undefined) {
    if (!Array.isArray(restrictions)) return;
    this.pageOptionsRestrictions = restrictions.map((option) => new PageOptionsRestrictionsData(option));
  }
}

function endAfter(seconds: number): number {
  return CCommon.Get().GetServerTime() + seconds;
}
