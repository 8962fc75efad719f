import { CCommon } from "#Common/CGameCommon";
import {
  DISCLAIMER_BUTTON_LAYER,
  DISCLAIMER_LAYER,
  DISCLAIMER_URL_KEY,
  SUPPORT_VARIATION,
} from "#Common/Promo/BuyAll/PromoBuyAllConstants";
import { ClientConfigManagerV2 } from "#Common/Utils/ClientConfigManagerV2";
import { CDirector } from "#CorvelFramework/CDirector";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";

/** Lets the information button of a promotion lead to the disclaimer that the servers name, or else to the terms. */
export function initDisclaimerLink(resource: CAEPlayer) {
  const layer = resource.FirstLayer(DISCLAIMER_LAYER)?.FirstLayer(DISCLAIMER_BUTTON_LAYER);
  const button = layer && AELayerSource.GetButton(layer);
  button?.SetOnPressHandler(resource, openDisclaimer);
}

function openDisclaimer() {
  const url = ClientConfigManagerV2.GetVariationData(SUPPORT_VARIATION)?.[DISCLAIMER_URL_KEY];
  if (url) CDirector.OpenURL(String(url));
  else CCommon.Get().openTermsCondition();
}
