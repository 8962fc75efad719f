import { CCasinoSceneManager } from "#CasinoSceneManager";
import type { CAction } from "#CorvelFramework/Actions/CAction";
import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import type { CNode } from "#CorvelFramework/CNode";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { playToNext } from "#CorvelFramework/GraphicsLoader/play";
import { once } from "#CorvelFramework/Utils/once";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { InboxItemFacebookGiftActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Friends/InboxItemFacebookGiftActionButtonCapability";
import type { InboxItem } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItem";
import type { InboxItemBase } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemBase";
import { InboxItemLockCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemLockCapability";
import { InboxItemRemovingCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemRemovingCapability";
import { InboxItemTimerCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemTimerCapability";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";

// Shared by the list of the inbox and by the lists in its groups.

/** What a card asks of the list that it lies in. */
export interface CardListeners {
  onLock(): void;
  onUnlock(): void;
  /** Called when the card has done its work, or its time is over. */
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
 * Begins to remove an entry from its list: from now on, the entry does nothing else. Call the returned function when
 * the removal has been played, or to end it early.
 */
export function startRemoval(entry: InboxItemBase, layout: ListLayout, whenGone: () => void): () => void {
  const number = entry.View!.GetSettings().DBOX_element?.Number ?? -1;
  entry.OnPreDelete();
  entry.constraint?.Idle(false);
  entry.resource?.SetIsTouchesOn(false);
  return once(() => {
    entry.OnDelete();
    layout.list.DeleteDboxItem(number);
    layout.request();
    whenGone();
  });
}

/** Returns whether the art of the entry plays. If it doesn't, an animation would never end. */
export function isSeen({ resource }: InboxItemBase, list: AELayer): boolean {
  return Boolean(resource?.GetVisible() && resource.GetActive() && list.GetActive());
}

export function playRemoval({ resource }: InboxItemBase, leave: () => void) {
  playToNext(resource, "DBHide", leave);
}

/** Lays a list out in the next frame: once, however many entries were removed. */
export class ListLayout {
  private action: CAction | null = null;

  constructor(
    readonly list: AELayer,
    private readonly whenDone = () => {},
  ) {}

  request() {
    this.action ??= RunFunc(this.list, () => this.layOut(), 0);
  }

  private layOut() {
    this.action = null;
    this.list.DboxAlignment();
    this.whenDone();
  }
}

/**
 * Does a step in each frame, until the returned action or `owner` is deleted. The steps go on when another popup pauses
 * the inbox: long work is done under the waiting indicator, which covers everything.
 */
export function everyFrame(owner: CNode, step: () => void): CAction {
  const root = CCasinoSceneManager.Get();
  const action = RunFunc(root, step, 0, -1);
  owner.SetOnDeleteHandler(root, () => SAFE_DELETE_NODE(action));
  return action;
}
