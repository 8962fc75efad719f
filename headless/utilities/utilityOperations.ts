import { createHash } from "node:crypto";
import type { UtilityOperations } from "#engine/utilities";
import type { World } from "../World";
import { Clock } from "./Clock";
import { groupDigits } from "./groupDigits";
import { RandomSource } from "./RandomSource";

export function utilityOperations(world: World): UtilityOperations {
  const random = world.get(RandomSource);

  return {
    ut: {},

    UrlEncode: (text) => encodeURIComponent(text),
    StringWithDotsFromInt: (value) => groupDigits(Math.trunc(value)),

    GetRandom: (min, max) => random.whole(min, max),
    GetRandomF: (min, max) => random.real(min, max),
    GetRandomF_mt19937: (min, max) => random.real(min, max),

    JsUtil_Md5Hash: (text) => createHash("md5").update(text).digest("hex"),
    JsUtil_time: (value) => value || world.get(Clock).seconds,
  };
}
