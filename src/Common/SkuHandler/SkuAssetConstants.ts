/** How far a catalogue entry, one of its files or a request for them has come. */
export const SkuAssetLoadingStatus = Object.freeze({ None: 0, Loading: 1, Loaded: 2, Error: 3 } as const);

/** Places for an icon's text. Screens may name others, and get the text for `Default` if their place has none. */
export const SkuAssetTarget = Object.freeze({ Default: "default" } as const);

/** The items of an asset record, as the asset service names them. */
export const SkuAssetName = Object.freeze({
  TinyIcon: "tiny_icon",
  SmallIcon: "small_icon",
  MiddleIcon: "middle_icon",
  LargeIcon: "large_icon",
  IconName: "icon_name",
  Description: "description",
  Params: "params",
  Template: "template",
  ConfirmationAlternative: "confirmation_alternative",
} as const);

/** The keys that choose between the descriptions of an item. */
export const DescriptionKeys = Object.freeze({ Single: "single", Multiple: "multiple", Dynamic: "dynamic" } as const);

/** The resolutions in which screens ask for icons. */
export const IconSize = Object.freeze({
  Tiny: "tiny",
  Small: "small",
  Middle: "middle",
  Large: "large",
  ExtraLarge: "extraLarge",
} as const);

/** The sizes of icons in pixels. */
export const IconSizeDimension = Object.freeze({
  Tiny: 64,
  Small: 128,
  Middle: 256,
  Large: 512,
  VeryLarge: 1024,
} as const);

/** The keys of the files whose paths a `SkuAssetResolveData` holds. */
export const ResolutionKeys = Object.freeze([
  IconSize.Small,
  IconSize.Middle,
  IconSize.Large,
  `${SkuAssetName.Template}_${IconSize.Small}`,
  `${SkuAssetName.Template}_${IconSize.Middle}`,
  `${SkuAssetName.Template}_${IconSize.Large}`,
  SkuAssetName.ConfirmationAlternative,
] as const);

/** The ids under which the events of this folder are reported. */
export const ErrorCode = Object.freeze({
  SkuDontSupport: 10032,
  SkuPathIsEmpty: 10033,
  IconDownloadFail: 10034,
  SkuRequestSucces: 10035,
  SkuRequestFailAllRetry: 10036,
  SaveInFileError: 10037,
  LoadFromFileError: 10038,
  AssetManagerRequestFirstAllRetry: 10039,
  AssetManagerRequestSucces: 10040,
  IconsReloadFail: 10041,
  SkuRequestFailFirst: 10042,
  AssetManagerRequestFailFirst: 10043,
  SkuConfigReceivedGoToAssetService: 10044,
  AssetServiceConfigReceivedStartDownload: 10045,
  LoadIconTime: 10046,
  SkuRequestV2Succes: 10047,
  SkuRequestV2FailAllRetry: 10048,
  SkuRequestV2FailFirst: 10049,
} as const);
