/*
 * Holds what a notice of new mail shows and tells whether its pictures are on the device yet. The
 * constructor sorts out the record, so the methods can rely on each picture being a usable name or
 * an empty string.
 */
import { CFile } from "#CorvelFramework/File/CFile";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";
import { InboxNotificationPriority } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import {
  GetEnvelopeImgLocalPath,
  isPictureName,
} from "#Features/CustomFeatures/Inbox/main/Provider/GetEnvelopeImgLocalPath";
import type { NotificationRecord } from "#servers/inbox";

/** The notice of new mail that an envelope brings along. */
export class EnvelopeNotification {
  background: string;
  leftIcon: string;
  readonly message: string;
  readonly type: number;
  readonly envelopeId: string;
  /** One of `InboxNotificationPriority`. */
  priority: number = InboxNotificationPriority.message;

  constructor(
    readonly m_envelope: JEnvelope,
    { backgroundURL, leftIconURL, message }: NotificationRecord,
  ) {
    // A name that isPictureName refuses becomes empty, which the methods below read as no picture.
    this.background = isPictureName(backgroundURL) ? backgroundURL : "";
    this.leftIcon = isPictureName(leftIconURL) ? leftIconURL : "";
    this.message = typeof message === "string" ? message : "";
    this.type = m_envelope.type;
    this.envelopeId = m_envelope.GetId();
  }

  HasCustomUrls(): boolean {
    return Boolean(this.background || this.leftIcon);
  }

  IsDownloaded(): boolean {
    // Without pictures the list is empty and `every` gives true, so such a notice counts as
    // downloaded.
    const pictures = [this.background, this.leftIcon].filter(Boolean);
    return pictures.every((picture) => new CFile(this.pathOf(picture)).IsExist());
  }

  /** The path of the local file for `background` or `leftIcon`. */
  pathOf(picture: string): string {
    // The envelope is needed because a mere file name is looked up in a folder for the envelope's
    // type.
    return GetEnvelopeImgLocalPath(picture, this.m_envelope);
  }
}
