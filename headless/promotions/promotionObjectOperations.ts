import type { PromotionObjectOperations } from "#engine/promotionObjects";
import type { EngineNode } from "../scene/EngineNode";
import type { EngineObject } from "../scene/EngineObject";
import type { World } from "../World";
import { EngineLabel } from "../widgets/EngineLabel";
import { countDown } from "./countDown";
import { MarketingArea } from "./MarketingArea";
import { OfferWidgets } from "./OfferWidgets";
import { PromotionPopup, VideoPopup } from "./promotionPopups";

export function promotionObjectOperations(world: World): PromotionObjectOperations {
  return {
    JsMarketingArea: (path, trigger, popup) => {
      const area = new MarketingArea(world);
      area.triggerId = trigger ?? 0;
      area.popup = popup as MarketingArea["popup"];
      area.load(path);
      return area;
    },
    JsMarketingArea_GetCopy: (area: MarketingArea) => area.copy(),
    JsMarketingArea_Init: (area: MarketingArea, text) => area.init(JSON.parse(text)),
    JsMarketingArea_GetOfferInfo: (area: MarketingArea, index) => {
      const info = index === undefined ? area.offerInfo : area.offerInfo[index];
      return area.offers.length && info ? JSON.stringify(info) : "";
    },
    JsMarketingArea_GetBaseOfferInfo: (area: MarketingArea) => JSON.stringify(area.offerInfo[0] ?? null),
    JsMarketingArea_GetResource: (area: MarketingArea) => area.art,
    JsMarketingArea_FindValueReplacer: (area: MarketingArea, label: EngineLabel, mark, value) =>
      area.replaceValue(label, mark, value),
    JsMarketingArea_HasValueReplacer: (_area, label: EngineLabel, mark) => label.text.includes(mark),
    JsMarketingArea_GetTriggerId: (area: MarketingArea) => area.triggerId,
    JsMarketingArea_SetTriggerId: (area: MarketingArea, id) => {
      area.triggerId = id;
    },
    JsMarketingArea_AddCloseButton: (area: MarketingArea, addIsNotExist) => area.addCloseButton(addIsNotExist),
    JsMarketingArea_AddTimerValueToLabelWithCloseHandler: (
      area: MarketingArea,
      label: EngineLabel,
      seconds,
      isClosing,
    ) => countDown(label, seconds, () => isClosing && !area.isDying && area.close()),

    JsPopUpPromo: (text, path, isAvailable, defaultPath) => {
      const popup = new PromotionPopup(world);
      popup.build(JSON.parse(text), isAvailable ? path : defaultPath);
      return popup;
    },
    JsPopUpPromo_OnClose: (popup: PromotionPopup) => popup.close(),
    JsPopUpPromo_ChangePopUpGeometry: (popup: PromotionPopup, scale, offset) => popup.geometry(scale, offset),

    JsPromoTimer: (placeholder: EngineNode, seconds) => {
      const label = new EngineLabel(world);
      placeholder.addChild(label);
      countDown(label, seconds);
      return label;
    },

    JsTlpoWidgetController_GetWidget: (offerId) => world.get(OfferWidgets).of(offerId),

    JsVideoPromo: (url) => Object.assign(new VideoPopup(world), { url }),
    JsVideoPromo_SetOnVideoFailedPlayHandler: (popup: VideoPopup, listener: EngineObject, handler) =>
      popup.onFailed.add(listener, handler),
  };
}
