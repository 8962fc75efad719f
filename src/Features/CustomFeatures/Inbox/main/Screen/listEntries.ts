import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { playSegment } from "#CorvelFramework/GraphicsLoader/segments";
import { once } from "#CorvelFramework/Utils/once";
import { InboxItemFacebookGiftActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Friends/InboxItemFacebookGiftActionButtonCapability";
import type { InboxItem } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItem";
import type { InboxItemBase } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemBase";
import { InboxItemLockCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemLockCapability";
import { InboxItemRemovingCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemRemovingCapability";
import { InboxItemTimerCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemTimerCapability";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";

// Shared by the list of the inbox and by the lists in its groups.

/** So many cards share one listener. */
const MAX_REFS_COUNT = 500;

/** Hands out the same listeners again and again, and new ones when they have been used often enough. */
export function sharedListeners<T>(make: () => T): () => T {
  let uses = 0;
  let listeners = make();
  return () => {
    if (uses++ === MAX_REFS_COUNT) {
      uses = 1;
      listeners = make();
    }
    return listeners;
  };
}

/** What a card asks of the list that it lies in. */
export interface CardListeners {
  onLock(): void;
  onUnlock(): void;
  /** The card has done its work, or its time is over. */
  onRemove(card: InboxItemBase): void;
  onEnvelopeAction(envelope: JEnvelope): void;
}

export function listenToCard(card: InboxItem, { onLock, onUnlock, onRemove, onEnvelopeAction }: CardListeners) {
  const lock = card.getCapability(InboxItemLockCapability);
  lock?.OnLock.Subscribe(onLock);
  lock?.OnUnlock.Subscribe(onUnlock);
  card.getCapability(InboxItemTimerCapability)?.OnExpired.Subscribe(onRemove);
  card.getCapability(InboxItemRemovingCapability)?.OnRemove.Subscribe(onRemove);
  const friendsGift = card.getCapability(InboxItemFacebookGiftActionButtonCapability);
  friendsGift?.OnFacebookGiftAction.Subscribe(onEnvelopeAction);
}

/**
 * Takes an entry out of its list: plays its removal and then deletes its element. `isAtOnce` leaves the playing out, and
 * so does art that is switched off, as it would never get to its end. The answer cuts the removal short, as long as it
 * is being played.
 */
export function leaveList(
  entry: InboxItemBase,
  list: AELayer,
  isAtOnce: boolean,
  whenGone: () => void,
): (() => void) | null {
  const number = entry.View!.GetSettings().DBOX_element!.Number!;
  const leave = once(() => {
    entry.OnDelete();
    list.DeleteDboxItem(number);
    list.DboxAlignment();
    whenGone();
  });
  const art = entry.resource;
  entry.OnPreDelete();
  entry.constraint?.Idle(false);
  art?.SetIsTouchesOn(false);
  if (!isAtOnce && art?.GetVisible() && playSegment(art, "DBHide", false, leave)) return leave;
  leave();
  return null;
}
