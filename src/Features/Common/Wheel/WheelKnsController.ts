import { CCommon } from "#Common/CGameCommon";
import { CKns } from "#Common/CKns";
import type { CNode } from "#CorvelFramework/CNode";
import { JEvent } from "#CorvelFramework/JEvent";

interface RestorePayload {
  type?: number;
  subtype?: number;
  platformType?: number;
  wheelId?: string;
}

/** Reports a wheel that was left before its prize was paid. Subclasses say which notifications are for their wheel. */
export class WheelKnsController {
  /** Raised with the id of the wheel. */
  readonly onFeatureRestored: JEvent;

  constructor(readonly feature: CNode) {
    const listen = (notification: unknown) => this.onHandleKnsNotification(notification);
    CKns.Get()?.ListenForNotification(feature, listen, "WheelKnsController");
    this.onFeatureRestored = new JEvent(feature);
  }

  get featureType(): number {
    return -1;
  }

  get featureRestoreSubType(): number {
    return -1;
  }

  /** Returns whether the notification was meant for this wheel. */
  onHandleKnsNotification(data: any): boolean {
    const payload: RestorePayload | undefined = data?.message?.payload;
    if (!payload?.type || !payload.subtype) return false;
    if (payload.type !== this.featureType || payload.subtype !== this.featureRestoreSubType) return false;
    this.restore(payload);
    return true;
  }

  /** Raises `onFeatureRestored`, but only on the platform where the wheel was spun. */
  restore({ platformType, wheelId }: RestorePayload) {
    const platform = Number.parseInt(CCommon.GetPlatform().platformTypeId, 10);
    if (!platformType || platformType !== platform) return;
    if (typeof wheelId === "string" && wheelId) this.onFeatureRestored.RunEvent(wheelId);
  }
}
