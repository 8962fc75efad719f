import {
  IconSize,
  ResolutionKeys,
  SkuAssetLoadingStatus,
  SkuAssetName,
  SkuAssetTarget,
} from "#Common/SkuHandler/SkuAssetConstants";
import type { DescriptionSet, IconTextTemplate, SkuAssetResolveData } from "#Common/SkuHandler/SkuAssetResolveData";
import { CFile } from "#CorvelFramework/File/CFile";
import { readJson } from "#CorvelFramework/Utils/readJson";
import { recordsIn } from "#CorvelFramework/Utils/records";
import type { AssetItem, AssetRecord } from "#servers/assets";

/** The folder of the art that comes with the application, for icons that haven't been downloaded. */
const DEFAULT_ART = "Data/Graphics/SkuHandler/";

const SMALL_TEMPLATE = `${SkuAssetName.Template}_${IconSize.Small}`;
const MIDDLE_TEMPLATE = `${SkuAssetName.Template}_${IconSize.Middle}`;

/** One file of a catalogue entry. */
export class ResolutionData {
  status: number = SkuAssetLoadingStatus.None;
  url = "";
  /** Empty until a download succeeds. */
  path = "";
}

type ParseStep = (asset: SkuAssetData, item: AssetItem) => void;

/** The functions that read the items of an asset record, by the name of the item. */
const PARSE_STEPS: ReadonlyMap<string, ParseStep> = new Map<string, ParseStep>([
  [SkuAssetName.TinyIcon, (asset, item) => asset.parseIcon(IconSize.Tiny, item)],
  [SkuAssetName.SmallIcon, (asset, item) => asset.parseIcon(IconSize.Small, item)],
  [SkuAssetName.MiddleIcon, (asset, item) => asset.parseIcon(IconSize.Middle, item)],
  [SkuAssetName.LargeIcon, (asset, item) => asset.parseIcon(IconSize.Large, item)],
  [SkuAssetName.IconName, (asset, item) => asset.parseIconName(item)],
  [SkuAssetName.Description, (asset, item) => asset.parseDescription(item)],
  [SkuAssetName.Params, (asset, item) => asset.parseParams(item)],
  [SMALL_TEMPLATE, (asset, item) => asset.parseTemplate(SMALL_TEMPLATE, item)],
  [MIDDLE_TEMPLATE, (asset, item) => asset.parseTemplate(MIDDLE_TEMPLATE, item)],
  [SkuAssetName.ConfirmationAlternative, (asset, item) => asset.parseConfirmationAlternative(item)],
]);

/** An entry of the catalogue: the files, texts and parameters that belong to one icon alias. */
export class SkuAssetData {
  status: number = SkuAssetLoadingStatus.None;
  _resolutions = new Map<string, ResolutionData>();
  _iconText: IconTextTemplate[] | null = null;
  _description: DescriptionSet | null = null;
  _params: Record<string, any> | null = null;
  readonly #defaultArt = new Map<string, string>();
  _parseFactory = PARSE_STEPS;

  constructor(
    readonly skuId: number,
    readonly alias: string,
    readonly assetKey: string,
  ) {}

  // Reading the asset record

  parse(record: AssetRecord) {
    for (const item of recordsIn(record.items)) this._parseFactory.get(item.name)?.(this, item);
    this.status = SkuAssetLoadingStatus.Loaded;
  }

  /** Of several files for one resolution, the first one counts. */
  parseIcon(resolution: string, item: AssetItem) {
    const url = item.content?.link;
    if (!url || typeof url !== "string" || this._resolutions.has(resolution)) return;
    const data = Object.assign(new ResolutionData(), { url, status: SkuAssetLoadingStatus.Loading });
    this._resolutions.set(resolution, data);
  }

  parseTemplate(resolution: string, item: AssetItem) {
    this.parseIcon(resolution, item);
  }

  parseConfirmationAlternative(item: AssetItem) {
    this.parseIcon(SkuAssetName.ConfirmationAlternative, item);
  }

