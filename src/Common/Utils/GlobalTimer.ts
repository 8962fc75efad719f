import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { CNode } from "#CorvelFramework/CNode";
import { tellAll } from "#CorvelFramework/Utils/attempt";
import { keptInstance } from "#CorvelFramework/Utils/kept";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    globaltimer?: GlobalTimer;
  }
}

type OnUpdate = ((remainingSeconds: number) => void) | null;
type OnComplete = (() => void) | null;

interface Subscription {
  /** The seconds that remain. */
  endDate: number;
  onTimerUpdate: OnUpdate;
  onTimerComplete: OnComplete;
  node: CNode;
  isShortTime: boolean;
}

/**
 * The one countdown that all screens share. A subscription reads the server's clock once; from then on it counts down
 * with the frames. It hears once a second, a short one in every frame, and ends with its node. Without subscriptions
 * the timer costs nothing.
 */
export class GlobalTimer extends CNode {
  isRunning = false;
  id = 0;
  subscribers = new Map<number, Subscription>();
  /** The time since the last whole second. */
  second = 0;

  constructor() {
    super();
    this.SetJsObject();
  }

  static Get(): GlobalTimer {
    return keptInstance("globaltimer", GlobalTimer, () => {
      const made = new GlobalTimer();
      CCasinoSceneManager.Get().AddChild(made);
      return made;
    });
  }

  /** `endDate` in server seconds. `onTimerUpdate` gets the remaining seconds with their fraction. */
  subscribe(
    endDate: number,
    node: CNode,
    onTimerUpdate: OnUpdate = null,
    onTimerComplete: OnComplete = null,
    isShortTime = false,
  ) {
    if (!onTimerUpdate && !onTimerComplete) return;
    const id = this.id++;
    const remaining = endDate - CCommon.Get().GetServerTime();
    node.SetOnDeleteHandler(this, () => this.removeSubscriber(id));
    this.subscribers.set(id, { endDate: remaining, onTimerUpdate, onTimerComplete, node, isShortTime });
    if (!this.isRunning) this.start();
  }

  shortTimeSubscribe(
    timeInSeconds: number,
    node: CNode,
    onTimerUpdate: OnUpdate = null,
    onTimerComplete: OnComplete = null,
  ) {
    this.subscribe(timeInSeconds + CCommon.Get().GetServerTime(), node, onTimerUpdate, onTimerComplete, true);
  }

  /** Ends every subscription that was made with this very object. */
  unsubscribe(node: CNode) {
    for (const [id, subscription] of this.subscribers) if (subscription.node === node) this.removeSubscriber(id);
  }

  start() {
    this.second = 0;
    this.isRunning = true;
    this.EnableUpdateFromJs();
  }

  stop() {
    this.isRunning = false;
    this.DisableUpdateFromJs();
  }

  removeSubscriber(id: number) {
    this.subscribers.delete(id);
    if (!this.subscribers.size) this.stop();
  }

  /**
   * Callbacks may subscribe and unsubscribe: who is added still takes part in this frame, but ends in a later one; who is
   * removed doesn't. One that fails stops nobody else, and the engine hears of it afterwards.
   */
  override Update(dt: number) {
    this.second += dt;
    const isSecondOver = this.second >= 1;
    this.second %= 1;
    const firstNew = this.id;
    tellAll(this.subscribers, ([id, subscription]) => {
      subscription.endDate -= dt;
      if (!subscription.isShortTime && !isSecondOver) return;
      if (id >= firstNew && subscription.endDate <= 0) return;
      this.updateSubscriber(subscription, id);
    });
  }

  updateSubscriber(subscription: Subscription, id: number) {
    if (subscription.endDate > 0) {
      subscription.onTimerUpdate?.(subscription.endDate);
    } else {
      this.removeSubscriber(id);
      subscription.onTimerComplete?.();
    }
  }
}
