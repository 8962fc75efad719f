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
  /** Each check has its own, by which answers and waits know whether their check still runs. */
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
      else this.#checkFrom(0);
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

  /** Checks the files from the one at `index` on. */
  #checkFrom(index: number) {
    this.currentResourceIndex = index;
    this.currentAttempt = 1;
    const file = this.resourcePaths[index];
    if (file !== undefined) return this.#probe(file);
    const resolve = this.resolveCallback;
    this.#endCheck();
    resolve?.();
  }

  #probe(file: string) {
    engine.LOG(`VipChat::ResourceChecker - Checking resource: ${file} (attempt ${this.#attempt})`);
    const downloads = HttpDownloadManager.Get();
    const address = `${this.initParams.webClientUrl}${file}`;
    const { eDP_High } = engine.eDownloadPriority;
    const download = downloads?.CreateDownloaderInstance(address, "$Temp/vipchat_tmp", eDP_High, false);
    if (!downloads || !download) return this.#reject("HTTP download not available");

    const check = this.resolveCallback;
    download.SetCompleteHandler(this.parent, () => {
      const [result, status] = [download.GetDownloadResult(), download.GetResponseCode()];
      downloads.DeleteDownloaderInstance(download);
      if (check !== this.resolveCallback) return;
      const { eHDR_Success, eHDR_StatusCode } = engine.eHttpDownloadResult;
      const isFound = result === eHDR_Success || (result === eHDR_StatusCode && status < 400);
      if (isFound) this.#later(0, () => this.#checkFrom(this.currentResourceIndex + 1));
      else this.#retry(file, status);
    });
    downloads.RunDetectFileSize(download);
  }

  /** Probes the file again after a wait. After the last attempt, the check has failed. */
  #retry(file: string, status: number) {
    const { webClientUrl, webPageCheckAttempts, webPageAttemptWaitTime, webPageAttemptMultiplier } = this.initParams;
    if (this.currentAttempt >= webPageCheckAttempts) {
      const message = `Resource not found: ${file} (HTTP ${status}) (${webClientUrl}, attempt ${this.#attempt})`;
      engine.LOG(`VipChat::ResourceChecker - All attempts failed: ${message}`);
      return this.#reject(message);
    }
    const wait = webPageAttemptWaitTime * webPageAttemptMultiplier ** (this.currentAttempt - 1);
    engine.LOG(`VipChat::ResourceChecker - Retry after ${wait}s, attempt ${this.#attempt}`);
    this.currentAttempt++;
    this.#later(wait, () => this.#probe(file));
  }

  get #attempt(): string {
    return `${this.currentAttempt}/${this.initParams.webPageCheckAttempts}`;
  }

  /** Runs `step` after some seconds, unless the check has ended by then. */
  #later(seconds: number, step: () => void) {
    const check = this.resolveCallback;
    const run = () => {
      if (check === this.resolveCallback) step();
    };
    this.parent.AddAction(ACTION_WAIT_AND_RUN_EVENT(seconds, this.parent, run));
  }
}
