import { inPortions } from "#Common/SkuHandler/Loader/inPortions";
import { SkuHandlerErrorTracker } from "#Common/SkuHandler/Tracker/SkuHandlerErrorTracker";
import type { CAction } from "#CorvelFramework/Actions/CAction";
import type { CNode } from "#CorvelFramework/CNode";
import { ACTION_WAIT_AND_RUN_EVENT } from "#CorvelFramework/Utils/ACTION_WAIT_AND_RUN_EVENT";

/** A download that failed. */
export interface MissItem {
  alias: string;
  url: string;
  resolution: string;
}

const WAIT = 5;
const MAX_ATTEMPTS = 3;

/** Collects failed downloads and starts them again together. All downloads share three such attempts. */
export class SkuHandlerReloadAssets {
  items: MissItem[] = [];
  action: CAction | null = null;
  currentAttempts = 0;

  constructor(
    readonly node: CNode,
    readonly runDownload: (url: string, alias: string, resolution: string) => void,
  ) {}

  addMissItem(alias: string, url: string, resolution: string) {
    this.items.push({ alias, url, resolution });
  }

  start() {
    if (this.action || this.currentAttempts >= MAX_ATTEMPTS) return;
    this.action = ACTION_WAIT_AND_RUN_EVENT(WAIT, this.node, () => this.relaod());
    this.node.AddAction(this.action);
  }

  relaod() {
    // Resets the state first: a download may fail at once, and start the next attempt.
    const { items } = this;
    this.items = [];
    this.action = null;
    if (!items.length) return;
    SkuHandlerErrorTracker.reloadAssetFail(items, this.currentAttempts++);
    inPortions(this.node, items, ({ url, alias, resolution }) => this.runDownload(url, alias, resolution));
  }
}
