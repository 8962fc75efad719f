/*
 * Describes, as plain data, the art of a collection album, its card store, popups and reward
 * screens, and the art of the machine that shows it. Small builders make the repeated parts from
 * numbers, and `cardId` ties the slots on the pages to the entries of `cards.json`. The album's
 * own art is collected under short names and goes through `artFiles` into `albumFiles`, next to
 * two JSON files. `albumGameArt` and `albumGameConfig` belong together: the paths in the
 * configuration must match the keys of the art.
 */
import { type Art, button, label, layer, num, type Part, player, pyro, sprite } from "../compositions/art";
import { artFiles } from "../compositions/loadArt";

/**
 * The time markers, the page buttons and the page files are made from this one number, so they
 * stay in step when it changes.
 */
const PAGES = 22;

/**
 * Counts from one, because the names in the art do: 3 gives 1, 2, 3, and 0 gives an empty list.
 */
export const numbers = (count: number) => Array.from({ length: count }, (_, index) => index + 1);

/** Art with the same path but for the number at its end, from 1 to `count`. */
export const series = (path: string, count: number, artOf: (number: number) => Art) =>
  Object.fromEntries(numbers(count).map((number) => [path + number, artOf(number)]));

/** A player that stands still until it is told to play. */
export const resting = (name: string, parts: Part[] = []) => player(name, parts, { loopPoints: ["rest"] });

/** The id of a card: its page, its set and its place in the set. */
export const cardId = (page: number, set = 0, place = 1) => 10_000 + page * 100 + set * 10 + place;

/**
 * The layer's name is the bare id, so a slot is found by the same number that keys `cards.json`.
 * The three players hold independent facts about the card: whether it is owned, whether it is new,
 * and whether there are several. For example, `cardId(1, 0, 2)` is 10000 + 100 + 0 + 2, which
 * names the slot "10102".
 */
const slot = (id: number) =>
  layer(`${id}`, [
    layer("card_placeholder"),
    player("ae_fade", [], { loopPoints: ["missing", "owned"] }),
    player("ae_ribbon", [], { loopPoints: ["old", "new"] }),
    player("ae_duplicate", [label("mult_")], { loopPoints: ["one", "many"] }),
    button("btn_card"),
  ]);

/** The slots of a page: two sets of two cards. */
export const slots = (page: number) => [0, 1].flatMap((set) => [1, 2].map((place) => slot(cardId(page, set, place))));

/**
 * Page 2 gets the slots 10201, 10202, 10211 and 10212. The win players for the sets are numbered
 * from 0, like the sets in `cardId`, while the pages and the places in a set start at 1.
 */
const page = (number: number): Art => ({
  parts: [...slots(number), ...["ae_win_set_0", "ae_win_set_1", "ae_win_page"].map((name) => resting(name))],
});

/** The time markers of the pages, a second apart. After the last page, there is another one for the first. */
export const pageMarkers = (pages: number) => ({
  ...Object.fromEntries(numbers(pages).map((number) => [`page${number}`, { timeMarker: number }])),
  topage1: { timeMarker: pages + 1 },
});

/**
 * The page markers are needed in two shapes: `backs` has them directly in its user data, and the
 * other three layers have them one level deeper, under `compitem`. With 22 pages they run from
 * `page1` at 1 to `page22` at 22, and `topage1` follows at 23. The turning layers go out at 0.5,
 * the moment at which `open` is reached.
 */
const album: Art = {
  size: [1334, 750],
  loopPoints: { open: 0.5 },
  duration: 1,
  parts: [
    ...["left", "right"].map((turn) => layer(turn, [layer("1"), layer("2")], { out: 0.5 })),
    layer("backs", [], { userData: pageMarkers(PAGES) }),
    ...["Chars", "FGsets", "Dots"].map((name) => layer(name, [], { userData: { compitem: pageMarkers(PAGES) } })),
    num("num_coins_"),
    ...numbers(PAGES).map((number) => button(`btn_${number}`)),
    ...["btn_left", "btn_right", "btn_close", "btn_store", "btn_albums", "btn_info_2"].map((name) => button(name)),
  ],
};

