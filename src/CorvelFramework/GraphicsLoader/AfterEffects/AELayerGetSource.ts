import { CSprite } from "#CorvelFramework/CSprite";
import { AECompitem } from "#CorvelFramework/GraphicsLoader/AfterEffects/AECompitem";
import { AECompitemScrollBar } from "#CorvelFramework/GraphicsLoader/AfterEffects/AECompitemScrollBar";
import { AECompScrolling } from "#CorvelFramework/GraphicsLoader/AfterEffects/AECompScrolling";
import { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { CButton } from "#CorvelFramework/GUI/CButton";
import { CSmoothNumChangeLabel } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";
import { CPyro } from "#CorvelFramework/Pyro/CPyro";
import { wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** Reaches the source of a layer; null when it is of another kind. */
export const AELayerSource = {
  GetSprite(layer: AELayer): CSprite | null {
    return wrap(CSprite, engine.JsAELayerGetSprite(layer.engineHandle));
  },
  GetAEPlayer(layer: AELayer): CAEPlayer | null {
    return wrap(CAEPlayer, engine.JsAELayerGetAEPlayer(layer.engineHandle));
  },
  GetAELayer(layer: AELayer): AELayer | null {
    return wrap(AELayer, engine.JsAELayerGetAELayer(layer.engineHandle));
  },
  GetButton(layer: AELayer): CButton | null {
    return wrap(CButton, engine.JsAELayerGetButton(layer.engineHandle));
  },
  GetPyro(layer: AELayer): CPyro | null {
    return wrap(CPyro, engine.JsAELayerGetPyro(layer.engineHandle));
  },
  GetSmoothNumChangeLabel(layer: AELayer): CSmoothNumChangeLabel | null {
    return wrap(CSmoothNumChangeLabel, engine.JsAELayerGetSmoothNumChangeLabel(layer.engineHandle));
  },
  GetBMFontLabel(layer: AELayer): CBMFontLabel | null {
    return wrap(CBMFontLabel, engine.JsAELayerGetBMFontLabel(layer.engineHandle));
  },
  GetAECompitem(layer: AELayer): AECompitem | null {
    return wrap(AECompitem, engine.JsAELayer_GetAECompitem(layer.engineHandle));
  },
  GetAECompitemScrollBar(layer: AELayer): AECompitemScrollBar | null {
    return wrap(AECompitemScrollBar, engine.JsAELayer_GetAECompitemScrollBar(layer.engineHandle));
  },
  GetAECompScrolling(layer: AELayer): AECompScrolling | null {
    return wrap(AECompScrolling, engine.JsAELayer_GetAECompScrolling(layer.engineHandle));
  },
};
