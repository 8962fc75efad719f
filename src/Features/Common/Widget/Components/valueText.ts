import { FeatureUtils } from "#Features/Common/FeatureUtils";

/** The format with the value in the place of its first "{value}"; the value alone when that gives nothing. */
export function valueText(value: number, format = ""): string {
  return FeatureUtils.ReplaceSubstringInText(format, value, "{value}") || `${value}`;
}
