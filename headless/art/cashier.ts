/*
 * Describes the art of a coin and gem store: the screen with its tabs, the strips of options, the
 * time-limited offer, the coupons and the tooltips. Parts are built from the inside out, from
 * amounts and reward cells to options, then strips and the screen, and constants such as `face`
 * and `rewardGrid` are shared between several options. `cashierArt` gathers the pieces under their
 * file names and puts the folder in front. The names of parts, states and loop points are what a
 * lookup has to match, so their odd spellings must be kept.
 */
import {
  type Art,
  box,
  button,
  label,
  layer,
  num,
  type Part,
  type PartSettings,
  player,
  scroll,
  sprite,
} from "../compositions/art";

/** The folder of the store's art, as it comes with the client. */
export const CASHIER_FOLDER = "Data/Graphics/PopUps/Cashier2022/";

/**
 * The back and angles of an option and the back of its info plate share these states, so one
 * platform name fits all three.
 */
const platforms: PartSettings = { states: "vip,dot_com,custom", active: "custom" };

// An option

/** An amount, which is crossed out when there is a new one beside it. */
const crossedOut = player(
  "ae_amount_crossed_out",
  [
    player("ae_mult_resize", [player("ae_mult_colorize", [label("mult_")], { loopPoints: ["white", "yellow"] })], {
      loopPoints: ["big", "small"],
    }),
    player("ae_crossed_out_line", { loopPoints: { show_crossing_out: 0, crossed_out: 0.5 } }),
    layer("crossed_out_line", { states: "normal,extra" }),
  ],
  { loopPoints: { show_crossing_out: 0, crossed_out: 0.5 } },
);
/**
 * The gaps numbered 2 to 4 always follow the crossed-out amount, and further parts come after
 * them. `state` ties the line to one of the four positions in `position_mult`, of which `pos_1` is
 * active at first.
 */
const amountLine = (name: string, state: string, ...more: Part[]) =>
  box(name, "horizontal", [crossedOut, ...[2, 3, 4].map((gap) => layer(`gap_${gap}`)), ...more], { state });

/** The place of a reward on the face of an option. */
const cellParts = [
  box("items_resizer", "horizontal", [layer("ph_item", { size: [80, 80] }), layer("ph_item_bottom")]),
  box("big_icon", "horizontal", [layer("ph_big_item")]),
  layer(
    "position_mult",
    [
      amountLine("amount_mult_1", "pos_1"),
      amountLine("amount_mult_2", "pos_2"),
      amountLine("amount_mult_3", "pos_3", label("up_to_percent_")),
      layer("top_text", [label("top_text_")], { state: "pos_4" }),
    ],
    { states: "pos_1,pos_2,pos_3,pos_4", active: "pos_1" },
  ),
  player("ae_shine", { loopPoints: ["show", "end"] }),
];
/**
 * Each row holds one item, built from the same parts as the extra item and the game icon.
 */
const row = (number: number) => box(`row_${number}`, "horizontal", [layer("item", cellParts, { size: [90, 90] })]);
/**
 * Offers three kinds of place for rewards: an extra item, up to three rows on the right, and a
 * game icon that belongs to the state `game_icon`. No state is named as active here. The coin
 * options and the time-limited offer use this same grid.
 */
const rewardGrid = box(
  "items_grid",
  "horizontal",
  [
    layer("extra_item", cellParts),
    box("items_right", "vertical", [row(1), row(2), row(3)], { states: "line_3" }),
    layer("game_icon", cellParts, { state: "game_icon" }),
  ],
  { states: "game_icon" },
);

/** A reward in the list of all that an option brings. */
const listItem = layer(
  "item_info",
  [
    player("ae_extra_bg", { loopPoints: ["size_1", "size_2", "size_3", "size_4"], state: "extra_bg" }),
    box("item_resize", "horizontal", [layer("item_box")]),
    box("item_descr", "vertical", [
      box("amount_mult", "horizontal", [crossedOut, label("mult_new_"), layer("gap"), label("packs_")]),
      box("cards_per_packs", "horizontal", [label("item_name_")]),
      box("stars_line", "horizontal", [label("stars_"), layer("gap"), sprite("star")]),
    ]),
    button("btn_question_mark", { state: "btnMystery" }),
    layer("ph_tooltip_mystery"),
  ],
  { size: [280, 80], states: "btnMystery,extra_bg", active: "" },
);
/**
 * The old amount is struck through at 0.3667, on the way from `amount` at 0 to `crossed_out` at 1.
 * The name is a parameter because the face and the info plate each have such a player under a
 * different name.
 */
const coins = (name: string) =>
  player(name, [num("num_coins_amount_"), num("num_old_amount_"), layer("line_increasing")], {
    loopPoints: { amount: 0, crossed_out: 1 },
    events: { crossing_out_time: 0.3667 },
  });
