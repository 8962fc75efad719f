/*
 * Builds the player of a generic widget from its config, finds the named parts in it, and turns
 * presses into events and animations into promises. `init` has to come before the other calls: it
 * fills the fields that they read, and without art it stops early and leaves them null. A press
 * runs from the button through `handleBtnPressed` to `onPressedEvent`, where the widget listens
 * and passes it on with its current state.
 */
import { CCommon } from "#Common/CGameCommon";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { play } from "#CorvelFramework/GraphicsLoader/play";
import { JEvent } from "#CorvelFramework/JEvent";
import { JPromise } from "#CorvelFramework/JPromise";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { GenericButton } from "#Features/Common/Generic/Components/GenericButton";
import type { GenericWidget } from "#Features/Common/Widget/GenericWidget";
import type { GenericWidgetUIConfig } from "#Features/Common/Widget/GenericWidgetUIConfig";

/** The art of a generic widget: its look, its button and its animations. */
export class GenericWidgetUI {
  resource: CAEPlayer | null = null;
  aeWidget: CAEPlayer | null = null;
  aeAreaSize: CAEPlayer | null = null;
  widgetMove: AELayer | null = null;
  button: GenericButton | null = null;
  readonly onPressedEvent: JEvent;

  constructor(
    readonly widget: GenericWidget,
    readonly config: GenericWidgetUIConfig,
  ) {
    // Made here and not in `init`, because the widget adds its listener between the two calls.
    this.onPressedEvent = new JEvent(widget);
  }

  init() {
    this.resource = this.createResource(this.config.resource);
    if (!this.resource) return;
    this.widget.AddChild(this.resource);
    this.initLayers();
    this.initButton();
  }

  setAreaSize(size: number) {
    // With the default breakpoints, 2 jumps to "size_2", while 4 finds no name and leaves the art
    // as it is.
    const name = this.config.aeAreaSize.breakpoints[size];
    if (name) this.aeAreaSize?.SetLoopPointByName(name);
  }

  playShow(): JPromise<void> {
    return this.playAnimation(this.resource, "show");
  }

  playHide(): JPromise<void> {
    return this.playAnimation(this.resource, "hide");
  }

  playWin(): JPromise<void> {
    return this.playAnimation(this.aeWidget, this.config.aeWidget.breakpoints.win);
  }

  getTooltipPlaceholder(): AELayer | null {
    return this.#layer(this.config.tooltipPlaceholder.name);
  }

  getTaskPanelPlaceholder(): AELayer | null {
    return this.#layer(this.config.taskPanelPlaceholder.name);
  }

  createResource(resource: unknown): CAEPlayer | null {
    if (typeof resource === "string") return CAEPlayer.Create(resource);
    // A ready player is taken as it is; any other value, such as the default null, means that
    // there is no art.
    return isInstance(resource, CAEPlayer) ? resource : null;
  }

  initLayers() {
    const { aeWidget, aeAreaSize, widgetMove, type, vipType } = this.config;
    this.aeWidget = this.resource!.FirstAEPlayer(aeWidget.name);
    this.aeAreaSize = this.resource!.FirstAEPlayer(aeAreaSize.name);
    this.widgetMove = this.#layer(widgetMove.name);
    if (!widgetMove.useSBox || !this.widgetMove) return;
    // Both conditions count: on the VIP platform, a layer without the VIP state still gets the
    // regular look.
    const isVip = CCommon.IsVipPlatform() && this.widgetMove.IsSupportedState(vipType);
    this.widgetMove.ActivateState(isVip ? vipType : type);
  }

  initButton() {
    const { btnWidget, aeWidget } = this.config;
    this.button = new GenericButton(this.resource!, { button: btnWidget.name, player: aeWidget.name });
    this.button.onPress.AddEventListener(this.resource!, () => this.handleBtnPressed());
  }

  handleBtnPressed() {
    this.onPressedEvent.RunEvent();
  }

  /** Plays a part of the art. The promise is rejected without art, and never settles if the art lacks the part. */
  playAnimation(player: CAEPlayer | null, name: string): JPromise<void> {
    return new JPromise<void>(this.resource, (resolve) => {
      if (!player) throw new Error(`${this.widget.name} has no art to play "${name}"`);
      if (!player.GetLoopPointByName(name)) return;
      play(player, name, () => {
        // The restart comes before `resolve`, so the player has already been rewound when the
        // promise settles.
        if (player.GetLoopPointIndex() === player.GetLoopPointSize()) player.Replay();
        resolve();
      });
    });
  }

  #layer(name: string): AELayer | null {
    return this.resource?.FirstLayer(name) ?? null;
  }
}
