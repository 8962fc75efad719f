import { engine } from "#engine";

const UNITS = ["K", "M", "B", "T", "P", "E", "Z", "Y", "R", "Q"];

/**
 * A short text for a large number: "1.5K", "2.3M". The unit is chosen before the quotient is rounded, so 999999 reads
 * "1000K". Without rounding, the text is made one digit longer and cut.
 */
export function formatNumber(num: number, digits = 0, withRound = true, units: readonly string[] = UNITS): string {
  const size = Math.round(Math.abs(num));
  let group = 0;
  while (Number.isFinite(size) && 1000 ** (group + 1) <= size) group++;
  if (group === 0) return trimmed(num.toFixed(digits));
  if (group > units.length) {
    engine.LOG("FeatureUtils.formatNum num > units suffix");
    return String(num);
  }
  const quotient = num / 1000 ** group;
  const text = withRound ? quotient.toFixed(digits) : quotient.toFixed(digits + 1).slice(0, -1);
  return trimmed(text) + units[group - 1];
}

/** Removes zeros at the end of the decimals, and the point if no decimals are left. */
function trimmed(text: string): string {
  return text.includes(".") ? text.replace(/\.?0*$/, "") : text;
}
