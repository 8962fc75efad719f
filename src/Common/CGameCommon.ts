import type { CNode } from "#CorvelFramework/CNode";
import type { CSoundOAL } from "#CorvelFramework/CSoundOAL";
import type { CSprite } from "#CorvelFramework/CSprite";
import { handleOf } from "#CorvelFramework/Utils/handles";
import { PlaySound } from "#CorvelFramework/Utils/PlaySound";
import { engine, type Vector } from "#engine";
import type { PopupGeometry } from "#engine/environment";

let common: CCommon | undefined;

/**
 * What the client knows of its surroundings: the build and its platform, the servers' parameters, server time, the
 * device, and the engine's promo manager. Nothing is kept: every question goes to the engine.
 */
export class CCommon {
  /** The web platforms that count as VIP. */
  VIP_PLATFORMS_IDS = [19, 22, 23];

  static Get(): CCommon {
    common ??= new CCommon();
    return common;
  }

  // Parameters

  /** The common parameter of that name, or null. */
  static GetParam(name: string): any {
    return JSON.parse(engine.JsGameCommonGetParam(name));
  }

  /** The common parameter at a path like "sku_handler_config,v2,is_active", or null. */
  static GetParamByPath(path: string): any {
    return JSON.parse(engine.JsGameCommon_GetParamByPath(path));
  }

  /**
   * Follows the keys of a path like "modules,respin,0" through parsed data. It ends early at the first value that is
   * null or missing, and returns that.
   */
  static GetValueByPath(obj: unknown, path: string | null | undefined): any {
    if (obj == null || path == null) return undefined;
    let value: any = obj;
    for (const key of path.split(",")) {
      value = typeof value === "object" && Object.hasOwn(value, key) ? value[key] : undefined;
      if (value == null) break;
    }
    return value;
  }

  // Games, time and versions

  static GetFullPath(path: string): string {
    return engine.JsGameCommonGetFullPath(path);
  }

  GetFullPath(path: string): string {
    return CCommon.GetFullPath(path);
  }

  GetCurrentGameId(): number {
    return engine.JsGameCommonGetCurrentGameId();
  }

  static SetCurrentGameId(gameId: number) {
    return engine.JsCommonSetCurrentGameId(gameId);
  }

  GetCurrentGameName(): string {
    return engine.JsGameCommonGetCurrentGameName();
  }

  GetGameNameByID(gameId: number): string {
    return engine.JsGameCommonGetGameNameByID(gameId);
  }

  /** Whether the game came with the application and needs no download. */
  IsBuiltInGameId(gameId: number): boolean {
    return engine.JsGameCommonIsBuiltInGameId(gameId);
  }

  /** The time of the servers in seconds, by which countdowns run. */
  GetServerTime(): number {
    return engine.JsGameCommonGetServerTime();
  }

  /** Above 0 when `version` is newer than `current`, which is the running client's unless given. */
  VersionCompare(version: string, current = ""): number {
    return engine.JsGameCommonVersionCompare(version, current);
  }

  CheckEnvironment(value: unknown): boolean {
    return engine.JsGameCommonCheckEnvironment(value);
  }

  // Platform, build and store

  /** The engine's description of the platform; empty when it can't be read. */
  static GetPlatform(): Record<string, any> {
    try {
      return { ...JSON.parse(engine.JsGameCommon_GetPlatform()) };
    } catch {
      engine.LOG("Error parsing JsGameCommon_GetPlatform()");
      return {};
    }
  }

  GetAndroidMarketType(): number {
    return engine.JsGameCommonGetAndroidMarketType();
  }

  IsGooglePlay(): boolean {
    return this.GetAndroidMarketType() === engine.eAndroidMarketType.eAMT_GooglePlay;
  }

  IsAmazon(): boolean {
    return this.GetAndroidMarketType() === engine.eAndroidMarketType.eAMT_Amazon;
  }

  IsSamsung(): boolean {
    return this.GetAndroidMarketType() === engine.eAndroidMarketType.eAMT_Samsung;
  }

  IsPlayPhone(): boolean {
    return this.GetAndroidMarketType() === engine.eAndroidMarketType.eAMT_Playphone;
  }

  IsYorv(): boolean {
    return this.GetAndroidMarketType() === engine.eAndroidMarketType.eAMT_YorvVip;
  }

  IsYorvNonVip(): boolean {
    return this.GetAndroidMarketType() === engine.eAndroidMarketType.eAMT_YorvRegular;
  }

