import { HttpDownloadManager } from "#Common/HttpDownloadManager/HttpDownloadManager";
import type { VipChatInitParams } from "#Common/VipChat/VipChatConfigParser";
import { VIP_CHAT_CONSTANTS } from "#Common/VipChat/VipChatConstants";
import type { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";
import { engine } from "#engine";

/**
 * Finds out whether the files of the chat's page can be reached, one after another, and tries again for a while. Only
 * one check runs at a time: a new check, or new parameters, end it, and its promise is never settled.
 */
export class VipChatResourceChecker {
  resourcePaths: readonly string[] = [VIP_CHAT_CONSTANTS.HTML_PAGE, VIP_CHAT_CONSTANTS.JS_BUNDLE];
  currentResourceIndex = 0;
  currentAttempt = 1;
  resolveCallback: (() => void) | null = null;
  rejectCallback: ((message: string) => void) | null = null;

  /** Everything that the check waits for belongs to `parent`. */
  constructor(
    readonly parent: CNode,
    public initParams: VipChatInitParams,
  ) {}

  /** Checks the files. The promise is rejected with a text that says what went wrong. */
  CheckResources(): JPromise<void> {
    this.#endCheck();
    return new JPromise<void>(this.parent, (resolve, reject) => {
      this.resolveCallback = resolve;
      this.rejectCallback = reject;
      if (!this.initParams.webClientUrl.trim()) this.#reject("Web client URL not configured");
      else if (!this.initParams.gatewayUrl.trim()) this.#reject("Gateway URL not configured");
      else this.#checkNext();
    });
  }

  UpdateParams(newParams: VipChatInitParams) {
    this.initParams = newParams;
    this.#endCheck();
  }

  #endCheck() {
    this.resolveCallback = null;
    this.rejectCallback = null;
    this.currentResourceIndex = 0;
    this.currentAttempt = 1;
  }

  #reject(message: string) {
    const reject = this.rejectCallback;
    this.#endCheck();
    reject?.(message);
  }

  #checkNext() {
    const file = this.resourcePaths[this.currentResourceIndex];
    if (file === undefined) {
      const resolve = this.resolveCallback;
      this.#endCheck();
      resolve?.();
    } else this.#probe(file);
  }

  #probe(file: string) {
    engine.LOG(`VipChat::ResourceChecker - Checking resource: ${file} (attempt ${this.#attempt})`);
    const downloads = HttpDownloadManager.Get();
    const address = `${this.initParams.webClientUrl}${file}`;
    const { eDP_High } = engine.eDownloadPriority;
    const download = downloads?.CreateDownloaderInstance(address, "$Temp/vipchat_tmp", eDP_High, false);
    if (!downloads || !download) return this.#reject("HTTP download not available");

    const answer = this.#inThisCheck((isFound: boolean, status: number) => {
      if (isFound) this.#later(0, () => this.#goOn());
      else this.#fail(`Resource not found: ${file} (HTTP ${status})`);
    });
    download.SetCompleteHandler(this.parent, () => {
      const [result, status] = [download.GetDownloadResult(), download.GetResponseCode()];
      downloads.DeleteDownloaderInstance(download);
      const { eHDR_Success, eHDR_StatusCode } = engine.eHttpDownloadResult;
      answer(result === eHDR_Success || (result === eHDR_StatusCode && status < 400), status);
    });
    downloads.RunDetectFileSize(download);
  }

  #goOn() {
    this.currentResourceIndex++;
    this.currentAttempt = 1;
    this.#checkNext();
  }

  #fail(problem: string) {
    const { webClientUrl, webPageCheckAttempts, webPageAttemptWaitTime, webPageAttemptMultiplier } = this.initParams;
    const message = `${problem} (${webClientUrl}, attempt ${this.#attempt})`;
    if (this.currentAttempt >= webPageCheckAttempts) {
      engine.LOG(`VipChat::ResourceChecker - All attempts failed: ${message}`);
      return this.#reject(message);
    }
    const wait = webPageAttemptWaitTime * webPageAttemptMultiplier ** (this.currentAttempt - 1);
    engine.LOG(`VipChat::ResourceChecker - Retry after ${wait}s, attempt ${this.#attempt}`);
    this.currentAttempt++;
    this.#later(wait, () => this.#checkNext());
  }

  get #attempt(): string {
    return `${this.currentAttempt}/${this.initParams.webPageCheckAttempts}`;
  }

  #later(seconds: number, step: () => void) {
    this.parent.AddAction(ACTION_WAIT_AND_RUN_EVENT(seconds, this.parent, this.#inThisCheck(step)));
  }

  /** Returns a function that calls `step` unless the check that runs now has ended by then. */
  #inThisCheck<Args extends unknown[]>(step: (...args: Args) => void): (...args: Args) => void {
    const check = this.resolveCallback;
    return (...args) => {
      if (check === this.resolveCallback) step(...args);
    };
  }
}
