import { CCommon } from "#Common/CGameCommon";
import type { CNode } from "#CorvelFramework/CNode";
import { CSprite } from "#CorvelFramework/CSprite";
import { CFile } from "#CorvelFramework/File/CFile";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { callAtEnd, isAtStop } from "#CorvelFramework/GraphicsLoader/play";
import { keptUntilDeleted } from "#CorvelFramework/Utils/kept";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine, type Vector } from "#engine";
import { FeatureUtils } from "#Features/Common/FeatureUtils";
import { CTopPanel } from "#Lobby/TopPanel/CTopPanel";

declare module "#engine/globalObjects" {
  interface Statics {
    topRightWidgetsManager?: CTopRightWidgetsManager;
  }
}

const eWidgetPositioningMode = Object.freeze({
  /** On phones: side by side in one panel. */
  eUnderProgressArea: 0,
  /** Elsewhere: each in a panel of its own, one below the other. */
  eRightScreenEdge: 1,
});

const CAPACITY = 2;
/** How far the panels at the edge of the screen stand apart when their art doesn't say. */
const STEP = 80;

const ART = "Data/Graphics/TopPanel/right_widget_panel/";
const PHONE_PANEL = `${ART}widget_panel_iphone.xae`;
const EDGE_PANEL = `${ART}widget_panel_ipad.xae`;

interface SideWidget {
  widget: CNode;
  panel: CAEPlayer;
}

/**
 * Shows up to two small widgets of features below the right end of the upright top panel. Features add a widget with
 * `TryAddWidget`, show and hide its panel with `TryShowHideMiniPanel`, and take it away by deleting it. The manager is
 * made with the first widget, and on phones it is deleted after the last one.
 */
export class CTopRightWidgetsManager extends CSprite {
  m_isPanelAdded = false;
  m_isPanelShown = false;
  /** The panel that phones have for all widgets together. */
  m_mainPlayer: CAEPlayer | null = null;
  m_skipHidingPanelWithMultipleWidgets = false;
  m_arrProgressAreaWidgets: CNode[] = [];
  m_arrSideWidgets: SideWidget[] = [];

  static Get(createInstanceIfDoesntExist = false): CTopRightWidgetsManager | null {
    const find = () => (createInstanceIfDoesntExist && CTopRightWidgetsManager.create()) || null;
    return keptUntilDeleted("topRightWidgetsManager", CTopRightWidgetsManager, find);
  }

  private static create(): CTopRightWidgetsManager | false {
    if (!CTopRightWidgetsManager.IsTopPanelVertical()) {
      return fail(
        "Error - attempted to use widgets mini panel designed for vertical top panel on a landscape top panel format!",
      );
    }
    const layout = CTopPanel.Get()?.GetSpritePhotoshop();
    if (!layout) return fail("ERROR - Cannot create mini panel. TopPanel is missing!");
    const placeholder = layout.FirstSprite("right_widget_placeholder");
    if (!placeholder) {
      return fail("Error - Cannot find 'right_widget_placeholder' placeholder in current TopPanel resource!");
    }
    const manager = new CTopRightWidgetsManager();
    placeholder.AddChild(manager);
    return manager;
  }

  static IsTopPanelVertical(): boolean {
    return CTopPanel.IsTopPanelVertical();
  }

  /** Returns whether the widget has a place. `miniPanelCustomResPath`: other art for the panel at the screen's edge. */
  static TryAddWidget(widget: CNode | null, miniPanelCustomResPath: string | null = null): boolean {
    if (!widget) return fail("Error - TryAddWidget() called with null widget");
    const manager = CTopRightWidgetsManager.Get(true);
    if (!manager) return false;
    if (manager.m_arrProgressAreaWidgets.includes(widget)) return true;
    if (manager.m_arrSideWidgets.some((entry) => entry.widget === widget)) return true;
    const isAdded = engine.IPhone
      ? manager.TryAddWidgetUnderProgressArea(widget)
      : manager.TryAddWidgetOnScreenEdge(widget, miniPanelCustomResPath);
    if (!manager.HasWidgets()) manager.Delete();
    return isAdded;
  }

  HasWidgets(): boolean {
    return this.m_arrProgressAreaWidgets.length > 0 || this.m_arrSideWidgets.length > 0;
  }

