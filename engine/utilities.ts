import type { Handle } from "./values";

/** The engine's small helpers: texts, random numbers, digests, the clock. */
export interface UtilityOperations {
  /** A record for the console of developers; the client puts its own helpers into it. */
  ut: DebugTools;

  UrlEncode(text: string): string;
  /** The number with its digits in groups of three. */
  StringWithDotsFromInt(value: number): string;

  /** A whole number from `min` to `max`, both included. */
  GetRandom(min: number, max: number): number;
  GetRandomF(min: number, max: number): number;
  /** As `GetRandomF`, from the engine's better generator. */
  GetRandomF_mt19937(min: number, max: number): number;

  /** Replaces placeholders such as {name} by values that hold for the whole application. */
  JsMacrosHelper_ProcessCommonPlaceholders(text: string): string;
  /** Replaces placeholders such as {offerPrice} by the fields of an offer, which is JSON text. */
  JsMacrosHelper_ProcessKezOfferPlaceholders(text: string, offer: string): string;

  JsTimeProfiler_LogTimeCheckpoint(tag: string, silent: boolean, refTag: string, guiNode?: Handle): void;

  JsUtil_Md5Hash(text: string): string;
  /** Seconds on the engine's own clock, for measuring how long something takes. */
  GetCurrentTime(): number;
  /** With a `value` of 0, returns the present time in seconds since 1970. */
  JsUtil_time(value: number): number;
}

export interface DebugTools {
  lo?(value: unknown, maxDeep?: number): string;
  lo1?(value: unknown): string;
  lo2?(value: unknown): string;
  dassert?(value: unknown, message?: string): void;
}
