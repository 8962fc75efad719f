import { engine } from "#engine";
import type { PopupGeometry } from "#engine/environment";
import type { World } from "../World";

export interface KnownGame {
  name: string;
  /** Whether the game is part of the installed application, and never downloaded. */
  isBuiltIn?: boolean;
}

/** The build, the device and what the servers set for them. Everything here may be changed while the client runs. */
export class Environment {
  /** The common parameters, as the servers send them. */
  parameters: Record<string, unknown> = {};
  version = "1.0.0";
  name = "production";
  isDistribution = true;

  platform: unknown = { platformTypeId: 1 };
  /** One of `eAndroidMarketType`; 0 outside of Android. */
  androidMarket = 0;
  marketingType = 1;
  webPlatformId = 0;
  credentialDomain = "main";
  /** Where files are downloaded from. */
  contentServer = "https://content";
  isVip = false;
  isOSDeprecated = false;

  isMobileUi = true;
  isHD = true;
  isWideScreen = false;
  isFullScreen = false;
  notchInsets: unknown = null;
  jackpotParams: unknown = null;

  isOnline = true;
  isPushEnabled = false;
  soundVolume = 1;
  /** What opened outside of the client: links, shared messages, the store's rating, the engine's own screens. */
  readonly opened: string[] = [];

  readonly games = new Map<number, KnownGame>();
  currentGameId = 0;

  constructor(private readonly world: World) {}

  /** Sets the common parameters, as the servers do, and raises the event for them. */
  receiveParameters(parameters: Record<string, unknown>) {
    this.parameters = parameters;
    this.world.root.raise(engine.EVENT_COMMON_PARAMS_RECEIVED);
  }

  /** Switches the full screen of the web build on or off, and raises the event for that. */
  setFullScreen(isFullScreen: boolean) {
    this.isFullScreen = isFullScreen;
    this.world.root.raise(engine.EVENT_WEB_FULLSCREEN);
  }

  parameterAt(path: string): unknown {
    return path.split(",").reduce<unknown>((value, key) => {
      const isRecord = typeof value === "object" && value !== null && Object.hasOwn(value, key);
      return isRecord ? (value as Record<string, unknown>)[key] : undefined;
    }, this.parameters);
  }

  /** Returns 1 if `version` is newer than `current`, -1 if it is older, else 0. An empty `current` is this build's. */
  compareVersions(version: string, current: string): number {
    const numbersOf = (text: string) => text.split(".").map(Number);
    const one = numbersOf(version);
    const other = numbersOf(current || this.version);
    for (let place = 0; place < Math.max(one.length, other.length); place++) {
      const difference = (one[place] || 0) - (other[place] || 0);
      if (difference) return Math.sign(difference);
    }
    return 0;
  }

  /** Puts the folder of the running game before a relative path; returns any other path as it is. */
  fullPath(path: string): string {
    const game = this.games.get(this.currentGameId);
    return !game || /^(\$|Data\/)/.test(path) ? path : `Data/Games/${game.name}/${path}`;
  }

  isNearSquare(biggerAspectRatio: boolean): boolean {
    const [width, height] = this.world.root.size;
    return Math.max(width, height) / Math.min(width, height) < (biggerAspectRatio ? 1.5 : 1.4);
  }

  /** Shrinks a popup that is larger than the screen. */
  fitPopup([width, height, scaleX, scaleY, offsetX, offsetY]: PopupGeometry, isVertical: boolean): PopupGeometry {
    const [screenWidth, screenHeight] = this.world.root.size;
    const [across, up] = isVertical ? [height, width] : [width, height];
    const fit = Math.min(1, screenWidth / across, screenHeight / up) || 1;
    return [width, height, scaleX * fit, scaleY * fit, offsetX * fit, offsetY * fit];
  }
}