/**
 * Opens from 0 and closes from 1 to 2. The two events lie 0.1 inside the ends, at 0.1 and 1.9, so
 * `info_open` falls in the opening half and `info_close` in the closing half. The list contains
 * one item as the pattern for its entries. Additional parts are placed beside the plate; the coin
 * option adds its arrow button this way.
 */
const infoPlate = (name: string, ...more: Part[]) =>
  player(
    name,
    [
      layer("info_plate_back", platforms),
      layer("info_plate", [coins("ae_coins_amount"), scroll("scrl_info_list", [280, 300], [listItem])], {
        states: "coins,no_coins",
        active: "coins",
      }),
      ...more,
    ],
    { loopPoints: { show: 0, hide: 1 }, duration: 2, events: { info_open: 0.1, info_close: 1.9 } },
  );

/**
 * Works like `coins`, but crosses out at 0.4667. The price button needs it twice, once for its
 * normal look and once for its pressed look, so a new price has to be set in both.
 */
const price = (name: string) =>
  player(name, [label("price_amount_"), label("old_price_amount_"), layer("crossing_out_price")], {
    loopPoints: { amount: 0, crossed_out: 1 },
    events: { crossing_out_time: 0.4667 },
  });
/**
 * Spread into the coin, gem and time-limited options, which therefore answer to the same names for
 * the price button and the red badge. The badge has three states and none of them is active at
 * first.
 */
const face = [
  layer("denom_back", platforms),
  layer("denom_angles", platforms),
  sprite("ph_top"),
  button("btn_price", [price("ae_norm_price"), price("ae_press_price")]),
  player(
    "ae_red_badge",
    [
      layer("badge_back", { states: "price_cut,more_coins,best_deal" }),
      box("percent", "horizontal", [label("percent_")]),
    ],
    { loopPoints: { show: 0, stop: 0.5 } },
  ),
];
/**
 * Passes from the letter at 0 to the arrow at 0.3, and from the end of the letter at 0.6 to the
 * amount at 0.9.
 */
const infoIcon = (name: string) =>
  player(name, [label("amount_")], { loopPoints: { i: 0, arrow: 0.3, i_end: 0.6, amount: 0.9 } });
/**
 * Also serves as the small option, with the width replaced by 200. The widths 300 and 200 are
 * those of the "big" and "small" layers in the strips, so they should change together.
 */
const coinsOption: Art = {
  size: [300, 500],
  parts: [
    ...face,
    coins("ae_coins_amount_openner"),
    rewardGrid,
    infoPlate("ae_info_plate", button("btn_arrow_info")),
    button("btn_info", [infoIcon("ae_norm_i"), infoIcon("ae_press_i")]),
  ],
};
/**
 * Has neither the reward grid nor the info plate of a coin option. Its amount is still called
 * `ae_coins_amount`, but the number inside is `num_gems_amount_`, and there is no event for the
 * crossing out.
 */
const gemsOption: Art = {
  size: [200, 500],
  parts: [
    ...face,
    player("ae_coins_amount", [num("num_gems_amount_"), num("num_old_amount_"), layer("line_increasing")], {
      loopPoints: { amount: 0, crossed_out: 1 },
    }),
    layer("info_status_points", [
      layer("ph_item"),
      box("amount_mult", "horizontal", [crossedOut, label("mult_new_"), layer("gap"), label("packs_")]),
    ]),
  ],
};

/**
 * Its loop points have names but no times, unlike those of `infoIcon` beside it.
 */
const goldArrow = player("ae_gold_arrow", [label("amount_")], { loopPoints: ["arrow", "amount"] });
/**
 * The state decides which of the two buttons belongs to the current layout: `infoBtns` starts with
 * "long", which is the state of `btn_info_tlpo_long`.
 */
const tlpoButton = (name: string, state: string) =>
  button(name, [infoIcon("ae_norm_i"), infoIcon("ae_press_i"), goldArrow], { state });
/** The time-limited offer, which is a part of the strip. */
const tlpoOption = player(
  "ae_denom_gold",
  [
    ...face,
    layer("ph_tlpo_back"),
    label("tlpo_name_"),
    player("ae_main_denom", { loopPoints: { regular: 0, end_timer: 1 } }),
    box("coins_grid_alignment", "vertical", [coins("ae_coins_amount_openner"), rewardGrid], {
      states: "coins,no_coins",
      active: "coins",
    }),
    infoPlate("ae_back_info"),
    layer("infoBtns", [tlpoButton("btn_info_tlpo", "short"), tlpoButton("btn_info_tlpo_long", "long")], {
      states: "long,short",
      active: "long",
    }),
    player("ae_red_badge_hiding", { loopPoints: { show: 0, hide: 0.5 } }),
    box(
      "bottom_info",
      "horizontal",
      [
        box("claims", "horizontal", [label("claims_")]),
        box("timer", "horizontal", [
          player("ae_change_color", [label("timer_gold_")], { loopPoints: ["default", "red"] }),
        ]),
      ],
      { states: "line,timer,claims", active: "line" },
    ),
  ],
  { size: [300, 500], state: "tlpo" },
);

