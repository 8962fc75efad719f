import { FeatureUtils } from "#Features/Common/FeatureUtils";

/** Returns the format with the value in place of its first "{value}"; without a format, the value alone. */
export function valueText(value: number, format = ""): string {
  return FeatureUtils.ReplaceSubstringInText(format, value, "{value}") || `${value}`;
}