  /** The same as `IsYorv`. */
  IsYorvStandalone(): boolean {
    return this.IsYorv();
  }

  GetMarketingTypeKez(): number {
    return engine.JsGameCommon_GetMarketingTypeKez();
  }

  GetWebPlatformId(): number {
    return engine.JsGameCommonGetGetWebPlatformId();
  }

  IsVip(): boolean {
    return this.VIP_PLATFORMS_IDS.includes(CCommon.Get().GetWebPlatformId());
  }

  static IsWebVipPlatform(): boolean {
    return engine.JsGameCommonIsWebVipPlatform();
  }

  static IsVipPlatform(): boolean {
    return engine.JsGameCommonIsVipPlatform();
  }

  /** True in release builds, which hide the test tools. */
  IsDistribution(): boolean {
    return engine.JsGameCommonIsDistribution();
  }

  static IsOSDeprecated(): boolean {
    return engine.JsCommonIsOSDeprecated();
  }

  static GetCredentialDomain(): string {
    return engine.JsCommonGetCredentialDomain();
  }

  /** There are no happy hours any more; game modules still ask. */
  static happyHourManager_GetIsHappyHour(): boolean {
    return false;
  }

  // Screen and layout

  /** False only for the desktop layout of the web build. */
  static UseMobileUi(): boolean {
    return engine.JsGameCommonUseMobileUi();
  }

  static IsHD(): boolean {
    return engine.JsGameCommonIsHD();
  }

  static IsNearSquare(biggerAspectRatio = false): boolean {
    return engine.JsGameCommonIsNearSquare(biggerAspectRatio);
  }

  static GetIosScale(): number {
    return engine.JsCommonGetIosScale();
  }

  static GetNotchInsets(): any {
    return JSON.parse(engine.JsGameCommonGetNotchInsets());
  }

  static ScaleForVerticalWeb(sprite: CSprite) {
    engine.JsGameCommonScaleForVerticalWeb(handleOf(sprite));
  }

  IsWideScreenSupported(): boolean {
    return engine.JsGameCommonIsWideScreenSupported();
  }

  IsFullScreenModeSupported(): boolean {
    return engine.JsGameCommon_IsFullScreenModeSupported();
  }

  GetScaleToFitViewport(): number {
    return engine.JsGameCommonGetScaleToFitViewport();
  }

  GetPhoneScreenWidth(): number {
    return engine.JsGameCommonGetPhoneScreenWidth();
  }

  /** Returns the background's size, then the scale and the offset that fit the popup to the screen. */
  CountGeometryForPopUp(bgSize: Vector, scale: Vector, offset: Vector, verticalMode = false): PopupGeometry {
    const geometry: PopupGeometry = [bgSize[0], bgSize[1], scale[0], scale[1], offset[0], offset[1]];
    return engine.JsGameCommonCountGeometryForPopUp(geometry, verticalMode);
  }

  get m_jackpotParams(): any {
    return JSON.parse(engine.JsGameCommonJackpotParams());
  }

  GetNativeFormattedNumber(num: number): string {
    return engine.JsGameCommonGetNativeFormattedNumber(num);
  }

  // Sounds

  /** Plays one of the files `prefix`0.mp3, `prefix`1.mp3 and so on of a folder of the running game. */
  static PlayRandomSoundPath(dirPath: string, prefix: string, count: number, layer: CNode | null): CSoundOAL | null {
    const index = engine.GetRandom(0, count - 1);
    if (index < 0 || !layer) return null;
    return PlaySound(layer, `${CCommon.GetFullPath(dirPath)}${prefix}${index}.mp3`, engine.SET_GameSound);
  }

  /** Plays one of the sounds from `startIndex` to `endIndex`; there must be two of them at least. */
  static PlayRandomSound(layer: CNode | null, paths: string[], startIndex = -1, endIndex = -1) {
    if (!layer) {
      engine.LOG("Warning: can't play random sound, layer is null.");
      return;
    }
    const isIndex = (index: number) => index >= 0 && index < paths.length;
    const start = isIndex(startIndex) ? startIndex : 0;
    const end = isIndex(endIndex) ? endIndex : Math.max(0, paths.length - 1);
    if (end <= start) {
      engine.LOG("Warning: can't play random sound, index interval of sounds is less or equalize zero.");
      return;
    }
    PlaySound(layer, paths[start + engine.GetRandom(0, end - start)]!, engine.SET_GameSound);
  }

