import type { CNode } from "#CorvelFramework/CNode";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { engine } from "#engine";
import type { OfferRecord } from "#servers/offers";

/** The engine's list of the player's active offers. The engine builds its own promotions from these. */
export class KezActiveOffersCache {
  static RefreshCache(obj: CNode, func: () => void) {
    engine.JsKezActiveOffersCache_RefreshCache(handleOf(obj), func);
  }

  static GetOffer(triggerId: number): OfferRecord | undefined {
    return readJson(engine.JsKezActiveOffersCache_GetOffer(triggerId)) ?? undefined;
  }
}
