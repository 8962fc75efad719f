import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";

/** A message brings nothing: it takes the place of the reward. */
export class InboxItemMessageMiddleIconCapability extends InboxItemCapability {
  override Init(): boolean {
    const place = this.resource?.FirstLayer("ph_reward");
    place?.Delete();
    return Boolean(place);
  }
}
