import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { ShootingDelegatesRegistory } from "#Common/SkuDelegates/ShootingDelegatesRegistory";
import type { CNode } from "#CorvelFramework/CNode";
import { JPromise } from "#CorvelFramework/JPromise";
import type { Vector } from "#engine";

/** Flies claimed gems from the inbox to their balance. */
export function flyInboxGems(delegate: CNode, data: { amount: number }, start: Vector): JPromise {
  const flights = ShootingDelegatesRegistory.Get().GetDelegate(eKezBundleId.CurrencyGems);
  return flights ? flights.shooting(data, null, start) : JPromise.resolve(delegate);
}