// The strip of options

const strip = (name: string, width: number) =>
  layer(
    name,
    [
      scroll("scrl_denoms", [width, 500], [layer("big", { size: [300, 500] }), layer("small", { size: [200, 500] })], {
        box: { direction: "horizontal" },
      }),
    ],
    { state: name, events: { start_scrolling: 0.5 } },
  );
/**
 * Serves as the banners for the standard, iPad and iPhone X layouts. The name of each strip
 * doubles as its state, so switching `banners` to "denoms_short" selects the strip of width 700
 * instead of 1000. The event `show_shadow` comes at 0.2, the same time as the `show` point of the
 * shadow's player.
 */
const strips: Art = {
  size: [1334, 500],
  duration: 1,
  parts: [
    layer("banners", [strip("denoms_long", 1000), strip("denoms_short", 700), tlpoOption], {
      states: "denoms_long,denoms_short,tlpo",
      active: "denoms_long",
      events: { whoosh_sound: 0.1, show_shadow: 0.2 },
    }),
    player("ae_shdw_appearance", { loopPoints: { hidden: 0, show: 0.2, shown: 0.5 } }),
  ],
};

// The coupons

const couponKinds = ["packs_coupon", "kiv_cash", "coins_coupon", "gems_coupon"];
/**
 * There are two of these, so that one coupon can give way to another. A strip flies in from 0 to 1
 * and hides from 2 on; `turn_off_coupon` comes at 0.8, before the flight stops. Within the
 * rotation, the coupon changes at 0.5, halfway between `rotation` and `stop_rotation`.
 */
const couponStrip = (name: string) =>
  player(
    name,
    [
      player("ae_coupons_changing", { loopPoints: couponKinds }),
      player("ae_coupons_appearance", { loopPoints: { appearance: 0, show_coupon: 0.5 } }),
      player("ae_coupons_rotation", {
        loopPoints: { rotation: 0, stop_rotation: 1 },
        events: { chang_coupon: 0.5 },
      }),
    ],
    {
      loopPoints: { show: 0, stop_flying: 1, hide: 2 },
      events: { sound: 0.2, turn_off_coupon: 0.8 },
    },
  );
/**
 * Takes its loop points from the same list as the strips, so a kind of coupon has one name in
 * both. The label inside is called the same in both slots and has to be looked up through its
 * slot.
 */
const couponTime = (slot: number) =>
  player(`ae_timer_colorize_${slot}`, [label("sale_ends_timer_")], { loopPoints: couponKinds });
/**
 * This `bottom_line` ends up inside the one in `main`, because the coupons are part of the bar.
 * Both layers have the same name and the same two states, so a lookup must make clear which of
 * them it means.
 */
const coupons = layer("coupon_left", [
  couponStrip("ae_coupon_flow"),
  couponStrip("ae_coupon_flow_second"),
  player("ae_coupon_timer", { loopPoints: { show: 0, stop: 0.5, hide: 1 }, states: "timer" }),
  player("ae_timer_change", [couponTime(1), couponTime(2)], { loopPoints: { chang_timer: 0, changed: 0.5 } }),
  player("ae_coupon_dbox_anim", { loopPoints: { DBHide: 0, DBShow: 0.3, shown: 0.6 } }),
  layer("bottom_line", { states: "coupons_flow,coupons_flow_second" }),
]);

// The screen

const tabButton = (name: string) => {
  // Shows from 0 to 0.2 and hides from 0.2 to 0.4.
  const look = (part: string) => player(part, { loopPoints: { show: 0, hide: 0.2, end: 0.4 } });
  return button(name, [look("ae_norm_bottom"), look("ae_press_bottom")]);
};
/**
 * The icons are listed as 1, 3, 2, the coupons and 4, so their place in the list does not follow
 * their numbers. Icon 2 has the states "unlocked", "percent" and "locked", none of them active at
 * first.
 */