/**
 * The layer is spelled "flipp" with its number, but the store's time markers are spelled "flip",
 * so neither name can be derived from the other by accident. Those markers lie at 0.4, 0.8, 1.2
 * and 1.6, before the store reaches `PausePopup` at 2.5. The names "common" and "rare" occur
 * twice, once inside `card_rare` and once beside it with a particle effect, so a search by name
 * has to start from the right parent.
 */
export const flippingCard = (number: number) =>
  layer(`flipp${number}`, [
    layer("card_rare", [layer("common"), layer("rare")]),
    ...["duplicatelabel", "thisCard", "thispage", "duplicate"].map((name) => layer(name)),
    layer("card_holder", [], { size: [100, 150] }),
    ...["common", "rare"].map((rarity) => layer(rarity, [pyro("pyro_")])),
    layer("card_shirt_HD"),
  ]);

/** The card store. It opens within half a second, shows a pack for two seconds, and closes within half a second. */
const store: Art = {
  size: [1334, 750],
  loopPoints: { pause: 0.5, PausePopup: 2.5 },
  duration: 3,
  userData: Object.fromEntries(numbers(4).map((card) => [`flip${card}`, { timeMarker: card * 0.4 }])),
  parts: [
    resting("ae_tooltip"),
    layer("album_main", numbers(4).map(flippingCard), { userData: { btn_pack: 0.2 } }),
    ...["btn_exit", "btn_skip", "btn_continue"].map((name) => button(name)),
    player("ae_coin_panel", [num("num_count")]),
    layer("ae_logo", [layer("CardStore"), layer("CardPackAwarded")]),
    ...numbers(4).map((pack) =>
      layer(`album${pack}`, [
        num("num_count"),
        layer("pack", [button("btn_pack"), button("btn_disabled"), player("ae_win", { duration: 1 })]),
      ]),
    ),
  ],
};

/**
 * A press runs from 0.1 to 0.3 on the meter's own player, apart from the coin, which rests until
 * it is told to play.
 */
export const meter: Art = {
  parts: [
    num("num_gameWin_"),
    layer("cards_number", [num("num_cards_")]),
    player("ae_collect_meter2", [], { loopPoints: { rest: 0, pressed_btn: 0.1, stop_press: 0.3 } }),
    button("btn_collect_meter", { size: [200, 80] }),
    button("btn_info"),
    layer("ae_hover"),
    resting("ae_coin"),
  ],
};

/**
 * The trailing underscore is part of some of these names and must be kept; `countFreespin` has
 * none.
 */
const rewardTexts = ["page_name_", "page_name2_", "freegames_name_", "countFreespin"].map((name) => label(name));
const rewardNumbers = ["num_gameWin", "num_totalWin", "num_cardWin", "num_set"].map((name) => num(name));
/**
 * One popup stands in for seven reward files, so it carries the parts for free spins, respins,
 * sets and duplicates together. A part changed here changes in each of them. `num_set` occurs
 * three times: at the top level, in `youve_completed` and in `total_win`.
 */
const rewardPopup: Art = {
  parts: [
    ...rewardTexts,
    ...rewardNumbers,
    ...["youve_completed", "total_win"].map((name) => layer(name, [num("num_set")])),
    sprite("set_comp"),
    layer("reels_exp", [layer("reel_100"), layer("reel_101")]),
    layer("reels_exp 2", [layer("reel_10"), layer("reel_11")]),
    button("btn_start"),
    button("btn_collect"),
  ],
};

/**
 * Shared by the three animated cards, which differ in their file names alone.
 */
const animatedCard: Art = { parts: [layer("card_container")] };

/**
 * The keys are relative to the album's folder; "album/" is passed along when `albumFiles` is
 * built. `series` adds one entry per page, from "pages/page_1" to "pages/page_22".
 */
