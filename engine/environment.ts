import type { Handle } from "./values";

export const androidMarkets = [
  "eAMT_GooglePlay",
  "eAMT_Amazon",
  "eAMT_Samsung",
  "eAMT_Playphone",
  "eAMT_YorvVip",
  "eAMT_YorvRegular",
] as const;

/** Where a purchase was started. */
export const buyTriggers = [
  "eBT_default",
  "eBT_HH",
  "eBT_inbox_offer",
  "eBT_PHH",
  "eBT_Sprockle",
  "eBT_rotating_banner",
  "eBT_one_click_cashier",
  "eBT_one_click_pay",
  "eBT_kiv_adventure",
  "eBT_breakPiggy",
  "eBT_CashbackExtension",
  "eBT_Enhanced_purchase_cashier_trigger",
  "eBT_SkibbonMMPromo",
  "eBT_TimeLimitedPO",
] as const;

/** Size, scale and offset of a popup, each as x and y. */
export type PopupGeometry = [
  width: number,
  height: number,
  scaleX: number,
  scaleY: number,
  offsetX: number,
  offsetY: number,
];

/** The build and its platform, the parameters that the servers set, and the device. */
export interface EnvironmentOperations {
  /** The running platform: one of the following. */
  OS: number;
  OS_ANDROID: number;
  OS_IOS: number;
  OS_MAC: number;
  OS_WP8: number;
  /** The web build. */
  OS_EMSCRIPTEN: number;
  /** Whether another platform behaves as the web build, for development. */
  EMSCRIPTEN_EMULATION: boolean;
  WINDOWS: boolean;
  /** Whether the device has the size of a phone, whoever makes it. */
  IPhone: boolean;

  eAndroidMarketType: Record<(typeof androidMarkets)[number], number>;
  eBuyTrigger: Record<(typeof buyTriggers)[number], number>;

  JsGameCommonGetFullPath(path: string): string;
  /** Returns a parameter as JSON text; "null" for one that is missing. */
  JsGameCommonGetParam(name: string): string;
  /** Returns a value inside of the parameters, also as JSON text. `path` holds keys with commas between them. */
  JsGameCommon_GetParamByPath(path: string): string;

  JsGameCommonGetCurrentGameId(): number;
  JsCommonSetCurrentGameId(gameId: number): void;
  JsGameCommonGetCurrentGameName(): string;
  JsGameCommonGetGameNameByID(gameId: number): string;
  JsGameCommonIsBuiltInGameId(gameId: number): boolean;

  /** In whole seconds since 1970. */
  JsGameCommonGetServerTime(): number;
  /** Above 0 when `version` is newer than `current`, or than the running version when `current` is empty. */
  JsGameCommonVersionCompare(version: string, current: string): number;
  JsGameCommonCheckEnvironment(value: unknown): boolean;

  JsGameCommon_GetPlatform(): string;
  JsGameCommonGetAndroidMarketType(): number;
  JsGameCommon_GetMarketingTypeKez(): number;
  JsGameCommonGetGetWebPlatformId(): number;
  JsGameCommonIsWebVipPlatform(): boolean;
  JsGameCommonIsVipPlatform(): boolean;
  JsGameCommonIsDistribution(): boolean;
  JsCommonIsOSDeprecated(): boolean;
  JsCommonGetCredentialDomain(): string;

  JsGameCommonUseMobileUi(): boolean;
  JsGameCommonIsHD(): boolean;
  JsGameCommonIsNearSquare(biggerAspectRatio: boolean): boolean;
  JsCommonGetIosScale(): number;
  JsGameCommonGetNotchInsets(): string;
  JsGameCommonScaleForVerticalWeb(sprite: Handle): void;
  JsGameCommonIsWideScreenSupported(): boolean;
  JsGameCommon_IsFullScreenModeSupported(): boolean;
  JsGameCommonGetScaleToFitViewport(): number;
  JsGameCommonGetPhoneScreenWidth(): number;
  JsGameCommonCountGeometryForPopUp(geometry: PopupGeometry, verticalMode: boolean): PopupGeometry;
  JsGameCommonJackpotParams(): string;
  JsGameCommonGetNativeFormattedNumber(value: number): string;

  JsGameCommonCopyToClipBoard(text: string): void;
  JsGameCommon_ShareMessage(text: string): void;
  JsCommon_LaunchAppDownloadLink(url: string): void;
  JsCommonIsRemoteNotificationsEnabled(): boolean;
  JsCommonRateUs(setUserFlag: boolean, forceUrl: boolean): void;
  JsCommonCheckInternetConnection(writeLog: boolean): boolean;
  JsGameCommonGetInternetConnectionType(): number;
  JsGameCommon_GetHardwareSoundVolume(): number;
  JsCommon_OpenTermsCondition(): void;
  JsCommonNavigateToLandingEmscripten(): void;
  JsSetStandByModeDisabled(keepScreenOn: boolean): void;
  JsSubmitScore(score: number): void;
  /** Loads a code file and runs it, then the start-up code; failures are reported under the two error ids. */
  JsCommon_LoadAndRunJsCode(
    path: string,
    debugPath: string,
    errorLoad: number,
    errorRun: number,
    startUpCode: string,
  ): void;
}
