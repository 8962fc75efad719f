/*
 * Answers the client's questions about device, game and screen from the world's shared
 * `Environment`, which most operations read at the moment of the call. A game id that the client
 * sets therefore changes what the name lookup returns next. Structured answers leave as JSON text,
 * simple ones as plain values. Requests that would lead out of the application, such as sharing or
 * rating, are noted in `environment.opened`. Code files are the exception to direct answers: they
 * run later, and their failures go to `world.errorLog`.
 */
import { runInThisContext } from "node:vm";
import { engine } from "#engine";
import { androidMarkets, buyTriggers, type EnvironmentOperations } from "#engine/environment";
import { Files } from "../files/Files";
import { numbered } from "../numbered";
import type { EngineSprite } from "../scene/EngineSprite";
import { Clock } from "../utilities/Clock";
import type { World } from "../World";
import { grouped } from "../widgets/numberText";
import { Environment } from "./Environment";

const platforms = numbered(["OS_ANDROID", "OS_IOS", "OS_MAC", "OS_WP8", "OS_EMSCRIPTEN"], 1);
/**
 * `JSON.stringify(undefined)` returns undefined instead of text, so a missing parameter is turned
 * into null first and the client gets the parseable text "null".
 */
const jsonOf = (value: unknown) => JSON.stringify(value ?? null);

export function environmentOperations(world: World): EnvironmentOperations {
  const environment = world.get(Environment);

  return {
    ...platforms,
    OS: platforms.OS_IOS,
    EMSCRIPTEN_EMULATION: false,
    WINDOWS: false,
    IPhone: true,

    eAndroidMarketType: numbered(androidMarkets, 1),
    eBuyTrigger: numbered(buyTriggers),

    JsGameCommonGetFullPath: (path) => environment.fullPath(path),
    JsGameCommonGetParam: (name) => jsonOf(environment.parameterAt(name)),
    JsGameCommon_GetParamByPath: (path) => jsonOf(environment.parameterAt(path)),

    JsGameCommonGetCurrentGameId: () => environment.currentGameId,
    JsCommonSetCurrentGameId: (gameId) => {
      environment.currentGameId = gameId;
    },
    // An id that `games` doesn't hold gives an empty name, so callers get a string even before a
    // game is set.
    JsGameCommonGetCurrentGameName: () => environment.games.get(environment.currentGameId)?.name ?? "",
    JsGameCommonGetGameNameByID: (gameId) => environment.games.get(gameId)?.name ?? "",
    JsGameCommonIsBuiltInGameId: (gameId) => environment.games.get(gameId)?.isBuiltIn ?? false,

    JsGameCommonGetServerTime: () => world.get(Clock).seconds,
    JsGameCommonVersionCompare: (version, current) => environment.compareVersions(version, current),
    JsGameCommonCheckEnvironment: (value) => value === environment.name,

    JsGameCommon_GetPlatform: () => jsonOf(environment.platform),
    JsGameCommonGetAndroidMarketType: () => environment.androidMarket,
    JsGameCommon_GetMarketingTypeKez: () => environment.marketingType,
    JsGameCommonGetGetWebPlatformId: () => environment.webPlatformId,
    // Reads `engine.OS` on each call, so the answer follows the engine's present value and not the
    // one at the time this object was built.
    JsGameCommonIsWebVipPlatform: () => environment.isVip && engine.OS === engine.OS_EMSCRIPTEN,
    JsGameCommonIsVipPlatform: () => environment.isVip,
    JsGameCommonIsDistribution: () => environment.isDistribution,
    JsCommonIsOSDeprecated: () => environment.isOSDeprecated,
    JsCommonGetCredentialDomain: () => environment.credentialDomain,

    JsGameCommonUseMobileUi: () => environment.isMobileUi,
    JsGameCommonIsHD: () => environment.isHD,
    JsGameCommonIsNearSquare: (biggerAspectRatio) => environment.isNearSquare(biggerAspectRatio),
    JsCommonGetIosScale: () => 2,
    JsGameCommonGetNotchInsets: () => jsonOf(environment.notchInsets),
    JsGameCommonScaleForVerticalWeb: (sprite: EngineSprite) => {
      const [width, height] = world.root.size;
      // Shrinks only when the root is taller than wide: at 600 by 800, a scale of 1 becomes 0.75.
      // It multiplies the present scale, so a second call shrinks the sprite again, to 0.5625.
      if (width < height) sprite.scale = [(sprite.scale[0] * width) / height, (sprite.scale[1] * width) / height];
    },
    JsGameCommonIsWideScreenSupported: () => environment.isWideScreen,
    JsGameCommon_IsFullScreenModeSupported: () => engine.OS === engine.OS_EMSCRIPTEN,
    JsGameCommonGetScaleToFitViewport: () => 1,
    // Takes the longer side whatever the orientation: 600 by 800 and 800 by 600 both give 800.
    JsGameCommonGetPhoneScreenWidth: () => Math.max(...world.root.size),
    JsGameCommonCountGeometryForPopUp: (geometry, verticalMode) => environment.fitPopup(geometry, verticalMode),
    JsGameCommonJackpotParams: () => jsonOf(environment.jackpotParams),
    JsGameCommonGetNativeFormattedNumber: (value) => grouped(`${value}`),

    JsGameCommon_ShareMessage: (text) => environment.opened.push(text),
    JsCommon_LaunchAppDownloadLink: (url) => environment.opened.push(url),
    JsCommonIsRemoteNotificationsEnabled: () => environment.isPushEnabled,
    JsCommonRateUs: () => environment.opened.push("rating"),
    JsCommonCheckInternetConnection: (writeLog) => {
      // The flag affects only the log; the answer is the same without it.
      if (writeLog) world.log.push(`Internet connection: ${environment.isOnline}`);
      return environment.isOnline;
    },
    JsGameCommonGetInternetConnectionType: () => (environment.isOnline ? 1 : 0),
    JsGameCommon_GetHardwareSoundVolume: () => environment.soundVolume,
    JsCommon_OpenTermsCondition: () => environment.opened.push("terms"),
    JsCommonNavigateToLandingEmscripten: () => environment.opened.push("landing page"),
    JsCommon_LoadAndRunJsCode: (path, debugPath, errorLoad, errorRun, startUpCode) =>
      world.later(() => {
        const files = world.get(Files);
        if (!files.exists(path)) {
          // A missing file is reported under `errorLoad`, and the start-up code doesn't run
          // either.
          world.errorLog.push(`Error ${errorLoad}: there is no code file ${path}`);
          return;
        }
        try {
          // The code runs in the global scope and can't see the variables of this function.
          // `debugPath` is the name that stack traces show.
          runInThisContext(files.read(path), { filename: debugPath });
          // Runs second because it may use globals that the file has just defined. If the file
          // throws, this is skipped, and a throw from either ends up under `errorRun`.
          runInThisContext(startUpCode);
        } catch (failure) {
          world.errorLog.push(`Error ${errorRun}: ${debugPath}: ${failure}`);
        }
      }),

    // The clipboard, the sleep of the device and the score list are the platform's; nothing here reads them.
    JsGameCommonCopyToClipBoard: () => {},
    JsSetStandByModeDisabled: () => {},
    JsSubmitScore: () => {},
  };
}
