import { CSprite } from "#CorvelFramework/CSprite";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { engine } from "#engine";

// The places of the cards that a pack reveals. Rarities name art; a card of unknown rarity keeps what is there.

/** Shows the art of one rarity among that of all. */
export function showRarity(layer: AELayer | null, rarity?: string) {
  const variants = layer && rarity !== undefined ? AELayerSource.GetAECompitem(layer)?.GetList() : null;
  for (const variant of variants ?? []) variant.SetActive(variant.GetKeyName() === rarity);
}

export function showPicture(slot: AELayer, path: string) {
  const holder = slot.FirstLayer("card_holder");
  holder?.ChangeSource(new CSprite(path).SetSize(holder.GetSize()), engine.ETtype.ET_Sprite);
}

/** Each rarity has particles of its own. */
export function deleteParticles(slot: AELayer, rarity?: string) {
  if (rarity !== undefined) slot.FirstLayer(rarity)?.FirstLayer("pyro_")?.Delete();
}
