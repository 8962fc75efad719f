import { GetCouponConfig } from "#Features/CustomFeatures/Inbox/main/Cards/Coupon/CouponConfig";
import { showInboxArt, showOwnPicture } from "#Features/CustomFeatures/Inbox/main/Cards/cardPictures";
import type { InboxItem } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItem";
import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import { InboxItemEnvelopeBackgroundCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeBackgroundCapability";
import { InboxItemEnvelopeLeftIconCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeLeftIconCapability";
import { InboxItemEnvelopeTextsCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeTextsCapability";
import { ScaleSpriteToFitProportionally } from "#Features/CustomFeatures/Inbox/main/fitSprites";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";
import { InboxTracking } from "#Features/CustomFeatures/Inbox/main/InboxTracking";

// The looks of the card of a store coupon, which depend on what the coupon is for.

export class InboxItemCouponBackgroundCapability extends InboxItemEnvelopeBackgroundCapability {
  constructor(item: InboxItem) {
    super(item);
    if (GetCouponConfig(this.envelope.GetSKUList()).ignore_custom_background) this.envelope.background = "";
  }

  override GetEmbeddedBackPath(): string {
    return Inbox.ToAbsolutePath(GetCouponConfig(this.envelope.GetSKUList()).bg);
  }
}

export class InboxItemCouponLeftIconCapability extends InboxItemEnvelopeLeftIconCapability {
  override GetEmbeddedIconPath(): string {
    return Inbox.ToAbsolutePath(GetCouponConfig(this.envelope.GetSKUList()).left_icon);
  }
}

export class InboxItemCouponMiddleIconCapability extends InboxItemCapability {
  override Init(): boolean {
    const { envelope } = this;
    const name = "ph_reward";
    const place = this.resource?.FirstLayer(name);
    if (!place) {
      InboxTracking.SendError("COUPON_MIDDLE_ICON_CANT_FIND_PLACEHOLDER", { envelope: envelope.data, name });
      return false;
    }
    if (!showOwnPicture(place, envelope.middleIcon, envelope, ScaleSpriteToFitProportionally)) {
      showInboxArt(place, this.GetEmbeddedBackPath());
    }
    GetCouponConfig(envelope.GetSKUList()).UpdateMiddleIcon(place, envelope);
    return true;
  }

  /** The path of the art, below the folder of the inbox. */
  GetEmbeddedBackPath(): string {
    return GetCouponConfig(this.envelope.GetSKUList()).middle_icon;
  }
}

/** A coupon needs no message: its art says what it is good for. */
export class InboxItemCouponTextsCapability extends InboxItemEnvelopeTextsCapability {
  override Init(): boolean {
    if (this.envelope.message) super.Init();
    else this.GetMessageLayer()?.DeleteDboxItem(1);
    return true;
  }
}
