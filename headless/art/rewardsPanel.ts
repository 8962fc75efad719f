/*
 * Describes the panel, its badges and its small pieces as plain data, keyed by the path under
 * which each piece of art is asked for. The same `line` array stands in three places: both reward
 * players of "ae_top_panel" and the art "Data/line". A part that is added to it or renamed
 * therefore changes in all of them at once. Loop points come in two forms, a bare list of names
 * where no times are given, and a record where they matter, such as `shake` from 1 to 1.5.
 */
import { type Art, box, button, label, layer, num, type Part, player } from "../compositions/art";
import { rewardCell } from "./rewardTooltips";

/**
 * One object sizes four of the layers in `line`, so they change together; `rewardCell` is imported
 * and not sized here. Without the cast, TypeScript would infer `number[]`, which doesn't fit a
 * pair of numbers.
 */
const place = { size: [120, 120] as [number, number] };

/** A line of rewards: the coins, a template for the others, and a place for the badge. */
const line: Part[] = [
  box("reward_panel_alignment", "horizontal", [
    layer("coin", [layer("ph_coin")], place),
    layer("amount", [num("num_coins"), layer("texts", [label("num_coins")])], place),
    layer("plus", [layer("ph_plus")], place),
    rewardCell,
    layer("extension", [layer("ph_extension")], place),
  ]),
];

/** The header of a feature's screen, with a line of rewards for each of its looks, "regular" and "zyphor". */
export const rewardsPanelArt: Record<string, Art> = {
  "Data/panel": {
    loopPoints: ["start", "show", "hide"],
    parts: [
      player(
        "ae_timer",
        [
          label("timer_regular"),
          label("timer_red"),
          player("ae_red_timer", { loopPoints: ["0", "1"] }),
          player("ae_timer_state", { loopPoints: ["regular", "red", "ended"] }),
        ],
        { loopPoints: ["show", "hide"] },
      ),
      player(
        "ae_top_panel",
        [
          player("ae_rewards", line),
          player("ae_rewards_zyphor", line),
          layer("ph_zyphor"),
          layer("ph_logo"),
          button("btn_close"),
          button("btn_info"),
        ],
        { states: "regular,zyphor", active: "regular", loopPoints: { idle: 0, update: 1 }, duration: 3 },
      ),
    ],
  },
  "Data/line": { parts: line },
  "Data/extension_badge": {
    parts: [
      player("ae_badge", { loopPoints: ["hidden", "show", "hide"] }),
      player("ae_badge_btn", {
        loopPoints: ["normal", "pressed", "hover", "response"],
        events: { counter_updating: 3.5 },
      }),
      num("num_counter"),
      button("btn_badge"),
      layer("ph_tooltip"),
    ],
  },
  "Data/zyphor_badge": {
    loopPoints: ["idle", "locked", "unlocked"],
    parts: [
      player("ae_reward_items", [layer("item_ph_1"), layer("item_ph_2"), layer("item_ph_3"), num("num_amount")], {
        loopPoints: ["idle", "reward_1", "reward_2", "reward_3"],
      }),
      player("ae_lock", { loopPoints: { idle: 0, shake: [1, 1.5] } }),
      button("btn_zyphor"),
      layer("tooltip_ph"),
    ],
  },
  "Data/icon": {},
  "Data/effect": { loopPoints: ["show", "hide", "hidden"], parts: [layer("effects_size")] },
};
