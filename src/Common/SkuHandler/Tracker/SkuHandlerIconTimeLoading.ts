import { SkuHandlerErrorTracker } from "#Common/SkuHandler/Tracker/SkuHandlerErrorTracker";

const MAX_ICONS = 10;

/** Reports once for each catalogue how long the downloads of its icons took, and which of them took longest. */
export class SkuHandlerIconTimeLoading {
  /** When the downloads were started, and when the latest one ended, in milliseconds. */
  downloadStartTime = -1;
  downloadTimeForEach = -1;
  /** The downloads that are still under way. */
  downloadTracker = new Set<string>();
  /** `time` is in seconds, counted from the end of the download before. */
  loadedItems: { alias: string; time: number }[] = [];
  isFinish = false;

  start() {
    this.downloadStartTime = Date.now();
    this.downloadTimeForEach = this.downloadStartTime;
    this.downloadTracker.clear();
    this.loadedItems = [];
    this.isFinish = false;
  }

  add(key: string) {
    if (!this.isFinish) this.downloadTracker.add(key);
  }

  loaded(key: string) {
    if (!this.downloadTracker.delete(key)) return;
    const now = Date.now();
    this.loadedItems.push({ alias: key, time: (now - this.downloadTimeForEach) / 1000 });
    this.downloadTimeForEach = now;
    this.checkIsAllLoaded();
  }

  failed(key: string) {
    this.downloadTracker.delete(key);
    this.checkIsAllLoaded();
  }

  checkIsAllLoaded() {
    if (this.downloadTracker.size > 0 || this.isFinish) return;
    const icons = this.loadedItems.sort((one, other) => other.time - one.time).slice(0, MAX_ICONS);
    const loadAllIconsTime = (Date.now() - this.downloadStartTime) / 1000;
    SkuHandlerErrorTracker.loadIconTime({ loadAllIconsTime, icons });
    this.isFinish = true;
  }
}
