import { CNode } from "#CorvelFramework/CNode";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { play } from "#CorvelFramework/GraphicsLoader/play";
import { showPlayer } from "#CorvelFramework/GraphicsLoader/showPlayer";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { JEvent } from "#CorvelFramework/JEvent";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine, type Vector } from "#engine";
import { FeatureWidget } from "#Features/Common/FeatureWidget";
import type { StateBase } from "#Features/Common/StateController/StateBase";
import { StateController, type StateType } from "#Features/Common/StateController/StateController";

/**
 * A feature's widget with one composition, states, a button, and places for a panel and a tooltip. Features extend it
 * for their `WidgetControllerBase`. Its art has the button "btn_widget", and may have the layer "area" for its size,
 * the player "ae_widget" with "normal", "pressed" and "hover", and the layers "ph_component" and "ph_tooltip".
 */
export class WidgetViewBase extends FeatureWidget {
  resource: CAEPlayer | null = null;
  /** Shows whether the widget is pressed. */
  _player: CAEPlayer | null = null;
  taskPanelComponentResources: CAEPlayer | null = null;
  /** What subclasses build in the panel and in the tooltip. */
  taskPanelComponent: any = null;
  tooltipsComponent: any = null;
  _button: CButton | null = null;
  _buttonsOnWidget: CButton[] = [];
  _states: StateController | null = null;
  _holderState = engine.eWidgetEvent.eShownInHolder;
  _widgetUIEvents = new Map<number, () => void>();
  /** Listens to the end of the composition's play. */
  #endOfPlay: CNode | null = null;

  /** Raised when the composition has played to its end, as it does after `hide`. */
  readonly onHideEvent = new JEvent(this);
  readonly onPressHandler = new JEvent(this);

  constructor(readonly _path: string) {
    super(true);
  }

  // What features override

  get path(): string {
    return this._path;
  }

  get locator(): string {
    return "widget_button";
  }

  /** The name by which automated tests find the button. */
  get automationName(): string {
    return this.locator;
  }

  get areaSize(): Vector {
    return this.resource?.FirstLayer("area")?.GetSize() ?? [128, 128];
  }

  /** Whether the holder shows the widget, so that its state may change. */
  get isActiveHolder(): boolean {
    const { eShownInHolder, eExpandBegin } = engine.eWidgetEvent;
    return [eShownInHolder, eExpandBegin].includes(this._holderState);
  }

  /** The names of further buttons that do the same as the widget's own. */
  get buttonsNameOnWidget(): string[] {
    return [];
  }

  get panelComponentAssetsPath(): string {
    return "";
  }

  get tooltipComponentAssetsPath(): string {
    return "";
  }

  initStates() {}

  onWidgetShownInHolderEvent() {}

  onWidgetExpandBeginEvent() {}

  onWidgetCollapseBeginEvent() {}

  onWidgetHideEvent() {}

  CreateTaskPanelComponent() {}

  CreateTooltipsComponent() {}

  // Setting up

  init() {
    this.resource = new CAEPlayer(this.path);
    this.#hearEndOfPlay();
    this.AddChild(this.resource);
    this.SetSize(this.areaSize);
    this._player = this.resource.FirstAEPlayer("ae_widget");
    this._states = new StateController();
    const { eShownInHolder, eExpandBegin, eCollapseBegin, eHide } = engine.eWidgetEvent;
    this._widgetUIEvents = new Map([
      [eShownInHolder, () => this.onWidgetShownInHolderEvent()],
      [eExpandBegin, () => this.onWidgetExpandBeginEvent()],
      [eCollapseBegin, () => this.onWidgetCollapseBeginEvent()],
      [eHide, () => this.onWidgetHideEvent()],
    ]);
    this._setupWidgetButton();
    this.initPanelComponent(this.panelComponentAssetsPath);
    this.initTooltipsComponent(this.tooltipComponentAssetsPath);
    this.enableButtonsScrolling();
    this.show();
  }

