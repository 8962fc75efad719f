import { CCommon } from "#Common/CGameCommon";
import { DescriptionKeys, SkuAssetLoadingStatus, SkuAssetName } from "#Common/SkuHandler/SkuAssetConstants";
import { fieldForAmount, leadingNumber, SkuAssetMacros, type SkuData } from "#Common/SkuHandler/SkuAssetMacros";
import { FeatureUtils } from "#Features/Common/FeatureUtils";

/** The templates of the text on an icon. */
export interface IconTextTemplate {
  template?: string;
  /** Replaces `template` for amounts above 1. */
  templateMulti?: string;
  /** A second text, which some screens show instead. */
  templateAlternative?: string;
  target?: string;
}

/** Templates by key. Under the `DescriptionKeys` are further sets, for certain amounts or values of a field. */
export type DescriptionSet = Record<string, any>;

/** The fields that the engine gets, as JSON text. */
export type ResolvedRecord = Pick<
  SkuAssetResolveData,
  "skuId" | "skuData" | "alias" | "params" | "description" | "iconText" | "amount" | "templatePath" | "path"
>;

/**
 * How one purchasable item or reward looks: its files, the text on its icon, descriptions and parameters. Screens make
 * it through `SkuHandler`, or themselves; while numbers count up they set `amount` and call `changeIconTextByTemplate`.
 *
 * Texts come from templates: "{skuMetadata,amount|amount} Coins" shows the first field of the item's data that is
 * there, and "{percent&bonus}" calls one of the `SkuAssetMacros`.
 */
export class SkuAssetResolveData {
  /** Undefined if the caller has passed none, which is an error that the handler reports. */
  skuId: number;
  /** A copy of the caller's data, into which changed amounts are written. */
  skuData: SkuData | null;
  alias: string;
  multipliers: unknown[];
  assetKey = "";
  amount = 1;
  /** What stands before and after the amount, for labels that count. */
  prefix = "";
  suffix = "";
  resolution = "";
  resolutionPaths: Record<string, string> = {};
  status: number = SkuAssetLoadingStatus.None;
  description: Record<string, string> = {};
  params: Record<string, any> = {};
  iconTextTemplate: IconTextTemplate = {};
  /** The rendered texts by template. The key is empty if the item has no template. */
  iconTextForTemplates: Record<string, string> = {};

  constructor(
    skuId: number | undefined,
    skuData: SkuData | null | undefined,
    alias: string,
    multipliers: unknown[] = [],
  ) {
    this.skuId = skuId!;
    this.skuData = skuData ? JSON.parse(JSON.stringify(skuData)) : null;
    this.alias = alias;
    this.multipliers = multipliers;
  }

  // Files

  get path(): string {
    return this.getIconPath(this.resolution);
  }

  set path(path: string) {
    this.resolutionPaths[this.resolution] = path;
  }

  get templatePath(): string {
    return this.getIconPath(`${SkuAssetName.Template}_${this.resolution}`);
  }

  get confirmationAlternativePath(): string {
    return this.getIconPath(SkuAssetName.ConfirmationAlternative);
  }

  getIconPath(size: string): string {
    return this.resolutionPaths[size] ?? "";
  }

  // The text on the icon

  get iconText(): string {
    return this.iconTextForTemplates[currentTemplateOf(this)] ?? "";
  }

  set iconText(text: string) {
    this.iconTextForTemplates[this.iconTextTemplate.template ?? ""] = text;
  }

  get iconTextAlternative(): string {
    const { templateAlternative } = this.iconTextTemplate;
    return templateAlternative ? (this.iconTextForTemplates[templateAlternative] ?? "") : this.iconText;
  }

  /** Reads the amount from the item's data as the template refers to it, and renders the texts. */
  parseTemplateIconText(iconTextTemplate: IconTextTemplate) {
    this.iconTextTemplate = { ...iconTextTemplate };
    const { template, templateAlternative } = iconTextTemplate;
    if (template) this.addDefaultIconText(template);
    if (templateAlternative) this.addAlternativeIconText(templateAlternative);
  }

  addDefaultIconText(template: string) {
    const [reference] = this._getFieldByRegex(template);
    if (reference === undefined) return addPlainIconText(this, template);
    this._checkAmount(reference);
    const current = this.getIconTextTemplateByAmount(template);
    this.iconTextForTemplates[current] = this._changeTextByRegex(current);
    this._checkPrefixAndSuffix(current, `{${reference}}`);
  }

