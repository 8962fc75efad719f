import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { ActiveOfferRequest } from "#Common/OfferService/ActiveOfferRequest";
import { type AssetData, OfferAssets } from "#Common/OfferService/OfferAssets";
import { OfferData } from "#Common/OfferService/OfferData";
import { OfferServiceTracking } from "#Common/OfferService/OfferServiceTracking";
import { RemoveOfferRequest } from "#Common/OfferService/RemoveOfferRequest";
import { TriggerOfferRequest } from "#Common/OfferService/TriggerOfferRequest";
import { CPivvonMessaging } from "#Common/pivvon/CPivvonMessaging";
import { CommonEventErrors } from "#Common/Requests/CommonEventErrors";
import { SendErrorYWTExtended } from "#Common/Requests/ReportEvents";
import { AddRequest } from "#Common/Requests/RequestQueue";
import type { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CNode } from "#CorvelFramework/CNode";
import { JEvent, raiseForAll } from "#CorvelFramework/JEvent";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { keptInstance, publish } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";
import type { PaymentPageData } from "#KEZ/PaymentPageData";
import { PaymentPageLoadConfiguration } from "#KEZ/PaymentPageLoadConfiguration";
import { PaymentPageManager } from "#KEZ/PaymentPageManager";
import type { OfferRecord } from "#servers/offers";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    offerService?: OfferService;
  }
}

/** Seconds over which the clients spread their requests after a push message, unless the servers set another time. */
const CHECK_SPREAD = 5;

/**
 * Keeps the player's personal offers in step with the offers service. An offer is announced when its payment page and
 * its art are there. Screens listen to the events, each with { offerId, offerTypeId }, and ask for the offers of their
 * type; they report what the player does with one through `tracking`.
 */
export class OfferService {
  /** The offers by their ids, in the order in which they came; a new login gets a new map. */
  _offers = new Map<string, OfferData>();
  _asset!: OfferAssets;
  tracking = new OfferServiceTracking((offerId) => this.getOfferById(offerId));
  onOfferAdded!: JEvent;
  /** Raised in place of `onOfferAdded` for an offer whose art can't be loaded. */
  onOfferAddedWithoutAssets!: JEvent;
  onOfferRemoved!: JEvent;
  /** Raised with the active offers as the servers list them, before the service takes them over. */
  gotActiveOffers!: JEvent;
  _checkOfferDelayAction: CActionSequence | null = null;
  private listener!: CNode;
  /** A new object whenever the answers to earlier requests become out of date, as after a login or a purchase. */
  private news = {};
  /** How many lists of the active offers were asked for, and which of them is the latest that has come. */
  private askedLists = 0;
  private latestList = 0;

  static Get(): OfferService {
    const make = () => {
      const service = new OfferService();
      service.init();
      return service;
    };
    return keptInstance("offerService", OfferService, make);
  }

  /** Called by the engine when it has sold an offer. */
  static processPurchase(offerId: string) {
    OfferService.Get().offerPurchased(offerId);
  }

  init() {
    const root = CCasinoSceneManager.Get();
    this._asset = new OfferAssets();
    const listener = new CNode();
    this.listener = listener;
    root.AddChild(listener);
    root.AddHandlerForEvent(engine.EVENT_RELOGIN, listener, () => this._relogin());
    root.AddHandlerForEvent(engine.EVENT_PURCHASE_RESTORED, listener, () => this.renewOffers());
    CPivvonMessaging.Get()?.ListenForEvent("offers.checkOffer", listener, (payload) => this.checkLater(payload));

    this.onOfferAdded = new JEvent(root);
    this.onOfferAddedWithoutAssets = new JEvent(root);
    this.onOfferRemoved = new JEvent(root);
    this.gotActiveOffers = new JEvent(root);

    const pages = PaymentPageManager.Get();
    pages.onPaymentPageLoaded.AddEventListener(listener, (page) => this._updatePaymentPage(page));
    pages.onPaymentPageErrorLoaded.AddEventListener(listener, (id) => this._updatePaymentPageError(id));
    this._asset.onAssetLoaded.AddEventListener(listener, (asset) => this._updateAsset(asset));
    this._asset.onAssetLoadingFailed.AddEventListener(listener, (asset) => this._updateAsset(asset));
  }

  // Questions

  getOfferById(offerId: string): OfferData | null {
    return this._offers.get(offerId) ?? null;
  }

