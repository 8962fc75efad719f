import type { CAction } from "#CorvelFramework/Actions/CAction";
import { CFirstDrawListener } from "#CorvelFramework/CFirstDrawListener";
import type { CNode } from "#CorvelFramework/CNode";
import { CSprite } from "#CorvelFramework/CSprite";
import type { AECompScrolling } from "#CorvelFramework/GraphicsLoader/AfterEffects/AECompScrolling";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine, type Vector } from "#engine";
import type { InboxItem } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItem";
import type { InboxItemBase } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemBase";
import { InboxItemsFactory } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemsFactory";
import { InboxItemOfferActionButtonCapability } from "#Features/CustomFeatures/Inbox/main/Cards/Offer/InboxItemOfferActionButtonCapability";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";
import type { EnvelopeGroup } from "#Features/CustomFeatures/Inbox/main/Provider/InboxItemsProvider";
import { EnvelopesGroup } from "#Features/CustomFeatures/Inbox/main/Screen/EnvelopesGroup";
import type { InboxMainScreen } from "#Features/CustomFeatures/Inbox/main/Screen/InboxMainScreen";
import {
  type CardListeners,
  everyFrame,
  isSeen,
  ListLayout,
  listenToCard,
  playRemoval,
  startRemoval,
} from "#Features/CustomFeatures/Inbox/main/Screen/listEntries";

/** How many entries get their places in one frame. */
const itemsCountPerIteration = 5;

/**
 * The scrolled list of the inbox, with cards and with groups that open. It is filled once; from then on entries only
 * leave it.
 */
export class InboxList {
  readonly m_factory = InboxItemsFactory.Get();
  /** The entries in their order. */
  m_items: InboxItemBase[] = [];
  m_scroll!: AELayer;
  m_scrollCompitem!: AECompScrolling;
  /** Runs while the list is being filled. */
  m_tickAction: CAction | null = null;
  private layout!: ListLayout;
  /** The envelopes and groups that still have no place in the list. */
  private waiting: (JEnvelope | EnvelopesGroup)[] = [];
  private readonly m_onItemSucessfullyProcessed = () => this.screen.OnClose();
  private readonly cardListeners: CardListeners = {
    onLock: () => this.screen.OnLockRequested(),
    onUnlock: () => this.screen.OnUnlockRequested(),
    onRemove: (card) => this.OnRemoved(card),
    onEnvelopeAction: (envelope) => this.screen.OnEnvelopeAction(envelope),
  };

  constructor(private readonly screen: InboxMainScreen) {}

  /** Finds the list in the art of the inbox, and returns whether it is there. */
  InitScroll(art: CAEPlayer): boolean {
    const scroll = art.FirstLayer("SCROLL_LAYER");
    const area = art.FirstScrollLayer("scrl_items");
    if (!scroll || !area) return false;
    this.m_scroll = scroll;
    this.m_scrollCompitem = area;
    this.layout = new ListLayout(scroll, () => area.CheckOverdragging());
    scroll.SetIgnoreChildrenSizeForDBOX(true);
    area.IngoreChildrenSizeForVisibility(true);
    area.SetWheelEnabled(true);
    const bar = art.FirstLayer("scroller_ver_items");
    if (bar) AELayerSource.GetAECompitemScrollBar(bar)?.SetInstantScrollEnabled(false);
    return true;
  }

  // Filling

  /** Fills the list over some frames, then calls `whenFull`. */
  fill(groups: readonly EnvelopeGroup[], whenFull: () => void) {
    const { itemsProvider } = this.screen.feature;
    const make = (group: EnvelopeGroup) => new EnvelopesGroup(this.screen, group, this.m_factory, itemsProvider);
    this.waiting = groups.flatMap<JEnvelope | EnvelopesGroup>((group) =>
      group.header.visible ? (attempt("Inbox", () => make(group)) ?? []) : group.envelopes,
    );
    let position = 0;
    this.m_tickAction = everyFrame(this.screen, () => {
      const batch = this.waiting.splice(0, itemsCountPerIteration);
      for (const entry of batch) attempt("Inbox", () => this.place(entry, position++));
      this.alignToTop();
      if (batch.length) return;
      SAFE_DELETE_NODE(this.m_tickAction);
      this.m_tickAction = null;
      this.setWheelStep(this.m_scrollCompitem.GetScrollLayerSize());
      whenFull();
    });
  }

