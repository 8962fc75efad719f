import { InboxItemEnvelopeTextsCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeTextsCapability";

export class InboxItemGiftTextsCapability extends InboxItemEnvelopeTextsCapability {
  override GetMessageText(message: unknown): string {
    return typeof message === "string" && message ? message : "Enjoy your Reward!";
  }
}
