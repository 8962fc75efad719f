import { type Art, button, label } from "../compositions/art";

const buttons = ["btn_left", "btn_right", "btn_back"];
const page: Art = { parts: [label("title")] };

/** The paytable's frame, with a second set of buttons for pages of a feature, and the engine's own page layout. */
export const paytableArt: Record<string, Art> = {
  "Data/Graphics/Game/PayTable/paytable": {
    parts: [...buttons, ...buttons.map((name) => `${name}_2`)].map((name) => button(name, { size: [80, 80] })),
  },
  "Data/Graphics/Game/PayTable/dynamic_paytable/page_sys_horizontal": page,
  "Data/Graphics/Game/PayTable/dynamic_paytable/page_sys_vertical": page,
};