const art: Record<string, Art> = {
  album,
  "store/card_store": store,
  "collection/collection": meter,
  "popups/card_details": {
    loopPoints: ["shown"],
    parts: [button("btn_close"), layer("card_placeholder"), label("top_line_"), label("bottom_line_")],
  },
  "popups/album_popup": {
    loopPoints: ["shown"],
    parts: [
      button("btn_close"),
      ...numbers(5).flatMap((group) => [button(`btn_${group}`), layer(`highlight_btn_${group}`)]),
    ],
  },
  "popups/tooltips_album": {
    loopPoints: ["shown"],
    parts: [
      ...["btn_exit", ...numbers(4).map((step) => `btn_next${step}`)].map((name) => button(name)),
      layer("tooltip2"),
      layer("tooltip3"),
      player("ae_album", [], { loopPoints: numbers(4).map((step) => `step${step}`) }),
    ],
  },
  ...series("pages/page_", PAGES, page),
  "rewards/RewardPageFreeSpin": rewardPopup,
  "rewards/RewardPageReSpin": rewardPopup,
  "rewards/RewardSetFreeSpin": rewardPopup,
  "rewards/RewardSet": rewardPopup,
  "rewards/RewardSetWithDuplicate": rewardPopup,
  "rewards/RewardDuplicate": rewardPopup,
  "rewards/RewardMultiDuplicate": rewardPopup,
  "animated cards/green_common": animatedCard,
  "animated cards/green_rare": animatedCard,
  "animated cards/gold": animatedCard,
};

/** The files of the collection album, as they lie in the folder "album" of its reward game. */
export const albumFiles: Record<string, string> = {
  ...artFiles(art, "album/"),
  "album/cards.json": JSON.stringify({
    [cardId(1)]: { name: "Pearl", text: "It shines.", rare: "common" },
    [cardId(1, 0, 2)]: { name: "Anchor", rare: "epic" },
  }),
  "album/rewards/page.json": JSON.stringify({ 1: { name: "Lagoon" }, 2: { name: "Reef" } }),
};

/** Coins on their way to the meter. */
const flights = (names: string[]): Art => ({
  loopPoints: { gone: 1.9 },
  duration: 2,
  parts: names.map((name) => player(`ae_shoot_${name}`, [num("num_sign")])),
});

/** The art that a machine with the album has itself; the album's downloaded files are `albumFiles`. */
export const albumGameArt: Record<string, Art> = {
  "album_game.xsp": {
    size: [1136, 640],
    parts: [
      sprite("GR_SKIN"),
      sprite("GR_SKIN_FS"),
      sprite("shooting_layer"),
      sprite("METER"),
      player("ae_meter", { position: [10, 20] }),
    ],
  },
  "album/spinner": {
    userData: { shoot_hit: 1, tooltip_info_wait: 3 },
    parts: [
      num("num_gameWin_"),
      layer("spinner"),
      sprite("collect_meter_ref", { size: [200, 80] }),
      layer("collect_meter_ref_loading"),
    ],
  },
  "album/shooting": flights(numbers(5).flatMap((reel) => numbers(3).map((row) => `${reel}_${row}`))),
  "album/respin_shooting": flights(numbers(5).map(String)),
  "album/tooltip": {
    parts: [
      player("ae_tooltip_info", [button("btn_close")], {
        loopPoints: { rest: 0, stop: 0.1, pause: 0.5, gone: 0.9 },
        duration: 1,
      }),
      player("ae_tooltip_limit", [], { loopPoints: { stop: 0 }, duration: 2 }),
      player("ae_tooltip_remaining", [button("btn_close")], {
        loopPoints: { rest: 0, shown: 0.5, gone: 0.9 },
        duration: 1,
      }),
    ],
  },
  "album/watermark": { parts: [num("num_sign")] },
  "FreeSpins/end": { parts: [num("win"), button("btn_collect")] },
};

/** What the configuration of a machine says of the album. */
export const albumGameConfig = {
  common: {
    path: {
      protocol: "gloomdex",
      resources: "album",
      spinner_meter: "album/spinner",
      shooting: "album/shooting",
      respin_shooting: "album/respin_shooting",
      tooltip: "album/tooltip",
      watermark: "album/watermark",
      respin_watermark: "album/watermark",
    },
  },
};
