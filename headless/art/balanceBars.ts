import type { Vector } from "#engine";
import { type Art, box, layer, num, type Part, player, sprite } from "../compositions/art";

const FOLDER = "Data/Graphics/Particles/";
const size = (width: number): { size: Vector } => ({ size: [width, 100] });
const leftAnchor: { anchor: Vector } = { anchor: [0, 0.5] };

/** Gives the place of a balance its width, while `state` is active. */
const area = (state: string, width: number) => sprite(`area_${state}`, { ...size(width), state, isSize: true });

const place = layer(
  "balance",
  [
    area("empty", 1),
    area("coins", 328),
    area("gems", 170),
    area("zyphor", 170),
    layer("ph_balance", { ...size(100), ...leftAnchor }),
  ],
  { ...size(800), states: "empty,coins,gems,zyphor", active: "empty" },
);

/** A bar that opens within half a second, stands, and closes within half a second. */
const bar = (...parts: Part[]): Art => ({
  loopPoints: { show: 0.5 },
  duration: 1,
  parts: [...parts, layer("shooting")],
});

/** The balance bars that reward flights land on. */
export const balanceBarArt: Record<string, Art> = {
  [`${FOLDER}balances_shooting`]: {
    ...size(2048),
    duration: 1,
    parts: [
      box("balances", "horizontal", [place], {
        ...size(1516),
        ...leftAnchor,
        position: [125.5, -21],
        box: { interval: 0, align_horizontal: "left", align_vertical: "top" },
      }),
    ],
  },
  [`${FOLDER}balance_coins`]: bar(num("num_balance")),
  [`${FOLDER}balance_gems`]: bar(num("num_gems")),
  [`${FOLDER}balance_zyphor`]: bar(num("num_tokens"), player("ae_full", { loopPoints: ["counting", "full"] })),
};
