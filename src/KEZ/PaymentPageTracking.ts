/*
 * Sends a monitoring event for a page that has loaded, unless its id is in the cache. The owner
 * must call `clear` at a login, or pages seen before it would stay unreported.
 */
import { eEventEntityAction, eEventEntityId, SendEventEntityWithCheckMonitoring } from "#Common/Requests/ReportEvents";
import type { PaymentPageData } from "#KEZ/PaymentPageData";

/** Reports each payment page that loads, once between two logins. */
export class PaymentPageTracking {
  /** The ids of the pages that were reported. */
  cache = new Set<number>();

  track(page: PaymentPageData) {
    // The key is the page's own id, so a refresh, or a load of the same page by its type, adds no
    // report.
    if (this.cache.has(page.pageId)) return;
    this.cache.add(page.pageId);
    const { eEEId_Monitoring } = eEventEntityId;
    SendEventEntityWithCheckMonitoring(eEEId_Monitoring, eEventEntityAction.eEEA_Acquired, {
      extra: this.transform(page),
    });
  }

  transform({ pageId, pageTypeId, options }: PaymentPageData) {
    const pageOptions = options.map(({ optionId, currencyId, cost, bundle }) => ({
      optionId,
      currencyId,
      cost,
      bundle: bundle.map(({ skuId, skuData }) => ({ skuId, skuData })),
    }));
    return { pageId, pageTypeId, pageOptions };
  }

  clear() {
    this.cache.clear();
  }
}
