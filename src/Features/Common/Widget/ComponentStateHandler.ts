import { attempt } from "#CorvelFramework/Utils/attempt";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import type { ReactiveModel } from "#Features/Common/Reactive/ReactiveModel";
import type { ComponentConfig } from "#Features/Common/Widget/Components/ComponentConfig";
import type { ComponentContext, WidgetComponent } from "#Features/Common/Widget/Components/WidgetComponent";
import type { GenericWidget } from "#Features/Common/Widget/GenericWidget";
import { GenericWidgetToggleController } from "#Features/Common/Widget/GenericWidgetToggleController";
import type { WidgetStateEntry } from "#Features/Common/Widget/StateMachine";

const COMPLAINT = "ComponentStateHandler.transition error";

/** A component that the states of a widget may show. */
export interface ComponentEntry {
  key: string;
  component: new (id: string, model: ReactiveModel) => WidgetComponent;
  config: ComponentConfig;
}

type StateHook = (state: string, other?: string) => unknown;

/** Called around a change of state. The exit hooks get the old state first, the enter hooks the new one. */
export interface StateHooks {
  beforeExit?: StateHook;
  afterExit?: StateHook;
  beforeEnter?: StateHook;
  afterEnter?: StateHook;
}

/** Deletes the components that the new state of a widget doesn't show, and makes those that it adds. */
export class ComponentStateHandler {
  toggleController?: GenericWidgetToggleController;
  /** The change of state that runs now, and those that it has caused. */
  readonly #changes: (() => void)[] = [];

  constructor(
    readonly widget: GenericWidget,
    readonly componentConfig: Map<string, ComponentEntry>,
    /** The components of the current state, by their keys, in the order in which they were made. */
    readonly currentComponents: Map<string, WidgetComponent>,
  ) {}

  transition(
    from: WidgetStateEntry | null | undefined,
    to: WidgetStateEntry,
    hooks: StateHooks | null | undefined,
    ctx: ComponentContext | undefined,
    model: ReactiveModel,
  ) {
    this.#inTurn(() => {
      if (from) {
        hooks?.beforeExit?.(from.state, to.state);
        this.exit(from, to);
        hooks?.afterExit?.(from.state, to.state);
      }
      hooks?.beforeEnter?.(to.state, from?.state);
      this.enter(to, ctx, model);
      hooks?.afterEnter?.(to.state, from?.state);
      this.#toggle(to);
    });
  }

  /** Runs a change of state. If listeners of a new component cause another one meanwhile, that runs afterwards. */
  #inTurn(change: () => void) {
    this.#changes.push(change);
    if (this.#changes.length > 1) return;
    for (const next of this.#changes) attempt(COMPLAINT, next);
    this.#changes.length = 0;
  }

  /** Deletes the components that the new state doesn't show, even if their `destroy` fails. */
  exit(_from: WidgetStateEntry, to: WidgetStateEntry) {
    for (const [key, component] of this.currentComponents) {
      if (to.components.includes(key)) continue;
      attempt(COMPLAINT, () => component.destroy());
      component.Delete();
      this.currentComponents.delete(key);
    }
  }

  enter(to: WidgetStateEntry, ctx: ComponentContext | undefined, model: ReactiveModel) {
    for (const key of to.components) {
      const entry = this.componentConfig.get(key);
      if (entry && !this.currentComponents.has(key)) this.#create(entry, ctx, model);
    }
  }

  /** Makes a component and shows it. One that fails is left out, and tried again by the next state that shows it. */
  #create(
    { key, component: Component, config }: ComponentEntry,
    ctx: ComponentContext | undefined,
    model: ReactiveModel,
  ) {
    let component: WidgetComponent | null = null;
    const isShown = attempt(COMPLAINT, () => {
      component = new Component(key, model);
      this.widget.AddChild(component);
      component.attach(ctx, config);
      component.render();
      return this.currentComponents.set(key, component);
    });
    if (!isShown) SAFE_DELETE_NODE(component);
  }

  #toggle({ toggles }: WidgetStateEntry) {
    if (!toggles) return this.toggleController?.stop();
    this.toggleController ??= new GenericWidgetToggleController(this.widget, this.currentComponents);
    this.toggleController.start(toggles);
  }
}
