/*
 * Describes the art of a promotion with two single offers and a third place whose button buys
 * both, along with its badge, tooltip and inbox slider. The offers are put together from a few
 * shared parts, so a change to the row, the lock or the checkmark shows up wherever that part is
 * used. Opening and closing follow the times in `moving`, except for the two end states, which
 * have their own.
 */
import { type Art, box, button, label, layer, num, player, sprite } from "../compositions/art";
import { rewardCellArt } from "./rewards";

/** Opens from the loop point "show" on, and closes from "hide" on, in 0.4 seconds each. */
const moving = { loopPoints: { start: 0, show: 1, shown: 1.4, hide: 2 }, duration: 2.4 };
/**
 * Without the assertion, TypeScript would widen the size to `number[]` and lose the fact that it
 * is a pair.
 */
const place = { size: [99, 99] as [number, number] };

/**
 * Holds a single cell with an empty icon and the text "{value}", a pattern to be filled with a
 * reward. The same row serves the placeholder and the area of an offer. `offer(0)` names these
 * `SkuPlaceholder_1` and `SkuArea_1`, one above the index; the third offer is written out by hand,
 * since its placeholder is number 4.
 */
const row = box("row", "horizontal", [
  player("cell", [layer("icon", [sprite("empty")], { size: [64, 64] }), label("valueshort", { text: "{value}" })], {
    ...moving,
    ...place,
  }),
]);
/**
 * Lies in the area of an offer and in the options of the third one, but not in the placeholders.
 */
const lock = player("ae_lock", moving);
/**
 * Unlike the lock, it is in the placeholders as well as in the areas.
 */
const checkmark = player("ae_checkmark", moving);

/** One offer: what is paid for, and what comes free with it. */
const offer = (index: number) =>
  layer(`offer_${index}`, [
    layer(`SkuPlaceholder_${index + 1}`, [
      row,
      checkmark,
      player("ae_buy_cta", moving),
      player("ae_badge", [box("percent", "horizontal", [label("badgevalue")])], moving),
    ]),
    layer(`SkuArea_${index + 1}`, [row, lock, checkmark]),
    button("btn_buy"),
    label("priceUsd"),
    label("basePriceUsd"),
  ]);

/**
 * Appears between 0.5 and 1 and has no point for closing, unlike the parts that use `moving`.
 */
const endState = (name: string) => player(name, { loopPoints: { hidden: 0, show: 0.5, shown: 1 }, duration: 2 });

/** Opens below the badge, and lists the rewards for which the offer has no place. */
const tooltip: Art = {
  loopPoints: ["start", "show"],
  parts: [
    box("items_array", "vertical", [
      box("line", "horizontal", [layer("cell", [layer("ae_item", rewardCellArt.parts!)], place)]),
    ]),
    player("ae_tooltip_resizing", { loopPoints: ["start", "line_1", "line_2", "line_3", "line_4"] }),
    player("ae_tooltip_position", { loopPoints: ["start", "pos_1", "pos_2", "pos_3"] }),
    button("btn_close_tooltip"),
  ],
};

/** A promotion with two offers, and a button that buys both. */
export const buyAllPromotionArt: Record<string, Art> = {
  "Data/BuyAll/offer": {
    size: [1000, 600],
    parts: [
      offer(0),
      offer(1),
      layer("offer_2", [
        layer("SkuPlaceholder_4", [row, checkmark]),
        player("ae_offer_3_options", [lock], {
          loopPoints: { start: 0, normal: 1, open: 1.5, sku_without_frame: 2 },
        }),
        player("ae_buy_all_cta", [layer("buy_all_cta", [button("btn_buy_all"), label("priceUsd")])], moving),
      ]),
      player(
        "ae_timer",
        [
          label("tlpo_timer_regular"),
          label("tlpo_timer_red"),
          player("ae_red_timer", { loopPoints: ["0", "1"] }),
          player("ae_timer_state", { loopPoints: ["regular", "red", "ended"] }),
        ],
        { loopPoints: ["show"] },
      ),
      label("tlpo_purchases_current", { text: "[value]" }),
      layer("disclaimer", [button("btn_info")]),
      endState("ae_see_you_got_it_all"),
      endState("ae_see_you_next_time"),
      button("btn_close", [], { size: [60, 60], position: [450, 250] }),
    ],
  },
  "Data/BuyAll/items_badge": {
    parts: [player("ae_badge", moving), button("btn_badge"), num("num_counter"), layer("ph_tooltip")],
  },
  "Data/BuyAll/dynamic_tooltip_badge_bot": tooltip,
  "Data/BuyAll/inbox_slider": { loopPoints: { hold: 0.5 }, duration: 1, parts: [layer("ph_icon")] },
};
