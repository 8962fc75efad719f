import type { InboxScreenInterface } from "#Common/SkuDelegates/inboxTypes";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CDBoxSizeConstraint } from "#CorvelFramework/GraphicsLoader/DBox/CDBoxSizeConstraint";

/**
 * One entry in the list of the inbox: a card, or a group of cards. The list gives the entry a `View`, calls `OnShow`
 * and `OnHide` as the entry comes into view and leaves it, and deletes the entry.
 */
export class InboxItemBase {
  m_resource: CAEPlayer | null = null;
  m_viewLayer: AELayer | null = null;
  m_constraint: CDBoxSizeConstraint | null = null;
  /** Whether the removal has begun. */
  m_isDeleting = false;
  m_envelope: AELayer | null = null;
  m_thumbnail: AELayer | null = null;
  isHidden = true;
  /** The inbox that the entry is in, as far as entries may use it. */
  screen: InboxScreenInterface | null = null;
  /** The place in the list, or in the group. */
  positionIndex = -1;

  /** The art of the entry. */
  get resource(): CAEPlayer | null {
    return this.m_resource;
  }

  set resource(resource: CAEPlayer | null) {
    this.m_resource = resource;
  }

  /** The element of the list that the entry lies in. */
  get View(): AELayer | null {
    return this.m_viewLayer;
  }

  set View(layer: AELayer | null) {
    this.m_viewLayer = layer;
  }

  /** Keeps the element of the list as large as the entry. */
  get constraint(): CDBoxSizeConstraint | null {
    return this.m_constraint;
  }

  /** The moving part of a card, which rests while the card is out of view. */
  get envelopeLayer(): AELayer | null {
    return this.m_envelope;
  }

  /** The still picture in the place of a card that is out of view. */
  get thumbnailLayer(): AELayer | null {
    return this.m_thumbnail;
  }

  /** How many envelopes the entry stands for. */
  get itemsCount(): number {
    return 1;
  }

  Init(): boolean {
    return true;
  }

  OnShow() {
    this.isHidden = false;
  }

  OnHide() {
    this.isHidden = true;
  }

  /** From here on the entry only plays its removal. */
  OnPreDelete() {
    this.m_isDeleting = true;
  }

  OnDelete() {
    this.screen = null;
  }
}
