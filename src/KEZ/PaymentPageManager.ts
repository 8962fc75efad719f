import { CCasinoSceneManager } from "#CasinoSceneManager";
import { AddRequest } from "#Common/Requests/RequestQueue";
import { CNode } from "#CorvelFramework/CNode";
import { JEvent, raiseForAll } from "#CorvelFramework/JEvent";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { keptInstance } from "#CorvelFramework/Utils/kept";
import { engine } from "#engine";
import { KezRequestBatchGetPaymentPage } from "#KEZ/KezRequestBatchGetPaymentPage";
import { PaymentPageData } from "#KEZ/PaymentPageData";
import { PaymentPageLoadConfiguration } from "#KEZ/PaymentPageLoadConfiguration";
import { PaymentPageTracking } from "#KEZ/PaymentPageTracking";
import type { PaymentPageRecord } from "#servers/paymentPages";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    paymentPageManager?: PaymentPageManager;
  }
}

type PageMap = Map<number, PaymentPageData>;

/** Called with the result of one request for several pages. */
interface BatchCallback {
  success(pages: PaymentPageRecord[], ids: number[]): void;
  fail(ids: number[]): void;
}

const { PaymentPageId, PaymentPageType } = PaymentPageLoadConfiguration;

/**
 * The payment pages of this login. Ask with `load` and listen to the two events; every page is requested once, however
 * many ask for it. A page that was asked for by its type is not found under its own id, and the other way round.
 */
export class PaymentPageManager {
  BATCH_MAX_COUNT = 6;
  _paymentPagesById: PageMap = new Map();
  _paymentPagesByTypeId: PageMap = new Map();
  _loadMap = new Map<number, (ids: unknown[]) => void>([
    [PaymentPageId, (ids) => this._loadPage(this._paymentPagesById, ids, PaymentPageId)],
    [PaymentPageType, (ids) => this._loadPage(this._paymentPagesByTypeId, ids, PaymentPageType)],
  ]);
  /** Raised with the record of the page, also after each refresh. */
  onPaymentPageLoaded!: JEvent;
  /** Raised with the id that failed, of a page or of a page type. */
  onPaymentPageErrorLoaded!: JEvent;
  tracking!: PaymentPageTracking;
  /** The latest refresh. Answers to earlier ones, which may come later, are ignored. */
  private refresh?: BatchCallback;

  static Get(): PaymentPageManager {
    const make = () => {
      const manager = new PaymentPageManager();
      manager.init();
      return manager;
    };
    return keptInstance("paymentPageManager", PaymentPageManager, make);
  }

  init() {
    const root = CCasinoSceneManager.Get();
    const listener = new CNode();
    root.AddChild(listener);
    root.AddHandlerForEvent(engine.EVENT_RELOGIN, listener, () => this._relogin());
    root.AddHandlerForEvent(engine.EVENT_CLUBS_RESET, listener, () => this.refrashPages());
    this.tracking = new PaymentPageTracking();
    this.onPaymentPageLoaded = new JEvent(root);
    this.onPaymentPageErrorLoaded = new JEvent(root);
  }

  /** Requests each page once per login, even if it fails. `configuration` is one of `PaymentPageLoadConfiguration`. */
  load(pageIdentification: unknown, configuration: number) {
    this._loadMap.get(configuration)?.([pageIdentification].flat());
  }

  /** Returns the record of the page, also while it isn't loaded. */
  getPaymentPageById(pageId: number): PaymentPageData | null {
    return this._paymentPagesById.get(pageId) ?? null;
  }

  /** Loads every page anew that is known by its id. */
  refrashPages() {
    const pages = this._paymentPagesById;
    const refresh: BatchCallback = {
      success: (received) => {
        if (refresh === this.refresh) this.onRequestSuccess(pages, PaymentPageId, received);
      },
      fail: () => {},
    };
    this.refresh = refresh;
    this._loadByChunk([...pages.keys()], PaymentPageId, refresh);
  }

  _relogin() {
    this._clearAll();
  }

  /** Starts new maps, and empties the old ones: late answers from before the login look there, and find no page. */
  _clearAll() {
    const oldMaps = [this._paymentPagesById, this._paymentPagesByTypeId];
    this._paymentPagesById = new Map();
    this._paymentPagesByTypeId = new Map();
    this.tracking.clear();
    for (const pages of oldMaps) {
      // Ends the wait for pages that haven't come yet.
      this.announceFailure(pages, [...pages.keys()]);
      pages.clear();
    }
  }

  _loadPage(paymentPageMap: PageMap, ids: unknown[], configuration: number) {
    const isNew = (id: unknown): id is number => typeof id === "number" && !paymentPageMap.has(id);
    const newIds = [...new Set(ids.filter(isNew))];
    for (const id of newIds) paymentPageMap.set(id, new PaymentPageData());
    const fail = (failed: number[]) => this.announceFailure(paymentPageMap, failed);
    this._loadByChunk(newIds, configuration, {
      success: (pages, asked) => {
        // A refresh may have brought newer pages meanwhile.
        const isAwaited = (page: PaymentPageRecord) => !paymentPageMap.get(idOf(page, configuration))?.isLoaded;
        this.onRequestSuccess(paymentPageMap, configuration, pages.filter(isAwaited));
        // The answer may lack pages.
        fail(asked);
      },
      fail,
    });
  }

  _loadByChunk(ids: number[], configuration: number, callback: BatchCallback) {
    for (let from = 0; from < ids.length; from += this.BATCH_MAX_COUNT) {
      const chunk = ids.slice(from, from + this.BATCH_MAX_COUNT);
      const succeed = (pages: PaymentPageRecord[]) => callback.success(pages, chunk);
      const request = new KezRequestBatchGetPaymentPage(chunk, configuration, succeed);
      request.SetResponserError(CCasinoSceneManager.Get(), () => callback.fail(chunk));
      AddRequest(request);
    }
  }

  onRequestSuccess(paymentPageMap: PageMap, configuration: number, pages: PaymentPageRecord[]) {
    for (const page of pages) {
      const record = paymentPageMap.get(idOf(page, configuration));
      if (!record) continue;
      attempt(`The payment page ${page.pageId} failed`, () => {
        record.update(page);
        this.tracking.track(record);
        raiseForAll(this.onPaymentPageLoaded, record);
      });
    }
  }

  /** Marks pages as failed and announces them, except those that have loaded or failed already. */
  private announceFailure(paymentPageMap: PageMap, ids: number[]) {
    for (const id of ids) {
      const page = paymentPageMap.get(id);
      if (page?.status !== engine.eKezPaymentPageResult.NotFound) continue;
      page.setStatusError();
      raiseForAll(this.onPaymentPageErrorLoaded, id);
    }
  }
}

function idOf({ pageId, pageTypeId }: PaymentPageRecord, configuration: number): number {
  return configuration === PaymentPageId ? pageId : pageTypeId;
}