  /** Gives an entry its place, unless its envelopes were deleted while the list was being filled. */
  private place(entry: JEnvelope | EnvelopesGroup, position: number) {
    if (entry instanceof EnvelopesGroup) {
      if (!entry.itemsCount) return entry.m_resource.Delete();
      this.AddSubGroup(entry);
      entry.positionIndex = position;
      return;
    }
    const card = entry.proxy && this.m_factory.CreateInboxItemByEnvelope(entry);
    if (!card) return;
    card.positionIndex = position;
    this.AddSubItem(card);
  }

  private alignToTop() {
    const area = this.m_scrollCompitem;
    this.m_scroll.DboxAlignment();
    area.SetScrollAreaRelPosition([area.GetScrollAreaRelPosition()[0], 1]);
    area.RecalcDrawingLayers();
  }

  /** Adds a card, which is only prepared when it is seen for the first time. */
  AddSubItem(item: InboxItem) {
    const { screen } = this;
    const cell = this.addCell(item);
    cell.SetAEUpdate(false);
    cell.AddHandlerForEvent(engine.EVENT_ON_SHOW, screen, () => item.OnShow());
    cell.AddHandlerForEvent(engine.EVENT_ON_HIDE, screen, () => item.OnHide());
    item.screen = screen.interface;
    item.LazyInit();
    const art = item.resource!;
    whenDrawn(cell, art, () => {
      item.Init();
      item.OnShow();
    });
    const place = new CSprite();
    place.AddChild(art);
    cell.ChangeSource(place, engine.ETtype.ET_Sprite);
    item
      .InitConstraint([cell, place])
      .AddConstraintChangeEventHandler(screen, () => this.OnStandaloneItemConstraintChanged());
    listenToCard(item, this.cardListeners);
    const offer = item.getCapability(InboxItemOfferActionButtonCapability);
    offer?.OnItemSucessfullyProcessed.Subscribe(this.m_onItemSucessfullyProcessed);
    this.m_items.push(item);
  }

  /** Adds a group. Its head stays at the top of its element, which grows when the group opens. */
  AddSubGroup(group: EnvelopesGroup) {
    const { screen, m_scrollCompitem: area } = this;
    const cell = this.addCell(group);
    const art = group.m_resource;
    const [outer, holder] = [new CSprite(), new CSprite()];
    const headSize = art.FirstLayer("size_header")!.GetSize();
    outer.AddChild(holder);
    holder.SetSize(headSize).AddChild(art);
    art.SetPosition([0, -headSize[1] / 2]);
    const placeLayer = cell.FirstLayer("item_ph")!;
    placeLayer.SetAEUpdate(false);
    const place = AELayerSource.GetSprite(placeLayer)!;
    place.AddChild(outer);

    const viewport = new CSprite();
    const [width, height] = area.GetVisibleAreaSize();
    area.GetParent()!.AddChild(viewport);
    viewport.SetSize([width, 1.5 * height]).SetScale(area.GetScale());

    const constraint = group.InitConstraint([place, cell], viewport);
    const moveToTop = () => holder.SetPosition([holder.GetPosition()[0], place.GetSize()[1] / 2]);
    moveToTop();
    constraint.AddConstraintChangeEventHandler(screen, () => {
      moveToTop();
      this.realign();
    });
    whenDrawn(holder, holder, () => {
      group.Init();
      cell.AddHandlerForEvent(engine.EVENT_ON_SHOW, screen, () => {
        group.OnShow();
        holder.SetIsTouchesOn(true);
      });
      cell.AddHandlerForEvent(engine.EVENT_ON_HIDE, screen, () => {
        holder.SetIsTouchesOn(false);
        group.OnHide();
      });
    });
    group.OnItemsCountChanged.Subscribe((count) => this.groupChanged(group, count));
    group.OnEnvelopeAction.Subscribe((envelope) => screen.OnEnvelopeAction(envelope));
    group.OnLock.Subscribe(() => screen.OnLockRequested());
    group.OnUnlock.Subscribe(() => screen.OnUnlockRequested());
    group.OnItemConstraintChanged.Subscribe(() => area.Recalculate());
    this.m_items.push(group);
  }

