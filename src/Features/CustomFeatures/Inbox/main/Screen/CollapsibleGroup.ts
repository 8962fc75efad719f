import { CCasinoSceneManager } from "#CasinoSceneManager";
import type { InboxScreenInterface } from "#Common/SkuDelegates/inboxTypes";
import type { CAction } from "#CorvelFramework/Actions/CAction";
import type { CNode } from "#CorvelFramework/CNode";
import { CSprite } from "#CorvelFramework/CSprite";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CScrollItemsVisibilityChecker } from "#CorvelFramework/GraphicsLoader/AfterEffects/CScrollItemsVisibilityChecker";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CDBoxSizeConstraint } from "#CorvelFramework/GraphicsLoader/DBox/CDBoxSizeConstraint";
import { playToNext } from "#CorvelFramework/GraphicsLoader/play";
import { showPicture } from "#CorvelFramework/GraphicsLoader/showPicture";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { Holds } from "#CorvelFramework/Utils/Holds";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import { InboxItemGiftActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Gift/InboxItemGiftActionButtonCapability";
import type { InboxItem } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItem";
import { InboxItemBase } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemBase";
import type { InboxItemsFactory } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemsFactory";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";
import { Event } from "#Features/CustomFeatures/Inbox/main/Event";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";
import type { EnvelopeHeaderBase } from "#Features/CustomFeatures/Inbox/main/Provider/EnvelopeHeaderBase";
import type {
  EnvelopeGroup,
  InboxItemsProvider,
} from "#Features/CustomFeatures/Inbox/main/Provider/InboxItemsProvider";
import {
  type CardListeners,
  everyFrame,
  isSeen,
  ListLayout,
  listenToCard,
  playRemoval,
  startRemoval,
} from "#Features/CustomFeatures/Inbox/main/Screen/listEntries";
import { showLoading } from "#PopUp/showLoading";

/** How many envelopes are handled in one frame. */
export const INCREASE_ITEMS_COUNT = 10;

/** How many cards get their art when the group begins to open; the others get it once they are seen. */
const INIT_ITEMS_COUNT = 5;

/**
 * A group of envelopes in the list of the inbox. A press on its head opens and closes it. The cards are made when the
 * group is opened for the first time.
 */
export abstract class CollapsibleGroup extends InboxItemBase {
  declare m_resource: CAEPlayer;

  /** Raised with the number of envelopes that are left. */
  readonly OnItemsCountChanged = new Event<number>();
  readonly OnLock = new Event();
  readonly OnUnlock = new Event();
  readonly OnEnvelopeAction = new Event<JEnvelope>();
  readonly OnItemConstraintChanged = new Event();

  readonly m_header: EnvelopeHeaderBase;
  readonly m_envelopes: JEnvelope[];
  readonly m_items: InboxItem[] = [];
  /** True once the cards have been made. */
  m_isInited = false;
  /** True while the group is open. */
  m_isExpanded = false;
  /** Runs while many cards are being made. */
  m_tickAction: CAction | null = null;

  readonly m_aeArrow: CAEPlayer;
  readonly m_aeGroupContent: CAEPlayer;
  readonly m_aeHeader: CAEPlayer;
  readonly m_envelopesLayer: AELayer;
  private readonly m_counter: CBMFontLabel;
  private m_visibilityChecker!: CScrollItemsVisibilityChecker;
  /** The part of the screen in which cards count as seen. */
  private m_scrollViewport!: CSprite;

  /** The cards whose removal is being played, each with the function that ends the removal at once. */
  private readonly m_deletingItems = new Map<InboxItem, () => void>();
  /** How many envelopes `CheckItem` has gone through. */
  private handledCount = 0;
  /** The group's own locks, beside those of its cards: while removals are played, or all envelopes are collected. */
  protected readonly locks = new Holds((isHeld) => (isHeld ? this.OnLockRequested() : this.OnUnlockRequested()));
  private readonly layout: ListLayout;

  private readonly cardListeners: CardListeners = {
    onLock: () => this.OnLockRequested(),
    onUnlock: () => this.OnUnlockRequested(),
    onRemove: (card) => this.OnItemRemoved(card as InboxItem),
    onEnvelopeAction: (envelope) => this.OnEnvelopeActionHandler(envelope),
  };

  constructor(
    protected readonly m_screen: { readonly interface: InboxScreenInterface },
    group: EnvelopeGroup,
    private readonly m_factory: InboxItemsFactory,
    protected readonly m_provider: InboxItemsProvider,
  ) {
    super();
    this.m_header = group.header;
    this.m_envelopes = group.envelopes;
    const art = new CAEPlayer(Inbox.ToAbsolutePath("InboxItem/envelope_group.xae"));
    this.m_resource = art;
    this.m_aeArrow = art.FirstAEPlayer("ae_arrow")!;
    this.m_aeGroupContent = art.FirstAEPlayer("ae_group_content")!;
    this.m_aeHeader = art.FirstAEPlayer("ae_header")!;
    this.m_envelopesLayer = art.FirstLayer("envelopes")!;
    this.m_counter = art.FirstFontLabel("counter")!;
    this.layout = new ListLayout(this.m_envelopesLayer);
    this.m_aeArrow.SetLoopPointByName("open", true);
    this.showCount();
    const onEnvelopeDeleted = (data: { groupId: string; envelope: JEnvelope }) => this.OnEnvelopeDeleted(data);
    const { OnEnvelopeDeleted } = m_provider;
    OnEnvelopeDeleted.Subscribe(onEnvelopeDeleted);
    art.SetOnDeleteHandler(CCasinoSceneManager.Get(), () => OnEnvelopeDeleted.Unsubscribe(onEnvelopeDeleted));
  }

  /** Only cards have a path: a caller that asks a group for one has mistaken it for a card. */
  get path(): string {
    throw new Error("Method not implemented.");
  }

  override get itemsCount(): number {
    return this.m_envelopes.length;
  }

  get isInited(): boolean {
    return this.m_isInited;
  }

  get items(): readonly InboxItem[] {
    return this.m_items;
  }

  get envelopes(): readonly JEnvelope[] {
    return this.m_envelopes;
  }

  // What the list calls

  override Init(): boolean {
    super.OnShow();
    const { m_resource: art, m_header: header, m_aeHeader: head } = this;
    const button = art.FirstButton("btn_header");
    button?.SetName(`btn_header_${header.id}`);
    const press = () => this.OnHeaderClicked();
    this.wire(button, press, head);
    this.wire(art.FirstButton("btn_opener"), press, art.FirstAEPlayer("ae_opener"), head);
    art.FirstFontLabel("group_title")?.SetText(header.name);
    showPicture(art.FirstLayer("ph_item"), header.leftIconPath);
    art.FirstLayer("header_title")?.DboxAlignment();
    if (header.isExclusive) head.SetActivateState("special");
    return true;
  }

  /** Makes the targets as large as the group: its head and the open part of its list. */
  InitConstraint(targets: readonly CNode[], scrollViewport: CSprite): CDBoxSizeConstraint {
    const art = this.m_resource;
    this.m_scrollViewport = scrollViewport;
    const constraint = new CDBoxSizeConstraint(targets);
    constraint.AddConstraint(art.FirstLayer("size_header")!);
    const list = AELayerSource.GetAECompitem(this.m_envelopesLayer)!;
    const listSize = new CSprite();
    list.SetDboxSizeSprite(listSize);
    this.m_visibilityChecker = new CScrollItemsVisibilityChecker(scrollViewport, list);
    art.AddChild(this.m_visibilityChecker);
    constraint.AddConstraint(listSize, art.FirstLayer("size_group"));
    art.AddChild(constraint);
    constraint.Idle(false);
    this.m_constraint = constraint;
    return constraint;
  }

  override OnShow() {
    if (this.m_isExpanded) this.m_envelopesLayer.SetActive(true);
    super.OnShow();
  }

  override OnHide() {
    super.OnHide();
    // Only gift buttons get `OnHide`: a reward must not wait for an envelope whose animation stands still.
    for (const card of this.m_items) card.getCapability(InboxItemGiftActionButtonCapability)?.OnHide();
    this.restIfHidden();
  }

  /** Ends the cards with their group. */
  override OnDelete() {
    for (const card of this.m_items.splice(0)) card.OnDelete();
    for (const envelope of this.m_envelopes) envelope.OnClaimed.Clean();
    super.OnDelete();
  }

  // Opening and closing

  OnHeaderClicked() {
    if (this.m_tickAction) return;
    if (!this.m_isInited) {
      if (this.m_envelopes.length > INCREASE_ITEMS_COUNT) return this.makeCards();
      this.CheckItem(this.handledCount, this.m_envelopes.length);
      this.endCards();
    }
    if (this.m_isExpanded) this.close();
    else this.open();
  }

  private open() {
    // The list must be active before its cards are shown: one that has expired plays its removal at once.
    this.m_envelopesLayer.SetActive(true);
    for (const card of this.m_items.slice(0, INIT_ITEMS_COUNT)) this.OnItemBecomeVisisble(card, card.View!);
    this.move(true);
  }

  protected close(whenClosed?: () => void) {
    this.m_visibilityChecker.SetIsIdle(true);
    // The art of a closed group stands still, so removals end at once.
    for (const finish of [...this.m_deletingItems.values()]) finish();
    // Removes the cards of deleted envelopes: an expired gift doesn't ask for its removal if its claim has failed.
    for (const card of this.m_items.filter(({ envelope }) => !envelope.proxy)) this.removeCard(card, true);
    this.m_envelopesLayer.SetActive(false);
    this.move(false, whenClosed);
  }

  private move(isOpening: boolean, whenMoved?: () => void) {
    this.m_isExpanded = isOpening;
    const part = isOpening ? "open" : "close";
    playToNext(this.m_aeArrow, part);
    playToNext(this.m_aeGroupContent, part, () => {
      this.m_visibilityChecker.SetIsIdle(!isOpening);
      whenMoved?.();
    });
  }

  /** Makes the cards over some frames, then opens the group. */
  private makeCards() {
    const endLoading = showLoading(this.m_resource);
    const step = () => {
      const from = this.handledCount;
      const to = Math.min(from + INCREASE_ITEMS_COUNT, this.m_envelopes.length);
      if (from < to) return this.CheckItem(from, to);
      endLoading();
      SAFE_DELETE_NODE(this.m_tickAction);
      this.m_tickAction = null;
      this.endCards();
      this.OnHeaderClicked();
    };
    this.m_tickAction = everyFrame(this.m_resource, step);
  }

  private endCards() {
    this.m_envelopesLayer.DeleteDboxItem(1);
    this.m_envelopesLayer.DboxAlignment();
    this.m_isInited = true;
  }

  /** Makes the cards of envelopes that aren't deleted. A card that can't be made isn't tried again. */
  CheckItem(fromIndex: number, toIndex: number) {
    for (let position = fromIndex; position < toIndex; position++) {
      this.handledCount = position + 1;
      attempt("Inbox", () => this.makeCard(position));
    }
  }

  private makeCard(position: number) {
    const envelope = this.m_envelopes[position]!;
    const card = envelope.proxy && this.m_factory.CreateInboxItemByEnvelope(envelope);
    if (card) this.addCard(card, position);
  }

  private addCard(card: InboxItem, position: number) {
    const cell = this.m_envelopesLayer.CreateDboxItemCopy(1)!;
    cell.SetAEUpdate(false);
    card.View = cell;
    card.group = this;
    card.screen = this.m_screen.interface;
    card.LazyInit();
    cell.AddHandlerForEvent(engine.EVENT_ON_SHOW, this.m_resource, () => this.OnItemBecomeVisisble(card, cell));
    cell.AddHandlerForEvent(engine.EVENT_ON_HIDE, this.m_resource, () => this.OnItemBecomeInvisisble(card, cell));
    listenToCard(card, this.cardListeners);
    this.m_items.push(card);
    card.positionIndex = position;
  }

  // What the cards report

  OnItemBecomeVisisble(card: InboxItem, cell: AELayer) {
    if (!card.isInited) {
      card.Init();
      const place = AELayerSource.GetSprite(cell.FirstLayer("ph_group_element")!)!;
      const constraint = card.InitConstraint([cell, place]);
      constraint.AddConstraintChangeEventHandler(this.m_resource, () => this.OnItemConstraintListener());
      this.markLast();
    }
    card.OnShow();
  }

  OnItemBecomeInvisisble(card: InboxItem, _cell: AELayer) {
    if (card.isInited) card.OnHide();
  }

  OnItemConstraintListener() {
    this.m_envelopesLayer.DboxAlignment();
    this.OnItemConstraintChanged.Invoke();
  }

  OnLockRequested() {
    this.OnLock.Invoke();
  }

  OnUnlockRequested() {
    this.OnUnlock.Invoke();
  }

  OnEnvelopeActionHandler(envelope: JEnvelope) {
    this.OnEnvelopeAction.Invoke(envelope);
  }

  // Removing cards

  /** Removes the card at its own request. The inbox is locked while the removal is played. */
  OnItemRemoved(card: InboxItem) {
    if (!card.m_isDeleting) this.removeCard(card, false);
  }

  /** Removes the card of a deleted envelope, if that moves nothing in view. Other cards ask for their own removal. */
  OnEnvelopeDeleted({ groupId, envelope }: { groupId: string; envelope: JEnvelope }) {
    if (groupId !== this.m_header.id) return;
    const card = this.cardOf(envelope);
    if (!card) {
      this.forget(envelope);
      this.tellCount();
    } else if (!card.m_isDeleting && this.leavesUnseen(card)) this.removeCard(card, true);
  }

  private removeCard(card: InboxItem, isAtOnce: boolean) {
    let unlock = () => {};
    const leave = startRemoval(card, this.layout, () => {
      unlock();
      this.m_deletingItems.delete(card);
      this.restIfHidden();
      this.forget(card.envelope);
      this.markLast();
      this.tellCount();
    });
    if (isAtOnce || !isSeen(card, this.m_envelopesLayer)) return leave();
    unlock = this.locks.take(this.m_resource);
    this.m_deletingItems.set(card, leave);
    playRemoval(card, leave);
  }

  /** Removes the card at once. The new count is only reported if the card was being removed already. */
  protected dropCard(envelope: JEnvelope) {
    const card = this.cardOf(envelope);
    const finish = card && this.m_deletingItems.get(card);
    if (finish) finish();
    else if (card) startRemoval(card, this.layout, () => {})();
  }

  /** Returns whether nothing in view moves when the card is removed, as with one below the part in view. */
  private leavesUnseen(card: InboxItem): boolean {
    if (!this.m_isExpanded || !card.isInited) return true;
    const heightOf = (sprite: CSprite) => sprite.GetGlobalFromLocalCoord([0, 0])[1];
    return card.isHidden && heightOf(this.m_scrollViewport) > heightOf(card.View!);
  }

  protected cardOf(envelope: JEnvelope): InboxItem | undefined {
    return this.m_items.find((card) => card.envelope.GetId() === envelope.GetId());
  }

  /** Removes the envelope and its card from `m_envelopes` and `m_items`. */
  protected forget(envelope: JEnvelope) {
    const card = this.cardOf(envelope);
    if (card) this.m_items.splice(this.m_items.indexOf(card), 1);
    const position = this.m_envelopes.indexOf(envelope);
    if (position < 0) return;
    this.m_envelopes.splice(position, 1);
    if (position < this.handledCount) this.handledCount--;
  }

  protected tellCount() {
    this.showCount();
    this.OnItemsCountChanged.Invoke(this.m_envelopes.length);
  }

  // How the group looks

  OnNormal(player: CAEPlayer | null) {
    player?.SetLoopPointByName("normal", true);
  }

  OnHover(player: CAEPlayer | null) {
    player?.SetLoopPointByName("hover", true);
  }

  OnPressed(player: CAEPlayer | null) {
    player?.SetLoopPointByName("pressed", true);
  }

  /** Connects a button. Its own art, the first of `looks`, follows the mouse and presses; the others only presses. */
  protected wire(button: CButton | null, onPress: () => void, ...looks: (CAEPlayer | null)[]) {
    if (!button) return;
    const art = this.m_resource;
    const [own] = looks;
    button.EnableScrollingThroughButton(true);
    button.SetOnPressHandler(art, onPress);
    if (!own) return;
    button.SetOnMouseSelectHandler(art, () => this.OnHover(own));
    button.SetOnMouseUnSelectHandler(art, () => this.OnNormal(own));
    button.SetOnSelectHandler(art, () => {
      for (const look of looks) this.OnPressed(look);
    });
    button.SetOnUnSelectHandler(art, () => {
      for (const look of looks) this.OnNormal(look);
    });
  }

  private showCount() {
    this.m_counter.SetText(String(this.m_envelopes.length));
  }

  /** Gives the last card round corners. */
  protected markLast() {
    const last = this.m_envelopes.at(-1);
    if (last) this.cardOf(last)?.resource?.SetActivateState("bot", "bg_states");
  }

  /** Switches off the list of a hidden group, unless a removal is still being played in it. */
  private restIfHidden() {
    if (this.isHidden && this.m_isExpanded && !this.m_deletingItems.size) this.m_envelopesLayer.SetActive(false);
  }
}
