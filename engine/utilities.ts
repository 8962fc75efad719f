import type { Handle } from "./values";

/** The engine's small helpers: texts, numbers by chance, digests, the clock. */
export interface UtilityOperations {
  /** A record for the console of developers; the layer puts its own helpers into it. */
  ut: DebugTools;

  UrlEncode(text: string): string;
  /** The number with its digits in groups of three. */
  StringWithDotsFromInt(value: number): string;

  /** A whole number from `min` to `max`, both included. */
  GetRandom(min: number, max: number): number;
  GetRandomF(min: number, max: number): number;
  /** As `GetRandomF`, from the engine's better generator. */
  GetRandomF_mt19937(min: number, max: number): number;

  /** Fills in what the text names in braces: facts that hold for the whole application. */
  JsMacrosHelper_ProcessCommonPlaceholders(text: string): string;
  /** Fills in what the text names in braces: the fields of an offer, which arrives as JSON text. */
  JsMacrosHelper_ProcessKezOfferPlaceholders(text: string, offer: string): string;

  JsTimeProfiler_LogTimeCheckpoint(tag: string, silent: boolean, refTag: string, guiNode?: Handle): void;

  JsUtil_Md5Hash(text: string): string;
  /** Seconds on the engine's own clock, for measuring how long something takes. */
  GetCurrentTime(): number;
  /** With 0: now, in seconds since 1970. */
  JsUtil_time(value: number): number;
}

export interface DebugTools {
  lo?(value: unknown, maxDeep?: number): string;
  lo1?(value: unknown): string;
  lo2?(value: unknown): string;
  dassert?(value: unknown, message?: string): void;
}
