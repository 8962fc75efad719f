import { eKezBundleId } from "#Common/Purchases/eKezBundleId";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { keptInstance, statics } from "#CorvelFramework/Utils/kept";
import { type CardClass, cardKinds } from "#Features/CustomFeatures/Inbox/main/Cards/cardKinds";
import { MysteryGiftSkuDelegate } from "#Features/CustomFeatures/Inbox/main/Cards/Gift/MysteryGiftSkuDelegate";
import type { CapabilityClass, InboxItem } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItem";
import { InboxStaticSkuDelegate } from "#Features/CustomFeatures/Inbox/main/Cards/InboxStaticSkuDelegate";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";

declare module "#engine/globalObjects" {
  interface Statics {
    inboxItemsFactory?: InboxItemsFactory;
  }
}

interface CardKind {
  ctor: CardClass;
  caps: CapabilityClass[];
}

/** Makes the card for an envelope, with everything that it can do. */
export class InboxItemsFactory {
  /** The kinds of cards, by `InboxItemType`. */
  static readonly map = new Map<number, CardKind>();

  /** The one factory. It outlives a reload of the code, after which the new classes of cards are registered. */
  static Get(): InboxItemsFactory {
    const factory = keptInstance("inboxItemsFactory", InboxItemsFactory, undefined, statics());
    if (!InboxItemsFactory.map.size) factory.registerCards();
    return factory;
  }

  /** Registers the inbox's own delegates, each for the SKUs that have none yet. */
  constructor() {
    const registry = InboxSkuDelegatesRegistry.Get();
    const { StaticReward1, StaticReward2, StaticReward3, StaticReward4, MysteryGift } = eKezBundleId;
    const delegate = new InboxStaticSkuDelegate();
    for (const skuId of [StaticReward1, StaticReward2, StaticReward3, StaticReward4]) {
      registry.Register(skuId, delegate);
    }
    registry.Register(MysteryGift, new MysteryGiftSkuDelegate());
  }

  private registerCards() {
    for (const [card, capabilities] of cardKinds) {
      for (const capability of capabilities) this.RegisterItemCapability(card, capability);
    }
  }

  /** Adds a capability to a kind of cards. The first class that is registered for the kind makes its cards. */
  RegisterItemCapability(itemCtor: CardClass, capabilityCtor: CapabilityClass) {
    const { map } = InboxItemsFactory;
    if (!map.has(itemCtor.type)) map.set(itemCtor.type, { ctor: itemCtor, caps: [] });
    map.get(itemCtor.type)!.caps.push(capabilityCtor);
  }

  HasItemCtor(kind: number): boolean {
    return InboxItemsFactory.map.has(kind);
  }

  CreateInboxItem(itemCtor: CardClass, envelope: JEnvelope): InboxItem | null {
    return this._CreateItem(itemCtor.type, envelope);
  }

  CreateInboxItemByEnvelope(envelope: JEnvelope): InboxItem | null {
    return this._CreateItem(envelope._type, envelope);
  }

  _CreateItem(type: number, envelope: JEnvelope): InboxItem | null {
    const kind = InboxItemsFactory.map.get(type);
    if (!kind) return null;
    const item = new kind.ctor(envelope);
    for (const capability of kind.caps) item.registerCapability(capability);
    return item;
  }
}
