import { createHash } from "node:crypto";
import type { UtilityOperations } from "#engine/utilities";
import type { World } from "../World";
import { grouped } from "../widgets/numberText";
import { Clock } from "./Clock";
import { Placeholders } from "./Placeholders";
import { RandomSource } from "./RandomSource";

export function utilityOperations(world: World): UtilityOperations {
  const random = world.get(RandomSource);

  return {
    ut: {},

    UrlEncode: (text) => encodeURIComponent(text),
    StringWithDotsFromInt: (value) => grouped(`${Math.trunc(value)}`),

    GetRandom: (min, max) => random.whole(min, max),
    GetRandomF: (min, max) => random.real(min, max),
    GetRandomF_mt19937: (min, max) => random.real(min, max),

    JsMacrosHelper_ProcessCommonPlaceholders: (text) => world.get(Placeholders).fill(text),
    JsMacrosHelper_ProcessKezOfferPlaceholders: (text, offer) => world.get(Placeholders).fillOffer(text, offer),

    JsTimeProfiler_LogTimeCheckpoint: (tag, silent) => {
      if (!silent) world.log.push(`${tag}: ${world.now.toFixed(2)} s`);
    },

    JsUtil_Md5Hash: (text) => createHash("md5").update(text).digest("hex"),
    GetCurrentTime: () => world.now,
    JsUtil_time: () => world.get(Clock).seconds,
  };
}
