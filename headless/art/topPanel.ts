import { type Art, box, button, layer, num, type Part, player, sprite } from "../compositions/art";

const features = layer("features", [sprite("ph_feature_1"), sprite("ph_feature_2"), sprite("ph_feature_3")], {
  position: [-300, -40],
});

const balance = player(
  "ae_Balance",
  [
    box(
      "balance",
      "horizontal",
      [
        layer("coins", [sprite("icon_coins")], { size: [200, 60] }),
        layer("gems", [sprite("icon_gems"), num("num_gems"), button("btn_gems")], { size: [120, 60], state: "gems" }),
      ],
      { states: "coins,gems", active: "coins" },
    ),
  ],
  { position: [-100, -40] },
);

/** The lines of the menu button, or the picture of the player. */
const opener = layer("opener", [sprite("lines", { state: "lines" }), sprite("profile", { state: "profile" })], {
  states: "lines,profile",
  active: "lines",
});

const parts: Part[] = [
  balance,
  button("btn_lobby", { position: [-600, -40] }),
  button("btn_logo", { position: [0, -40] }),
  layer("level_bar", [player("ae_star")], { position: [200, -40] }),
  features,
  sprite("gem_placeholder", { position: [0, -40] }),
  player("ae_new_mail", { position: [500, -40] }),
  player("ae_menu_opener", [opener, button("btn_menu")], { position: [600, -40] }),
];

/** The top panel in its two forms. The upright one has places of their own for the gems and for small widgets. */
export const topPanelArt: Record<string, Art> = {
  "Data/Graphics/TopPanel/top_panel.xsp": { size: [1334, 80], parts },
  "Data/Graphics/TopPanel/top_panel_vert.xsp": {
    size: [750, 80],
    parts: [
      ...parts,
      sprite("sc_widget_placeholder", { position: [100, -100] }),
      sprite("right_widget_placeholder", { position: [300, -100] }),
    ],
  },
};
