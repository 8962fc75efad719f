import { PromoDeeplinkComponent } from "#Common/Promo/Components/PromoDeeplinkComponent";
import { MacrosHelper } from "#Common/Utils/MacrosHelper";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { InAppData } from "#Promos/InAppData";

/** The links of an in-app message: all of them lead where the message says, whatever the art says. */
export class PromoInAppDeeplinkComponent extends PromoDeeplinkComponent {
  constructor(
    resource: CAEPlayer,
    readonly data: InAppData,
  ) {
    super(resource, data?.triggerId);
  }

  override onLinkButtonPress(layer: AELayer) {
    if (this.data) this.processInAppPopupData();
    else super.onLinkButtonPress(layer);
  }

  processInAppPopupData() {
    const { actionName, action, description } = this.data;
    const dt = this.#argumentsOf(actionName);
    if (action === "info_screen") dt.index = this.#customText;
    this.deeplinkData = { ac: actionName || "OK", dt, inApp: description };
    this.processPopupData();
  }

  /** The `customData` of the message as a text, which is empty if there is none. */
  get #customText(): string {
    return String(this.data.customData ?? "");
  }

  #argumentsOf(actionName: string): Record<string, unknown> {
    const { id, customData, offerId } = this.data;
    switch (actionName) {
      case "slot_game":
      case "show_slot_in_lobby":
        return { gi: Number(customData) };
      case "open_internal_link":
      case "url":
        return { lnk: MacrosHelper.ProcessCommonPlaceholders(this.#customText) };
      case "landing_url":
        return { lnk: this.#customText };
      case "vip_chat":
        return { popup_id: Number(id) };
      case "widget_holder_tlpo":
        return { offerId: Number(offerId) };
      default:
        return {};
    }
  }
}
