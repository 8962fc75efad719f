import type { CNode } from "#CorvelFramework/CNode";
import { CProxy, OwnProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";
import type { MarketingAreaCalls } from "#engine/client";

/**
 * The art of some offers. The engine fills the art with their data, and sells them by itself. Marketing handlers get
 * each area before the player sees it. Purchases raise the area's `EVENT_MARKETING_AREA_...` events.
 */
export class CMarketingArea extends CSprite implements MarketingAreaCalls {
  /** `resourcePath` is the art, or the proxy of an existing area: then the engine doesn't call the new object. */
  constructor(
    resourcePath: string | CProxy,
    promoTrigger: number | null = null,
    popup: CNode | null = null,
    isKezPromo = false,
  ) {
    super(
      isInstance(resourcePath, CProxy)
        ? resourcePath
        : new OwnProxy(engine.JsMarketingArea(resourcePath, promoTrigger, popup, isKezPromo)),
    );
  }

  override GetCopy(): CMarketingArea {
    return new CMarketingArea(new CProxy(engine.JsMarketingArea_GetCopy(this.engineHandle)));
  }

  /** Takes the list of offers. */
  Init(offerInfo: unknown) {
    engine.JsMarketingArea_Init(this.engineHandle, JSON.stringify(offerInfo));
  }

  /** Returns the list of offers, or the offer at `index`. Each record has its option under `kez_description`. */
  GetOfferInfo(index: number | null = null): any {
    const text =
      index === null
        ? engine.JsMarketingArea_GetOfferInfo(this.engineHandle)
        : engine.JsMarketingArea_GetOfferInfo(this.engineHandle, index);
    return text ? JSON.parse(text) : null;
  }

  GetBaseOfferInfo(): any {
    return JSON.parse(engine.JsMarketingArea_GetBaseOfferInfo(this.engineHandle));
  }

  GetResource(): CAEPlayer {
    return new CAEPlayer(new CProxy(engine.JsMarketingArea_GetResource(this.engineHandle)));
  }

  FindValueReplacer(label: CNode, replacer: string, valueText: string): unknown {
    return engine.JsMarketingArea_FindValueReplacer(this.engineHandle, handleOf(label), replacer, valueText);
  }

  HasValueReplacer(label: CNode, replacer: string): boolean {
    return engine.JsMarketingArea_HasValueReplacer(this.engineHandle, handleOf(label), replacer);
  }

  GetTriggerId(): number {
    return engine.JsMarketingArea_GetTriggerId(this.engineHandle);
  }

  SetTriggerId(id: number) {
    engine.JsMarketingArea_SetTriggerId(this.engineHandle, id);
  }

  AddCloseButton(addIsNotExist = false) {
    engine.JsMarketingArea_AddCloseButton(this.engineHandle, addIsNotExist);
  }

  AddTimerValueToLabelWithCloseHandler(label: CNode, timeValue: number, isAddCloseTimer = true) {
    engine.JsMarketingArea_AddTimerValueToLabelWithCloseHandler(
      this.engineHandle,
      handleOf(label),
      timeValue,
      isAddCloseTimer,
    );
  }

  // Hooks that the engine calls

  /** The trigger under which the purchases of the area are reported. */
  GetBuyTriggerId(): number {
    return 0;
  }

  OfferWasPurchaseStart(_offerStr: string) {}
}