  // Device

  static CopyToClipBoard(text: string) {
    return engine.JsGameCommonCopyToClipBoard(text);
  }

  static ShareMessage(text: string) {
    return engine.JsGameCommon_ShareMessage(text);
  }

  static LaunchAppDownloadLink(url: string) {
    return engine.JsCommon_LaunchAppDownloadLink(url);
  }

  static IsRemoteNotificationsEnabled(): boolean {
    return engine.JsCommonIsRemoteNotificationsEnabled();
  }

  static RateUs(setUserFlag = true, forceUrl = false) {
    engine.JsCommonRateUs(setUserFlag, forceUrl);
  }

  static CheckInternetConnection(writeLog = false): boolean {
    return engine.JsCommonCheckInternetConnection(writeLog);
  }

  GetInternetConnectionType(): number {
    return engine.JsGameCommonGetInternetConnectionType();
  }

  GetHardwareSoundVolume(): number {
    return engine.JsGameCommon_GetHardwareSoundVolume();
  }

  openTermsCondition() {
    engine.JsCommon_OpenTermsCondition();
  }

  /** Leaves the web build for the landing page. */
  static NavigateToLandingEmscripten() {
    engine.JsCommonNavigateToLandingEmscripten();
  }

  /**
   * Lets the engine load and run a code file that is delivered apart, and then the start-up code. Failures are reported
   * under the two error ids; diagnostics name the file `debugPath`.
   */
  static LoadAndRunJsCode(path: string, debugPath: string, errorLoad: number, errorRun: number, startUpCode = "") {
    engine.JsCommon_LoadAndRunJsCode(path, debugPath, errorLoad, errorRun, startUpCode);
  }

  // The engine's promo manager

  static promoManager_SetPromoRunning(value: boolean) {
    engine.JsGameCommon_SetPromoRunning(value);
  }

  /** Returns whether a promotion was shown; the promo sequence waits for it then. */
  static promoManager_ShowPromo(triggerId: number, popupLevel = engine.POPUP_LEVEL__NORMAL): boolean {
    return engine.JsGameCommon_ShowPromo(triggerId, popupLevel);
  }

  static promoManager_ShowDelayedPromo(triggerId: number): boolean {
    return engine.JsGameCommon_ShowDelayedPromo(triggerId);
  }

  static promoManager_IsDelayedPromo(): boolean {
    return engine.JsGameCommon_IsDelayedPromo();
  }

  static promoManager_GetPromoWithTrigger(triggerId: number): any {
    return JSON.parse(engine.JsGameCommon_GetPromoWithTrigger(triggerId));
  }
}

export function SetStandByModeDisabled(keepScreenOn: boolean) {
  return engine.JsSetStandByModeDisabled(keepScreenOn);
}

export function SubmitScore(score: number) {
  engine.JsSubmitScore(score);
}

/** The places where purchases begin, as ids for the payment services. The engine's ids are read at each use. */
export const BuyTrigger = {
  get default() {
    return engine.eBuyTrigger.eBT_default;
  },
  get HH() {
    return engine.eBuyTrigger.eBT_HH;
  },
  get inbox_offer() {
    return engine.eBuyTrigger.eBT_inbox_offer;
  },
  get PHH() {
    return engine.eBuyTrigger.eBT_PHH;
  },
  get Sprockle() {
    return engine.eBuyTrigger.eBT_Sprockle;
  },
  get rotating_banner() {
    return engine.eBuyTrigger.eBT_rotating_banner;
  },
  get one_click_cashier() {
    return engine.eBuyTrigger.eBT_one_click_cashier;
  },
  get one_click_pay() {
    return engine.eBuyTrigger.eBT_one_click_pay;
  },
  get kiv_adventure() {
    return engine.eBuyTrigger.eBT_kiv_adventure;
  },
  get breakPiggy() {
    return engine.eBuyTrigger.eBT_breakPiggy;
  },
  get cashbackExtension() {
    return engine.eBuyTrigger.eBT_CashbackExtension;
  },
  get enhancedPurchase() {
    return engine.eBuyTrigger.eBT_Enhanced_purchase_cashier_trigger;
  },
  get skibbonTickets() {
    return engine.eBuyTrigger.eBT_SkibbonMMPromo;
  },
  breakPiggy2: 75,
};
