/*
 * Writes the text of an offer card: the offer's own message with its macros filled in, or else a
 * greeting by first name. A missing layer is reported, but doesn't fail the setup. The box is
 * aligned last, once the label has its final text.
 */
import { CUser } from "#Common/CUser";
import { MacrosHelper } from "#Common/Utils/MacrosHelper";
import { InboxItemOfferCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/InboxItemOfferCapability";
import { supportedMacroses } from "#Features/CustomFeatures/Inbox/main/supportedMacroses";

/** The message of an offer, or a greeting. */
export class InboxItemOfferMessageCapability extends InboxItemOfferCapability {
  override Init(): boolean {
    const name = "description";
    const box = this.resource?.FirstLayer(name);
    const label = this.resource?.FirstFontLabel("desc");
    if (!box || !label) {
      this.report("OFFER_MESSAGE_CANT_FIND_LAYER", { name });
      return true;
    }
    label.FitWithText(label.GetSize());
    const { message } = this.envelope;
    label.SetText(message ? this.fillMacros(message) : this.greeting);
    box.DboxAlignment();
    return true;
  }

  /** Leaves out the characters that the font of the card doesn't have. */
  ValidateText(text: unknown): string {
    // Keeps the characters with codes below 127, so "Zoë" becomes "Zo". Anything but a string,
    // such as a missing name, gives an empty text.
    return typeof text === "string" ? [...text].filter((character) => character.charCodeAt(0) < 127).join("") : "";
  }

  /**
   * Only the macros that occur in the message get their `before` and `after` calls, around the one
   * replacement and with the same option. The offer must have an option here.
   */
  private fillMacros(message: string): string {
    const option = this.envelope.option!;
    const used = Object.keys(supportedMacroses).filter((macro) => message.includes(macro));
    for (const macro of used) supportedMacroses[macro]!.before(option);
    const text = MacrosHelper.ProcessKezOfferPlaceholders(message, option);
    for (const macro of used) supportedMacroses[macro]!.after(option);
    return text;
  }

  private get greeting(): string {
    const name = this.ValidateText(CUser.Get().GetFacebookFirstName());
    // The space belongs to the name, so an empty name gives "Hi, we found" and "Ann" gives "Hi
    // Ann, we found".
    return `Hi${name && ` ${name}`}, we found a perfect deal for you!`;
  }
}
