/*
 * Checks the card factory together with the real tables of cards and delegates, not with mocks.
 * Both tests share one message envelope. The first looks at what the factory has registered by the
 * time `Get` returns, the second at what is left of it once the modules are loaded anew.
 */
import { expect, it, vi } from "vitest";
import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { InboxItemsFactory } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemsFactory";
import { envelopeOf } from "#Features/CustomFeatures/Inbox/main/Envelopes/envelopeKinds";
import { InboxItemType } from "#Features/CustomFeatures/Inbox/main/InboxConstants";

const message = envelopeOf({ envelopeId: "a", type: InboxItemType.MESSAGE })!;

it("delivers static rewards in offers only, and has a card for each kind of envelope", () => {
  // Has to come before the lookup of the delegate: the constructor of the factory is what
  // registers it.
  const factory = InboxItemsFactory.Get();
  const delegate = InboxSkuDelegatesRegistry.Get().GetDelegate(eKezBundleId.StaticReward3)!;
  expect(["OFFER", "GIFT"].map((type) => delegate.Supports(type))).toEqual([true, false]);
  expect(Object.values(InboxItemType).every((kind) => factory.HasItemCtor(kind))).toBe(true);
  // A type without a registered card gives null, not an error.
  expect(factory._CreateItem(12, message)).toBe(null);
});

it("makes the cards of the latest code after a reload", async () => {
  const before = InboxItemsFactory.Get();
  // Empties the module cache, so the imports below run the code again and bring new classes. The
  // card classes are imported after it too, as `toBeInstanceOf` would fail with a class from
  // before.
  vi.resetModules();
  const { InboxItemsFactory: Reloaded } = await import("#Features/CustomFeatures/Inbox/main/Cards/InboxItemsFactory");
  const { InboxItemMessage } = await import("#Features/CustomFeatures/Inbox/main/Cards/envelopeCards");
  const { InboxItemLockCapability } = await import("#Features/CustomFeatures/Inbox/main/Cards/InboxItemLockCapability");
  const factory = Reloaded.Get();
  expect(factory).toBe(before);
  const card = factory.CreateInboxItemByEnvelope(message)!;
  expect(card).toBeInstanceOf(InboxItemMessage);
  expect(card.getCapability(InboxItemLockCapability)).not.toBe(null);
});
