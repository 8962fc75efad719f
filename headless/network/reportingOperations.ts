import { analyticsIds, type ReportingOperations } from "#engine/reporting";

/** Reports go nowhere: a test that wants to see them records the operation. */
export function reportingOperations(): ReportingOperations {
  return {
    eErrorSeverity: { eErrS_info: 2, eErrS_warning: 3, eErrS_error: 4, eErrS_fatal: 5 },

    JsFillRequestEnums: (...records) => {
      let id = 0;
      Object.values(analyticsIds).forEach((names, set) => {
        for (const name of names) (records[set] as Record<string, number>)[name] = ++id;
      });
    },
    JsGetPlatformId: () => 1,

    JsSendYwtErrorExtended: () => {},
    JsSendYwtError: () => {},
    JsSendEventEntity: () => {},
    JsSendEventEntityWithCheckMonitoring: () => {},
    JsReportCustomEvent: () => {},
    JsSendAppEvent: () => {},
    JsSendGameEvent: () => {},
  };
}
