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
 * A piece of a generic widget: drives one player of the widget's art by the widget's model. A state that shows it makes
 * it, attaches it and renders it; one that doesn't destroys it. The art stays in the widget. A component whose art is
 * missing does nothing.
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
  /** Whether the component last was asked to show. */
  lastVisible = false;
  /** Components may take turns. Between them, one stays away whatever the model says, unless its feature shows it. */
  isInTurn = true;
  /** With nothing to show, it stays away in its turn, too. */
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

  /** The roles name the loop points among those of the root; a root without any always looks the same. */
  protected playWhenVisibilityChanges(show: boolean, showRole: string, hideRole: string, fast: boolean) {
    this.isInTurn ||= show;
    const isVisible = show && this.isWorthShowing;
    const { breakpoints } = this.config.root;
    if (isVisible === this.lastVisible || !breakpoints) return;
    this.lastVisible = isVisible;
    FeatureUtils.PlayLoopPoint(this.resource, breakpoints[isVisible ? showRole : hideRole]!, fast);
  }

  /** Looks for a part by its key in the configuration, if it is there. */
  protected findConfiguredPart<T>(key: string, find: (player: CAEPlayer, name: string) => T | null): T | null {
    const name = this.layers?.[key]?.name;
    return name && this.resource ? find(this.resource, name) : null;
  }

  /** Puts a change off until the player passes the event. It takes the place of one that still waits. */
  protected applyAtTimelineEvent(event: AEEvent, change: () => void) {
    event.RemoveListeners();
    event.SetOnHandler(this, change);
  }
}
