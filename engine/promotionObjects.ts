import type { Handle, Vector } from "./values";

/** The promotions that the engine draws and sells by itself. */
export interface PromotionObjectOperations {
  JsMarketingArea(resourcePath: string, promoTrigger: number | null, popup: unknown, isKezPromo: boolean): Handle;
  JsMarketingArea_GetCopy(area: Handle): Handle;
  /** Takes the list of offers as JSON text. */
  JsMarketingArea_Init(area: Handle, offersText: string): void;
  /** Returns an offer, or without `index` all, as JSON text; "" if there is none. "kez_description" is the option. */
  JsMarketingArea_GetOfferInfo(area: Handle, index?: number): string;
  JsMarketingArea_GetBaseOfferInfo(area: Handle): string;
  /** Returns the composition player of the area's art. */
  JsMarketingArea_GetResource(area: Handle): Handle;
  JsMarketingArea_FindValueReplacer(area: Handle, label: Handle, replacer: string, valueText: string): unknown;
  JsMarketingArea_HasValueReplacer(area: Handle, label: Handle, replacer: string): boolean;
  JsMarketingArea_GetTriggerId(area: Handle): number;
  JsMarketingArea_SetTriggerId(area: Handle, id: number): void;
  JsMarketingArea_AddCloseButton(area: Handle, addIsNotExist: boolean): void;
  JsMarketingArea_AddTimerValueToLabelWithCloseHandler(
    area: Handle,
    label: Handle,
    timeValue: number,
    isAddCloseTimer: boolean,
  ): void;

  /** Takes the promotion with its offers as JSON text. */
  JsPopUpPromo(promoText: string, resourcePath: string, isResourcesAvailable: boolean, defaultPath: string): Handle;
  JsPopUpPromo_OnClose(popup: Handle): void;
  JsPopUpPromo_ChangePopUpGeometry(popup: Handle, scale: Vector, offset: Vector): [number, number, number, number];

  JsPromoTimer(placeholder: Handle, countdownTimer: number): Handle;

  /** Returns the widget of a time-limited offer, if there is one on the screen. */
  JsTlpoWidgetController_GetWidget(offerId: string): Handle | null;

  JsVideoPromo(url: string): Handle;
  JsVideoPromo_SetOnVideoFailedPlayHandler(popup: Handle, listener: Handle, handler: () => void): void;
}
