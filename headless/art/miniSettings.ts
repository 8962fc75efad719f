import { type Art, box, button, label, layer, type Part, player } from "../compositions/art";

/** Seconds that an icon or a switch takes to turn. */
const TURN = 0.5;
const turning = (name: string) => layer(name, [], { out: TURN });

const still: Art = { parts: [player("ae_anim", []), layer("normal", [])] };
const onAndOff: Art = {
  parts: [player("ae_anim", [turning("anim_change")]), layer("normal", [turning("anim_change")])],
};

const icons: Record<string, Art> = {
  ...Object.fromEntries(
    ["inbox", "settings", "buy", "contact_us", "game_info", "fun_page", "about", "accounts", "vip", "vip_plus"].map(
      (name) => [name, still],
    ),
  ),
  sound: onAndOff,
  full_screen: onAndOff,
  kiv_bonus: onAndOff,
  switch: { parts: [turning("switch_anim")] },
  notification: { parts: [label("nitification_")] },
};

const look = (name: string, icon: string) =>
  layer(
    name,
    [
      label("plate_text_", { state: "text" }),
      label("plate_text_vip_", { state: "text_vip" }),
      label("plate_text_vip_plus_", { state: "text_vip_plus" }),
      layer(icon, []),
      layer("ph_switch_btn", []),
      layer("ph_notification", []),
    ],
    { states: "text,text_vip,text_vip_plus", active: "text" },
  );
const plateButton = (name: string) =>
  button(name, [
    layer("press_plate", [look("press_bottom", "ph_icon_anim")]),
    look("normal_plate", "ph_icon"),
    layer("hover_plate", [look("parts", "ph_icon_anim")]),
  ]);
const overlay = (name: string) =>
  layer(name, [layer("shade", [], { state: "disable" })], { states: "enable,disable", active: "enable" });
const plate = (...parts: Part[]): Art => ({ size: [600, 90], parts: [layer("ph_back", []), ...parts] });

const pair = plate(
  plateButton("btn_plate_left"),
  plateButton("btn_plate_right"),
  overlay("disabled_left"),
  overlay("disabled_right"),
);

const main: Record<string, Art> = {
  main_menu: {
    size: [600, 700],
    loopPoints: ["head_close", "head_open"],
    parts: [box("list", "vertical", [layer("ph_plate", [], { size: [600, 90] })])],
  },
  plate: plate(plateButton("btn_plate"), overlay("disabled")),
  back_menu: {
    parts: [
      layer(
        "bg",
        ["centre", "bottom", "line", "bottom_2"].map((state) => layer(state, [], { state })),
        { states: "centre,bottom,line,bottom_2" },
      ),
    ],
  },
  plate_settings: pair,
  plate_screensize: pair,
  plate_kiv_bonus: plate(plateButton("btn_plate"), button("btn_info", [])),
};

const files = (folder: string, art: Record<string, Art>) =>
  Object.entries(art).map(([name, content]) => [`${folder}/${name}`, content]);

/** The menu of the top panel in both of its layouts. */
export const miniSettingsArt: Record<string, Art> = Object.fromEntries(
  ["JS_Mini_Settings", "JS_Mini_SettingsV2"].flatMap((folder) => [
    ...files(`Data/Graphics/TopPanel/${folder}/main`, main),
    ...files(`Data/Graphics/TopPanel/${folder}/icons`, icons),
  ]),
);
