import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { InboxItem } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItem";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";

/**
 * One thing that a card shows or does: its texts, its button, its timer. A card is the list of its capabilities, which
 * find each other through `getCapability` of the card.
 */
export class InboxItemCapability {
  constructor(readonly item: InboxItem) {}

  /** Null until the card has its art. */
  get resource(): CAEPlayer | null {
    return this.item.resource;
  }

  get envelope(): JEnvelope {
    return this.item.envelope;
  }

  /** Called when the card gets its place in the list. A card in a group has no art yet. */
  LazyInit(): boolean {
    return true;
  }

  /** Called when the card is seen for the first time. False says that the capability does not work on this card. */
  Init(): boolean {
    return true;
  }

  /** Called when the card comes into view, also right after `Init`. */
  OnShow() {}

  OnHide() {}

  /** Called when the card is deleted. Drop the listeners of your own events here. */
  Delete() {}
}
