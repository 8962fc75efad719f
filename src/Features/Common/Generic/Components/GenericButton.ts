import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CButton } from "#CorvelFramework/GUI/CButton";
import { JEvent } from "#CorvelFramework/JEvent";
import { showButtonLooks } from "#Features/Common/Generic/Components/showButtonLooks";

const defaults = {
  /** The button and the player of its looks, or their names in the art. */
  button: null as CButton | string | null,
  player: null as CAEPlayer | string | null,
  pressBPName: "pressed",
  normalBPName: "normal",
  /** Only used on the web. */
  hoverBPName: "hover",
  /** Whether a touch that starts on the button may scroll what lies behind. */
  enableScrollingThroughButton: true,
  isDisabled: false,
  onPressCallback: undefined as (() => void) | undefined,
};

export type GenericButtonOptions = typeof defaults;

/** A button of a composition whose looks are loop points of a player. Without such a player, a press does nothing. */
export class GenericButton {
  enabled = true;
  readonly options: GenericButtonOptions;
  readonly button: CButton | null;
  readonly player: CAEPlayer | null;
  readonly onPress: JEvent;

  constructor(
    readonly resource: CAEPlayer,
    options: Partial<GenericButtonOptions> = {},
  ) {
    this.options = { ...defaults, ...options };
    const { button, player, enableScrollingThroughButton, isDisabled } = this.options;
    this.button = typeof button === "string" ? resource.FirstButton(button) : button;
    this.player = typeof player === "string" ? resource.FirstAEPlayer(player) : player;
    this.onPress = new JEvent(resource);
    if (this.button && this.player) {
      this.button.EnableScrollingThroughButton(enableScrollingThroughButton);
      this.addEventHandlers();
    }
    this.setEnable(!isDisabled);
  }

  get isEnable(): boolean {
    return this.enabled;
  }

  setEnable(flag: boolean) {
    this.enabled = flag;
    if (this.button?.proxy) this.button.SetEnable(flag);
  }

  /** Called while the button is being constructed. */
  addEventHandlers() {
    const { button, player, resource } = this;
    button!.SetOnPressHandler(resource, () => this.onPressHandler());
    showButtonLooks(button!, player, resource, this.options);
  }

  removeEventHandlers() {
    this.button?.RemoveButtonEvents();
  }

  onPressHandler() {
    this.onPress.RunEvent();
    this.options.onPressCallback?.();
  }
}
