import { type Art, button, num, sprite } from "../compositions/art";

/** The popups that the slot machines show over their reels. */
export const gamePopupArt: Record<string, Art> = {
  "Data/Graphics/Game/FreeSpin/fscompleted": {
    size: [1000, 600],
    parts: [sprite("fadeBackground"), num("num_totalWin"), button("btn_collect")],
  },
};