  /** With true, `TryShowHideMiniPanel` doesn't hide the phone's panel while it holds several widgets. */
  SetSkipHidingPanelWithMultipleWidgets(value: boolean) {
    this.m_skipHidingPanelWithMultipleWidgets = value;
  }

  GetMaxWidgetsCapacity(mode: number): number {
    return Object.values<number>(eWidgetPositioningMode).includes(mode) ? CAPACITY : 0;
  }

  CanAddWidget(mode: number): boolean {
    const { eUnderProgressArea, eRightScreenEdge } = eWidgetPositioningMode;
    const capacity = this.GetMaxWidgetsCapacity(mode);
    if (mode === eUnderProgressArea) return this.m_isPanelAdded && this.m_arrProgressAreaWidgets.length < capacity;
    if (mode === eRightScreenEdge) return this.m_arrSideWidgets.length < capacity;
    return fail("Error - update eWidgetPositioningMode");
  }

  /** Shows or hides the panel of a widget, which is hidden at first. Phones have one panel for all widgets. */
  TryShowHideMiniPanel(widget: CNode | null, show: boolean) {
    if (!widget) return;
    if (!engine.IPhone) return this.ShowHideScreenEdgeWidgetPanel(widget, show);
    if (!this.m_mainPlayer) return;
    const player = this.m_mainPlayer.FirstAEPlayer("ae_widget_iphone");
    if (!player) return this.Delete();
    const isNeeded = this.m_skipHidingPanelWithMultipleWidgets && this.m_arrProgressAreaWidgets.length > 1;
    if (show === this.m_isPanelShown || (!show && isNeeded)) return;
    this.m_isPanelShown = show;
    FeatureUtils.PlayLoopPoint(player, show ? "show" : "hide");
  }

  /** Hides the phone's panel, and then deletes the manager with everything in it. */
  HideAndDelete() {
    this.hide(() => SAFE_DELETE_NODE(this));
  }

  // Phones

  /** Loads the phone's panel, which is hidden at first. Returns false if it can't. */
  TryAddMiniPanel(): boolean {
    engine.LOG("TryAddMiniPanel");
    if (this.m_isPanelAdded) {
      return fail("Error - TryAddMiniPanel() attempted to create a second IPhone mini panel. Check logic.");
    }
    if (!engine.IPhone || !CTopRightWidgetsManager.IsTopPanelVertical()) return refuseFormat("IPhone");
    if (!new CFile(PHONE_PANEL).IsExist()) return false;
    this.m_mainPlayer = FeatureUtils.CreateAEPlayer(this, PHONE_PANEL);
    this.m_isPanelAdded = this.m_mainPlayer !== null;
    return this.m_isPanelAdded;
  }

  TryAddWidgetUnderProgressArea(widget: CNode | null): boolean {
    if (!widget) return false;
    if (!this.m_isPanelAdded) this.TryAddMiniPanel();
    if (!this.CanAddWidget(eWidgetPositioningMode.eUnderProgressArea)) return refuseMore();
    const widgets = this.m_arrProgressAreaWidgets;
    const placeholder = this.placeholder(widgets.length);
    if (!placeholder || !this.SetProperPanelWidth(widgets.length + 1)) return false;
    widgets.push(widget);
    placeholder.AddChild(widget);
    widget.SetOnDeleteHandler(this.m_mainPlayer!, () => this.closeGap(widget));
    return true;
  }

  SetProperPanelWidth(widgetsCount: number): boolean {
    const player = this.m_mainPlayer?.FirstAEPlayer("ae_iphone_vert");
    if (!player) return false;
    if (player.SetLoopPointByName(`widgets_${widgetsCount}`, true)) return true;
    return fail(
      `Error - SetProperPanelWidth() - mini panel can not fit ${widgetsCount} widgets. ` +
        "Update client logic if new art supports it.",
    );
  }

  private placeholder(index: number): CSprite | null {
    const layer = this.m_mainPlayer?.FirstLayer(`widget_placeholder_${index + 1}`);
    return layer ? AELayerSource.GetSprite(layer) : null;
  }

