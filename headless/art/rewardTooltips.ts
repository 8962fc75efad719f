import { type Art, box, button, layer, type Part, type PartSettings, player } from "../compositions/art";
import { rewardCellArt } from "./rewards";

const place = { size: [120, 120] as [number, number] };

/** One reward as feature screens show it: it can be locked, and marked with its type. */
export const rewardCell: Part = layer(
  "cell",
  [
    player("ae_item", [...rewardCellArt.parts!, player("ae_item_resize", { states: "vip,zyphor" })], {
      loopPoints: ["idle", "locked", "unlocked"],
    }),
  ],
  place,
);

const grid = (name: string, row: string, settings?: PartSettings) =>
  box(name, "vertical", [layer("line", [box(row, "horizontal", [rewardCell])], place)], settings);

const names = (prefix: string, count: number) => Array.from({ length: count + 1 }, (_, at) => `${prefix}${at}`);

const tooltip = (...parts: Part[]): Art => ({
  loopPoints: ["show", "hide"],
  size: [600, 400],
  parts,
});

/** A tooltip that lists rewards, with those for subscribers apart from the others. */
export const rewardsTooltipArt = tooltip(
  layer("tooltip", [grid("items_array", "items_line"), grid("items_array_zyphor", "items_line", { state: "zyphor" })], {
    states: "regular,zyphor",
  }),
  player("ae_lock_zyphor", { loopPoints: ["idle", "locked", "unlocked"] }),
  player("ae_tooltip_resizing", { loopPoints: [...names("size_", 12), ...names("line_", 4)] }),
  player("ae_tooltip_position", { loopPoints: ["idle", ...names("pos_", 3)] }),
  button("btn_close_tooltip"),
);

/** A tooltip that lists the rewards for subscribers. */
export const zyphorTooltipArt = tooltip(
  grid("reward_items_array", "reward_items"),
  player("ae_tooltip_resizing", { loopPoints: names("size_", 6) }),
  button("btn_join_zyphor", { size: [100, 40] }),
);
