/*
 * Describes two control panels of equal size, one for the base game and one for free spins, around
 * a shared list of parts. The base panel adds stopping, betting and automatic spins, while the
 * other adds its total win and the free spin text.
 */
import { type Art, button, checkBox, label, layer, num, player, sprite } from "../compositions/art";

/**
 * Empty layers that keep the places of components which are separate from the panel.
 */
const placeholders = ["ph_double", "power_meter_ph", "ph_sb_component", "ph_cf_component"].map((name) => layer(name));
/**
 * Spread into both panels, so a part belongs here only if free spins need it too. The amount won
 * is left out because its name differs: `num_win` and `num_winTotal`.
 */
const common = [
  sprite("winbox_center"),
  player("ae_winbox", { duration: 1 }),
  button("btn_spin"),
  button("btn_extremeStop"),
  checkBox("chkb_turbo"),
  num("num_totalbet"),
  label("txt_win", { text: "WIN" }),
  ...placeholders,
];

/** The control panel of the slot machines, for the base game and for free spins. */
export const controlPanelArt: Record<string, Art> = {
  "Data/Graphics/ControlPanelV2/Iso/controlPanel": {
    size: [1136, 537],
    parts: [
      ...common,
      button("btn_stop"),
      button("btn_info"),
      button("btn_down"),
      button("btn_up"),
      checkBox("chkb_MaxBet"),
      sprite("hint_maxBet", { hidden: true }),
      sprite("hint_changeBet", { hidden: true }),
      num("num_win"),
      label("txt_info", { hidden: true }),
      button("btn_auto", [label("txt_auto")]),
      layer(
        "GR_AUTOSPIN_PANEL",
        [0, 1, 2, 3, 4].map((index) => button(`btn_auto_${index}`)),
        { hidden: true },
      ),
    ],
  },
  "Data/Graphics/ControlPanelV2/Iso/controlPanelFS": {
    size: [1136, 537],
    parts: [...common, num("num_winTotal"), sprite("total_win"), label("txt_freespins")],
  },
};
