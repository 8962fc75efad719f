import { CCommon } from "#Common/CGameCommon";

/** How many times the player gets what an item brings, as the loyalty programme has it; -1 when it says nothing. */
export function GetKezGiftVYQMultiplier(body: unknown): number {
  const multipliers = CCommon.GetValueByPath(body, "multiplierResponse,multiplierResponse");
  if (!Array.isArray(multipliers)) return -1;
  return multipliers.find((each) => each?.multiplier === "lumbrixServiceHouseGiftMultiplier")?.value ?? -1;
}
