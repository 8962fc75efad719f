import type { OfferRecord } from "#Common/OfferService/OfferData";
import type { CNode } from "#CorvelFramework/CNode";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";

/** The player's active offers as the engine knows them; its own promotions are built from these. */
export class KezActiveOffersCache {
  static RefreshCache(obj: CNode, func: () => void) {
    engine.JsKezActiveOffersCache_RefreshCache(handleOf(obj), func);
  }

  static GetOffer(triggerId: number): OfferRecord | undefined {
    return readJson(engine.JsKezActiveOffersCache_GetOffer(triggerId)) ?? undefined;
  }
}
