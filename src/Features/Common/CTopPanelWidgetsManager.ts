import { CCasinoSceneManager } from "#CasinoSceneManager";
import type { CNode } from "#CorvelFramework/CNode";
import type { CSprite } from "#CorvelFramework/CSprite";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { keptInstance, statics } from "#CorvelFramework/Utils/kept";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";

declare module "#engine/globalObjects" {
  interface Statics {
    topPanelWidgetsManager?: CTopPanelWidgetsManager;
  }
}

/** A widget with a smaller number stands further to the left. */
export const eWidgetPriority = Object.freeze({ eWP_Fennrick: 0, eWP_Default: 1, eWP_Low: 2 });

const FREE = -1;

interface WidgetSlot {
  placeholder: CSprite;
  view: CNode | null;
  /** -1 in an empty slot. */
  priority: number;
}

/**
 * Puts widgets of features into the slots of the top panel. An important widget moves less important ones to the right,
 * and the one that falls off the end is deleted. `IsViewAdded` returns whether a widget has a slot.
 */
export class CTopPanelWidgetsManager {
  /** The layer of the top panel that holds the slots. */
  m_layerWihFeature: AELayer | null = null;
  /** From the left to the right. */
  m_phData: WidgetSlot[] = [];

  constructor() {
    this.InitPhData();
    const root = CCasinoSceneManager.Get();
    root.AddHandlerForEvent(engine.EVENT_TOPPANEL_INIT, root, () => this.InitPhData());
  }

  static Get(): CTopPanelWidgetsManager {
    return keptInstance("topPanelWidgetsManager", CTopPanelWidgetsManager, undefined, statics());
  }

  /** `priority` is a member of `eWidgetPriority`. The panel deletes a placed widget together with itself. */
  static AddWidget(view: CNode, priority: number) {
    const topPanel = CTopPanel.Get();
    const manager = CTopPanelWidgetsManager.Get();
    if (!topPanel || manager.IsViewAdded(view)) return;
    // Needed when a feature adds its widget to a new top panel before the manager has read the slots.
    manager.InitPhData();
    const slot = manager.GetPlaceholder(priority);
    if (slot) {
      slot.placeholder.AddChild(view);
      slot.view = view;
      slot.priority = priority;
      view.SetOnDeleteHandler(topPanel, () => {
        const slot = manager.m_phData.find((slot) => slot.view === view);
        if (!slot) return;
        empty(slot);
        topPanel.OnCustomFeatureWidgetRemoved();
      });
    }
    topPanel.OnCustomFeatureWidgetAdded();
  }

  /** Deletes the widget; the others stay where they are. */
  static RemoveWidget(view: CNode) {
    if (CTopPanelWidgetsManager.Get().RemoveWidgetByView(view)) CTopPanel.Get()?.OnCustomFeatureWidgetRemoved();
  }

  IsViewAdded(view: CNode): boolean {
    return this.m_phData.some((slot) => slot.view === view);
  }

  RemoveWidgetByView(view: CNode): boolean {
    const slot = this.m_phData.find((slot) => slot.view === view);
    if (slot) this.RemoveWidgetFromPlaceholder(slot);
    return slot !== undefined;
  }

  /** Empties the slot before it deletes the widget, whose delete handler then changes nothing. */
  RemoveWidgetFromPlaceholder(slot: WidgetSlot) {
    SAFE_DELETE_NODE(empty(slot));
  }

  GetPlaceholderByIndex(index: number): WidgetSlot | null {
    return this.m_phData[index] ?? null;
  }

  /** Returns the first slot from the left that is or gets empty: less important widgets move to the right. */
  GetPlaceholder(priority: number): WidgetSlot | null {
    for (const [index, slot] of this.m_phData.entries()) {
      if (slot.view && slot.priority > priority) this.ShiftWidgetsFromIndex(index);
      if (!slot.view) return slot;
    }
    return null;
  }

  /** From `index` on, moves widgets one slot to the right. Deletes the last slot's, unless `index` is that slot. */
  ShiftWidgetsFromIndex(index: number) {
    for (let from = this.m_phData.length - 2; from >= Math.max(0, index); from--) {
      this.MoveWidget(this.GetPlaceholderByIndex(from)!, this.GetPlaceholderByIndex(from + 1));
    }
  }

  /** Moves a widget, and deletes the one that stood in `to`. Without `to`, deletes the widget itself. */
  MoveWidget(from: WidgetSlot, to: WidgetSlot | null) {
    if (!to) return this.RemoveWidgetFromPlaceholder(from);
    const { view } = to;
    to.priority = from.priority;
    to.view = empty(from);
    to.placeholder.AddChild(to.view);
    SAFE_DELETE_NODE(view);
  }

  /** Reads the slots of the top panel, unless they are in `m_phData` already. */
  InitPhData() {
    const topPanel = CTopPanel.Get();
    if (this.m_layerWihFeature || !topPanel) return;
    this.m_phData = [];
    this.m_layerWihFeature = topPanel.GetLayerWithFeature();
    this.m_layerWihFeature?.SetOnDeleteHandler(CCasinoSceneManager.Get(), () => this.ClearPhData());
    for (let number = 1; ; number++) {
      const layer = this.m_layerWihFeature?.FirstLayer(`ph_feature_${number}`);
      if (!layer) return;
      const placeholder = AELayerSource.GetSprite(layer);
      if (placeholder) this.m_phData.push({ placeholder, view: null, priority: FREE });
    }
  }

  /** Forgets the slots: they are being deleted, and the widgets with them. */
  ClearPhData() {
    this.m_layerWihFeature = null;
    const topPanel = CTopPanel.Get();
    for (const { view } of this.m_phData) if (view) topPanel?.OnCustomFeatureWidgetRemoved();
    this.m_phData = [];
  }
}

/** Empties the slot, and returns the widget that stood there. */
function empty(slot: WidgetSlot): CNode | null {
  const { view } = slot;
  slot.view = null;
  slot.priority = FREE;
  return view;
}
