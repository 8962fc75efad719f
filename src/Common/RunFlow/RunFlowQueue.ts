import { CCasinoSceneManager } from "#CasinoSceneManager";
import { type RewardRecord, skuDataOf } from "#Common/Purchases/rewardRecords";
import { RunFlowDelegatesRegistry } from "#Common/SkuDelegates/RunFlowDelegatesRegistry";
import { followVariation } from "#Common/Utils/followVariation";
import { isVersionParameterReached } from "#Common/Utils/versionGates";
import type { CNode } from "#CorvelFramework/CNode";
import type { JPromise } from "#CorvelFramework/JPromise";
import { ask } from "#CorvelFramework/Utils/ask";
import { keptInstance, publish } from "#CorvelFramework/Utils/kept";
import { failureText } from "#CorvelFramework/Utils/maskSecrets";
import { engine } from "#engine";
import { MetaItemDeliveryType } from "#Features/Common/MetaItem/MetaItemConstants";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    skuRunFlow?: SkuRunFlow;
  }
  interface Exports {
    skuRunFlow?: typeof SkuRunFlow;
  }
}

/**
 * What follows on a purchase: rewards that open a game or fly somewhere take their turns, in an order that the servers
 * set. The delegate of each SKU carries its step out; the next one waits for its promise. `RunFlowQueue` is the one
 * instance.
 */
export class SkuRunFlow {
  /** Owns the waiting; there since the start of the client. */
  node?: CNode;
  isEnabled = false;
  /** Only these SKUs have a step. */
  skuOrders: number[] = [];
  /** SKUs that the purchase-successful popup deals with itself. */
  skuIgnoring: number[] = [];
  waitQueue: RewardRecord[] = [];
  runningQueue: RewardRecord[] = [];
  isRunning = false;

  static Get(): SkuRunFlow {
    return keptInstance("skuRunFlow", SkuRunFlow);
  }

  init() {
    this.node = CCasinoSceneManager.Get();
    followVariation("after_purchase_flow", (data) => this.configure(data));
  }

  /** Without it, callers go their own way with the rewards. */
  get isAvailable(): boolean {
    return this.isEnabled && this.skuOrders.length > 0;
  }

  /** Nothing starts before `run`. */
  add(items: RewardRecord | readonly RewardRecord[]) {
    this.waitQueue.push(...[items].flat());
  }

  /** Starts what was added, or lets it take its place among what still waits for its turn. */
  run() {
    if (!this.isAvailable || !this.waitQueue.length) return;
    const hasStep = (record: RewardRecord) =>
      this.skuOrders.includes(record.skuId) && skuDataOf(record)?.deliveryTypeId !== MetaItemDeliveryType.Inbox;
    this.runningQueue = [...this.runningQueue, ...this.waitQueue.splice(0)]
      .filter(hasStep)
      .sort((a, b) => this.placeOf(a) - this.placeOf(b));
    if (!this.isRunning) this.runNext();
  }

  filterByIgnoring(items: readonly RewardRecord[]): RewardRecord[] {
    return items.filter((item) => this.skuIgnoring.includes(item.skuId));
  }

  /** For rewards without a purchase-successful popup: those that start at once, as this flow is off or ignores them. */
  filterByMissingStep(items: readonly RewardRecord[]): RewardRecord[] {
    if (!this.isAvailable) return [...items];
    return this.filterByIgnoring(items).filter(({ skuId }) => !this.skuOrders.includes(skuId));
  }

  /** `key` names the common parameter with the lowest version that has the flow. */
  getIsEnabledFromConfig(key: string): boolean {
    return isVersionParameterReached(key);
  }

  private configure(data: any) {
    const isVersionEnabled = this.getIsEnabledFromConfig("purchase_successful_popup_after_purchase_flow");
    this.isEnabled = isVersionEnabled && data?.isActivated === true;
    if (Array.isArray(data?.skuIds)) this.skuOrders = data.skuIds;
    if (Array.isArray(data?.ignoringSkuId)) this.skuIgnoring = data.ignoringSkuId;
  }

  private placeOf(record: RewardRecord): number {
    return this.skuOrders.indexOf(record.skuId);
  }

  private runNext() {
    this.isRunning = true;
    while (this.runningQueue.length) {
      const step = this.start(this.runningQueue.shift()!);
      if (step?.state === "pending") {
        step.finally(this.node!, () => this.runNext());
        return;
      }
    }
    this.isRunning = false;
  }

  /** A delegate that fails, or goes, has lost its turn; the others keep theirs. */
  private start(record: RewardRecord): JPromise | null {
    const { skuId } = record;
    const delegate = RunFlowDelegatesRegistry.Get().GetDelegate(skuId);
    // The servers may have changed the order meanwhile.
    if (!delegate || !this.skuOrders.includes(skuId)) return null;
    const step = ask(this.node!, () => delegate.runUICommand(record, this.placeOf(record) + 1));
    step.catch(this.node!, (failure) => {
      engine.LOG(`SkuRunFlow step of sku ${skuId} failed: ${failureText(failure)}`);
    });
    return step;
  }
}

export const RunFlowQueue = SkuRunFlow.Get();

publish("skuRunFlow", SkuRunFlow);
