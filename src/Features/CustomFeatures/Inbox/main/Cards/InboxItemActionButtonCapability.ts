import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { LooksOwner } from "#Features/CustomFeatures/Inbox/main/Cards/buttonLooks";
import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import { Event } from "#Features/CustomFeatures/Inbox/main/Event";

/** The button that does what the card is there for. */
export class InboxItemActionButtonCapability extends InboxItemCapability implements LooksOwner {
  /** Raised with each press. */
  readonly OnAction = new Event();

  OnNormal(player: CAEPlayer | null) {
    player?.SetLoopPointByName("normal", true);
  }

  OnHover(player: CAEPlayer | null) {
    player?.SetLoopPointByName("hover", true);
  }

  OnPressed(player: CAEPlayer | null) {
    player?.SetLoopPointByName("pressed", true);
  }

  override Delete() {
    this.OnAction.Clean();
  }
}