  private addCell(entry: InboxItemBase): AELayer {
    const cell = this.m_scroll.CreateDboxItemCopy(1)!;
    cell.SetIgnoreChildrenSizeForDBOX(true);
    entry.View = cell;
    return cell;
  }

  // When entries change their size

  OnStandaloneItemConstraintChanged() {
    this.realign(() => this.m_scrollCompitem.Recalculate());
  }

  /** Scrolls by what the list has grown, so that the player still sees the same entries. */
  OnItemSizeChanged(scrollAreaAbsPosition: Vector, scrollAreaSize: Vector) {
    const area = this.m_scrollCompitem;
    if (area.IsScrollLayerFits()) return;
    const growth = area.GetScrollLayerSize()[1] - scrollAreaSize[1];
    area.SetScrollAreaAbsPosition([area.GetScrollAreaAbsPosition()[0], scrollAreaAbsPosition[1] - growth / 2]);
  }

  private realign(measure = () => {}) {
    const area = this.m_scrollCompitem;
    const position = area.GetScrollAreaAbsPosition();
    const size = area.GetScrollLayerSize();
    this.m_scroll.DboxAlignment();
    measure();
    this.setWheelStep(size);
    this.OnItemSizeChanged(position, size);
    area.CheckOverdragging();
  }

  /** Has the wheel move long lists as far as short ones. */
  private setWheelStep([, height]: Vector) {
    this.m_scrollCompitem.SetWheelModifier((3 * this.m_scrollCompitem.GetVisibleAreaSize()[1]) / height);
  }

  // Removing entries

  /** Removes an entry, once: a card may be claimed and run out of time at the same moment. */
  OnRemoved(entry: InboxItemBase, isAtOnce = false) {
    if (entry.m_isDeleting) return;
    const { screen } = this;
    const leave = startRemoval(entry, this.layout, () => {
      this.m_items = this.m_items.filter((other) => other !== entry);
      if (!this.m_items.length && !screen.isClosing) screen.StartSearchingPause();
      screen.UpdateIcons();
    });
    if (isAtOnce || !isSeen(entry, this.m_scroll)) leave();
    else playRemoval(entry, leave);
  }

  /** Updates the counter, and removes a group that is empty, without an animation when nobody would see it. */
  private groupChanged(group: EnvelopesGroup, count: number) {
    this.screen.UpdateIcons();
    if (count === 0) {
      group.constraint?.RemoveConstraintChangeEventHandler(this.screen);
      group.constraint?.AddConstraintChangeEventHandler(this.screen, () => this.layout.request());
      this.OnRemoved(group, group.isHidden);
    }
    this.m_scrollCompitem.CheckOverdragging();
  }

  /** Ends the entries when the inbox closes. Groups without a place are deleted here, as they have no parent. */
  end() {
    for (const entry of this.m_items.splice(0)) entry.OnDelete();
    for (const entry of this.waiting.splice(0)) if (entry instanceof EnvelopesGroup) entry.m_resource.Delete();
  }
}

/** Calls back, as long as `listener` is there, when the sprite is drawn for the first time. */
function whenDrawn(sprite: CSprite, listener: CNode, callback: () => void) {
  const firstDraw = new CFirstDrawListener();
  sprite.AddChild(firstDraw);
  firstDraw.SetOnFirstDraw(listener, callback);
}
