import { type Art, sprite } from "../compositions/art";

/** The bottom panel of the lobby, for phones and for desktop browsers. */
export const lobbyArt: Record<string, Art> = {
  "Data/Graphics/Lobby/bottom_panel": { parts: [sprite("ph_widget_left_2", { position: [-300, 40] })] },
  "Data/Graphics/Lobby/bottom_panel_desktop": { parts: [sprite("ph_widget_left_2", { position: [-500, 40] })] },
};
