/** The settings of a layout box. */
export interface BoxSettings {
  direction: "horizontal" | "vertical";
  interval: number;
  align_horizontal?: "center" | "left";
  align_vertical?: "center" | "top" | "bottom";
  resize?: "both" | "down";
  txt_align_base?: boolean;
  /** Seconds. */
  transition_time?: number;
  /** Four numbers: the inner control points of a cubic curve. */
  transition_ease?: string;
  simple_calculations?: boolean;
  trim?: boolean;
}

/** The roles of an element in a composition file, such as layout box or scroll area. Commas separate state names. */
export interface CompositionSettings {
  DBOX?: BoxSettings;
  DBOX_element?: { Number?: number; DBOX_size?: boolean; line_shift_y?: number };
  SBOX?: { list: string; default?: string };
  SBOX_state?: { state: string };
  SCRL?: { scrl_autohide?: boolean };
}
