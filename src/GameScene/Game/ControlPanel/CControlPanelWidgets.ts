/*
 * Translates between the panel's widgets in the engine and the wrapper classes that games work
 * with. Reading asks the engine for a handle and wraps it in the class named in the code; writing
 * sends the handle of the given widget, or null, back to the engine. Nothing is kept on this side,
 * so a widget that was replaced shows up at the next read, and one fetched earlier may no longer
 * be the panel's current one. Many properties read through the matching `Get` method, so an
 * override of that method changes the property as well.
 */
import type { CAction } from "#CorvelFramework/Actions/CAction";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { CSpritePhotoshop } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { CButton } from "#CorvelFramework/GUI/CButton";
import { CCheckBox } from "#CorvelFramework/GUI/CCheckBox";
import { CSmoothNumChangeLabel } from "#CorvelFramework/GUI/CSmoothNumChangeLabel";
import { handleOrNull, wrap } from "#CorvelFramework/Utils/handles";
import { engine } from "#engine";
import { CPayTableBase } from "#GameScene/Game/ControlPanel/CPayTableBase";
import { CUltraBetAdditional } from "#GameScene/Game/ControlPanel/CUltraBetAdditional";
import { CLineButtons } from "#GameScene/Game/LinesManager/CLineButtons";

/**
 * The parts of the control panel. The engine takes them from the panel's art; a game reads them, lays its own art over
 * them, or sets a property to replace one by a widget of its own. Widgets that the art lacks are null.
 */
export class CControlPanelWidgets extends CSprite {
  /**
   * Makes a new wrapper at each call, so two results can't be compared with `===`. It also answers
   * a wrapper where the art had nothing to offer; searching it for a widget then finds null.
   */
  GetPanel(): CSpritePhotoshop {
    return new CSpritePhotoshop(new CProxy(engine.JsControlPanelGetPanel(this.engineHandle)));
  }

  GetFreeSpinPanel(): CSpritePhotoshop {
    return new CSpritePhotoshop(new CProxy(engine.JsControlPanelGetFreeSpinPanel(this.engineHandle)));
  }

  /** Widgets over the panel are drawn here. */
  LayerWidgetDraw(): CSprite | null {
    // `wrap` turns a missing widget into null, so callers have to check before they use the
    // result.
    return wrap(CSprite, engine.JsControlPanelLayerWidgetDraw(this.engineHandle));
  }

  LayerPopUpGame(): CSprite | null {
    return wrap(CSprite, engine.JsControlPanelLayerPopUpGame(this.engineHandle));
  }

  GetCopyOfSpinButton(): CSprite | null {
    return wrap(CSprite, engine.JsControlPanelGetCopyOfSpinButton(this.engineHandle));
  }

  GetAutoSpinSprite(): CSprite | null {
    return wrap(CSprite, engine.JsControlPanelGetAutoSpinSprite(this.engineHandle));
  }

  /**
   * Answers the button that counts at the moment, which is the game's own once `m_spinButton` has
   * been set.
   */
  GetSpinButton(): CButton | null {
    return wrap(CButton, engine.JsControlPanelGetSpinButton(this.engineHandle));
  }

  GetPrevBetButton(): CButton | null {
    return wrap(CButton, engine.JsControlPanelGetPrevBetButton(this.engineHandle));
  }

  GetNextBetButton(): CButton | null {
    return wrap(CButton, engine.JsControlPanelGetNextBetButton(this.engineHandle));
  }

  GetExtremeStopButton(): CButton | null {
    return wrap(CButton, engine.JsControlPanelGetExtremeStopButton(this.engineHandle));
  }

  /**
   * The free-spin form has its own button, apart from the one of the normal form; replacing one
   * leaves the other alone.
   */
  GetExtremeStopButtonFS(): CButton | null {
    return wrap(CButton, engine.JsControlPanelGetExtremeStopButtonFS(this.engineHandle));
  }

  GetInfoButton(): CButton | null {
    return wrap(CButton, engine.JsControlPanelGetInfoButton(this.engineHandle));
  }

  /**
   * A `CCheckBox`, since turbo stays on or off between presses, where the spin button merely
   * reports each press.
   */
  GetTurboButton(): CCheckBox | null {
    return wrap(CCheckBox, engine.JsControlPanelGetTurboButton(this.engineHandle));
  }

  GetTurboButtonFS(): CCheckBox | null {
    return wrap(CCheckBox, engine.JsControlPanelGetTurboButtonFS(this.engineHandle));
  }

  GetMaxBetCheckBox(): CCheckBox | null {
    return wrap(CCheckBox, engine.JsControlPanelGetMaxBetCheckBox(this.engineHandle));
  }

