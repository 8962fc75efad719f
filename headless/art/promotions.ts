import { type Art, button, label, layer, player, sprite } from "../compositions/art";

const size: [number, number] = [1000, 600];
const close = button("btn_close", [], { size: [60, 60], position: [450, 250] });

/** A message with a place for a downloaded picture, and its countdown. */
export const inAppArt: Record<string, Art> = {
  "Data/Promo/message": {
    size,
    parts: [
      layer("popup_boss", [sprite("art")], { size: [600, 400] }),
      label("dynamic_coins"),
      button("btn_cta", [], { comment: "{}" }),
      close,
    ],
  },
};

/** What the servers send for the countdown of messages. */
export const inAppTimerArt: Art = {
  loopPoints: ["start", "show", "hide"],
  parts: [label("timer"), label("timer_red"), player("ae_timer", [], { loopPoints: ["start", "regular", "red"] })],
};