  getOffersByType(type: number): OfferData[] {
    return this.running(type).filter((offer) => offer.isLoaded);
  }

  getOffersByTypeWithLoadedPaymentPage(type: number): OfferData[] {
    return this.running(type).filter((offer) => offer.isPageLoaded);
  }

  getOfferByTypeAndTrigger(offerType: number, triggerId: number): OfferData | undefined {
    return this.getOffersByType(offerType).find((offer) => offer.triggerId === triggerId);
  }

  private running(type: number): OfferData[] {
    return [...this._offers.values()].filter((offer) => offer.offerTypeId === type && !offer.isExpired);
  }

  // Requests and purchases

  /** Fetches the active offers, and removes those that the servers don't list any more. */
  updateOffers() {
    const { news } = this;
    const list = ++this.askedLists;
    const request = new ActiveOfferRequest({
      success: (offers: OfferRecord[]) => {
        if (news !== this.news) return this.updateOffers();
        if (list < this.latestList) return;
        this.latestList = list;
        raiseForAll(this.gotActiveOffers, offers);
        this._parseOffers(offers);
      },
      fail: (response) => {
        const message = `KEZ: get active offers error. ${JSON.stringify(response)}`;
        SendErrorYWTExtended(CommonEventErrors, "ACTIVE_OFFER_ERROR", message);
      },
    });
    AddRequest(request);
  }

  /** Has the servers look for offers that belong to a trigger. */
  triggerOffer(triggerId: number) {
    const { news } = this;
    const request = new TriggerOfferRequest(triggerId, {
      success: (offers: OfferRecord[]) => {
        // An outdated answer. Triggering again might bring nothing, but the offers are among the active ones by now.
        if (news !== this.news) return this.updateOffers();
        this.parseTriggerOffers(triggerId, offers);
      },
      fail: (response) => {
        const message = `KEZ trigger offer error. ${JSON.stringify(response)}`;
        SendErrorYWTExtended(CommonEventErrors, "TRIGGER_OFFER_ERROR", message);
      },
    });
    AddRequest(request);
  }

  parseTriggerOffers(triggerId: number, offers: OfferRecord[]) {
    each(offers, (record) => {
      const offer = this._addOffer(record);
      offer.firstList = this.askedLists + 1;
      PaymentPageManager.Get().load(offer.paymentPageId, PaymentPageLoadConfiguration.PaymentPageId);
      this._asset.load(offer.assetId);
      this.announceIfReady(offer);
    });
    this.tracking.trackTriggerOfferMonitoring(triggerId, offers);
  }

  /** Cancels an offer that the player doesn't want. No event is raised: the caller takes it off the screen. */
  removeOffer(offerId: string) {
    const offers = this._offers;
    const offer = offers.get(offerId);
    if (!offer) return;
    offer.isLeaving = true;
    const success = () => {
      offers.delete(offerId);
      this.news = {};
    };
    const fail = () => {
      offer.isLeaving = false;
    };
    AddRequest(new RemoveOfferRequest(offerId, { success, fail }));
    this.tracking.remove(offerId);
  }

  offerPurchased(offerId: string) {
    this.news = {};
    const offer = this.getOfferById(offerId);
    if (!offer) return;
    offer.currentPurchaseCount = (offer.currentPurchaseCount ?? 0) + 1;
    raiseForAll(offer.onOfferUpdated, offerId);
  }

  // Changes of the offers

  _relogin() {
    this.callOffCheck();
    this._clearAllOffers();
    this.renewOffers();
  }

  _clearAllOffers() {
    for (const offer of this._offers.values()) this.announce(this.onOfferRemoved, offer);
    this._offers = new Map();
    this._asset.clear();
  }

  _parseOffers(offers: OfferRecord[]) {
    each(offers, (record) => {
      const known = this._offers.get(record.offerId);
      if (!known) this._addOffer(record);
      else if (!this.isNewer(known)) known.update(record);
    });
    this._findRemoved(offers);
    this._loadPaymentPages();
    this._loadAssets();
    for (const offer of [...this._offers.values()]) this.announceIfReady(offer);
    this.tracking.trackActiveOfferMonitoring(offers);
  }

