import { type Art, box, button, label, num, player, sprite } from "../compositions/art";

const FOLDER = "Data/Graphics/TopPanel/gem_balance/";

const balance = box("balance", "horizontal", [num("num_gems"), button("btn_gems")]);

/** What shows gems: a balance beside an upright top panel, one over any top panel, a flying gem, a sum in the inbox. */
export const gemBalanceArt: Record<string, Art> = {
  [`${FOLDER}gem_balance_iphone_vert`]: {
    loopPoints: { show: 0, shown: 0.5 },
    parts: [balance, player("ae_button", { loopPoints: ["coins", "gems"] })],
  },
  [`${FOLDER}gem_update`]: { loopPoints: { pause: 0.5 }, duration: 1, parts: [num("num_gems")] },
  [`${FOLDER}gem_shooting`]: { duration: 1 },
  "Data/Graphics/PopUps/Inbox/InboxItem/collect_gems": {
    loopPoints: { hidden: 0, shown: 1 },
    events: { start_shoot: 0.5 },
    duration: 2,
    parts: [box("collect", "horizontal", [label("collect_value")]), sprite("ph_shooting")],
  },
};