  /**
   * During a count `GetNum` answers the number reached so far, not the final win.
   */
  GetWinLabel(): CSmoothNumChangeLabel | null {
    return wrap(CSmoothNumChangeLabel, engine.JsControlPanelGetWinLabel(this.engineHandle));
  }

  /**
   * Not every art has this label, even where it has the one for the total win of the free spins,
   * so check each of them for null by itself.
   */
  GetWinFreeSpinsLabel(): CSmoothNumChangeLabel | null {
    return wrap(CSmoothNumChangeLabel, engine.JsControlPanelGetWinFreeSpinsLabel(this.engineHandle));
  }

  GetTotalWinFreeSpinsLabel(): CSmoothNumChangeLabel | null {
    return wrap(CSmoothNumChangeLabel, engine.JsControlPanelGetTotalWinFreeSpinsLabel(this.engineHandle));
  }

  /**
   * Shows the bet for all lines: 500 on three lines reads 1500.
   */
  GetLabelTotalBet(): CSmoothNumChangeLabel | null {
    return wrap(CSmoothNumChangeLabel, engine.JsControlPanelGetLabelTotalBet(this.engineHandle));
  }

  GetLineButtonsClass(): CLineButtons | null {
    return wrap(CLineButtons, engine.JsControlPanelGetLineButtonsClass(this.engineHandle));
  }

  /**
   * Null as long as the player has no ultra bet. That can change while the panel exists, so ask
   * again instead of keeping the first answer.
   */
  GetUltraBet(): CUltraBetAdditional | null {
    return wrap(CUltraBetAdditional, engine.JsControlPanelGetUltraBet(this.engineHandle));
  }

  // Layouts and layers

  get m_panel(): CSpritePhotoshop {
    return this.GetPanel();
  }

  /**
   * Null is accepted, but `m_panel` itself can't be compared with null afterwards, as its getter
   * constructs a wrapper at every read.
   */
  set m_panel(widget: CSpritePhotoshop | null) {
    engine.JsControlPanelSetPanel(this.engineHandle, handleOrNull(widget));
  }

  get m_panelFreeSpin(): CSpritePhotoshop {
    return this.GetFreeSpinPanel();
  }

  set m_panelFreeSpin(widget: CSpritePhotoshop | null) {
    engine.JsControlPanelSetPanelFreeSpin(this.engineHandle, handleOrNull(widget));
  }

  // Buttons

  get m_spinButton(): CButton | null {
    return this.GetSpinButton();
  }

  /**
   * From here on, presses on this button lead to `OnSpinPressed` and those on the former one no
   * longer do. With null the panel has no spin button, and the getter answers null.
   */
  set m_spinButton(widget: CButton | null) {
    engine.JsControlPanelSetSpinButton(this.engineHandle, handleOrNull(widget));
  }

  /**
   * Asks the engine directly, without a `Get` method between, so an override of `GetSpinButton`
   * has no effect on it. The engine has separate calls for this button and for `m_spinButton`.
   */
  get m_spinStandartButton(): CButton | null {
    return wrap(CButton, engine.JsControlPanelGetSpinStandartButton(this.engineHandle));
  }

  set m_spinStandartButton(widget: CButton | null) {
    engine.JsControlPanelSetSpinStandartButton(this.engineHandle, handleOrNull(widget));
  }

  /**
   * Kept by the engine apart from the standard button, so a game that replaces the look of both
   * has to set both.
   */
  get m_spinFreespinButton(): CButton | null {
    return wrap(CButton, engine.JsControlPanelGetSpinFreespinButton(this.engineHandle));
  }

  set m_spinFreespinButton(widget: CButton | null) {
    engine.JsControlPanelSetSpinFreespinButton(this.engineHandle, handleOrNull(widget));
  }

  get m_stopButton(): CButton | null {
    return wrap(CButton, engine.JsControlPanelGetStopButton(this.engineHandle));
  }

  set m_stopButton(widget: CButton | null) {
    engine.JsControlPanelSetStopButton(this.engineHandle, handleOrNull(widget));
  }

  /**
   * Reads through `GetExtremeStopButton`, while the setter goes to the engine at once: an override
   * of the method is seen when reading, not when writing.
   */
  get m_extremeStopButton(): CButton | null {
    return this.GetExtremeStopButton();
  }

  set m_extremeStopButton(widget: CButton | null) {
    engine.JsControlPanelSetExtremeStopButton(this.engineHandle, handleOrNull(widget));
  }

  get m_extremeStopButtonFS(): CButton | null {
    return this.GetExtremeStopButtonFS();
  }

  set m_extremeStopButtonFS(widget: CButton | null) {
    engine.JsControlPanelSetExtremeStopButtonFS(this.engineHandle, handleOrNull(widget));
  }

  /**
   * A plain `CButton`, unlike the turbo and max-bet widgets next to it, which are check boxes.
   */
  get m_infoChkb(): CButton | null {
    return this.GetInfoButton();
  }

