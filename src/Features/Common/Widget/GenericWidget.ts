import type { CNode } from "#CorvelFramework/CNode";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { JEvent } from "#CorvelFramework/JEvent";
import type { JPromise } from "#CorvelFramework/JPromise";
import { attempt } from "#CorvelFramework/Utils/attempt";
import type { Vector } from "#engine";
import { FeatureWidget } from "#Features/Common/FeatureWidget";
import { ReactiveModel } from "#Features/Common/Reactive/ReactiveModel";
import {
  type ComponentEntry,
  ComponentStateHandler,
  type StateHooks,
} from "#Features/Common/Widget/ComponentStateHandler";
import type { ComponentContext, WidgetComponent } from "#Features/Common/Widget/Components/WidgetComponent";
import { GenericWidgetUI } from "#Features/Common/Widget/GenericWidgetUI";
import type { GenericWidgetUIConfig } from "#Features/Common/Widget/GenericWidgetUIConfig";
import { StateMachine, type WidgetStateEntry } from "#Features/Common/Widget/StateMachine";

export interface GenericWidgetParams<Model extends object = any> {
  name: string;
  /** Has to live as long as the widget: without it, the model keeps the callbacks of deleted listeners. */
  lifeCycleNode: CNode;
  widgetConfig: GenericWidgetUIConfig;
  statesMap: WidgetStateEntry[];
  componentsConfig: ComponentEntry[];
  /** As a rule a `GenericWidgetModel`. */
  model: Model;
  deriveFromTopWidget?: boolean;
  size?: Vector;
}

/**
 * A feature's widget that is described by data alone: one composition, the components in it, the states with the
 * components that each of them shows, and a model that the components follow. Call `init` once, then `setState`.
 */
export class GenericWidget<Model extends object = any> extends FeatureWidget {
  readonly name: string;
  readonly widgetConfig: GenericWidgetUIConfig;
  readonly statesList: WidgetStateEntry[];
  readonly statesMap: Map<string, WidgetStateEntry>;
  readonly componentConfig: Map<string, ComponentEntry>;
  readonly stateMachine: StateMachine;
  readonly componentStateHandler: ComponentStateHandler;
  readonly currentComponents = new Map<string, WidgetComponent>();
  readonly model: ReactiveModel<Model>;
  ui!: GenericWidgetUI;
  ctx?: ComponentContext;

  /** Raised with the current state when the player presses the widget. */
  readonly onPressed = new JEvent(this);
  readonly onBtnEnterPressed = new JEvent(this);
  readonly onSkuBalanceChanged = new JEvent(this);
  readonly onProgressChanged = new JEvent(this);
  readonly onRankChanged = new JEvent(this);

  constructor({
    name,
    lifeCycleNode,
    widgetConfig,
    statesMap,
    componentsConfig,
    model,
    deriveFromTopWidget = true,
    size = [128, 128],
  }: GenericWidgetParams<Model>) {
    super(deriveFromTopWidget);
    this.name = name;
    this.widgetConfig = widgetConfig;
    this.statesList = statesMap;
    this.componentConfig = this.buildComponentsMap(componentsConfig);
    this.statesMap = this.buildStateMap(statesMap);
    this.stateMachine = new StateMachine(statesMap);
    this.componentStateHandler = new ComponentStateHandler(this, this.componentConfig, this.currentComponents);
    this.model = new ReactiveModel(lifeCycleNode, model);
    this.SetName(name).SetSize(size);
  }

  init() {
    this.ui = new GenericWidgetUI(this, this.widgetConfig);
    this.ui.onPressedEvent.AddEventListener(this, () => this.onPressed.RunEvent(this.getCurrentState()));
    this.ui.init();
    this.ctx = { widget: this, resource: this.ui.resource };
  }

  // States

  /** Changes to another state; does nothing for the current state, or one that the widget doesn't have. */
  setState(next: string, hooks?: StateHooks) {
    if (!this.hasState(next) || next === this.getCurrentState()) return;
    attempt(`${this.name}: ${this.constructor.name}: setState error`, () => {
      const { from, to } = this.stateMachine.prepareTransition(next);
      const [old, state] = [from && this.statesMap.get(from), this.statesMap.get(to)!];
      this.componentStateHandler.transition(old || null, state, hooks, this.ctx, this.model);
    });
  }

  hasState(name: string): boolean {
    return this.stateMachine.hasState(name);
  }

  getCurrentState(): string | null {
    return this.stateMachine.state;
  }

  /** Returns null if the current state doesn't show the component. */
  getActiveComponent(key: string): WidgetComponent | null {
    return this.currentComponents.get(key) ?? null;
  }

  // Data

  get data(): ReactiveModel<Model> {
    return this.model;
  }

  updateData(patch: object) {
    this.model.update(patch);
  }

  /** Changes values of the model by their paths, such as "badge.counter.amount". */
  updateDataFlat(patch: object) {
    this.model.updateFlat(patch);
  }

  // The art. The promises settle when the animation has played.

  show(): JPromise<void> {
    return this.ui.playShow();
  }

  hide(): JPromise<void> {
    return this.ui.playHide();
  }

  playWin(): JPromise<void> {
    return this.ui.playWin();
  }

  /** Sets how much room the widget takes: 1, 2 or 3. */
  setAreaSize(size: number) {
    this.ui.setAreaSize(size);
  }

  getTooltipPlaceholder(): AELayer | null {
    return this.ui.getTooltipPlaceholder();
  }

  getTaskPanelPlaceholder(): AELayer | null {
    return this.ui.getTaskPanelPlaceholder();
  }

  getWidgetAEPlayer(): CAEPlayer | null {
    return this.ui.resource;
  }

  // Of two entries with the same name, the later one counts.

  buildStateMap(list: readonly WidgetStateEntry[]): Map<string, WidgetStateEntry> {
    return new Map(list.map((entry) => [entry.state, entry]));
  }

  buildComponentsMap(list: readonly ComponentEntry[]): Map<string, ComponentEntry> {
    return new Map(list.map((entry) => [entry.key, { ...entry }]));
  }
}