  addAlternativeIconText(template: string, counted?: string) {
    if (this._getFieldByRegex(template).length === 0) return;
    this.iconTextForTemplates[template] = this._changeTextByRegex(template, counted);
  }

  getIconTextTemplateByAmount(template: string): string {
    return (this.amount > 1 && this.iconTextTemplate.templateMulti) || template;
  }

  /** Renders the texts for an amount that has changed. */
  changeIconTextByTemplate() {
    const template = currentTemplateOf(this);
    const [reference] = this._getFieldByRegex(template);
    if (reference === undefined) {
      this.iconTextForTemplates[template] ??= template;
      return;
    }
    const isInData = isName(this, reference) || writeAmount(this, reference);
    const counted = isInData ? undefined : reference;
    this.iconTextForTemplates[template] = this._changeTextByRegex(template, counted);
    const { templateAlternative } = this.iconTextTemplate;
    if (templateAlternative) this.addAlternativeIconText(templateAlternative, counted);
  }

  /** Adds the amount of another reward of the same kind. */
  addData(resolve: SkuAssetResolveData) {
    this.amount += resolve.amount;
    this.changeIconTextByTemplate();
  }

  // Descriptions and parameters

  /** Renders those descriptions that fit the amount and the item's data. */
  parseDescription(templates: DescriptionSet) {
    for (const [key, template] of Object.entries(this._getDescriptionTemplate(templates))) {
      if (typeof template === "string") this.description[key] = this._changeTextByRegex(template);
    }
  }

  parseParams(params: Record<string, any>) {
    this.params = { ...params };
  }

  toJson(): ResolvedRecord {
    const { skuId, skuData, alias, params, description, iconText, amount, templatePath, path } = this;
    return { skuId, skuData, alias, params, description, iconText, amount, templatePath, path };
  }

  // The steps of the template language

  /** Returns the texts between the braces of a template. Both braces have to be on one line. */
  _getFieldByRegex(template: string): string[] {
    const pieces = template.split("}").slice(0, -1);
    return pieces.flatMap((piece) => {
      const line = piece.split(/[\n\r\u2028\u2029]/).at(-1)!;
      const start = line.indexOf("{");
      return start < 0 ? [] : line.slice(start).replaceAll("{", "");
    });
  }

  /** Puts the values into a template; the reference `counted` stands for the amount. */
  _changeTextByRegex(template: string, counted?: string): string {
    let text = template;
    for (const reference of this._getFieldByRegex(template)) {
      const value = reference === counted ? String(this.amount) : this._getValue(reference);
      text = text.replace(`{${reference}}`, () => (this._IsEmptyValue(value) ? "" : String(value)));
    }
    return text;
  }

  /** Returns the value of a reference. Of alternatives, as in "bonus|amount", the first one with a value counts. */
  _getValue(reference: string): unknown {
    const field = CCommon.GetValueByPath(this.skuData, reference);
    if (isThere(field)) return this._convertValue(field);
    if (reference.includes("|"))
      return reference
        .split("|")
        .map((part) => this._getValue(part))
        .find(isThere);
    const result = this._checkMacros(reference);
    return this._isObject(result) ? (result.iconText ?? "") : result;
  }

  _convertValue(value: unknown): unknown {
    return typeof value === "number" ? FeatureUtils.formatNumber(value, 1) : value;
  }

  _IsEmptyValue(value: unknown): boolean {
    return value === " " || (!value && value !== false);
  }

  _isObject(value: unknown): value is Record<string, any> {
    return typeof value === "object" && value !== null;
  }

  /** Calls "macro&argument"; null when there is no such macro. */
  _checkMacros(call: string): unknown {
    const [name = "", ...args] = call.split("&");
    if (!Object.hasOwn(SkuAssetMacros, name)) return null;
    return SkuAssetMacros[name as keyof typeof SkuAssetMacros](this.skuData, ...(args as [string?]));
  }

