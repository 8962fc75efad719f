import { type Art, box, button, label, layer, type Part, player } from "../compositions/art";
import { rewardCellArt, rewardPopupArt } from "./rewards";

const FOLDER = "Data/Graphics/PopUps/BuyCoins/";

const place = { size: [120, 120] as [number, number] };
const cell = layer("cell", [player("ae_item", rewardCellArt.parts, { loopPoints: { idle: 0, flow: 0.5 } })], place);
const badge = layer("badge", [player("ae_bonus", [layer("bonus_ph")])], place);

/** One of the ways to lay the rewards out. */
const block = (number: number, ...parts: Part[]) =>
  player(`ae_purchase_${number}`, [...parts, box("bonuses", "horizontal", [badge])], {
    loopPoints: { show: [0, 0.5], flow: 1 },
  });

const successful: Art = {
  size: [1334, 750],
  loopPoints: { idle: 0, hide: 1 },
  duration: 3,
  events: { startShooting: 1.5, endShooting: 2.5 },
  parts: [
    block(1, box("items", "horizontal", [cell])),
    block(2, layer("value_ph")),
    block(3, layer("value_ph"), box("items", "horizontal", [cell])),
    ...["ae_coins", "ae_gems"].map((name) => player(name, { loopPoints: { hidden: 0, show: [1, 2] } })),
    button("btn_ok"),
    button("btn_close"),
  ],
};

/** What the player sees after a purchase. */
export const purchasePopupArt: Record<string, Art> = {
  [`${FOLDER}PurchaseSuccessfulPopup/reward_popup`]: successful,
  [`${FOLDER}PurchaseSuccessfulPopup/google_gift_popup`]: successful,
  [`${FOLDER}PurchaseSuccessfulPopup/bonus_vyq`]: { parts: [label("points")] },
  [`${FOLDER}PurchaseSuccessfulPopup/bonus_vesprit`]: { parts: [label("vesprit", { text: "Coins" })] },
  [`${FOLDER}Free/reward_popup`]: rewardPopupArt,
};
