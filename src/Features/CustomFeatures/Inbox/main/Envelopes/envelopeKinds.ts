import { CDownloadManager } from "#Common/ArchiveManager/Downloader";
import { CCommon } from "#Common/CGameCommon";
import { CUser } from "#Common/CUser";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { InboxItemType as DelegateItemType } from "#Common/SkuDelegates/inboxTypes";
import type { JPromise } from "#CorvelFramework/JPromise";
import { engine } from "#engine";
import { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";
import { EnvelopeStatus, INVALID_SKU_LIST, InboxItemType } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { DeleteAchievementRequest } from "#Features/CustomFeatures/Inbox/main/Requests/DeleteAchievementRequest";
import { DeleteCouponRequest } from "#Features/CustomFeatures/Inbox/main/Requests/DeleteCouponRequest";
import type { EnvelopeRecord, InboxSku } from "#servers/inbox";

// The envelopes that the inbox service sends, by what is in them.

/** The base of envelopes whose cards may show a countdown. */
class TimedEnvelope extends JEnvelope {
  override get expirationLabel(): string | undefined {
    return this.m_desc.expirationLabel;
  }
}

/** Whether the delegate of an item can deliver it from a card of this type. */
function isSupported(skuId: number, type: string, description: EnvelopeRecord): boolean {
  return Boolean(InboxSkuDelegatesRegistry.Get().GetDelegate(skuId)?.Supports(type, description));
}

export class JEnvelopeGift extends TimedEnvelope {
  private get skus(): InboxSku[] | null {
    const skus = this.m_desc.body?.skuList;
    return Array.isArray(skus) ? skus.filter(Boolean) : null;
  }

  override GetSKUList(): number[] {
    return this.skus?.map(({ id }) => id) ?? INVALID_SKU_LIST;
  }

  override GetSKUData(skuId: number): InboxSku | null | undefined {
    return this.skus ? this.skus.find(({ id }) => id === skuId) : null;
  }

  /** Shows the gift if the inbox can deliver all that is in it. An empty gift stays hidden. */
  override CheckHidden() {
    this.whileLoaded(() => {
      const skus = this.GetSKUList();
      if (skus.length) this.isHidden = !skus.every((id) => isSupported(id, DelegateItemType.GIFT, this.m_desc));
    });
  }
}

export class JEnvelopeMessage extends TimedEnvelope {
  override IsSKUAvailable(): boolean {
    return false;
  }

  override CheckHidden() {
    this.isHidden = false;
  }
}

/** An envelope that leads to another screen when the player claims it. */
export class JEnvelopeDeeplink extends TimedEnvelope {
  override IsSKUAvailable(): boolean {
    return false;
  }

  override CheckHidden() {
    this.isHidden = false;
  }
}

/** An envelope with a preview: it shows a game that the player may try. */
export class JEnvelopeSneakPeek extends TimedEnvelope {
  override IsSKUAvailable(): boolean {
    return false;
  }

  override CheckHidden() {
    this.whileLoaded(() => {
      const gameId = this.m_desc.body?.gameId;
      const game = typeof gameId === "number" ? CDownloadManager.Get().GetGame(gameId) : null;
      this.isHidden = !game || game.IsHidden();
    });
  }
}

/** An envelope from a friend on Facebook. It can only be used while the player is signed in there. */
class FriendEnvelope extends JEnvelope {
  override IsResourcesDownloaded(): boolean {
    return true;
  }

  override CheckHidden() {
    this.isHidden = !CUser.Get().GetIsFacebook();
  }
}

export class JEnvelopeFBGift extends FriendEnvelope {
  override GetSKUList(): number[] | null {
    const sku = this.m_desc.body?.sku;
    return sku ? [sku.id] : null;
  }

  override GetSKUData(_skuId: number): InboxSku | null | undefined {
    return this.m_desc.body?.sku;
  }
}

export class JEnvelopeFBRequest extends FriendEnvelope {
  override IsSKUAvailable(): boolean {
    return false;
  }
}

/** A reward for something that the player does outside of the games. */
export class JEnvelopeAchievementBase extends TimedEnvelope {
  override CheckHidden() {
    this.isHidden = false;
  }

  override SendDeleteRequest(): JPromise {
    return this.send(new DeleteAchievementRequest(this), () => undefined);
  }
}

export class JEnvelopeAchievementFbConnect extends JEnvelopeAchievementBase {
  override IsSKUAvailable(): boolean {
    return false;
  }

  override CheckHidden() {
    this.isHidden = CUser.GetActiveSocialCredentials().includes(engine.User.eKezSocialLoginType.eFacebook);
  }

  override GetStatus(): number {
    return this.whileLoaded(() => {
      const { status } = this.m_desc;
      return typeof status === "number" ? status : EnvelopeStatus.eNone;
    });
  }
}

export class JEnvelopeAchievementRateUs extends JEnvelopeAchievementBase {
  override IsSKUAvailable(): boolean {
    return false;
  }

  override get isClaimed(): boolean {
    return CCommon.Get().IsYorv();
  }
}

export class JEnvelopeAchievementEnablePushes extends JEnvelopeAchievementBase {
  override GetSKUList(): number[] {
    return [eKezBundleId.Coins];
  }

  override GetSKUData(_skuId: number) {
    return this.m_desc.body;
  }

  override get isClaimed(): boolean {
    return CCommon.IsRemoteNotificationsEnabled() || CCommon.IsOSDeprecated();
  }
}

/** Web platforms on which every player has a Lumbrix account. */
const LUMBRIX_PLATFORMS = [16, 25];

export class JEnvelopeAchievementLumbrix extends JEnvelopeAchievementBase {
  override IsSKUAvailable(): boolean {
    return false;
  }

  override CheckHidden() {
    const isConnected = CUser.GetActiveSocialCredentials().includes(engine.User.eKezSocialLoginType.eLumbrix);
    this.isHidden = isConnected || LUMBRIX_PLATFORMS.includes(CCommon.Get().GetWebPlatformId());
  }
}

/** A coupon for the store: for one item, or for coins. */
export class JEnvelopeCoupon extends TimedEnvelope {
  private get skuId(): number {
    const skuId = this.m_desc.body?.skuId;
    return typeof skuId === "number" ? skuId : -1;
  }

  override GetSKUList(): number[] | null {
    return this.IsSKUAvailable() ? [this.skuId] : null;
  }

  override IsSKUAvailable(): boolean {
    return this.skuId !== -1;
  }

  override get message(): string {
    return "";
  }

  override CheckHidden() {
    this.whileLoaded(() => {
      this.isHidden = this.IsSKUAvailable() && !isSupported(this.skuId, DelegateItemType.COUPON, this.m_desc);
    });
  }

  override SendDeleteRequest(): JPromise {
    return this.send(new DeleteCouponRequest(this), () => undefined);
  }
}

const classes: Record<number, new (description: EnvelopeRecord) => JEnvelope> = {
  [InboxItemType.GIFT]: JEnvelopeGift,
  [InboxItemType.MESSAGE]: JEnvelopeMessage,
  [InboxItemType.DEEPLINK]: JEnvelopeDeeplink,
  [InboxItemType.SNEAK_PEEK]: JEnvelopeSneakPeek,
  [InboxItemType.FB_GIFT]: JEnvelopeFBGift,
  [InboxItemType.FB_REQUEST]: JEnvelopeFBRequest,
  [InboxItemType.FB_CONNECT]: JEnvelopeAchievementFbConnect,
  [InboxItemType.RATE_US]: JEnvelopeAchievementRateUs,
  [InboxItemType.ENABLE_PUSH_NOTIFICATION]: JEnvelopeAchievementEnablePushes,
  [InboxItemType.STORE_COUPON]: JEnvelopeCoupon,
  [InboxItemType.LUMBRIX]: JEnvelopeAchievementLumbrix,
};

/** In the address of a request these ids would stand for something else than one envelope. */
const UNUSABLE_IDS: unknown[] = ["", ".", ".."];

/** Makes an envelope; null for one whose id can't be used, or whose kind this client doesn't know. */
export function envelopeOf(description: EnvelopeRecord): JEnvelope | null {
  if (UNUSABLE_IDS.includes(description?.envelopeId)) return null;
  const Envelope = Number.isInteger(description?.type) ? classes[description.type] : undefined;
  return Envelope ? new Envelope(description) : null;
}
