import { FeatureUtils } from "#Features/Common/FeatureUtils";

/** The time that is left for a card: "2 days", "5h 07m" or "3m 05s". */
export function FormatTime(time: number): string {
  const { SECONDS_IN_ONE_DAY, SECONDS_IN_ONE_HOUR, SECONDS_IN_ONE_MINUTE } = FeatureUtils;
  const twoDigits = (count: number) => String(Math.floor(count)).padStart(2, "0");
  if (time >= SECONDS_IN_ONE_DAY) {
    const days = Math.floor(time / SECONDS_IN_ONE_DAY);
    return `${days} day${days > 1 ? "s" : ""}`;
  }
  if (time >= SECONDS_IN_ONE_HOUR) {
    const hours = Math.floor(time / SECONDS_IN_ONE_HOUR);
    return `${hours}h ${twoDigits((time % SECONDS_IN_ONE_HOUR) / SECONDS_IN_ONE_MINUTE)}m`;
  }
  const seconds = Math.max(0, time);
  return `${Math.floor(seconds / SECONDS_IN_ONE_MINUTE)}m ${twoDigits(seconds % SECONDS_IN_ONE_MINUTE)}s`;
}
