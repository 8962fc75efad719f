import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";

/** Makes room for the text: a message brings no reward. */
export class InboxItemMessageMiddleIconCapability extends InboxItemCapability {
  override Init(): boolean {
    const place = this.resource?.FirstLayer("ph_reward");
    place?.Delete();
    return Boolean(place);
  }
}
