import { type InboxCard, ItemElementType } from "#Common/SkuDelegates/inboxTypes";
import type { CNode } from "#CorvelFramework/CNode";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CDBoxSizeConstraint } from "#CorvelFramework/GraphicsLoader/DBox/CDBoxSizeConstraint";
import { attempt } from "#CorvelFramework/Utils/attempt";
import { engine, type Vector } from "#engine";
import { InboxItemBase } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemBase";
import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";
import { Event } from "#Features/CustomFeatures/Inbox/main/Event";
import { Inbox } from "#Features/CustomFeatures/Inbox/main/Inbox";

export type CapabilityClass<T extends InboxItemCapability = InboxItemCapability> = new (item: InboxItem) => T;

const elementLayers: Record<number, string> = {
  [ItemElementType.LEFT_ICON]: "ph_icon",
  [ItemElementType.MIDDLE_ICON]: "ph_reward",
  [ItemElementType.ACTION_BUTTON]: "ph_button",
};

/**
 * The card of one envelope. It shows and hides its art; all else is done by its capabilities, in the order in which the
 * factory of the cards has registered them.
 */
export class InboxItem extends InboxItemBase implements InboxCard {
  /** The capabilities by their classes and by the bases of these. */
  readonly references = new Map<unknown, InboxItemCapability>();
  readonly instances = new Map<unknown, InboxItemCapability>();
  /** The group that holds the card; null for a card that stands in the list itself. */
  group: InboxItemBase | null = null;
  readonly m_onEnvelopeUpdated = new Event();
  m_inited = false;

  constructor(readonly envelope: JEnvelope) {
    super();
  }

  /** The path of the card's composition. */
  get path(): string {
    return Inbox.ToAbsolutePath(this.group ? "InboxItem/envelope_group_element.xae" : "InboxItem/envelope.xae");
  }

  /** Raised when the offer on the card has changed, such as the number of its purchases. */
  get OnEnvelopeUpdated(): Event {
    return this.m_onEnvelopeUpdated;
  }

  get isInited(): boolean {
    return this.m_inited;
  }

  // Capabilities

  /** Adds a capability. Returns false when the card has one of this class already. */
  registerCapability(cap: CapabilityClass): boolean {
    if (this.instances.has(cap)) return false;
    const capability = new cap(this);
    this.instances.set(cap, capability);
    for (let base = cap; base !== InboxItemCapability; base = Object.getPrototypeOf(base)) {
      this.references.set(base, capability);
    }
    return true;
  }

  /** Returns the capability of this class or of one that extends it; null if the card has none. */
  getCapability<T extends InboxItemCapability>(cap: CapabilityClass<T>): T | null {
    return (this.references.get(cap) as T | undefined) ?? null;
  }

  hasCapability(cap: CapabilityClass): boolean {
    return this.references.has(cap);
  }

  // What the list calls

  LazyInit(): boolean {
    if (!this.group) this.resource ??= new CAEPlayer(this.path);
    return this.all((capability) => capability.LazyInit());
  }

  /** Prepares the card when it is seen for the first time. */
  override Init(): boolean {
    if (this.m_inited) return true;
    if (this.group) this.placeInGroup();
    else this.prepareParts();
    this.envelope.Load();
    const isComplete = this.all((capability) => capability.Init());
    this.m_inited = true;
    return isComplete;
  }

  override OnShow() {
    this.resource?.SetActive(true);
    this.showThumbnail(false);
    this.envelope.Load();
    this.all((capability) => capability.OnShow());
    super.OnShow();
  }

  override OnHide() {
    if (!this.m_isDeleting) this.resource?.SetActive(false);
    this.showThumbnail(true);
    this.all((capability) => capability.OnHide());
    this.envelope.Unload();
    super.OnHide();
  }

  override OnDelete() {
    this.all((capability) => capability.Delete());
    this.envelope.OnClaimed.Clean();
    this.envelope.Unload();
    super.OnDelete();
  }

  /** Makes the targets as large as the card. They follow its size only once `startRemoval` wakes the constraint. */
  InitConstraint(targets: readonly CNode[]): CDBoxSizeConstraint {
    const constraint = new CDBoxSizeConstraint(targets);
    constraint.Idle(false);
    constraint.AddConstraint(this.resource!.FirstLayer("size_total")!);
    this.resource!.AddChild(constraint);
    constraint.Idle(true);
    this.m_constraint = constraint;
    return constraint;
  }

  /** Returns where a part, one of `ItemElementType`, stands on the screen; without such a part, where the card does. */
  GetElementPosition(type: number): Vector {
    const part = this.resource!.FirstLayer(elementLayers[type] ?? "") ?? this.resource!;
    return part.GetGlobalFromLocalCoord([0, 0]);
  }

  /** Calls `step` for each capability, also after one that failed. Returns whether each has returned true. */
  private all(step: (capability: InboxItemCapability) => unknown): boolean {
    return [...this.instances.values()].map((capability) => attempt("Inbox", () => step(capability))).every(Boolean);
  }

  private placeInGroup() {
    const art = new CAEPlayer(this.path);
    this.resource = art;
    this.View!.FirstLayer("thumbnail")!.SetAEUpdate(false);
    const place = this.View!.FirstLayer("ph_group_element")!;
    place.SetIgnoreChildrenSizeForDBOX(true);
    place.AddChild(art);
    if (!Inbox.IsPlatformVip()) return;
    for (const background of art.FindLayers("ph_bg")) {
      const picture = new CAEPlayer(Inbox.ToAbsolutePath("InboxItem/assets/bg_group_yorv.xae"));
      background.ChangeSource(picture, engine.ETtype.ET_AEPlayer);
    }
  }

  private prepareParts() {
    if (!this.resource) this.LazyInit();
    this.m_thumbnail = this.resource!.FirstLayer("thumbnail");
    this.m_thumbnail?.SetAEUpdate(false);
    this.m_envelope = this.resource!.FirstLayer("ae_envelope");
    this.m_envelope?.CreateSource();
    this.m_envelope?.SetAEUpdateAndActive(true);
  }

  /** Shows or hides the still picture that stands in for the card while the card is out of view. */
  private showThumbnail(isShown: boolean) {
    const thumbnail = this.group ? this.View!.FirstLayer("thumbnail") : this.m_thumbnail;
    thumbnail?.SetActive(isShown);
    if (!this.group) this.m_envelope?.SetAEUpdateAndActive(!isShown);
  }
}