  /** Adds the offer, or updates its record in place: screens that show the offer hold that record. */
  _addOffer(record: OfferRecord): OfferData {
    const newest = new OfferData(record);
    const known = this._offers.get(newest.offerId);
    // Drops old values: `newest` only has these when the servers have sent them.
    for (const key of ["groupPurchasesLeft", "isSoldOut", "pageOptionsRestrictions"] as const) delete known?.[key];
    const offer = known ? Object.assign(known, newest, { onOfferUpdated: known.onOfferUpdated }) : newest;
    offer.page = PaymentPageManager.Get().getPaymentPageById(offer.paymentPageId);
    offer.asset = this._asset.getAssetById(offer.assetId);
    this._offers.set(offer.offerId, offer);
    this.tracking.received(offer.offerId);
    if (known) raiseForAll(known.onOfferUpdated);
    return offer;
  }

  _findRemoved(offers: OfferRecord[]) {
    const listed = new Set(offers.map(({ offerId }) => offerId));
    for (const [offerId, offer] of [...this._offers]) {
      if (listed.has(offerId) || this.isNewer(offer)) continue;
      this._offers.delete(offerId);
      this.announce(this.onOfferRemoved, offer);
    }
  }

  /** Whether a trigger brought the offer after `latestList` was asked for, which may have an older copy or none. */
  private isNewer({ firstList }: OfferData): boolean {
    return firstList > this.latestList;
  }

  _loadPaymentPages() {
    const pageIds = [...this._offers.values()].map((offer) => offer.paymentPageId);
    PaymentPageManager.Get().load(pageIds, PaymentPageLoadConfiguration.PaymentPageId);
  }

  _loadAssets() {
    this._asset.load([...this._offers.values()].map((offer) => offer.assetId));
  }

  _updatePaymentPage(page: PaymentPageData) {
    for (const offer of this.offersWith("paymentPageId", page.pageId)) {
      offer.page = page;
      this._notifyOfOffer(offer);
      this.tracking.initialized(offer.offerId);
    }
  }

  /** The id may be that of a page type: then the page with the same number has not failed. */
  _updatePaymentPageError(id: number) {
    const page = PaymentPageManager.Get().getPaymentPageById(id);
    if (page?.status !== engine.eKezPaymentPageResult.Error) return;
    for (const offer of this.offersWith("paymentPageId", id)) {
      offer.page = null;
      this.tracking.failedLoading(offer.offerId);
    }
  }

  _updateAsset(asset: AssetData) {
    for (const offer of this.offersWith("assetId", asset.assetId)) {
      offer.asset = asset;
      this._notifyOfOffer(offer);
    }
  }

  _notifyOfOffer(offer: OfferData) {
    if (offer.isLeaving || !offer.isPageLoaded || !(offer.isAssetLoaded || offer.isAssetError)) return;
    offer.isAnnounced = true;
    this.announce(offer.isAssetLoaded ? this.onOfferAdded : this.onOfferAddedWithoutAssets, offer);
  }

  /** Announces an offer whose page and art had been loaded before it came: no later event would do it. */
  private announceIfReady(offer: OfferData) {
    if (!offer.isAnnounced) this._notifyOfOffer(offer);
  }

  private offersWith<K extends "paymentPageId" | "assetId">(key: K, value: OfferData[K]): OfferData[] {
    return [...this._offers.values()].filter((offer) => offer[key] === value);
  }

  private announce(event: JEvent, { offerId, offerTypeId }: OfferData) {
    raiseForAll(event, { offerId, offerTypeId });
  }

  /** Renews the offers after a random time, as all clients get the message at once. A new message restarts that. */
  private checkLater(payload: unknown): boolean {
    if (payload !== "checkOffer") return false;
    const set = CCommon.GetParam("check_offer_random_timespan");
    const spread = typeof set === "number" && set !== 0 ? set : CHECK_SPREAD;
    this.callOffCheck();
    const check = ACTION_WAIT_AND_RUN_EVENT(engine.GetRandomF_mt19937(0, spread), this.listener, () => {
      this._checkOfferDelayAction = null;
      this.renewOffers();
    });
    this._checkOfferDelayAction = check;
    this.listener.AddAction(check);
    return true;
  }

  private renewOffers() {
    this.news = {};
    this.updateOffers();
  }

  private callOffCheck() {
    this._checkOfferDelayAction?.Delete();
    this._checkOfferDelayAction = null;
  }
}

function each(offers: readonly OfferRecord[], take: (record: OfferRecord) => void) {
  for (const record of offers) attempt("An offer can't be read", () => take(record));
}

publish("OfferService", OfferService);
