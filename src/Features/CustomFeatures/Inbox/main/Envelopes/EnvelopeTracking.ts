import { CCommon } from "#Common/CGameCommon";
import { ReportCustomEvent } from "#Common/Requests/ReportEvents";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";
import { EnvelopeState, InboxItemType } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import type { EnvelopeRecord } from "#servers/inbox";

const stateNames: Record<number, string> = {
  [EnvelopeState.eReceived]: "RECEIVED",
  [EnvelopeState.eImpression]: "IMPRESSION",
  [EnvelopeState.eClaimed]: "CLAIMED",
  [EnvelopeState.eDeleted]: "DELETED",
  [EnvelopeState.eInitialized]: "INITIALIZED",
  [EnvelopeState.eInitFailed]: "INIT_FAILED",
  [EnvelopeState.eFailedToClaim]: "CLAIM_FAILED",
  [EnvelopeState.eFailedToDelete]: "DELETE_FAILED",
};

const kindNames: Record<number, string> = {
  [InboxItemType.GIFT]: "GIFT",
  [InboxItemType.MESSAGE]: "MESSAGE",
  [InboxItemType.DEEPLINK]: "DEEPLINK",
  [InboxItemType.SNEAK_PEEK]: "SNEAK_PEEK",
  [InboxItemType.FB_REQUEST]: "FACEBOOK_REQUEST",
  [InboxItemType.FB_CONNECT]: "FB_CONNECT_ACHIEVEMENT",
  [InboxItemType.RATE_US]: "RATE_US_ACHIEVEMENT",
  [InboxItemType.ENABLE_PUSH_NOTIFICATION]: "ENABLE_PUSH_NOTIFICATION_ACHIEVEMENT",
};

/** The kinds whose whole description is reported. */
const kindsWithBody: number[] = [InboxItemType.GIFT, InboxItemType.SNEAK_PEEK, InboxItemType.FB_REQUEST];

/** A report on an envelope, with its data at the moment when the report is made. */
export class EnvelopeTracking {
  readonly m_type: number;
  m_body = "";
  envelope_id = "";
  state = "RECEIVED";
  event_ts: number | undefined;
  expires_at: number | undefined;
  auto_claim = false;
  message = "";
  retention_message = "";
  notification_message = "";
  notification_background_url = "";
  notification_left_icon_url = "";
  expiration_label = "";
  assets: Record<"background" | "button" | "icon" | "middleIcon", string> | null = null;
  isFBGift = false;
  /** False for an envelope without a description: it isn't reported. */
  m_needTracking = true;

  constructor(readonly m_envelope: JEnvelope) {
    this.m_type = m_envelope.type;
    m_envelope.whileLoaded(() => {
      if (m_envelope.data) this.ReadData(m_envelope);
      else this.m_needTracking = false;
    });
  }

  ReadData(envelope: JEnvelope) {
    const data: EnvelopeRecord = envelope.data;
    const { notification, assets } = data;
    if (kindsWithBody.includes(this.m_type)) this.m_body = JSON.stringify(data);
    this.envelope_id = envelope.GetId();
    this.state = stateNames[envelope.state] ?? this.state;
    this.event_ts = data.createdAt;
    this.expires_at = envelope.GetExiresAt();
    this.auto_claim = data.autoClaim === true;
    this.message = GetStringOrDefault(data, "message");
    this.retention_message = GetStringOrDefault(data, "retentionMessage");
    this.notification_message = GetStringOrDefault(notification, "message");
    this.notification_background_url = GetStringOrDefault(notification, "backgroundURL");
    this.notification_left_icon_url = GetStringOrDefault(notification, "leftIconURL");
    this.expiration_label = GetStringOrDefault(data, "expirationLabel");
    this.assets = {
      background: GetStringOrDefault(assets, "backgroundURL"),
      button: GetStringOrDefault(assets, "buttonURL"),
      icon: GetStringOrDefault(assets, "leftIconURL"),
      middleIcon: GetStringOrDefault(assets, "middleIconURL"),
    };
    this.isFBGift = data.isFBKEZGift === true;
  }

  FillJson(outVal: Record<string, unknown>) {
    Object.assign(outVal, {
      state: this.state,
      envelope_id: this.envelope_id,
      event_ts: this.event_ts,
      expires_at: this.expires_at,
      auto_claim: this.auto_claim,
      message: this.message,
      retention_message: this.retention_message,
      notification_message: this.notification_message,
      notification_background_url: this.notification_background_url,
      notification_left_icon_url: this.notification_left_icon_url,
      expiration_label: this.expiration_label,
      assets: JSON.stringify(this.assets),
      ...(kindsWithBody.includes(this.m_type) && { body: this.m_body }),
      user_market_type: CCommon.Get().GetMarketingTypeKez(),
      envelope_type: this.kindName,
    });
  }

  TrackEnvelope() {
    if (!this.m_needTracking) return;
    const record = {};
    this.FillJson(record);
    ReportCustomEvent("kez-inbox-envelope", record);
  }

  private get kindName(): string {
    if (this.m_type === InboxItemType.GIFT && this.isFBGift) return "FACEBOOK_GIFT";
    return kindNames[this.m_type] ?? "unknown";
  }
}

/** Returns the entry of a record that the servers sent, whatever its type, or the default where there is none. */
export function GetStringOrDefault(record: any, key: string, defaultValue: unknown = ""): any {
  return record && Object.hasOwn(record, key) ? record[key] : defaultValue;
}

/** Sets the state of the envelope, one of `EnvelopeState`, and reports the envelope. */
export function TrackEnvelope(envelope: JEnvelope, state: number) {
  envelope.state = state;
  new EnvelopeTracking(envelope).TrackEnvelope();
}
