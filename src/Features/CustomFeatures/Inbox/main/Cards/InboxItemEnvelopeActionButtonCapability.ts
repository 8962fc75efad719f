import type { CRequest } from "#Common/Requests/CRequest";
import { showLooks } from "#Features/CustomFeatures/Inbox/main/Cards/buttonLooks";
import { CardFlow } from "#Features/CustomFeatures/Inbox/main/Cards/CardFlow";
import { showArt, showInboxArt, showOwnPicture } from "#Features/CustomFeatures/Inbox/main/Cards/cardPictures";
import { InboxItemActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemActionButtonCapability";
import type { InboxError } from "#Features/CustomFeatures/Inbox/main/InboxEventErrorType";
import { InboxTracking } from "#Features/CustomFeatures/Inbox/main/InboxTracking";

/** The button of a card of the inbox service. Each kind says how it looks and what a press does. */
export class InboxItemEnvelopeActionButtonCapability extends InboxItemActionButtonCapability {
  protected readonly flow = new CardFlow(this.item);

  /** The whole path of the art. */
  GetButtonPath(): string {
    return "";
  }

  OnActionButtonClick() {
    this.OnAction.Invoke();
  }

  override Init(): boolean {
    const place = this.resource?.FirstLayer("ph_button");
    if (!place) return false;
    const frame = showInboxArt(place, "InboxItem/button_envelope.xae");
    const button = frame.FirstButton("btn_zone");
    if (button) {
      button.EnableScrollingThroughButton(true);
      showLooks(button, this, frame);
      button.SetOnPressHandler(button, () => this.OnActionButtonClick());
    }
    const face = frame.FirstLayer("ph_button");
    if (!face) return false;
    // The buttons of a group look alike.
    if (!this.item.group && showOwnPicture(face, this.envelope.button, this.envelope)) {
      this.resource!.FirstLayer("container")?.DboxAlignment();
    } else showArt(face, this.GetButtonPath());
    return true;
  }

  protected report(error: InboxError, more: object = {}) {
    InboxTracking.SendError(error, { envelope: this.envelope.data, ...more });
  }

  protected reportRequest(error: InboxError, request: CRequest) {
    const details = { envelope: this.envelope.data, response: request.GetResponse() };
    InboxTracking.SendRequestError(error, details, request);
  }
}