  set m_infoChkb(widget: CButton | null) {
    engine.JsControlPanelSetInfoChkb(this.engineHandle, handleOrNull(widget));
  }

  get m_turboButton(): CCheckBox | null {
    return this.GetTurboButton();
  }

  set m_turboButton(widget: CCheckBox | null) {
    engine.JsControlPanelSetTurboButton(this.engineHandle, handleOrNull(widget));
  }

  /**
   * A property apart from `m_turboButton`, as the free-spin form has its own check box.
   */
  get m_turboButtonFS(): CCheckBox | null {
    return this.GetTurboButtonFS();
  }

  set m_turboButtonFS(widget: CCheckBox | null) {
    engine.JsControlPanelSetTurboButtonFS(this.engineHandle, handleOrNull(widget));
  }

  // Bets

  get m_butNext(): CButton | null {
    return this.GetNextBetButton();
  }

  /**
   * Sets what `GetNextBetButton` answers, despite the different name.
   */
  set m_butNext(widget: CButton | null) {
    engine.JsControlPanelSetNextBetButton(this.engineHandle, handleOrNull(widget));
  }

  get m_butPrev(): CButton | null {
    return this.GetPrevBetButton();
  }

  set m_butPrev(widget: CButton | null) {
    engine.JsControlPanelSetPrevBetButton(this.engineHandle, handleOrNull(widget));
  }

  get m_maxBetCheckBox(): CCheckBox | null {
    return this.GetMaxBetCheckBox();
  }

  set m_maxBetCheckBox(widget: CCheckBox | null) {
    engine.JsControlPanelSetMaxBetCheckBox(this.engineHandle, handleOrNull(widget));
  }

  /**
   * A check box and not a text label, so it has no number to set.
   */
  get m_maxBetLabel(): CCheckBox | null {
    return wrap(CCheckBox, engine.JsControlPanelGetMaxBetLabel(this.engineHandle));
  }

  set m_maxBetLabel(widget: CCheckBox | null) {
    engine.JsControlPanelSetMaxBetLabel(this.engineHandle, handleOrNull(widget));
  }

  /**
   * Can only be set: without a getter, reading this property gives `undefined`, not null. The same
   * goes for the other properties here that have a setter alone.
   */
  set m_maxBetAnim(widget: CNode | null) {
    engine.JsControlPanelSetMaxBetAnim(this.engineHandle, handleOrNull(widget));
  }

  get m_maxBetHint(): CSprite | null {
    return wrap(CSprite, engine.JsControlPanelGetMaxBetHint(this.engineHandle));
  }

  /**
   * Null takes the hint away from the panel; the getter then has nothing to wrap.
   */
  set m_maxBetHint(widget: CSprite | null) {
    engine.JsControlPanelSetMaxBetHint(this.engineHandle, handleOrNull(widget));
  }

  set m_changeBetHint(widget: CNode | null) {
    engine.JsControlPanelSetChangeBetHint(this.engineHandle, handleOrNull(widget));
  }

  get m_totalbetLabel(): CSmoothNumChangeLabel | null {
    return this.GetLabelTotalBet();
  }

  /**
   * Has to be a label that can count, since readers get it back as a `CSmoothNumChangeLabel`.
   */
  set m_totalbetLabel(widget: CSmoothNumChangeLabel | null) {
    engine.JsControlPanelSetLabelTotalBet(this.engineHandle, handleOrNull(widget));
  }

  /**
   * The total bet on the free-spin form; `GetLabelTotalBet` and `m_totalbetLabel` don't lead to
   * it.
   */
  get m_totalbetLabelFreeSpin(): CSmoothNumChangeLabel | null {
    return wrap(CSmoothNumChangeLabel, engine.JsControlPanelGetTotalbetLabelFreeSpin(this.engineHandle));
  }

  set m_totalbetLabelFreeSpin(widget: CSmoothNumChangeLabel | null) {
    engine.JsControlPanelSetTotalbetLabelFreeSpin(this.engineHandle, handleOrNull(widget));
  }

  /**
   * Can only be read. The line buttons are given to `CControlPanel` when it is constructed, and
   * assigning to this property throws.
   */
  get m_LineButtons(): CLineButtons | null {
    return this.GetLineButtonsClass();
  }

  // Wins

  get m_winLabel(): CSmoothNumChangeLabel | null {
    return this.GetWinLabel();
  }

  /**
   * Later calls of `SetWin` are meant for the label set here, so fetch `GetWinLabel` again after a
   * change.
   */
  set m_winLabel(widget: CSmoothNumChangeLabel | null) {
    engine.JsControlPanelSetWinLabel(this.engineHandle, handleOrNull(widget));
  }

  get m_winLabelFreeSpin(): CSmoothNumChangeLabel | null {
    return this.GetWinFreeSpinsLabel();
  }

