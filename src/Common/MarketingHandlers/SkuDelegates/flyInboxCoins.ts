import { ShootingParams } from "#Common/CoinShooting/ShootingParams";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { ShootingDelegatesRegistory } from "#Common/SkuDelegates/ShootingDelegatesRegistory";
import type { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";
import type { Vector } from "#engine";
import { ShootingMetaItemParams } from "#Features/Common/Shooting/ShootingMetaItemParams";

/** How coins fly out of the inbox. */
export function inboxCoinsFlight(): ShootingParams {
  return Object.assign(new ShootingParams(), {
    resourcePath: "Data/Graphics/Particles/coins_shooting_custom/",
    duration: 1.5,
    addSoundOnPlay: true,
    coinInterval: 0.1,
    curveFactor: -0.25,
  });
}

/**
 * Flies claimed coins from the inbox to the balance. The promise settles when they are credited. Servers may send
 * `amount` as a text.
 */
export function flyInboxCoins(delegate: CNode, amount: number, start: Vector): JPromise {
  const flights = ShootingDelegatesRegistory.Get().GetDelegate(eKezBundleId.Coins);
  if (!flights) return JPromise.resolve(delegate);
  const params = new ShootingMetaItemParams();
  params.shootingParams = inboxCoinsFlight();
  return flights.shooting({ amount: Number(amount) }, params, start);
}
