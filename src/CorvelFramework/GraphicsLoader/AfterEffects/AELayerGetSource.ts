/*
 * Gives typed access to what a layer shows. Each function hands the layer's handle to its own
 * engine call, which answers for one kind of source, and `wrap` puts the class named beside it
 * around the result. Call and class therefore have to change together. Nothing is kept here
 * between calls, so a getter can turn null once the layer's source is swapped or moved away.
 */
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
import { handleOf, wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";

/** Each function returns the source of a layer, or null if that is of another kind. */
export const AELayerSource = {
  // Not a catch-all: a label, button or player gives null here, even where its class has sprite
  // methods.
  GetSprite(layer: AELayer): CSprite | null {
    return wrap(CSprite, engine.JsAELayerGetSprite(handleOf(layer)));
  },
  GetAEPlayer(layer: AELayer): CAEPlayer | null {
    return wrap(CAEPlayer, engine.JsAELayerGetAEPlayer(handleOf(layer)));
  },
  // The result is a layer again, so these same functions can be asked about its own source.
  GetAELayer(layer: AELayer): AELayer | null {
    return wrap(AELayer, engine.JsAELayerGetAELayer(handleOf(layer)));
  },
  GetButton(layer: AELayer): CButton | null {
    return wrap(CButton, engine.JsAELayerGetButton(handleOf(layer)));
  },
  GetPyro(layer: AELayer): CPyro | null {
    return wrap(CPyro, engine.JsAELayerGetPyro(handleOf(layer)));
  },
  GetSmoothNumChangeLabel(layer: AELayer): CSmoothNumChangeLabel | null {
    return wrap(CSmoothNumChangeLabel, engine.JsAELayerGetSmoothNumChangeLabel(handleOf(layer)));
  },
  GetBMFontLabel(layer: AELayer): CBMFontLabel | null {
    return wrap(CBMFontLabel, engine.JsAELayerGetBMFontLabel(handleOf(layer)));
  },
  // A composition nested as a plain layer answers here, and not to `GetAEPlayer`.
  GetAECompitem(layer: AELayer): AECompitem | null {
    return wrap(AECompitem, engine.JsAELayer_GetAECompitem(handleOf(layer)));
  },
  GetAECompitemScrollBar(layer: AELayer): AECompitemScrollBar | null {
    return wrap(AECompitemScrollBar, engine.JsAELayer_GetAECompitemScrollBar(handleOf(layer)));
  },
  GetAECompScrolling(layer: AELayer): AECompScrolling | null {
    return wrap(AECompScrolling, engine.JsAELayer_GetAECompScrolling(handleOf(layer)));
  },
};
