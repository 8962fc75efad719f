import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { InboxItemEnvelopeTextsCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemEnvelopeTextsCapability";

/** Messages have more room than the texts of other cards, and a box of their own for it. */
export class InboxItemMessageTextsCapability extends InboxItemEnvelopeTextsCapability {
  override GetMessageLayer(): AELayer | null {
    const usual = this.resource?.FirstLayer("msg");
    if (!usual) return null;
    usual.Delete();
    return this.messageLayer("msg_1");
  }
}
