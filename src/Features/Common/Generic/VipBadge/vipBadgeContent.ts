import { engine } from "#engine";
import {
  type TemplateValues,
  VipBadgeContentMode,
  type VipBadgeTooltipContent,
  type VipBadgeTooltipCustomizeParams,
} from "#Features/Common/Generic/VipBadge/VipBadgeConstants";

/** A part of a line. Special parts stand out. */
export interface TextSegment {
  kind: "regular" | "special";
  text: string;
}

/** Splits a line at its markers, as in "Get %percent% more", and puts their values in. */
export function parseTemplate(line: string, values?: TemplateValues | null): TextSegment[] {
  // The names of the markers come at every second place.
  return line.split(/%(\w+)%/).flatMap((part, place): TextSegment[] => {
    const value = values && Object.hasOwn(values, part) ? values[part] : null;
    if (place % 2) return [{ kind: "special", text: String(value ?? "") }];
    return part ? [{ kind: "regular", text: part }] : [];
  });
}

export function resolveRowsMode({ secondLine }: Pick<VipBadgeTooltipContent, "secondLine">): string {
  return secondLine ? VipBadgeContentMode.Rows2 : VipBadgeContentMode.Rows1;
}

/** Sets the folder of the tooltip's art to that of the badge, unless `assetsFolder` names another one. */
export function applyDefaultTooltipAssetsFolder(badgePath: string, tooltipParams: VipBadgeTooltipCustomizeParams) {
  tooltipParams.assetsFolder ||= badgePath.slice(0, badgePath.lastIndexOf("/") + 1);
}

/** Returns the updated content. Other fields of a changed group get defaults: their values were for the old text. */
export function mergeTooltipContent<Content extends object>(
  current: Content,
  defaults: Readonly<Content>,
  update: Partial<Content>,
  groups: readonly (readonly (keyof Content)[])[],
): Content {
  const content = { ...defaults, ...current };
  for (const group of groups) {
    if (group.some((field) => field in update)) for (const field of group) content[field] = defaults[field];
  }
  return { ...content, ...update };
}

export function reportVipBadge(owner: object, problem: string) {
  engine.LOG_ERROR(`GenericVipBadge: ${owner.constructor.name}: ${problem}`);
}
