import { InboxItem } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItem";
import { InboxItemType } from "#Features/CustomFeatures/Inbox/main/InboxConstants";

// The cards of the envelopes that the inbox service sends. They differ in nothing but their capabilities.

export class InboxItemGift extends InboxItem {
  static readonly type: number = InboxItemType.GIFT;
}

export class InboxItemMessage extends InboxItem {
  static readonly type = InboxItemType.MESSAGE;
}

export class InboxItemSneakPeek extends InboxItem {
  static readonly type = InboxItemType.SNEAK_PEEK;
}

export class InboxItemCoupon extends InboxItem {
  static readonly type = InboxItemType.STORE_COUPON;
}

export class InboxItemFBGift extends InboxItem {
  static readonly type = InboxItemType.FB_GIFT;
}

export class InboxItemFBRequest extends InboxItem {
  static readonly type = InboxItemType.FB_REQUEST;
}

export class InboxItemDeeplink extends InboxItem {
  static readonly type = InboxItemType.DEEPLINK;
}

export class InboxItemEnablePush extends InboxItemGift {
  static override readonly type = InboxItemType.ENABLE_PUSH_NOTIFICATION;
}

export class InboxItemFbConnect extends InboxItemGift {
  static override readonly type = InboxItemType.FB_CONNECT;
}

export class InboxItemRateUs extends InboxItemGift {
  static override readonly type = InboxItemType.RATE_US;
}

export class InboxItemLumbrix extends InboxItemGift {
  static override readonly type = InboxItemType.LUMBRIX;
}
