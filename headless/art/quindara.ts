import { type Art, button, checkBox, label, layer, num, type Part, player } from "../compositions/art";
import { artFiles } from "../compositions/loadArt";
import { albumGameConfig, cardId, flippingCard, meter, numbers, pageMarkers, resting, series, slots } from "./album";

const PAGES = 24;

const page = (number: number): Art => ({
  parts: [...slots(number), ...["ae_win_set_0", "ae_win_set_1"].map((name) => resting(name))],
});

const album: Art = {
  size: [1334, 750],
  loopPoints: { open: 0.5 },
  duration: 1,
  parts: [
    ...["left", "right"].map((turn) => layer(turn, [layer("1"), layer("2")], { out: 0.5 })),
    ...["BGs", "chars", "FGsets"].map((name) => layer(name)),
    layer("dots", [], { userData: { compitem: pageMarkers(PAGES) } }),
    num("num_coins"),
    ...numbers(PAGES).map((number) => button(`btn_${number}`)),
    ...["btn_left", "btn_right", "btn_close", "btn_store"].map((name) => button(name)),
    checkBox("chkb_tooltip", [layer("chekHoverOFF"), layer("chekHoverON")]),
    ...numbers(5).map((number) =>
      player(`ae_tootlip_${number}`, [], { loopPoints: { shown: 0.2, gone: 0.3 }, duration: 0.4 }),
    ),
    resting("ae_win_page"),
  ],
};

const panel = (name: string, parts: Part[] = []) =>
  player(name, [num("num_count"), label("multiplier"), layer("active"), layer("disable"), ...parts]);

/** A column of the market: its pack, and the price with and without a sale. */
const column = (pack: number) =>
  layer(`album${pack}`, [
    layer("pack", [
      ...["btn_pack", "btn_packs", "btn_disabled"].map((name) => button(name)),
      ...["ae_win", "ae_win_packs"].map((name) => player(name, { duration: 1 })),
    ]),
    panel("ae_collect", [button("btn_active")]),
    panel("ae_collect_sale", [label("sale_"), button("btn_active")]),
  ]);

/** The card market. It opens within half a second, shows a pack for two seconds, and closes within half a second. */
const market: Art = {
  size: [1334, 750],
  loopPoints: { pause: 0.5, PausePopup: 2.5 },
  duration: 3,
  userData: Object.fromEntries(numbers(4).map((card) => [`flip${card}`, { timeMarker: card * 0.4 }])),
  parts: [
    layer("ae_banner"),
    layer("ae_text", [layer("text1"), layer("text2")]),
    layer("collect", [num("num_count")]),
    resting("ae_tooltip"),
    layer("album_main", numbers(4).map(flippingCard)),
    layer("ae_logo"),
    ...["btn_close", "btn_skip", "btn_continue", "btn_info"].map((name) => button(name)),
    ...numbers(8).map(column),
  ],
};

const rewardPopup = (parts: Part[] = []): Art => ({
  parts: [
    ...["num_countFreespin", "num_totalWin", "num_totalDupWin", "num_dupWin", "num_duplicate", "num_gameWin"].map(
      (name) => num(name),
    ),
    ...parts,
    button("btn_start"),
    button("btn_collect"),
  ],
});

/** A popup for five pages, with a layer of each name for each page. The popup number 1 is for the first five. */
const pagePopup = (number: number, ...names: string[]) => {
  const pages = [0, 1, 2, 3, 4].map((place) => 5 * (number - 1) + place);
  return rewardPopup(pages.flatMap((page) => names.map((name) => layer(`${name}_${page}`))));
};
const setFreeSpins = rewardPopup([layer("reel_1"), layer("reel_2")]);

const art: Record<string, Art> = {
  album,
  "store/card_market": market,
  "store/card_market2": market,
  "collection/collection": meter,
  "popups/card_details": {
    loopPoints: ["shown"],
    parts: [button("btn_close"), layer("card_placeholder"), label("top_line_")],
  },
  "animated cards/common": { parts: [layer("card_container")] },
  ...series("pages/page_", PAGES, page),
  ...series("rewards/popup_page_freespin_", 5, (number) => pagePopup(number, "album", "reel")),
  ...series("rewards/popup_set_coins_", 5, (number) => pagePopup(number, "album")),
  ...series("rewards/popup_set_coins_duplicate_", 5, (number) => pagePopup(number, "album")),
  "rewards/popup_set_freespin_3": setFreeSpins,
  "rewards/popup_set_freespin_4": setFreeSpins,
  "rewards/RewardDuplicate": rewardPopup(),
  "rewards/RewardMultiDuplicate": rewardPopup(),
};

/** The files of the second album, as they lie in the folder "album" of its reward game. */
export const quindaraFiles: Record<string, string> = {
  ...artFiles(art, "album/"),
  "album/cards.json": JSON.stringify({ [cardId(1)]: { name: "Lantern", type: "common" } }),
};

/** What the configuration of a machine says of the second album. */
export const quindaraConfig = {
  common: { path: { ...albumGameConfig.common.path, protocol: "albumsFeature" } },
};
