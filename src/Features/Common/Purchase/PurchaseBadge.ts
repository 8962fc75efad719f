import type { BoughtOption } from "#Common/Purchases/rewardRecords";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";

/** The class of a badge also says whether a bought option earns it. */
export interface PurchaseBadgeClass {
  isActive(offer: BoughtOption): boolean;
  new (folder: string): PurchaseBadge;
}

/** A benefit that a purchase earned besides its rewards. */
export abstract class PurchaseBadge {
  resource?: CAEPlayer;

  /** `folder` holds the art of the popup that shows the badge. */
  constructor(readonly folder: string) {}

  abstract get path(): string;
  abstract get labelName(): string;
  /** Null leaves the label as the art has it. */
  abstract getText(offer: BoughtOption): string | null;

  init(placeholder: AELayer | null, offer: BoughtOption) {
    if (!placeholder) return;
    this.resource = new CAEPlayer(this.path);
    placeholder.ChangeSource(this.resource, engine.ETtype.ET_AEPlayer);
    const text = this.getText(offer);
    if (text !== null) this.resource.FirstFontLabel(this.labelName)?.SetText(text);
  }
}
