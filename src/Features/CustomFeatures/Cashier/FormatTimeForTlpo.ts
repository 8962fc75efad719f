import { SECONDS_IN_ONE_DAY, SECONDS_IN_ONE_HOUR, SECONDS_IN_ONE_MINUTE } from "#Features/Common/timeTexts";

/** The countdown of offers and coupons: "7 days", "1d 05h", "1h 02m", "0m 59s". */
export function FormatTimeForTlpo(seconds: number): string {
  const text = (length: number, unit: string, lowerLength: number, lowerUnit: string) => {
    const rest = Math.floor((seconds % length) / lowerLength);
    return `${Math.floor(seconds / length)}${unit} ${String(rest).padStart(2, "0")}${lowerUnit}`;
  };
  if (seconds >= 7 * SECONDS_IN_ONE_DAY) return `${Math.floor(seconds / SECONDS_IN_ONE_DAY)} days`;
  if (seconds >= SECONDS_IN_ONE_DAY) return text(SECONDS_IN_ONE_DAY, "d", SECONDS_IN_ONE_HOUR, "h");
  if (seconds >= SECONDS_IN_ONE_HOUR) return text(SECONDS_IN_ONE_HOUR, "h", SECONDS_IN_ONE_MINUTE, "m");
  return text(SECONDS_IN_ONE_MINUTE, "m", 1, "s");
}
