/*
 * Looks up the multiplier for the player's boosted status level and fills the tooltip with it
 * once, on construction, so a later change of level does not reach an existing tooltip.
 */
import { CVyq } from "#Common/CVyq";
import type { CNode } from "#CorvelFramework/CNode";
import { VyqPromosWrapper } from "#Features/Common/VyqPromosWrapper";
import { VyqTooltip } from "#Features/Common/VyqTooltip";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";

/** Says by how much the player's status multiplies the coins of offers. */
export class InboxVyqTooltip extends VyqTooltip {
  constructor(placeholder: CNode | null) {
    super(placeholder, Inbox.ToAbsolutePath("MainScreen/tooltip_status.xae"), new VyqPromosWrapper(true, true));
    this.fill(this.multiplier);
  }

  Show() {
    this.show();
  }

  Hide() {
    if (this.resource) this.hide();
  }

  IsShown(): boolean {
    return this.isShown;
  }

  get multiplier(): number {
    const { values } = CVyq.GetConfigOfferMultipliers() ?? {};
    // Boosts are added to the level: level 1 with a boost of 2 looks for tierId 3.
    const level = CVyq.GetStatusLevel() + CVyq.GetStatusBoostFactorSum();
    const isMine = (entry: { tierId: number; value: unknown }) =>
      entry?.tierId === level && typeof entry.value === "number";
    // No list, no match or a value of 0 gives 1.
    return (Array.isArray(values) && values.find(isMine)?.value) || 1;
  }
}