const bar = box(
  "icons_bar",
  "horizontal",
  [
    player("ae_icon_1", [sprite("ph_vyq_icon")], { loopPoints: { idle: 0, lightning: 1, show_lightning: 2 } }),
    layer("ae_icon_3", [label("vip_amount_"), layer("ph_vip_tooltip"), button("btn_vip_plus")]),
    player("ae_icon_2", [label("vesprit_percent_"), button("btn_unlocked_vesprit"), button("btn_locked_vesprit")], {
      states: "unlocked,percent,locked",
    }),
    coupons,
    player("ae_icon_4", [
      player("ae_kiv_top_icon", { loopPoints: ["hidden", "shown"] }),
      label("kiv_top_percent_"),
      layer("ph_kiv_top_tooltips"),
      button("btn_kiv_top"),
    ]),
  ],
  { box: { transition_time: 0.3 } },
);
/**
 * Hiding takes the last half second, from 1 to 1.5. The change of tabs runs on its own player:
 * `tab_1` covers 0 to 0.5, and `tab_2` covers 0.5 to 1.
 */
const main = player(
  "ae_main",
  [
    player("ae_backs_change", { loopPoints: ["back_1", "back_2"] }),
    player("ae_transition", { loopPoints: { tab_1: 0, tab_2: 0.5, end: 1 } }),
    player("ae_dtc_banner_opener", { loopPoints: { show: 0, hide: 0.3, hidden: 0.6 } }),
    sprite("plh_stamp_card"),
    sprite("ctrl_bottom_line", { position: [0, -300] }),
    layer(
      "bottom_line",
      [
        box("btnsAlignment", "horizontal", [
          layer("coinsBtn", [tabButton("btn_bottom_coins")]),
          layer("gemsBtn", [tabButton("btn_bottom_gems")]),
        ]),
        bar,
      ],
      { states: "coupons_flow,coupons_flow_second" },
    ),
  ],
  { loopPoints: { hide: 1 }, duration: 1.5 },
);
/**
 * The settings are JSON inside a string, and the position in it is a string as well, so the quotes
 * have to survive an edit.
 */
const clubs = layer("ae_tier_indicator", [layer("ph_rank_badge"), layer("ph_tooltip_tier_indicator")], {
  comment: '{"tooltip":"coins_detailed_top","position":"0.5","badge_percentages":"on"}',
});
/**
 * Both tabs have the same position, since one takes the place of the other. The empty layers mark
 * where separate art goes.
 */
const screen: Art = {
  size: [1334, 750],
  parts: [
    layer("ph_back"),
    sprite("ph_tab_1", { position: [0, 50] }),
    sprite("ph_tab_2", { position: [0, 50] }),
    main,
    button("btn_close"),
    clubs,
    layer("ph_kiv_top_logo"),
  ],
};

/**
 * Opens from 0.1 to 0.4 and closes from there to 0.7, so each way takes 0.3 seconds.
 */
const tooltip = (...parts: Part[]): Art => ({ loopPoints: { hidden: 0, show: 0.1, hide: 0.4 }, duration: 0.7, parts });
/**
 * Two sizes with three places give six names, from "coins/top_big_1" to "coins/top_small_3".
 */
const tops = ["big", "small"].flatMap((size) => [1, 2, 3].map((place) => `coins/top_${size}_${place}`));
/**
 * The gem options have one size, with six places numbered straight through.
 */
const gemTops = [1, 2, 3, 4, 5, 6].map((place) => `gems/top_gems_${place}`);

/** All that the store shows, in the folder of its art. */
export function cashierArt(folder = CASHIER_FOLDER): Record<string, Art> {
  // Entries with an empty object have no parts, but their names are still present in the result.
  // The record is new for each call, while the larger pieces in it are the constants from above
  // and are shared between calls.
  const art: Record<string, Art> = {
    cashier: screen,
    back: {},
    kiv_top_logo: {},
    banners: strips,
    banners_ipad: strips,
    banners_iphoneX: strips,
    denom_big: coinsOption,
    denom_small: { ...coinsOption, size: [200, 500] },
    denom_gems: gemsOption,
    "vyq/vyq_logo": { parts: [layer("vyq_logo", [sprite("Bronze"), sprite("Silver")]), button("btn_vyq")] },
    "vyq/status_tooltip": tooltip(label("status_name"), button("btn_info"), num("num_multiplier")),
    "vyq/vyq_red_128_stroke": { parts: [label("amount")] },
    vip_tooltip: tooltip(label("percent_"), layer("coins_gems", { states: "coins,gems" })),
    kiv_top_tooltip: tooltip(box("percent_aligh", "horizontal", [label("percent_")])),
    ...Object.fromEntries([...tops, ...gemTops].map((name) => [`top_of_the_denoms/${name}`, {}])),
  };
  // Nothing is put between folder and name, so a folder of one's own must end with a slash, as
  // `CASHIER_FOLDER` does.
  return Object.fromEntries(Object.entries(art).map(([name, content]) => [folder + name, content]));
}
