import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { play } from "#CorvelFramework/GraphicsLoader/play";

/** Plays the headline that goes with the reward on the first line, where the art has one. */
export class PurchaseSuccessfulHeader {
  readonly headers = new Map<number, string>([
    [eKezBundleId.Coins, "ae_coins"],
    [eKezBundleId.CurrencyGems, "ae_gems"],
  ]);

  constructor(
    readonly skuId: number,
    readonly resource: CAEPlayer,
  ) {}

  init() {
    const name = this.headers.get(this.skuId);
    if (name) play(this.resource.FirstAEPlayer(name), "show");
  }
}