  parseIconName(item: AssetItem) {
    this._iconText = recordsIn(this.#readJson(item));
  }

  parseDescription(item: AssetItem) {
    this._description = this.#readJson(item);
  }

  parseParams(item: AssetItem) {
    this._params = this.#readJson(item);
  }

  // Downloads

  /** The files that are still to be downloaded. */
  getResolutions(): { resolution: string; url: string }[] {
    return [...this._resolutions]
      .filter(([, { status }]) => status === SkuAssetLoadingStatus.Loading)
      .map(([resolution, { url }]) => ({ resolution, url }));
  }

  /** Takes over an older entry's files with the same addresses. Those that `isLasting` accepts aren't fetched again. */
  keepFiles(older: SkuAssetData | undefined, isLasting: (url: string) => boolean) {
    for (const [resolution, data] of this._resolutions) {
      const known = older?._resolutions.get(resolution);
      if (known?.url !== data.url || !known.path) continue;
      data.path = known.path;
      if (isLasting(data.url)) data.status = SkuAssetLoadingStatus.Loaded;
    }
  }

  getResolutionUrl(resolution: string): string {
    return this._resolutions.get(resolution)?.url ?? "";
  }

  /** Notes how a download has ended; `folderPath` ends in a slash. */
  updatePath(resolution: string, success: boolean, folderPath: string) {
    const data = this._resolutions.get(resolution);
    if (!data) return;
    data.status = success ? SkuAssetLoadingStatus.Loaded : SkuAssetLoadingStatus.Error;
    if (success) data.path = folderPath + this._getFileName(data, resolution);
    // Keeps the file of an earlier download if it exists: a pack may fail to unpack after its download was reported.
    else if (data.path && !new CFile(data.path).IsExist()) data.path = "";
  }

  /** A zipped pack holds a composition that is named after its resolution. */
  _getFileName({ url }: ResolutionData, resolution: string): string {
    return url.includes("zip") ? `${resolution}.xae` : url.slice(url.lastIndexOf("/") + 1);
  }

  // Filling in how an item looks

  updateResolveData(data: SkuAssetResolveData, resolution: string, target: string = SkuAssetTarget.Default) {
    data.assetKey = this.assetKey;
    data.resolution = resolution;
    this.resolveResolutions(data);
    const iconText = this._findIcontextByTarget(target);
    // `parseTemplateIconText` reads the amount, on which the choice of the description depends.
    if (iconText) data.parseTemplateIconText(iconText);
    if (this._description) data.parseDescription(this._description);
    if (this._params) data.parseParams(this._params);
  }

  resolveResolutions(data: SkuAssetResolveData) {
    for (const key of ResolutionKeys) {
      const path = this._resolutions.get(key)?.path || this.resolvePath(key);
      if (path) data.resolutionPaths[key] = path;
    }
    if (data.path) data.status = SkuAssetLoadingStatus.Loaded;
  }

  _findIcontextByTarget(target: string): IconTextTemplate | undefined {
    const find = (wanted: string) => this._iconText?.find((text) => text.target === wanted);
    return find(target) ?? find(SkuAssetTarget.Default);
  }

  /** Returns the path of the art that comes with the application for a file, or an empty text. */
  resolvePath(resolution: string): string {
    if (resolution.includes(SkuAssetName.ConfirmationAlternative)) return this.getDefaultConfirmationPath();
    if (resolution.includes(SkuAssetName.Template)) return this.getDefaultTemplatePath(resolution);
    return this.getDefaultIconPath(resolution);
  }

  getDefaultIconPath(resolution: string): string {
    return this.#existing(`${DEFAULT_ART}${this._params?.parentForIcons || this.assetKey}/${resolution}.webp`);
  }

  getDefaultTemplatePath(resolution: string): string {
    const type = this._params?.templateType;
    return type ? this.#existing(`${DEFAULT_ART}${type}/${resolution}/${SkuAssetName.Template}.xae`) : "";
  }

  getDefaultConfirmationPath(): string {
    return this.#existing(`${DEFAULT_ART}${this.assetKey}/${SkuAssetName.ConfirmationAlternative}.xae`);
  }

  /** Asks for each file once: what comes with the application doesn't change while it runs. */
  #existing(path: string): string {
    const known = this.#defaultArt.get(path) ?? (new CFile(path).IsExist() ? path : "");
    this.#defaultArt.set(path, known);
    return known;
  }

  #readJson({ name, content }: AssetItem): any {
    return readJson(content?.json, () => `Sku Handler: unreadable ${name} of ${this.assetKey}`);
  }
}
