export const SECONDS_IN_ONE_MINUTE = 60;
export const SECONDS_IN_ONE_HOUR = 3600;
export const SECONDS_IN_ONE_DAY = 86400;

const UNITS = [
  ["d", SECONDS_IN_ONE_DAY],
  ["h", SECONDS_IN_ONE_HOUR],
  ["m", SECONDS_IN_ONE_MINUTE],
  ["s", 1],
] as const;

export interface TimeFormat {
  /** From so many days on, only whole days are shown. */
  onlyDaysAfter: number;
  /** Stands between the two units. */
  delimiter: string;
  /** Whether a second unit of zero is shown, as in "1h:00m"; never after days. */
  showZeroZero: boolean;
  /** Puts "0m" before seconds. */
  isZeroMinutesWithSeconds: boolean;
}

const DEFAULT_FORMAT: TimeFormat = {
  onlyDaysAfter: 1,
  delimiter: ":",
  showZeroZero: true,
  isZeroMinutesWithSeconds: true,
};

/**
 * The text of a countdown: "2 days", "1h:05m", "0m:05s". The unit is chosen before the seconds are rounded, so 59.5
 * seconds read "0m:60s". `showSpace` changes nothing.
 */
export function FormatTime(
  time: number,
  capital?: boolean,
  _showSpace?: boolean,
  roundDaysUpwards = false,
  settings: TimeFormat = DEFAULT_FORMAT,
): string {
  const { onlyDaysAfter, delimiter, showZeroZero, isZeroMinutesWithSeconds } = settings;
  const seconds = Math.max(0, time) || 0;
  if (seconds >= onlyDaysAfter * SECONDS_IN_ONE_DAY) {
    const days = (roundDaysUpwards ? Math.ceil : Math.floor)(seconds / SECONDS_IN_ONE_DAY);
    return `${days} ${capital ? "Day" : "day"}${days > 1 ? "s" : ""}`;
  }
  if (seconds < SECONDS_IN_ONE_MINUTE) {
    return `${isZeroMinutesWithSeconds ? `0m${delimiter}` : ""}${twoDigits(Math.round(seconds))}s`;
  }
  const place = UNITS.findIndex(([, length]) => seconds >= length);
  const [unit, length] = UNITS[place]!;
  const [lowerUnit, lowerLength] = UNITS[place + 1]!;
  const count = Math.floor(seconds / length);
  const rest = Math.floor((seconds % length) / lowerLength);
  const isDays = unit === "d";
  if (rest === 0 && (isDays || !showZeroZero)) return `${count}${unit}`;
  return `${count}${unit}${delimiter}${isDays ? rest : twoDigits(rest)}${lowerUnit}`;
}

const twoDigits = (count: number) => String(count).padStart(2, "0");

/**
 * A short text such as "1h 30m": the first units that aren't zero, `maxFromatCount` at the most, and none below
 * `minReturnValue`, "hours" or "minutes". More than a week is told in days.
 */
export function AlternativeFormatTime(time: number, minReturnValue = "", maxFromatCount = 2): string {
  if (time > 7 * SECONDS_IN_ONE_DAY) return `${Math.floor(time / SECONDS_IN_ONE_DAY)} days`;
  const tooSmall = { hours: "m", minutes: "s" }[minReturnValue];
  const parts: string[] = [];
  let rest = time;
  for (const [unit, length] of UNITS) {
    if (parts.length === maxFromatCount || unit === tooSmall) break;
    const count = Math.floor(rest / length);
    if (!count) continue;
    parts.push(`${count}${unit}`);
    rest -= count * length;
  }
  return parts.join(" ");
}