  /** Moves up the widgets behind a deleted one. After the last one, hides the panel and deletes the manager. */
  private closeGap(widget: CNode) {
    const widgets = this.m_arrProgressAreaWidgets;
    const index = widgets.indexOf(widget);
    if (index >= 0) widgets.splice(index, 1);
    for (let at = Math.max(0, index); at < widgets.length; at++) {
      const placeholder = this.placeholder(at);
      if (!placeholder) return;
      placeholder.AddChild(widgets[at]);
    }
    if (widgets.length) this.SetProperPanelWidth(widgets.length);
    else this.hide(() => this.deleteUnused());
  }

  /** Deletes the manager, unless a widget was added while the panel was hiding. */
  private deleteUnused() {
    if (!this.HasWidgets()) SAFE_DELETE_NODE(this);
  }

  private hide(onHidden: () => void) {
    const player = this.m_mainPlayer?.FirstAEPlayer("ae_widget_iphone");
    if (!player || (!this.m_isPanelShown && isAtStop(player))) return onHidden();
    // The panel may be hiding already.
    if (this.m_isPanelShown) FeatureUtils.PlayLoopPoint(player, "hide");
    callAtEnd(player, onHidden);
    this.m_isPanelShown = false;
  }

  // Other devices

  TryAddWidgetOnScreenEdge(widget: CNode | null, miniPanelCustomResPath: string | null = null): boolean {
    if (!this.CanAddWidget(eWidgetPositioningMode.eRightScreenEdge)) return refuseMore();
    if (!widget) return fail("Error - TryAddWidgetOnScreenEdge() called with null widget");
    if (engine.IPhone || !CTopRightWidgetsManager.IsTopPanelVertical()) return refuseFormat("non-IPhone");
    const path = miniPanelCustomResPath || EDGE_PANEL;
    if (!new CFile(path).IsExist()) return false;
    const panel = new CAEPlayer(path);
    const layer = panel.FirstAEPlayer("ae_widget_ipad")?.FirstLayer("widget_placeholder");
    if (!layer) {
      panel.Delete();
      return false;
    }
    this.AddChild(panel);
    layer.ChangeSource(widget, engine.ETtype.ET_Sprite);
    this.SetPositionForMiniPanel(panel, this.m_arrSideWidgets.length);
    widget.SetOnDeleteHandler(layer, () => this.removeSideWidget(widget));
    this.m_arrSideWidgets.push({ widget, panel });
    return true;
  }

  /** Each panel stands one step below the one before it. */
  SetPositionForMiniPanel(miniPanel: CAEPlayer | null, indexInArray: number) {
    if (!miniPanel) return;
    const above = this.GetPositionOfWidgetByIndex(indexInArray - 1);
    if (!above) return void miniPanel.SetPosition([0, 0]);
    const step = CCommon.GetValueByPath(miniPanel.GetJSON_UserData(), "offset,offsetY") || STEP;
    miniPanel.SetPosition([0, above[1] - step]);
  }

  GetPositionOfWidgetByIndex(index = -1): Vector | null {
    return this.m_arrSideWidgets[index]?.panel.GetPosition() ?? null;
  }

  ShowHideScreenEdgeWidgetPanel(widget: CNode, show: boolean) {
    const panel = this.m_arrSideWidgets.find((entry) => entry.widget === widget)?.panel;
    FeatureUtils.PlayLoopPoint(panel?.FirstAEPlayer("ae_widget_ipad"), show ? "show" : "hide");
  }

  private removeSideWidget(widget: CNode) {
    const widgets = this.m_arrSideWidgets;
    const index = widgets.findIndex((entry) => entry.widget === widget);
    if (index >= 0) for (const { panel } of widgets.splice(index, 1)) panel.Delete();
    for (let at = Math.max(0, index); at < widgets.length; at++) this.SetPositionForMiniPanel(widgets[at]!.panel, at);
  }
}

function fail(complaint: string): false {
  engine.LOG_ERROR(complaint);
  return false;
}

function refuseFormat(device: string): false {
  const panel = `widgets mini panel designed for ${device} vertical top panel`;
  return fail(`Error - attempted to use ${panel} on a different top panel format!`);
}

function refuseMore(): false {
  return fail(
    "Error - Cannot add widget on mini panel! Max widgets capacity reached or mini panel cannot be displayed!",
  );
}
