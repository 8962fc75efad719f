import { SendYwtError } from "#Common/Requests/ReportEvents";
import { CNode } from "#CorvelFramework/CNode";
import { CFile } from "#CorvelFramework/File/CFile";
import { engine } from "#engine";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";
import { InboxItemType, InboxNotificationPriority } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { EnvelopeNotification } from "#Features/CustomFeatures/Inbox/main/Provider/EnvelopeNotification";
import type { InboxItemsProvider } from "#Features/CustomFeatures/Inbox/main/Provider/InboxItemsProvider";
import { CLobby } from "#Lobby/CLobby";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";

const IMAGE_ERROR = 1381;

/** Has the top panel show notices of new mail: one at a time, the most important one, and each only once. */
export class InboxNotifications extends CNode {
  /** The notice to show next, once its pictures are there and nothing is in the way, such as the open inbox. */
  m_notification: EnvelopeNotification | null = null;
  readonly m_showedNotifications = new Set<string>();

  constructor(private readonly m_itemsProvider: InboxItemsProvider) {
    super();
    const { OnDownloadOk, OnDownloadFailed } = m_itemsProvider.assetsManager;
    OnDownloadOk.AddEventListener(this, (path) => this.OnDownloadOk(path));
    OnDownloadFailed.AddEventListener(this, (path) => this.OnDownloadFailed(path));
  }

  /** Reads the notice of a new envelope, if it has one, and has it shown unless a more important one waits. */
  CheckNotification(envelope: JEnvelope) {
    const { notification } = envelope.data;
    if (!notification || envelope.isHidden) return;
    const notice = new EnvelopeNotification(envelope, notification);
    envelope.notification = notice;
    const isGift = envelope.type === InboxItemType.OFFER || envelope.type === InboxItemType.GIFT;
    const { message, offer } = InboxNotificationPriority;
    this.EnvelopeNotifyPriority(notice, isGift ? offer : message);
  }

  /** Makes this the notice to show next, unless the one that waits already is more important. */
  EnvelopeNotifyPriority(notification: EnvelopeNotification, priority?: number) {
    const pending = this.m_notification;
    if (pending && pending.priority > (priority ?? notification.priority)) return;
    this.m_notification = notification;
    if (priority !== undefined) notification.priority = priority;
  }

  CheckShow() {
    if (this.m_notification && !this.m_itemsProvider.m_inboxOpened) this.Check(this.m_notification);
  }

  private Check(notice: EnvelopeNotification) {
    const envelope = this.m_itemsProvider.GetEnvelope(notice.envelopeId);
    const isOver = !envelope || envelope.isClaimed;
    if (isOver || (notice.IsDownloaded() && this.m_showedNotifications.has(notice.envelopeId))) {
      this.m_notification = null;
      return;
    }
    const isChoosingGame = CLobby.Get()?.GetIconsPanel()?.GetFreeSpinsChooseModeEnable();
    const panel = CTopPanel.Get();
    if (!notice.IsDownloaded() || isChoosingGame || !panel) return;

    const picture = (name: string) => (new CFile(notice.pathOf(name)).IsExist() ? notice.pathOf(name) : name);
    panel.ShowMailAnimation({
      leftIcon: picture(notice.leftIcon),
      background: picture(notice.background),
      message: (notice.message || "NEW MAIL FROM KIV!").toUpperCase(),
    });
    this.m_showedNotifications.add(notice.envelopeId);
    this.m_notification = null;
  }

  OnDownloadOk(_path: string) {
    if (this.m_notification?.IsDownloaded()) this.CheckShow();
  }

  /** Lets the notice that waits be shown without a picture that can't be downloaded. */
  OnDownloadFailed(path: string) {
    const notice = this.m_notification;
    if (!notice) return;
    for (const picture of ["background", "leftIcon"] as const) {
      if (!notice[picture] || notice.pathOf(notice[picture]) !== path) continue;
      const message = `Dynamic inbox notifications download error image [${path}]`;
      SendYwtError(IMAGE_ERROR, message, engine.eErrorSeverity.eErrS_error);
      notice[picture] = "";
    }
  }
}
