/*
 * Describes a feature's widget as one tree of players, with its download, maintenance and ended
 * looks, a power meter and a badge. The archive stores the same art as JSON text under two file
 * names, so the full and the compact form are identical here. Both strings are made when the
 * module loads.
 */
import { type Art, button, label, layer, player, sprite } from "../compositions/art";

/**
 * Opens from 0 to 0.5, stands until 1 and closes by 1.5. Six players use it, so a change in timing
 * reaches the power meter and the timer's tooltip as well as the widget itself.
 */
const shownAndHidden: Art = { loopPoints: { show: 0, shown: 0.5, hide: 1 }, duration: 1.5 };
/**
 * The fill and the panel of the power meter share these points, which lets one name put both into
 * the same look.
 */
const looks: Art = { loopPoints: { eligible: 0, noeligible: 0.5 }, duration: 1 };

/** The widget of a collectible feature. */
export const collectibleWidget: Art = {
  size: [200, 200],
  parts: [
    player("ae_widget", [button("btn_widget")], shownAndHidden),
    player("ae_download", [label("download")], shownAndHidden),
    player("ae_under_maintenance", shownAndHidden),
    player("ae_ended", shownAndHidden),
    player(
      "ae_power_meter",
      [
        layer("bar", { out: 2 }),
        player("ae_fill", looks),
        player("ae_panel", looks),
        player("ae_meter_maxbet", { loopPoints: { start: 0, played: 0.9 }, duration: 1 }),
        sprite("plh_maxbet"),
        player("ae_bet_highlight", { loopPoints: { start: 0, played: 0.9 }, duration: 1 }),
        sprite("plh_bet_highlight"),
      ],
      shownAndHidden,
    ),
    player("ae_badge", [label("badgeText")], {
      loopPoints: { start: 0, idle: [0.5, 1], win: 1.5, widgetNumberChange: [1.75, 2], end: 2.5 },
      duration: 3,
    }),
    player("ae_update_anim", [label("ae_update_anim_text")], { loopPoints: { hidden: 0, show: 0.5 }, duration: 1 }),
    player("ae_badge_size", { loopPoints: ["1number", "2number", "3number"] }),
    player("ae_tooltip_timer", [label("text")], shownAndHidden),
    player("tutorial_place", { hidden: true }),
  ],
};

/** An archive for a server's answer, with the full and the compact form of the widget. */
export const collectibleWidgetArchive = {
  "widget.xae": JSON.stringify(collectibleWidget),
  "widget_mini.xae": JSON.stringify(collectibleWidget),
};
