import { CCasinoSceneManager } from "#CasinoSceneManager";
import { type RewardRecord, skuDataOf } from "#Common/Purchases/rewardRecords";
import { RunFlowDelegatesRegistry } from "#Common/SkuDelegates/RunFlowDelegatesRegistry";
import { followVariation } from "#Common/Utils/followVariation";
import { isVersionParameterReached } from "#Common/Utils/versionGates";
import type { CNode } from "#CorvelFramework/CNode";
import type { JPromise } from "#CorvelFramework/JPromise";
import { ask } from "#CorvelFramework/Utils/ask";
import { keptInstance, publish } from "#CorvelFramework/Utils/kept";
import { logFailure } from "#CorvelFramework/Utils/logFailure";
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
 * What follows a purchase: rewards that open a game or fly somewhere do so one after another, in an order that the
 * servers set. Each reward is a step of the delegate for its SKU; the next step waits for the delegate's promise.
 * `RunFlowQueue` is the one instance.
 */
export class SkuRunFlow {
  /** Listens for the end of each step; set when the client starts. */
  node?: CNode;
  isEnabled = false;
  /** The SKUs whose rewards have a step, in the order of the steps. */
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

  /** Whether the servers have switched the flow on. If not, callers start free spins and other rewards themselves. */
  get isAvailable(): boolean {
    return this.isEnabled && this.skuOrders.length > 0;
  }

  /** Adds rewards, whose steps start only after a call of `run`. */
  add(items: RewardRecord | readonly RewardRecord[]) {
    this.waitQueue.push(...[items].flat());
  }

  /** Sorts the added rewards into the steps that still wait, and starts the first step unless one is under way. */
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

  /** Returns the rewards that are left to the caller: the ignored ones without a step, or all if the flow is off. */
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

  /** Starts the step of a reward, if it has one. The promise also settles if the delegate fails or is deleted. */
  private start(record: RewardRecord): JPromise | null {
    const { skuId } = record;
    const delegate = RunFlowDelegatesRegistry.Get().GetDelegate(skuId);
    // The servers may have removed the SKU from the order meanwhile.
    if (!delegate || !this.skuOrders.includes(skuId)) return null;
    const step = ask(this.node!, () => delegate.runUICommand(record, this.placeOf(record) + 1));
    step.catch(this.node!, (failure) => logFailure(`SkuRunFlow step of sku ${skuId} failed`, failure));
    return step;
  }
}

export const RunFlowQueue = SkuRunFlow.Get();

publish("skuRunFlow", SkuRunFlow);
