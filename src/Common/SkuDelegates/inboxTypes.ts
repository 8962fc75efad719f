import type { CNode } from "#CorvelFramework/CNode";
import type { Vector } from "#engine";

// The types that the inbox and the delegates of its cards share.

/** `REGULAR`: the inbox claims the card, or applies the coupon. `INTERRUPT`: it doesn't. */
export const ClaimAction = Object.freeze({ REGULAR: "REGULAR", INTERRUPT: "INTERRUPT" } as const);

export interface ClaimDecision {
  action: keyof typeof ClaimAction;
}

/** The kinds of cards, as `Supports` of a delegate gets them. The inbox itself has other ids for its kinds. */
export const InboxItemType = Object.freeze({
  OFFER: "OFFER",
  GIFT: "GIFT",
  COUPON: "COUPON",
  SNEAK_PEEK: "SNEAK_PEEK",
} as const);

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
  /** Returns the position of the button that collects the cards. */
  GetShootingPosition(): Vector;
  GetSkuData(index: number): any;
  GetSkuDatasCount(): number;
}
