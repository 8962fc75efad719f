import type { EnvelopeRecord, GroupRecord } from "#servers/inbox";
import { StorefrontServer } from "../commerce/StorefrontServer";
import type { Host } from "../Host";

const HEAD = "Gifts";

/** An envelope that brings `amount` of an item. */
export const gift = (envelopeId: string, skuId: number, amount: number): EnvelopeRecord => ({
  envelopeId,
  type: 1,
  body: { skuList: [{ id: skuId, data: { amount } }] },
});

/** A group of gifts with a header, and with a button that collects them all. */
export function groupOfGifts(host: Host, envelopes: EnvelopeRecord[]): GroupRecord {
  host.get(StorefrontServer).packs.set(HEAD, [
    { name: "name", content: { text: "Gifts" } },
    { name: "left_icon", content: { link: "https://cdn/left.png" } },
  ]);
  return { id: "gifts", header: { assetKey: HEAD, visible: true, supportedCollectAll: true }, envelopes };
}
