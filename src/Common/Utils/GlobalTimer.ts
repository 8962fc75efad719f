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
  /** The server's time at the end. Short countdowns have none, as they only follow the frames. */
  date?: number;
  onTimerUpdate: OnUpdate;
  onTimerComplete: OnComplete;
  node: CNode;
  isShortTime: boolean;
}

/** A countdown that is off the server's clock by more than these seconds is set anew: the application has slept. */
const TOLERANCE = 3;

/**
 * The one countdown that all screens share. A subscription counts down with the frames and calls back once a second; it
 * also takes account of time for which the application has slept. A short one calls back in every frame. Every
 * subscription ends with its node. Without subscriptions the timer costs nothing.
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
    const date = isShortTime ? undefined : endDate;
    this.subscribers.set(id, { endDate: remaining, date, onTimerUpdate, onTimerComplete, node, isShortTime });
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

  /** Ends the subscriptions that were made with this wrapper, not those of other wrappers of the same node. */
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
   * Callbacks may subscribe and unsubscribe. A subscription that a callback makes may get an update in this frame, but
   * ends in a later one; those that its own callback makes wait for the next frame. A removed one gets no more calls.
   * When a callback throws, the others are still called, and the engine gets the error afterwards.
   */
  override Update(dt: number) {
    this.second += dt;
    const isSecondOver = this.second >= 1;
    this.second %= 1;
    const serverTime = isSecondOver ? CCommon.Get().GetServerTime() : 0;
    const firstNew = this.id;
    let firstLate = Number.POSITIVE_INFINITY;
    tellAll(this.subscribers, ([id, subscription]) => {
      subscription.endDate -= dt;
      if (id >= firstNew) firstLate = Math.min(firstLate, this.id);
      if (id >= firstLate || (!subscription.isShortTime && !isSecondOver)) return;
      if (subscription.date !== undefined) {
        const remaining = subscription.date - serverTime;
        if (Math.abs(remaining - subscription.endDate) > TOLERANCE) subscription.endDate = remaining;
      }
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
