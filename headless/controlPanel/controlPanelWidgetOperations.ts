/*
 * Gives access to the widgets, layouts and layers of a control panel, for reading and for
 * replacing them. Most entries are made by two small helpers, each bound to the name of a part,
 * and work on the PanelWidgets of the panel passed in. The rest read a field of the panel
 * directly, or need a fallback when something is absent.
 */
import type { ControlPanelWidgetOperations } from "#engine/controlPanel";
import { Player } from "../compositions/Player";
import { alive, type EngineObject } from "../scene/EngineObject";
import type { EngineControlPanel } from "./EngineControlPanel";
import type { PanelPart } from "./PanelWidgets";

/**
 * Makes a getter for one part. The lookup happens at the call and not when the table is built, so
 * a widget put in later is found. A part that is missing or dying gives null.
 */
const get = (part: PanelPart) => (panel: EngineControlPanel) => panel.widgets.get(part);
/**
 * Makes a setter for one part; null empties it. PanelWidgets first removes the panel as a listener
 * of the old widget, then connects the press handlers of all its buttons again. That second step
 * matters because two parts can share a widget: the base art uses btn_spin for both spin and
 * standardSpin, so replacing one would otherwise silence the other.
 */
const put = (part: PanelPart) => (panel: EngineControlPanel, widget: EngineObject | null) =>
  panel.widgets.put(part, widget);

export function controlPanelWidgetOperations(): ControlPanelWidgetOperations {
  return {
    JsControlPanelGetPanel: (panel: EngineControlPanel) => panel.layout,
    JsControlPanelGetFreeSpinPanel: (panel: EngineControlPanel) => panel.freeSpinLayout,
    JsControlPanelLayerWidgetDraw: (panel: EngineControlPanel) => panel.widgetLayer,
    JsControlPanelLayerPopUpGame: (panel: EngineControlPanel) => panel.popupLayer,
    // Null is replaced by a new, empty Player, so setLayout gets a layout in either case. The flag
    // picks the form: false for the base game, true for free spins.
    JsControlPanelSetPanel: (panel: EngineControlPanel, layout: Player | null) =>
      panel.setLayout(layout ?? new Player(panel.world), false),
    JsControlPanelSetPanelFreeSpin: (panel: EngineControlPanel, layout: Player | null) =>
      panel.setLayout(layout ?? new Player(panel.world), true),

    JsControlPanelGetSpinButton: get("spin"),
    JsControlPanelGetSpinStandartButton: get("standardSpin"),
    JsControlPanelGetSpinFreespinButton: get("spinFS"),
    // Each call makes another copy. It isn't registered as a part, so the setters and lookups here
    // don't reach it.
    JsControlPanelGetCopyOfSpinButton: (panel: EngineControlPanel) => panel.widgets.get("spin")?.copy() ?? null,
    JsControlPanelGetStopButton: get("stop"),
    JsControlPanelGetExtremeStopButton: get("extremeStop"),
    JsControlPanelGetExtremeStopButtonFS: get("extremeStopFS"),
    JsControlPanelGetInfoButton: get("info"),
    JsControlPanelGetTurboButton: get("turbo"),
    JsControlPanelGetTurboButtonFS: get("turboFS"),
    JsControlPanelSetSpinButton: put("spin"),
    JsControlPanelSetSpinStandartButton: put("standardSpin"),
    JsControlPanelSetSpinFreespinButton: put("spinFS"),
    JsControlPanelSetStopButton: put("stop"),
    JsControlPanelSetExtremeStopButton: put("extremeStop"),
    JsControlPanelSetExtremeStopButtonFS: put("extremeStopFS"),
    JsControlPanelSetInfoChkb: put("info"),
    JsControlPanelSetTurboButton: put("turbo"),
    JsControlPanelSetTurboButtonFS: put("turboFS"),

    JsControlPanelGetNextBetButton: get("nextBet"),
    JsControlPanelGetPrevBetButton: get("previousBet"),
    JsControlPanelGetMaxBetCheckBox: get("maxBet"),
    JsControlPanelGetMaxBetLabel: get("maxBetLabel"),
    JsControlPanelGetMaxBetHint: get("maxBetHint"),
    JsControlPanelGetLabelTotalBet: get("totalBet"),
    JsControlPanelGetTotalbetLabelFreeSpin: get("totalBetFS"),
    JsControlPanelGetLineButtonsClass: (panel: EngineControlPanel) => panel.lineButtons,
    // Null tells the caller that this panel needs no ultra bet, whatever the field holds.
    JsControlPanelGetUltraBet: (panel: EngineControlPanel) => (panel.needsUltraBet ? panel.ultraBet : null),
    JsControlPanelSetNextBetButton: put("nextBet"),
    JsControlPanelSetPrevBetButton: put("previousBet"),
    JsControlPanelSetMaxBetCheckBox: put("maxBet"),
    JsControlPanelSetMaxBetLabel: put("maxBetLabel"),
    JsControlPanelSetMaxBetAnim: put("maxBetAnimation"),
    JsControlPanelSetMaxBetHint: put("maxBetHint"),
    JsControlPanelSetChangeBetHint: put("changeBetHint"),
    JsControlPanelSetLabelTotalBet: put("totalBet"),
    JsControlPanelSetTotalbetLabelFreeSpin: put("totalBetFS"),

    JsControlPanelGetWinLabel: get("win"),
    JsControlPanelGetWinFreeSpinsLabel: get("winFS"),
    JsControlPanelGetTotalWinFreeSpinsLabel: get("totalWinFS"),
    JsControlPanelSetWinLabel: put("win"),
    JsControlPanelSetWinFreeSpinsLabel: put("winFS"),
    JsControlPanelSetTotalWinFreeSpinsLabel: put("totalWinFS"),
    JsControlPanelSetFreeSpinLabel: put("freeSpins"),
    JsControlPanelSetLabelInfoWinBox: put("infoWinBox"),
    JsControlPanelSetTxtWin: put("winText"),
    JsControlPanelSetSprTotalWin: put("totalWinSprite"),
    JsControlPanelSetFinishChangeWinNumAction: put("winAction"),

    JsControlPanelGetAutoSpinSprite: get("auto"),
    JsControlPanelGetAutoSpinNumFont: get("autoNumber"),
    JsControlPanelGetAutospinTouchLayer: get("autoTouches"),
    JsControlPanelGetAutospinContainer: get("autoChoices"),
    // The number of spins that starting auto-spin from the panel uses, not a widget.
    JsControlPanelGetBufAutoSpin: (panel: EngineControlPanel) => panel.autoSpins,
    JsControlPanelSetButAuto: put("auto"),
    JsControlPanelSetAutoSpinNumFont: put("autoNumber"),
    JsControlPanelSetAutoSpinNumSprite: put("autoNumberSprite"),
    JsControlPanelSetAutospinTouchLayer: put("autoTouches"),
    JsControlPanelSetAutospinContainer: put("autoChoices"),

    // A panel without a game is treated like a game without a paytable: both pass null on.
    JsControlPanelGetPayTable: (panel: EngineControlPanel) => alive(panel.game?.payTable ?? null),
    // The art has no lists that scroll over the panel.
    JsControlPanelSetScrolShow: () => {},
    // Does the same as JsControlPanelEnablePanelLocking in the other table.
    JsControlPanelSetIsEnablePanelLocking: (panel: EngineControlPanel, value) => panel.enableLocks(value),
  };
}
