import { SourceKind } from "../compositions/Layer";
import type { Player } from "../compositions/Player";
import { findLayers } from "../compositions/search";
import type { EngineObject } from "../scene/EngineObject";
import type { EngineSprite } from "../scene/EngineSprite";
import { EngineCheckBox } from "../widgets/EngineCheckBox";
import { EngineLabel } from "../widgets/EngineLabel";
import { EngineNumberLabel } from "../widgets/EngineNumberLabel";
import { EnginePressable } from "../widgets/EnginePressable";

/** The names of the parts in the art of the base game, and in that of free spins (FS). */
const baseParts = {
  spin: "btn_spin",
  standardSpin: "btn_spin",
  stop: "btn_stop",
  extremeStop: "btn_extremeStop",
  info: "btn_info",
  turbo: "chkb_turbo",
  nextBet: "btn_up",
  previousBet: "btn_down",
  maxBet: "chkb_MaxBet",
  maxBetLabel: "chkb_MaxBetLabel",
  maxBetHint: "hint_maxBet",
  changeBetHint: "hint_changeBet",
  totalBet: "num_totalbet",
  win: "num_win",
  winText: "txt_win",
  infoWinBox: "txt_info",
  auto: "btn_auto",
  autoNumber: "txt_auto",
  autoChoices: "GR_AUTOSPIN_PANEL",
  auto0: "btn_auto_0",
  auto1: "btn_auto_1",
  auto2: "btn_auto_2",
  auto3: "btn_auto_3",
  auto4: "btn_auto_4",
} as const;
const freeSpinParts = {
  spinFS: "btn_spin",
  extremeStopFS: "btn_extremeStop",
  turboFS: "chkb_turbo",
  totalBetFS: "num_totalbet",
  winFS: "num_win",
  totalWinFS: "num_winTotal",
  totalWinSprite: "total_win",
  freeSpins: "txt_freespins",
} as const;

/** Parts that the art doesn't have: a game may add them. */
type OwnPart = "maxBetAnimation" | "winAction" | "autoNumberSprite" | "autoTouches";
export type PanelPart = keyof typeof baseParts | keyof typeof freeSpinParts | OwnPart;

/** The parts of a control panel, from its art or from a game. `presses` has the handlers of the buttons among them. */
export class PanelWidgets {
  private readonly parts = new Map<PanelPart, EngineObject | null>();

  constructor(
    private readonly panel: EngineSprite,
    private readonly presses: Partial<Record<PanelPart, () => void>>,
  ) {}

  /** Finds the parts in a layout. */
  take(layout: Player, isFreeSpin: boolean) {
    const names = Object.entries(isFreeSpin ? freeSpinParts : baseParts) as [PanelPart, string][];
    for (const [part, name] of names) {
      const [layer] = findLayers(layout, name);
      this.put(part, layer?.kind === SourceKind.ET_Compitem ? layer : (layer?.source ?? null));
    }
  }

  put(part: PanelPart, widget: EngineObject | null) {
    this.parts.get(part)?.removeListener(this.panel);
    this.parts.set(part, widget);
    for (const [name, press] of Object.entries(this.presses)) {
      const button = this.parts.get(name as PanelPart);
      if (button instanceof EnginePressable) button.onPress.set(this.panel, press);
    }
  }

  get<T extends EngineObject = EngineSprite>(part: PanelPart): T | null {
    const widget = this.parts.get(part);
    return widget && !widget.isDying ? (widget as T) : null;
  }

  /** Lets a label count to a number, or shows the number at once. */
  setNumber(part: PanelPart, value: number, seconds = 0) {
    const label = this.get(part);
    if (label instanceof EngineNumberLabel) label.countTo(value, seconds);
  }

  setText(part: PanelPart, text: string) {
    const label = this.get(part);
    if (label instanceof EngineLabel) label.text = text;
  }

  show(part: PanelPart, isShown: boolean) {
    const widget = this.get(part);
    if (widget) widget.isActive = isShown;
  }

  check(part: PanelPart, isOn: boolean) {
    const box = this.get(part);
    if (box instanceof EngineCheckBox) box.setOn(isOn);
  }

  enable(part: PanelPart, isEnabled: boolean) {
    const widget = this.get(part);
    if (widget instanceof EnginePressable) widget.setEnabled(isEnabled);
  }
}
