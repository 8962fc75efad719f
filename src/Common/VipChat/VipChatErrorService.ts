/*
 * Describes the chat's errors and sends them as reports until a limit is reached. The counter and
 * the limit live in one kept record, which the static accessors read and write, so the class holds
 * no state of its own. A limit has to be set before the first report, since the record starts with
 * 0 for both.
 */
import type { ErrorEvents } from "#Common/Requests/CommonEventErrors";
import { SendErrorYWTExtended } from "#Common/Requests/ReportEvents";
import { kept } from "#CorvelFramework/Utils/kept";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    vipChatErrors?: { counter: number; limit: number };
  }
}

const common = { severity: 5, domain: "Vip Chat" };

export const VipChatEventErrors = {
  WEB_PAGE_LOAD_FAILED: { errorId: 11700, description: "VipChat: failed to check webpage existence", ...common },
  WEB_PAGE_LOAD_ERROR: { errorId: 11701, description: "VipChat: failed to load webpage", ...common },
  JS_CLIENT_ERROR: { errorId: 11702, description: "VipChat: js client error received", ...common },
  WEB_PAGE_LOAD_TIMEOUT: {
    errorId: 11703,
    description: "VipChat: web page was not loaded in {value} seconds",
    ...common,
  },
  WEB_PAGE_URL_EMPTY: { errorId: 11703, description: "Web page url empty", ...common },
  GATEWAY_URL_EMPTY: { errorId: 11704, description: "Gateway url is empty", ...common },
} as const satisfies ErrorEvents;

const errors = () => kept("vipChatErrors", () => ({ counter: 0, limit: 0 }));

/** Reports the chat's errors, up to `errorLimit`. The count outlives a reload. */
export class VipChatErrorService {
  static get errorCounter(): number {
    return errors().counter;
  }

  static set errorCounter(counter: number) {
    errors().counter = counter;
  }

  static get errorLimit(): number {
    return errors().limit;
  }

  static set errorLimit(limit: number) {
    errors().limit = limit;
  }

  /** Returns whether the error was reported. */
  static SendError(errorEventKey: keyof typeof VipChatEventErrors, message: string): boolean {
    // The check is a strict less-than: with a limit of 10, the tenth error is sent and the
    // eleventh returns false. The counter goes up before the sending, so an error whose report
    // throws is counted too.
    if (!VipChatErrorService.CanSendError()) return false;
    VipChatErrorService.errorCounter++;
    SendErrorYWTExtended(VipChatEventErrors, errorEventKey, message);
    return true;
  }

  /** Reports an error of the page, or of a sale in the chat. */
  static SendClientError(text: string): boolean {
    return VipChatErrorService.SendError("JS_CLIENT_ERROR", `VipChat: js client error received. ${text}`);
  }

  static CanSendError(): boolean {
    return VipChatErrorService.errorCounter < VipChatErrorService.errorLimit;
  }

  /**
   * Leaves the limit as it is, so the full number of reports is available again.
   */
  static ResetErrorCounter() {
    VipChatErrorService.errorCounter = 0;
  }

  /**
   * Leaves the counter as it is: after 10 reports, raising the limit from 10 to 12 allows two
   * more.
   */
  static SetErrorLimit(limit: number) {
    VipChatErrorService.errorLimit = limit;
  }
}
