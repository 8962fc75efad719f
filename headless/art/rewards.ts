import { type Art, box, label, layer, num, player } from "../compositions/art";

/** The parts that a reward item fills. */
const rewardParts = [
  box("item_container", "horizontal", [layer("item_ph", { size: [100, 100] })]),
  label("amount_current"),
  num("num_amount"),
  layer("shooting"),
];

const cellSettings: Omit<Art, "parts" | "box"> = {
  loopPoints: { idle: 0, hide: 0.5 },
  states: "regular,gold",
  active: "regular",
};

/** One reward. */
export const rewardCellArt: Art = { ...cellSettings, parts: rewardParts };

/** A popup with a grid of rewards. They fly while it closes. */
export const rewardPopupArt: Art = {
  size: [1334, 750],
  loopPoints: { show: 0, hide: 1 },
  duration: 3,
  events: { startShooting: 2.5, endShooting: 2.9 },
  parts: [
    layer("dim_bg"),
    box("rewards", "vertical", [
      layer("line", [
        box("rewards_row", "horizontal", [
          layer("cell", [player("ae_reward_item", rewardParts, cellSettings)], { size: [120, 120] }),
        ]),
      ]),
    ]),
  ],
};