  /**
   * Not to be confused with `m_winTotalLabelFreeSpin` below: this is the win label of the
   * free-spin form, the other one its total.
   */
  set m_winLabelFreeSpin(widget: CSmoothNumChangeLabel | null) {
    engine.JsControlPanelSetWinFreeSpinsLabel(this.engineHandle, handleOrNull(widget));
  }

  get m_winTotalLabelFreeSpin(): CSmoothNumChangeLabel | null {
    return this.GetTotalWinFreeSpinsLabel();
  }

  /**
   * The label in which `SetTotalWin` shows its number during free spins.
   */
  set m_winTotalLabelFreeSpin(widget: CSmoothNumChangeLabel | null) {
    engine.JsControlPanelSetTotalWinFreeSpinsLabel(this.engineHandle, handleOrNull(widget));
  }

  /**
   * Accepts any node, because nothing on this side reads it back in a certain class.
   */
  set m_freeSpinLabel(widget: CNode | null) {
    engine.JsControlPanelSetFreeSpinLabel(this.engineHandle, handleOrNull(widget));
  }

  set m_labelInfoWinBox(widget: CNode | null) {
    engine.JsControlPanelSetLabelInfoWinBox(this.engineHandle, handleOrNull(widget));
  }

  set m_txtWin(widget: CNode | null) {
    engine.JsControlPanelSetTxtWin(this.engineHandle, handleOrNull(widget));
  }

  set m_sprTotalWin(widget: CNode | null) {
    engine.JsControlPanelSetSprTotalWin(this.engineHandle, handleOrNull(widget));
  }

  /**
   * Takes an action instead of a widget; it is handed over in the same way, by its handle or as
   * null.
   */
  set m_finishChangeWinNumAction(widget: CAction | null) {
    engine.JsControlPanelSetFinishChangeWinNumAction(this.engineHandle, handleOrNull(widget));
  }

  // Auto-spin

  set m_butAuto(widget: CNode | null) {
    // Any node will do here too, while `m_autospin_numFont` has to be a `CBMFontLabel`, as it is
    // also read back as one.
    engine.JsControlPanelSetButAuto(this.engineHandle, handleOrNull(widget));
  }

  get m_autospin_numFont(): CBMFontLabel | null {
    return wrap(CBMFontLabel, engine.JsControlPanelGetAutoSpinNumFont(this.engineHandle));
  }

  set m_autospin_numFont(widget: CBMFontLabel | null) {
    engine.JsControlPanelSetAutoSpinNumFont(this.engineHandle, handleOrNull(widget));
  }

  set m_autospin_numSprite(widget: CNode | null) {
    engine.JsControlPanelSetAutoSpinNumSprite(this.engineHandle, handleOrNull(widget));
  }

  /**
   * Null where the engine has no such layer, so check before adding children to it.
   */
  get m_autospin_touchLayer(): CSprite | null {
    return wrap(CSprite, engine.JsControlPanelGetAutospinTouchLayer(this.engineHandle));
  }

  set m_autospin_touchLayer(widget: CSprite | null) {
    engine.JsControlPanelSetAutospinTouchLayer(this.engineHandle, handleOrNull(widget));
  }

  get m_autoSpin_container(): CSprite | null {
    return wrap(CSprite, engine.JsControlPanelGetAutospinContainer(this.engineHandle));
  }

  set m_autoSpin_container(widget: CSprite | null) {
    engine.JsControlPanelSetAutospinContainer(this.engineHandle, handleOrNull(widget));
  }

  /** The number of auto-spins that the player has picked. */
  get m_bufAutoSpin(): number {
    // Stays apart from the count of a running auto-spin: with ten picked, the spin's own count is
    // 9 as soon as the first has started, and this number isn't counted down in its place.
    return engine.JsControlPanelGetBufAutoSpin(this.engineHandle);
  }

  // Further

  get m_PayTable(): CPayTableBase | null {
    // `wrap` takes a class and a handle, which leaves no room for the constructor's second
    // argument, so the null check is written out here.
    const payTable = engine.JsControlPanelGetPayTable(this.engineHandle);
    // Answers the base class even where the game has made a paytable class of its own. Such a
    // wrapper gives access to the pages, while button presses still run the overrides of the
    // game's object.
    return payTable && new CPayTableBase(new CProxy(payTable), false);
  }

  set m_scrolShow(value: boolean) {
    // A plain boolean goes to the engine as it is; handles are needed for nodes and actions only.
    engine.JsControlPanelSetScrolShow(this.engineHandle, value);
  }

  set m_isEnablePanelLocking(value: boolean) {
    // Has the effect of `EnablePanelLocking`: false makes `IsPanelLocked` answer false without
    // removing a lock.
    engine.JsControlPanelSetIsEnablePanelLocking(this.engineHandle, value);
  }
}
