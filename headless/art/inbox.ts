import {
  type Art,
  box,
  button,
  label,
  layer,
  num,
  type Part,
  player,
  scroll,
  scrollBar,
  sprite,
} from "../compositions/art";
import { inboxCardArt } from "./inboxCards";

const FOLDER = "Data/Graphics/PopUps/Inbox";

const looks = ["normal", "hover", "pressed"];
const HEAD: [number, number] = [1000, 100];
const CARD: [number, number] = [1000, 200];

/** A board, such as the one of an empty inbox; its event "finish" comes when it has disappeared. */
const board = (name: string, ...parts: Part[]) =>
  player(name, parts, { loopPoints: { show: 0, hide: 0.5 }, events: { finish: 1 }, duration: 1.1 });

/** An element of the list. A single card takes the place of the sprite in it. */
const cell = layer("cell", [sprite("item_ph")]);

const mainScreen: Art = {
  size: [1334, 750],
  loopPoints: { shown: 0.5 },
  duration: 1,
  parts: [
    button("btn_close"),
    layer("envelope", [label("total_counter")]),
    layer("profile_status", [sprite("vyq_icon_ph")]),
    button("btn_player_status"),
    player("ae_vesprit_badge", [button("btn_vesprit")], { loopPoints: ["locked", "unlocked"] }),
    button("btn_send_gift"),
    layer("tier_indicator", [sprite("ph_rank_badge"), sprite("ph_tooltip_tier_indicator")], {
      comment: '{"tooltip":"coins_detailed_top","position":"0.5","badge_percentages":"on"}',
    }),
    board("ae_searching_state"),
    board("ae_empty_state", button("btn_send")),
    board("ae_inbox_items_board"),
    player("ae_refreshing_board", { loopPoints: ["show", "hide"] }),
    scroll("scrl_items", [1000, 600], [cell], { position: [0, -50] }),
    scrollBar("scroller_ver_items"),
  ],
};

/** How a group opens its list and closes it. */
const opening = { loopPoints: { open: 0, close: 0.5 }, duration: 1 };

const group: Art = {
  size: HEAD,
  loopPoints: { DBHide: 0, DBShow: 0.5 },
  parts: [
    player("ae_header", [button("btn_header", { size: HEAD })], { loopPoints: looks, states: "special" }),
    player("ae_opener", { loopPoints: looks }),
    button("btn_opener"),
    player("ae_arrow", opening),
    sprite("ph_item"),
    box("header_title", "horizontal", [label("group_title"), label("counter")]),
    sprite("ph_button_group"),
    player("ae_collect", { loopPoints: ["show", "hide"] }),
    sprite("size_header", { size: HEAD }),
    player("ae_group_content", [layer("size_group", { scales: { 0: [1, 0], 0.5: [1, 1], 1: [1, 0] } })], opening),
    box("envelopes", "vertical", [layer("card", [sprite("thumbnail"), sprite("ph_group_element")], { size: CARD })], {
      position: [0, -HEAD[1] / 2],
      hidden: true,
      box: { align_vertical: "top" },
    }),
  ],
};

const statusTooltip: Art = {
  loopPoints: ["show", "hide"],
  parts: [
    button("btn_info"),
    label("status_name"),
    layer("tooltip", { states: "boost_on,boost_off" }),
    layer("coins_packages", { states: "boosted,regular" }),
    layer("coins", [num("num_multiplier")], { states: "multiplier" }),
  ],
};

/** The screen of the inbox with its groups and its cards. */
export const inboxArt: Record<string, Art> = {
  ...inboxCardArt,
  [`${FOLDER}/MainScreen/main_popup`]: mainScreen,
  [`${FOLDER}/MainScreen/tooltip_status`]: statusTooltip,
  [`${FOLDER}/MainScreen/vyq/vyq_1_64_stroke`]: { parts: [sprite("bronze")] },
  [`${FOLDER}/InboxItem/envelope_group`]: group,
  [`${FOLDER}/InboxItem/button_group`]: {
    loopPoints: looks,
    parts: [button("btn_zone"), box("container", "horizontal", [sprite("ph_button")])],
  },
  [`${FOLDER}/InboxItem/assets/butn_group_collect`]: { parts: [sprite("collect")] },
};