  _setupWidgetButton() {
    const button = this.resource!.FirstButton("btn_widget")!;
    this._button = button;
    button.SetName(this.automationName);
    button.SetOnSelectHandler(this, () => this._onSelectHandler());
    button.SetOnUnSelectHandler(this, () => this._onUnselectHandler());
    if (engine.OS === engine.OS_EMSCRIPTEN) {
      button.SetOnMouseSelectHandler(this, () => this._onHoverHandler());
      button.SetOnMouseUnSelectHandler(this, () => this._onUnhoverHandler());
    }
    this._buttonsOnWidget = this.buttonsNameOnWidget.flatMap((name) => this.resource!.FirstButton(name) ?? []);
    for (const each of this.#buttons) each.SetOnPressHandler(this, () => this._onPressHandler());
  }

  /** Lets the list of widgets scroll when a touch starts on a button. */
  enableButtonsScrolling() {
    for (const button of this.resource!.FindButtons("*")) button.EnableScrollingThroughButton(true);
  }

  /** Shows a panel in the layer `ph` of the widget, and makes room for it. */
  initPanelComponent(resourcePath = "", animated = false, ph = "ph_component") {
    const panel = showPlayer(this.resource!.FirstLayer(ph), resourcePath);
    if (!panel) return;
    this.taskPanelComponentResources = panel;
    panel.SetLoopPointByName(animated ? "show" : "hide", true);
    if (animated) panel.NextLoopPoint();
    this.CreateTaskPanelComponent();
    this.ResizeWidgetArea();
  }

  initTooltipsComponent(resourcePath = "", ph = "ph_tooltip") {
    if (showPlayer(this.resource!.FirstLayer(ph), resourcePath)) this.CreateTooltipsComponent();
  }

  /** Makes room for the panel. */
  ResizeWidgetArea() {
    if (!this.taskPanelComponentResources) return;
    const area = this.taskPanelComponentResources.FirstLayer("area")!;
    this.resource!.SetPosition([0, -area.GetPosition()[1]]);
    this.UIResize(...area.GetSize());
  }

  // Showing and hiding

  show() {
    play(this.resource, "show");
  }

  hide() {
    this.setEnable(false);
    this.#hearEndOfPlay();
    const resource = this.resource!;
    play(resource, "hide");
    // Listens to the end of the loop point, too: the art may stop a moment before its own end.
    resource.SetOnEndLPHandler(resource.GetLoopPointIndex(), this.#endOfPlay!, () => this._onHiddenHandler());
  }

  _onHiddenHandler() {
    this.resource!.Replay();
    this.onHideEvent.RunEvent();
  }

  // Touches

  setEnable(isEnable = false) {
    for (const button of this.#buttons) button.SetEnable(isEnable);
  }

  _onPressHandler() {
    this.onPressHandler.RunEvent();
  }

  _onSelectHandler() {
    this.#look("pressed");
  }

  _onUnselectHandler() {
    this.#look("normal");
  }

  _onHoverHandler() {
    this.#look("hover");
  }

  _onUnhoverHandler() {
    this.#look("normal");
  }

  // Called by the holder of the widget

  override OnWidgetUIEvent(event: number) {
    this._holderState = event;
    this._widgetUIEvents.get(event)?.();
  }

  // States

  getState(type: StateType): StateBase | undefined {
    return this._states!.getState(type);
  }

  addState(type: StateType, state: StateBase) {
    this._states!.addState(type, state);
  }

  /** Adds a state of the given class, whose player is in the art of the widget. */
  addStateByClassName<Args extends unknown[]>(
    type: StateType,
    stateClass: new (parent: CAEPlayer | null, ...args: Args) => StateBase,
    ...args: Args
  ) {
    this.addState(type, new stateClass(this.resource, ...args));
  }

  changeState(type: StateType, force = false) {
    this._states!.changeState(type, force);
  }

  changeStateByCondition(force = false): StateType {
    return this._states!.changeStateByCondition(force);
  }

  checkConditionStates(types: readonly StateType[]): StateType | undefined {
    return this._states!.checkConditionStates(types);
  }

  GetCurrentState(): StateBase | undefined {
    return this._states!.getCurrentState();
  }

  IsCurrentState(type: StateType): boolean {
    return this._states!.isCurrentType(type);
  }

  get #buttons(): CButton[] {
    return [this._button!, ...this._buttonsOnWidget];
  }

  /** Renews the listener to the end of the play: something else may have removed it meanwhile. */
  #hearEndOfPlay() {
    SAFE_DELETE_NODE(this.#endOfPlay);
    this.#endOfPlay = new CNode();
    this.resource!.AddChild(this.#endOfPlay).SetOnEndPlay(this.#endOfPlay, () => this._onHiddenHandler());
  }

  #look(name: string) {
    this._player?.SetLoopPointByName(name, true);
  }
}
