import type { CNode } from "#CorvelFramework/CNode";
import type { Vector } from "#engine";

// What the inbox and the delegates of its cards say to each other.

/** Whether the inbox goes on, or leaves it to the delegate. */
export const ClaimAction = Object.freeze({ REGULAR: "REGULAR", INTERRUPT: "INTERRUPT" } as const);

export interface ClaimDecision {
  action: keyof typeof ClaimAction;
}

/** The kinds of cards that delegates are asked about. The inbox numbers its kinds otherwise. */
export const InboxItemType = Object.freeze({
  OFFER: "OFFER",
  GIFT: "GIFT",
  COUPON: "COUPON",
  SNEAK_PEEK: "SNEAK_PEEK",
} as const);

/** What the servers say of one item that an envelope brings; delegates get it as it is. */
export interface InboxSku {
  id: number;
  /** What comes, such as an amount. */
  data?: any;
  multiplierResponse?: any;
  /** What came of a claim. */
  rewardStatus?: string;
  rewardObject?: any;
  [entry: string]: unknown;
}

/** The parts of a card whose positions can be asked for. */
export const ItemElementType = Object.freeze({ LEFT_ICON: 0, MIDDLE_ICON: 1, ACTION_BUTTON: 2 } as const);

export interface InboxCard {
  GetElementPosition(element: number): Vector;
}

export interface InboxScreenInterface {
  Close(): void;
  RecreateFBO(): void;
  SetOnCloseHandler(node: CNode, callback: () => void): void;
  GetScale(): Vector;
}

/** The cards that are collected at once. */
export interface InboxGroupInterface {
  /** Where the button to collect them stands. */
  GetShootingPosition(): Vector;
  GetSkuData(index: number): any;
  GetSkuDatasCount(): number;
}