  /** Takes the amount from what a reference names; of several alternatives, the last one with a number counts. */
  _checkAmount(reference: string) {
    for (const alternative of reference.split("|")) {
      const field = numberIn(CCommon.GetValueByPath(this.skuData, alternative));
      const amount = typeof field === "number" ? field : amountIn(this, this._checkMacros(alternative));
      if (!Number.isNaN(amount)) this.amount = amount;
    }
  }

  /** Sets `prefix` and `suffix` to the texts around `splitName`, unless an earlier text has set them. */
  _checkPrefixAndSuffix(text: string, splitName: string) {
    if (this.prefix || this.suffix || !text.includes(splitName)) return;
    [this.prefix, this.suffix] = text.split(splitName) as [string, string];
  }

  /** Takes the prefix and the suffix from a text without references, if its first number is the amount. */
  checkPrefixAndSuffixByRegex(text: string) {
    const digits = /\d+/.exec(text)?.[0];
    if (digits && Number(digits) === this.amount) this._checkPrefixAndSuffix(text, String(this.amount));
  }

  _getDescriptionTemplate(templates: DescriptionSet): DescriptionSet {
    const { [DescriptionKeys.Dynamic]: dynamic, ...others } = templates;
    const { [DescriptionKeys.Single]: single, [DescriptionKeys.Multiple]: multiple } = others;
    if (dynamic) return this._getDescriptionTemplate(this._getDynamicDescription(dynamic) ?? others);
    if (single && this.amount === 1) return this._getDescriptionTemplate(single);
    if (multiple && this.amount > 1) return this._getDescriptionTemplate(multiple);
    return others;
  }

  /** Returns the set whose key names a field and its value in the item's data, such as "{rarity}_3". */
  _getDynamicDescription(dynamic: Record<string, DescriptionSet>): DescriptionSet | undefined {
    const key = Object.keys(dynamic).find((key) => {
      const [field] = this._getFieldByRegex(key);
      const value = CCommon.GetValueByPath(this.skuData, field);
      return isThere(value) && key === `{${field}}_${value}`;
    });
    return key === undefined ? undefined : dynamic[key];
  }
}

// Helpers stand outside of the class, so as not to take names that modules may give to members of their own.

function currentTemplateOf(resolve: SkuAssetResolveData): string {
  return resolve.getIconTextTemplateByAmount(resolve.iconTextTemplate.template ?? "");
}

/** Adds a template without references. It doesn't change the amount, which only `templateMulti` may show. */
function addPlainIconText(resolve: SkuAssetResolveData, template: string) {
  resolve.iconTextForTemplates[template] = template;
  resolve.changeIconTextByTemplate();
  const current = currentTemplateOf(resolve);
  const [reference] = resolve._getFieldByRegex(current);
  if (reference === undefined) resolve.checkPrefixAndSuffixByRegex(template);
  else resolve._checkPrefixAndSuffix(current, `{${reference}}`);
}

/** Returns the amount in a macro's result, or `NaN` if there is none. May set `prefix` and `suffix`, too. */
function amountIn(resolve: SkuAssetResolveData, result: unknown): number {
  if (!resolve._isObject(result) || !result.amount) return leadingNumber(result);
  const { iconText, amount, dynamicSuffix } = result;
  if (iconText && dynamicSuffix) resolve._checkPrefixAndSuffix(iconText, String(amount));
  return leadingNumber(amount);
}

/** Whether a reference shows something that can't be counted, such as the name of a game. */
function isName(resolve: SkuAssetResolveData, reference: string): boolean {
  const values = reference
    .split("|")
    .map((part) => numberIn(CCommon.GetValueByPath(resolve.skuData, part)) ?? resolve._checkMacros(part));
  return ["string", "boolean"].includes(typeof values.find(isThere));
}

/** Writes the amount into the field that a reference reads, in the field's own unit, if there is such a field. */
function writeAmount({ skuData, amount }: SkuAssetResolveData, reference: string): boolean {
  const target = fieldForAmount(reference, amount);
  if (!target || !skuData || !Object.hasOwn(skuData, target.field)) return false;
  skuData[target.field] = target.value;
  return true;
}

/** Converts a text that holds a number, since servers may send numbers as texts. Other values stay as they are. */
function numberIn(value: unknown): unknown {
  return typeof value === "string" && value.trim() && !Number.isNaN(Number(value)) ? Number(value) : value;
}

function isThere(value: unknown): boolean {
  return value !== null && value !== undefined;
}
