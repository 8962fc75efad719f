import { CNode } from "#CorvelFramework/CNode";
import type { AEEvent } from "#CorvelFramework/GraphicsLoader/AfterEffects/AEEvent";
import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { FeatureUtils } from "#Features/Common/FeatureUtils";
import type { ReactiveModel } from "#Features/Common/Reactive/ReactiveModel";
import type { ComponentConfig } from "#Features/Common/Widget/Components/ComponentConfig";
import type { GenericWidget } from "#Features/Common/Widget/GenericWidget";

export interface ComponentContext {
  widget: GenericWidget;
  /** The art of the widget. */
  resource: CAEPlayer | null;
}

/**
 * A piece of a generic widget: drives one player of the widget's art by the widget's model. The widget makes, attaches
 * and renders it for states that show it, and destroys it for all others. The art stays in the widget. A component
 * whose art is missing does nothing.
 *
 * Subclasses look for their parts in `initLayers`, show the present values in `initContent` and follow their changes
 * with `subscribe`.
 */
export class WidgetComponent<Props = any> extends CNode {
  ctx?: ComponentContext;
  config!: ComponentConfig<Props>;
  layers: ComponentConfig["layers"];
  props?: Props;
  resource: CAEPlayer | null = null;
  /** Whether the component is shown; stays false without `breakpoints`. */
  lastVisible = false;
  /** False while other components have their turn: this one stays hidden then, unless its feature shows it. */
  isInTurn = true;
  /** False when there is nothing to show: the component stays hidden in its turn, too. */
  protected isWorthShowing = true;

  constructor(
    readonly id: string,
    readonly model: ReactiveModel,
  ) {
    super();
  }

  attach(ctx: ComponentContext | undefined, config: ComponentConfig<Props>) {
    this.ctx = ctx;
    this.config = config;
    if (!this.validateConfig(config)) return engine.LOG_ERROR(`${this.constructor.name}: missing root.name`);
    this.layers = config.layers;
    this.props = config.props;
    this.resource = this.resolveResource();
    if (!this.resource) return;
    this.initLayers();
    this.initContent();
    this.subscribe();
    this.onReady();
  }

  render() {
    this.display(true);
  }

  display(show: boolean, fast = false) {
    this.playWhenVisibilityChanges(show, "show", "hide", fast);
  }

  destroy() {
    this.display(false);
  }

  subscribe() {}

  validateConfig(config: ComponentConfig | null | undefined): boolean {
    return Boolean(config?.root?.name);
  }

  initLayers() {}

  initContent() {}

  onReady() {}

  resolveResource(): CAEPlayer | null {
    const { name } = this.config.root;
    const player = this.ctx?.resource?.FirstAEPlayer(name) ?? null;
    const problem = this.ctx?.resource ? `AEPlayer not found for ${name}` : "missing context or context.resource";
    if (!player) engine.LOG_ERROR(`${this.constructor.name}: attach: ${problem}`);
    return player;
  }

  getChangeEvent(name: string): AEEvent | null {
    return this.resource?.GetCompitem()?.GetAEEvent(name) ?? null;
  }

  /** Shows or hides the component, if that is a change. The roles are keys of the root's `breakpoints`. */
  protected playWhenVisibilityChanges(show: boolean, showRole: string, hideRole: string, fast: boolean) {
    this.isInTurn ||= show;
    const isVisible = show && this.isWorthShowing;
    const { breakpoints } = this.config.root;
    if (isVisible === this.lastVisible || !breakpoints) return;
    this.lastVisible = isVisible;
    FeatureUtils.PlayLoopPoint(this.resource, breakpoints[isVisible ? showRole : hideRole]!, fast);
  }

  /** Finds a part by its key in `layers`. Returns null if the configuration or the art lacks it. */
  protected findConfiguredPart<T>(key: string, find: (player: CAEPlayer, name: string) => T | null): T | null {
    const name = this.layers?.[key]?.name;
    return name && this.resource ? find(this.resource, name) : null;
  }

  /** Makes the change whenever the animation passes the event, in place of the change that was set before. */
  protected applyAtTimelineEvent(event: AEEvent, change: () => void) {
    event.RemoveListeners();
    event.SetOnHandler(this, change);
  }
}
