/*
 * Describes the win popup, its flights and its notice as data. The coins and the other rewards
 * both build on the parts of `rewardCellArt`, so a change to those parts reaches this popup too.
 * `collecting` gives the cell, the coins and the whole list the same times, with the shot at 1.5,
 * after `collect` begins at 1.
 */
import { type Art, box, button, layer, type Part, player, scroll } from "../compositions/art";
import { rewardCellArt } from "./rewards";

const place = { size: [100, 100] as [number, number] };

/** The animation of a reward that is collected. In the middle of the animation, the reward flies off. */
const collecting = { loopPoints: { idle: 0, collect: 1 }, events: { start_shoot: 1.5 } };

/**
 * Spreading makes a new array, so the two players added here stay out of `rewardCellArt`. Only its
 * parts are taken, not its states or loop points.
 */
const cell = player(
  "ae_meta",
  [
    ...rewardCellArt.parts!,
    player("ae_item", { loopPoints: ["idle", "coins", "1", "2", "3", "4", "5", "6", "7", "8", "9"] }),
    player("ae_item_resize", { states: "vip,zyphor,regular" }),
  ],
  collecting,
);

/**
 * The coins have a layer of their own beside the line that holds the other rewards. `collecting`
 * is copied before states are added, so its other two users don't get them.
 */
const rewards = (name: string): Part =>
  player(
    name,
    [
      scroll(
        "scrl_rewards",
        [800, 300],
        [
          layer("coins", [player("ae_coins", rewardCellArt.parts!, { ...collecting, states: "vip,zyphor,regular" })], {
            ...place,
            states: "vip,zyphor,regular",
          }),
          layer("line", [box("meta", "horizontal", [layer("cell", [cell], place)])], place),
        ],
      ),
    ],
    collecting,
  );

/**
 * Knows two states only, unlike the coins, which have "zyphor" too.
 */
const gift = layer("gift", [player("ae_gift", { states: "regular,vip" })], place);

/** Shows rewards by their types. Regular ones are collected with a button; those of subscribers fly by themselves. */
export const winRewardPopupArt: Record<string, Art> = {
  "Data/win_popup": {
    size: [1334, 750],
    loopPoints: { show: 0.5, hide: 1 },
    duration: 2,
    parts: [
      layer("dim_bg"),
      player(
        "ae_popup",
        [rewards("ae_rewards"), player("ae_collect", [button("btn_collect")]), player("ae_collect_zyphor")],
        { loopPoints: { regular: 0, vip: 1, zyphor: 2 } },
      ),
      player("ae_skip", [button("btn_skip")], { loopPoints: ["hidden", "show", "hide"] }),
      player("ae_gifts", [box("gifts", "vertical", [layer("line", [box("gifts_row", "horizontal", [gift])], place)])], {
        loopPoints: { burst: 1.9 },
        duration: 2,
      }),
    ],
  },
  "Data/win_flight": { duration: 1, events: { start_shoot: 0.2, end_shoot: 0.8 } },
  "Data/win_flight_all": { duration: 2, events: { start_shoot: 0.2, end_shoot: 1.8 } },
  "Data/win_notice": { loopPoints: { hold: 0.5 }, duration: 1 },
};
